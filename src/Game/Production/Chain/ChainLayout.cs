namespace Qel.Production;

/// <summary>
/// Puts the stages of a chain into lines, each after all that it needs, and orders every line so that as few connections cross as possible.
/// A connection that skips a line gets a place of its own there, so it never runs behind a stage.
/// </summary>
sealed class ChainLayout
{
    const int Attempts = 24, CrossingCost = 100;

    /// <param name="step">None where a connection only passes.</param>
    public sealed class Place(ChainStep? step, int line)
    {
        public ChainStep? Step => step;
        public int Line => line;
    }

    readonly List<(Place From, Place To)> hops = [];

    /// <param name="steps">Each comes after those that make its inputs, as in the tables.</param>
    public ChainLayout(IReadOnlyList<ChainStep> steps)
    {
        var lineOf = LinesOf(steps);
        Lines = [.. Enumerable.Range(0, lineOf.Values.Max() + 1).Select(_ => new List<Place>())];
        var makers = steps.ToDictionary(step => step.Product, step => Add(step, lineOf[step]));
        foreach (var step in steps)
            foreach (var input in step.Inputs) Connect(makers[input], makers[step.Product]);
        Untangle();
    }

    public List<Place>[] Lines { get; private set; }
    /// <summary>The connections, each from the stage that makes a product to one that uses it, with a place in every line between.</summary>
    public List<Place[]> Connections { get; } = [];

    public int Crossings => hops.Sum(one => hops.Count(other =>
        one.From.Line == other.From.Line && Across(one.From) < Across(other.From) && Across(one.To) > Across(other.To)));

    static Dictionary<ChainStep, int> LinesOf(IReadOnlyList<ChainStep> steps)
    {
        var lineOf = new Dictionary<ChainStep, int>();
        foreach (var step in steps)
            lineOf[step] = steps.Where(maker => step.Inputs.Contains(maker.Product)).Select(maker => lineOf[maker] + 1).DefaultIfEmpty().Max();
        // What needs nothing stands just before its first user, which keeps connections short.
        foreach (var source in steps.Where(step => step.Inputs.Length == 0))
            lineOf[source] = steps.Where(user => user.Inputs.Contains(source.Product)).Select(user => lineOf[user] - 1).DefaultIfEmpty().Min();
        return lineOf;
    }

    Place Add(ChainStep? step, int line)
    {
        Lines[line].Add(new(step, line));
        return Lines[line][^1];
    }

    void Connect(Place maker, Place user)
    {
        var between = Enumerable.Range(maker.Line + 1, user.Line - maker.Line - 1).Select(line => Add(null, line));
        Place[] way = [maker, .. between, user];
        Connections.Add(way);
        hops.AddRange(way.Zip(way.Skip(1)));
    }

    /// <summary>Improves several orders as far as swaps do, beginning with that of the tables, and keeps the best.</summary>
    void Untangle()
    {
        var random = new Random(1); // the same picture every time
        var best = Lines;
        float leastCost = float.PositiveInfinity;
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            while (SwapForTheBetter()) { }
            if (Cost < leastCost)
            {
                leastCost = Cost;
                best = Lines;
            }
            Lines = [.. Lines.Select(line => line.OrderBy(_ => random.Next()).ToList())];
        }
        Lines = best;
    }

    bool SwapForTheBetter()
    {
        float before = Cost;
        foreach (var line in Lines)
            for (int one = 0; one < line.Count; one++)
                for (int other = 0; other < one; other++)
                {
                    (line[one], line[other]) = (line[other], line[one]);
                    if (Cost < before) return true;
                    (line[one], line[other]) = (line[other], line[one]);
                }
        return false;
    }

    float Cost => CrossingCost * Crossings + hops.Sum(hop => MathF.Pow(Across(hop.From) - Across(hop.To), 2));

    /// <summary>How many places it is from the middle of its line.</summary>
    float Across(Place place) => Lines[place.Line].IndexOf(place) - (Lines[place.Line].Count - 1) / 2f;
}
