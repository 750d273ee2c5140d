namespace Qel.Production;

/// <summary>The places on one side of a pile: those of its half rings that lie on open ground, and where nobody else works.</summary>
sealed class PileSide(Vector3 middle, Vector3 side, Predicate<Vector3> isFree)
{
    /// <summary>Beyond so many places any will do, or a pile that is walled in would have none.</summary>
    const int MostTries = 40;
    readonly List<Vector3> places = [];
    int tried;

    public Vector3 PlaceOf(int number)
    {
        while (places.Count <= number)
        {
            var place = HalfRing.PlaceOf(tried++, middle, side);
            if (tried > MostTries || isFree(place)) places.Add(place);
        }
        return places[number];
    }
}
