/*
 * Works out the open ground that a map needs and builds its landscape around it. Of goes through
 * the sites, the visitors, the rest rooms, the landmarks and the roads and notes a circle for each
 * spot, then gathers a second list for scenery and yards, and hands both to the new Land. Heights
 * are dropped on the way, as a clearing lies in X and Z. HeartOf stands apart from this and only
 * picks a point from the sites.
 */
using Art.Worlds;
using Qel.App;
using Qel.Data;

namespace Qel.Production;

/// <summary>A landscape with room for all that the sheets of its map put there.</summary>
/// <param name="RestRooms">Where the orcs of each stage rest.</param>
/// <param name="Kinds">How the map builds its sites that are neither fields nor workshops.</param>
sealed record WorldLand(Land Land, Dictionary<StageType, RestRoom> RestRooms, IReadOnlyList<ISiteKind> Kinds)
{
    const float Building = 3.8f;
    const float Pile = 2.2f, Machine = 2.4f, Node = 1.5f, Landmark = 2.8f, Road = 0.7f, Thing = 0.5f, Rest = 2.4f, Customer = 1.2f;

    /// <summary>Where the player looks first: at the well with its customers, and before that opens, at the middle of what is open.</summary>
    public static Vector3 HeartOf(StageSitesConfig sites, Func<StageType, bool> isOpen)
    {
        if (isOpen(StageType.Order) && sites.Sites.TryGetValue(StageType.Order, out var well)) return well.Pile;
        // With nothing open the first site stands in. On a map without sites that is null, which
        // OfType drops, so the result is the zero point.
        var open = sites.Sites.Where(site => isOpen(site.Key)).Select(site => site.Value)
            .DefaultIfEmpty(sites.Sites.Values.FirstOrDefault()).OfType<StageSite>();
        // Each site counts once, however many nodes it has: a pile at X 0 with nodes at 3 and 6
        // has its middle at 9 / 3 = 3.
        var middles = open.Select(site => site.Nodes.Aggregate(site.Pile, Vector3.Add) / (site.Nodes.Length + 1)).ToArray();
        return middles.Aggregate(Vector3.Zero, Vector3.Add) / Math.Max(1, middles.Length);
    }

    public static WorldLand Of(string scene, StageSitesConfig sites, SceneryConfig scenery, IEnumerable<ISiteKind> siteKinds)
    {
        // Only kinds whose stage has a site stay, so the lookup by their stage further down finds
        // its pile.
        ISiteKind[] kinds = [.. siteKinds.Where(kind => sites.Sites.ContainsKey(kind.StageType))];
        var clearings = new List<Clearing>();
        var restRooms = RestingGround.Of(Landscapes.Of(scene), sites, scenery, kinds);
        foreach (var site in sites.Sites.Values)
        {
            // A site with neither machine nor nodes gets the wider circle, 3.8 instead of 2.2.
            Clear(site.Pile, site.Machine == null && site.Nodes.Length == 0 ? Building : Pile);
            if (site.SupplyPile is { } supply) Clear(supply, Pile);
            foreach (var node in site.Nodes) Clear(node, Node);
            if (site.Machine != null) foreach (var place in site.PlacesOfMachines()) Clear(place, Machine);
        }
        foreach (var kind in kinds)
            foreach (var place in kind.VisitorPlaces) Clear(sites.Sites[kind.StageType].Pile + place, Customer);
        foreach (var (stage, room) in restRooms) Clear(sites.Sites[stage].Pile + room.Place, Rest);
        foreach (var place in sites.Landmarks.Values) Clear(place, Landmark);
        foreach (var road in scenery.Roads.Values.SelectMany(roads => roads))
            foreach (var at in Surroundings.Tread(road).Places) clearings.Add(new(at, Road));
        var things =
            from line in scenery.Things.Values.SelectMany(places => places)
            from place in Surroundings.PlacesOf(line)
            select new Clearing(new(place.X, place.Z), Thing * line.Size);
        // A circle halfway between the pile and each place: from a pile at X 0 to a place at 6 it
        // covers 0.6 to 5.4.
        var yards =
            from site in sites.Sites.Values
            from place in site.Places()
            let between = (site.Pile + place) / 2
            select new Clearing(new(between.X, between.Z), Machine);
        return new(new(Landscapes.Of(scene), clearings, [.. things, .. yards]), restRooms, kinds);

        void Clear(Vector3 at, float radius) => clearings.Add(new(new(at.X, at.Z), radius));
    }
}
