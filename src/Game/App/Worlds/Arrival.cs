namespace Qel.App;

/// <summary>
/// Knows for how long something has been there, as the pictures count time. What was there before the first picture has always been.
/// </summary>
sealed class Arrival(Func<bool> isThere)
{
    const float Absent = -1;
    float? last;
    float before;

    /// <summary>In seconds; below 0 while it is not there.</summary>
    public float Age { get; private set; }

    /// <summary>To be called once in each picture. Gives the age.</summary>
    public float Follow(float time)
    {
        before = last == null ? float.PositiveInfinity : Age;
        Age = !isThere() ? Absent : before < 0 ? 0 : before + time - (last ?? time);
        last = time;
        return Age;
    }

    /// <summary>Whether it has reached an age in this very picture.</summary>
    public bool Reaches(float age) => before < age && age <= Age;
}
