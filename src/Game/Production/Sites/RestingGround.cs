using Art.Building;
using Art.Village;
using Art.Worlds;
using Engine.Geometry;
using Qel.App;
using Qel.Data;

namespace Qel.Production;

/// <param name="Place">The middle of the room where the orcs of a stage rest, seen from its pile.</param>
/// <param name="IsLarge">Whether their lines can stand farther apart than they must.</param>
readonly record struct RestRoom(Vector3 Place, bool IsLarge);

/// <summary>Finds room near each pile for the orcs who wait there: where nobody works, nothing stands, and no customer comes.</summary>
sealed class RestingGround(Landscape landscape)
{
    const int Guests = 6, Turns = 24;
    const float Nearest = 4.2f, Farthest = 9, Step = 0.4f, Crowding = 8, Sight = 10;
    // How far they keep from others.
    const float Pile = 2.6f, Machine = 1.7f, Behind = 1.3f, Crew = 1.2f, Node = 1.7f, SmallThing = 1.2f, LargeThing = 1.5f, Bridge = 3, Beside = 0.7f, Landmark = 3, Customer = 1.8f, Crate = 1.5f, Guest = 2.4f, Leeway = 0.3f;
    const float Shore = 2, Unseen = 2, GodBreadth = 4;
    /// <summary>Where supplies land, on every map.</summary>
    public static readonly Vector3 Landing = new(-5.2f, 0, -2.6f);
    /// <summary>What the great god and the banner of a fest hide behind the well. The banner gives way to him when he is on the right.</summary>
    static readonly Rect underGodOnLeft = new(-5, -13.3f, 9.9f, 8.8f), underGodOnRight = new(-5, -13.3f, 11, 7.1f);
    static readonly Vector3 back = new(0, 0, -1.8f), underGod = new(3.6f, 0, -10.5f);
    readonly List<(Vector3 Place, float Girth)> taken = [];
    Rect hidden;

    /// <summary>The room where the orcs of each stage rest.</summary>
    public static Dictionary<StageType, RestRoom> Of(Landscape landscape, StageSitesConfig sites, SceneryConfig scenery, ISiteKind[] kinds)
    {
        var ground = new RestingGround(landscape);
        ground.taken.AddRange([(Landing, Crate), (Landing + back, Behind)]);
        foreach (var site in sites.Sites.Values) ground.Take(site);
        foreach (var kind in kinds) ground.TakeAround(sites.Sites[kind.StageType].Pile, kind);
        foreach (var landmark in sites.Landmarks.Values) ground.taken.Add((landmark, Landmark));
        if (sites.Landmarks.TryGetValue(Data.Landmark.Hotel, out var hotel)) ground.taken.AddRange(CrewAt(hotel + HotelBuilder.Beds).Select(bed => (bed, Guest)));
        if (sites.Sites.ContainsKey(StageType.Order)) ground.hidden = IsGodOnRight(sites) ? underGodOnRight : underGodOnLeft;
        foreach (var (name, lines) in scenery.Things)
        {
            float girth = GirthOf(Things.Of(name));
            foreach (var line in lines)
                foreach (var place in Surroundings.PlacesOf(line)) ground.taken.Add((place, girth * line.Size));
        }
        var places = sites.Sites.ToDictionary(site => site.Key, site => GivenFor(site.Key) ?? ground.FindBeside(site.Value.Pile));
        return places.ToDictionary(known => known.Key, known => new RestRoom(known.Value, ground.IsLarge(sites.Sites[known.Key].Pile + known.Value)));

        Vector3? GivenFor(StageType type) => Array.Find(kinds, kind => kind.StageType == type)?.RestPlace;
    }

    /// <summary>On which side behind the well the great god floats: on the right, unless he would hide a pile there.</summary>
    public static bool IsGodOnRight(StageSitesConfig sites) => sites.Sites.Values.All(site => Vector3.Distance(site.Pile, underGod) >= GodBreadth);

    /// <summary>A cart needs more room than a barrel. A bridge is a way, however long it is.</summary>
    static float GirthOf(Thing thing) => thing.Breadth is > LargeThing and < Bridge ? thing.Breadth + Beside : SmallThing;

    void TakeAround(Vector3 pile, ISiteKind kind)
    {
        foreach (var place in kind.VisitorPlaces)
        {
            taken.Add((pile + place, Customer));
            taken.Add((pile + place - back, Behind)); // he would not be seen behind them
        }
        foreach (var bed in kind.Beds) taken.Add((pile + bed, Crew));
        if (kind.RestPlace is { } restPlace) TakeRoom(pile + restPlace);
    }

    void TakeRoom(Vector3 middle)
    {
        foreach (var place in CrewAt(middle)) taken.Add((place, Crew));
    }

    /// <summary>Where the orcs of a stage stand, and the middle between them: else a second crew would fit into the gaps.</summary>
    static IEnumerable<Vector3> CrewAt(Vector3 middle) =>
        Enumerable.Range(0, Guests).Select(guest => middle + ResourceArea.RestPlaceOf(guest)).Append(middle + Vector3.UnitZ);

    void Take(StageSite site)
    {
        taken.Add((site.Pile, Pile));
        foreach (var place in HalfRing.Around(site.Pile)) taken.Add((place, HalfRing.Elbowroom));
        if (site.SupplyPile is { } supply) taken.Add((supply, Pile));
        foreach (var node in site.Nodes) taken.Add((node, Node));
        if (site.Machine == null) return;
        foreach (var machine in site.Nodes.Length > 0 ? [site.Machine.Value] : site.PlacesOfMachines())
        {
            taken.Add((machine, Machine));
            taken.Add((machine + back, Behind)); // nobody would see them there
            for (int orc = 0; orc < 2; orc++) taken.Add((machine + Workplace.PlaceToWork(orc).At, Crew));
        }
    }

    /// <summary>The nearest free place. It is taken from then on.</summary>
    Vector3 FindBeside(Vector3 pile)
    {
        var near = taken.FindAll(other => Vector3.Distance(other.Place, pile) < Sight + other.Girth);
        var best = Vector3.Zero;
        var least = float.MaxValue;
        for (float far = Nearest; far < Farthest && far < least + 1.5f; far += Step)
            for (int turn = 0; turn < Turns; turn++)
            {
                var way = Vector3.Transform(Vector3.UnitZ * far, Matrix4x4.CreateRotationY(MathF.Tau * turn / Turns));
                float price = far - 1.5f * way.Z / far; // rather before the pile than behind it
                price += Crowding * Overlap(pile + way, near, most: (least - price) / Crowding);
                if (price < least)
                {
                    best = way;
                    least = price;
                }
            }
        TakeRoom(pile + best);
        return best;
    }

    /// <summary>Whether the orcs who rest there would still be in nobody's way if their lines stood farther apart.</summary>
    bool IsLarge(Vector3 middle)
    {
        var own = CrewAt(middle).ToHashSet();
        var others = taken.FindAll(other => Vector3.Distance(other.Place, middle) < Sight + other.Girth && !own.Contains(other.Place));
        return Enumerable.Range(0, Guests).Select(guest => middle + ResourceArea.RestPlaceOf(guest, hasRoom: true)).All(at =>
            landscape.Island.Inland(new(at.X, at.Z)) >= Shore && others.TrueForAll(other => Vector3.Distance(other.Place, at) >= other.Girth + Leeway));
    }

    /// <summary>How much the orcs of an area would be in the way of others.</summary>
    /// <param name="most">What is more is not counted.</param>
    float Overlap(Vector3 middle, List<(Vector3 Place, float Girth)> others, float most)
    {
        float sum = 0;
        for (int guest = 0; guest < Guests && sum < most; guest++)
        {
            var at = middle + ResourceArea.RestPlaceOf(guest);
            var flat = new Vector2(at.X, at.Z);
            sum += MathF.Max(0, Shore - landscape.Island.Inland(flat));
            if (landscape.IsTaken(flat)) sum++;
            if (hidden.Contains(flat)) sum += Unseen;
            foreach (var (place, girth) in others) sum += MathF.Max(0, girth - Vector3.Distance(place, at));
        }
        return sum;
    }
}
