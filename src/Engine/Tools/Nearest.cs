namespace Engine.Tools;

/// <summary>Remembers which of the candidates it is offered is the nearest; of equals, the first. It makes no garbage.</summary>
/// <param name="reach">What is as far as this, or farther, does not count.</param>
public struct Nearest<T>(float reach) where T : class
{
    float shortest = reach;

    public Nearest() : this(float.PositiveInfinity) { }

    public T? Found { get; private set; }

    /// <param name="distance">Or its square, if it is the square for all.</param>
    public void Offer(T candidate, float distance)
    {
        if (distance >= shortest) return;
        Found = candidate;
        shortest = distance;
    }
}
