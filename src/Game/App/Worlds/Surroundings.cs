using Art.Village;
using Art.Worlds;
using Engine.World;
using Qel.Data;

namespace Qel.App;

/// <summary>Shows what stands about in a world, the roads that its open stages have trodden, and the clouds over what is not open yet.</summary>
sealed class Surroundings : Look
{
    const float RoadTime = 1.2f, CloudTime = 2.2f, ThingTime = 0.4f, BetweenThings = 2;
    readonly List<(Thing Thing, Matrix4x4 Place, Arrival Arrival)> things = [];
    readonly List<(Road Road, Arrival Arrival)> roads = [];
    readonly List<(CloudCover Clouds, Arrival Arrival)> clouds = [];

    /// <param name="isOpen">Whether a stage is open, asked in each picture. What changes comes and goes softly by itself.</param>
    public Surroundings(Land land, StageSitesConfig sites, SceneryConfig scenery, Func<StageType, bool> isOpen)
    {
        foreach (var (name, place) in sites.Landmarks)
            if (Things.All.TryGetValue(name, out var landmark)) things.Add((landmark, Matrix4x4.CreateTranslation(land.On(new(place.X, place.Z))), new(StageType.None, isOpen, ThingTime)));
        foreach (var (name, lines) in scenery.Things)
            foreach (var line in lines)
                foreach (var place in PlacesOf(line))
                {
                    var at = land.On(new(place.X, place.Z));
                    at.Y = MathF.Max(at.Y, 0); // or it floats
                    var form = Matrix4x4.CreateScale(line.Size) * Matrix4x4.CreateRotationY(line.Turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(at);
                    things.Add((Things.Of(name), form, new(line.Stage, isOpen, ThingTime)));
                }
        foreach (var (stage, ways) in scenery.Roads)
            foreach (var way in ways) roads.Add((Tread(way), new(stage, isOpen, RoadTime)));
        foreach (var (stage, banks) in scenery.Clouds)
            clouds.Add((new(banks.Select(bank => (new Vector2(bank.Place.X, bank.Place.Z), bank.Radius)), land.HeightAt), new(stage, isOpen, CloudTime)));
    }

    public static Road Tread(Vector3[] way) => new([.. way.Select(place => new Vector2(place.X, place.Z))], Island.Meadow);

    /// <summary>One place, or a line of them.</summary>
    public static IEnumerable<Vector3> PlacesOf(ThingPlace line)
    {
        if (line.To is not { } end) return [line.Place];
        int count = (int)MathF.Round(Vector3.Distance(line.Place, end) / (BetweenThings * line.Size));
        return Enumerable.Range(0, count + 1).Select(i => Vector3.Lerp(line.Place, end, i / (float)count));
    }

    protected override void Draw(View view)
    {
        foreach (var (road, arrival) in roads) road.Draw(view, arrival.Share(view.Time));
        foreach (var (thing, place, arrival) in things)
            if (arrival.Share(view.Time) is > 0 and var share) thing.Draw(view, share < 1 ? Matrix4x4.CreateScale(Ease.OutBack(share)) * place : place);
        foreach (var (cover, arrival) in clouds) cover.Draw(view, arrival.Share(view.Time));
    }

    /// <summary>How far something has come that belongs to a stage. What was open before the first picture is simply there.</summary>
    sealed class Arrival(StageType stage, Func<StageType, bool> isOpen, float seconds)
    {
        float share = -1, last;

        public float Share(float time)
        {
            bool isThere = stage == StageType.None || isOpen(stage);
            share = share < 0 ? isThere ? 1 : 0 : isThere ? MathF.Min(1, share + (time - last) / seconds) : 0;
            last = time;
            return share;
        }
    }
}
