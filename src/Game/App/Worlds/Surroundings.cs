/*
 * Builds from the sheets of a world what stands in it, and draws it in each picture. The
 * constructor pairs each yard, road, thing and bank of mist with an Arrival, which asks for the
 * level of a stage. Draw follows these with the time of the view, and the age that comes back
 * decides how far something has grown, dropped or lifted, and when dust and sound are due. Sails
 * have no Arrival: Wake hands them to child objects, where they update and draw themselves.
 */
using Art.Looks;
using Art.Village;
using Art.Worlds;
using Engine.World;
using Qel.Data;

namespace Qel.App;

/// <summary>Shows what stands about in a world, the yards and roads of its open stages, and the mist over what is not open yet.</summary>
sealed class Surroundings : Look
{
    const float YardTime = 0.5f, CloudTime = 2.2f, ThingTime = 0.5f, BetweenThings = 2;
    const float AfterOpening = 2, AfterUpgrade = 0.5f;
    const int PadsForAPuff = 4;
    [Inject] readonly ParticleEffectManager effects = null!;
    [Inject] readonly AudioManager audio = null!;
    readonly List<(Thing Thing, Matrix4x4 Place, Arrival Arrival, float Delay)> things = [];
    static readonly Vector3[] smallYard = [new(-1.4f, 0, -0.4f), new(1.4f, 0, -0.4f), new(1.4f, 0, 1.4f), new(-1.4f, 0, 1.4f)];
    static readonly Vector3 crew = new(0, 0, 1);
    readonly List<SailSpin> sails = [];
    readonly Land land;
    readonly Func<StageType, int> levelOf;
    readonly List<(Mesh Mesh, Vector3 Place, Arrival Arrival)> yards = [];
    readonly List<(Road Road, Arrival Arrival)> roads = [];
    readonly List<(CloudCover Clouds, Arrival Arrival)> clouds = [];

    /// <param name="levelOf">The level of a stage, 0 before it is open. Asked in each picture: what changes comes and goes softly by itself.</param>
    public Surroundings(Land land, StageSitesConfig sites, SceneryConfig scenery, Func<StageType, int> levelOf)
    {
        this.land = land;
        this.levelOf = levelOf;
        // A landmark for which there is no thing of that name is passed over without an error.
        foreach (var (name, place) in sites.Landmarks)
            if (Things.All.TryGetValue($"{name}", out var landmark)) Put(landmark, place, new(place));
        // A line can stand for a whole row, so each of its places gets a thing of its own. Sails
        // are picked out by name, and their stage and level are not asked.
        foreach (var (name, lines) in scenery.Things)
            foreach (var line in lines)
                foreach (var place in PlacesOf(line))
                    if (name == SailSpin.Name) sails.Add(new(Stand(place, line)));
                    else Put(Things.Of(name), place, line);
        foreach (var (stage, site) in sites.Sites)
            if (stage is not (StageType.Order or StageType.TradingDock)) Sweep(stage, site); // these two have floors of their own
        foreach (var (stage, ways) in scenery.Roads)
            foreach (var way in ways) roads.Add((Tread(way), ArrivalOf(stage)));
        foreach (var (stage, banks) in scenery.Clouds)
            clouds.Add((new(banks.Select(bank => (new Vector2(bank.Place.X, bank.Place.Z), bank.Radius))), ArrivalOf(stage)));
    }

    public IReadOnlyList<SailSpin> Sails => sails;

    protected override void Wake()
    {
        foreach (var sail in sails) Owner.Children.Add(new(SailSpin.Name) { Components = { sail } });
    }

    /// <summary>
    /// StageType.None stands for what is there from the start. Otherwise the level is asked anew
    /// through the closure, so a thing of level 3 comes when its stage reaches level 3.
    /// </summary>
    Arrival ArrivalOf(StageType stage, int level = 1) => new(() => stage == StageType.None || levelOf(stage) >= level);

    void Put(Thing thing, Vector3 place, ThingPlace line) =>
        things.Add((thing, Stand(place, line), ArrivalOf(line.Stage, line.Level), line.Level > 1 ? AfterUpgrade : AfterOpening));

    /// <summary>
    /// Only X and Z of the place count, as the height comes from the land. Size and turn are
    /// applied before the move, so a thing turns about its own foot and its place is not scaled.
    /// </summary>
    Matrix4x4 Stand(Vector3 place, ThingPlace line)
    {
        var at = land.On(new(place.X, place.Z));
        at.Y = MathF.Max(at.Y, 0); // what stands in the sea floats
        var form = Matrix4x4.CreateScale(line.Size) * Matrix4x4.CreateRotationY(float.DegreesToRadians(line.Turn));
        return form * Matrix4x4.CreateTranslation(at);
    }

    /// <summary>
    /// The corners are measured from the pile, because DrawYard moves the mesh there and lets it
    /// grow from that point. Each place counts twice, once as it is and once a step of 1 further
    /// along Z, so that the yard also reaches under the crew. A site with neither machine nor nodes
    /// gets the small yard, 2.8 by 1.8.
    /// </summary>
    void Sweep(StageType stage, StageSite site)
    {
        Vector3[] places = site.Machine == null && site.Nodes.Length == 0
            ? smallYard
            : [.. site.Places().SelectMany(place => (Vector3[])[place - site.Pile, place - site.Pile + crew])];
        yards.Add((Yard.Around(places, land.Landscape.Paving), site.Pile with { Y = Island.Meadow }, ArrivalOf(stage)));
    }

    public static Road Tread(Vector3[] way) => new([.. way.Select(place => new Vector2(place.X, place.Z))], Island.Meadow);

    /// <summary>The place of a single thing, or those of all things in a line.</summary>
    public static IEnumerable<Vector3> PlacesOf(ThingPlace line)
    {
        if (line.To is not { } end) return [line.Place];
        int count = (int)MathF.Round(Vector3.Distance(line.Place, end) / (BetweenThings * line.Size));
        return Enumerable.Range(0, count + 1).Select(i => Vector3.Lerp(line.Place, end, i / (float)count));
    }

    protected override void Draw(View view)
    {
        foreach (var (mesh, place, arrival) in yards) DrawYard(view, mesh, place, arrival);
        foreach (var (road, arrival) in roads) DrawRoad(view, road, arrival);
        foreach (var (thing, place, arrival, delay) in things) DrawThing(view, thing, place, arrival, delay);
        // Mist is the reverse of the rest: it is there before its stage opens and is gone
        // afterwards. At an age of 1.1 seconds it is half lifted.
        foreach (var (cover, arrival) in clouds) cover.Draw(view, lifted: Math.Clamp(arrival.Follow(view.Time) / CloudTime, 0, 1));
    }

    void DrawYard(View view, Mesh mesh, Vector3 place, Arrival arrival)
    {
        if (arrival.Follow(view.Time) <= 0) return;
        // Only width and depth grow; the height stays as it is. The cap at 1 holds the yard at its
        // full size from half a second on.
        float size = Ease.OutBack(MathF.Min(1, arrival.Age / YardTime));
        view.Scenery.Of(mesh, Shadow.None).Add(Matrix4x4.CreateScale(size, 1, size) * Matrix4x4.CreateTranslation(place));
        if (!arrival.Reaches(YardTime)) return;
        effects.PlayDustVFX(place);
        audio.PlaySFX("RoadDrop", 0.7f);
    }

    void DrawRoad(View view, Road road, Arrival arrival)
    {
        road.Draw(view, land.Landscape.Paving, arrival.Follow(view.Time));
        // What has not come yet has no pads to land, and an infinite age has no moment at which
        // they did, so neither makes dust or noise.
        if (arrival.Age is < 0 or float.PositiveInfinity) return;
        for (int pad = 0; pad < road.PadCount; pad += PadsForAPuff)
        {
            // Each pad has its own start, and the puff waits until its drop is over. Only pads 0,
            // 4, 8 and so on are looked at.
            if (!arrival.Reaches(road.StartOf(pad) + DropIn.DropDuration)) continue;
            effects.PlayDustVFX(road.PlaceOf(pad));
            audio.PlaySFX("RoadDrop", 0.7f, road.PlaceOf(pad));
        }
    }

    void DrawThing(View view, Thing thing, in Matrix4x4 place, Arrival arrival, float delay)
    {
        // After an opening the delay is 2 seconds, so the share is 0 at an age of 2, 0.5 at 2.25
        // and 1 at 2.5. The dust comes at the delay itself, just as the thing begins to grow.
        float share = (arrival.Follow(view.Time) - delay) / ThingTime;
        if (arrival.Reaches(delay)) effects.PlayDustVFX(place.Translation);
        if (share > 0) thing.Draw(view, share < 1 ? Matrix4x4.CreateScale(Ease.OutBack(share)) * place : place);
    }
}
