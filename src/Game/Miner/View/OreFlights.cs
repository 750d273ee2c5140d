namespace Qel.Miner;

/// <summary>Pieces in the air between two piles. They count at their goal already, and only show how they got there.</summary>
sealed class OreFlights
{
    const float Seconds = 0.5f, Apart = 0.06f, Height = 1.1f;
    const int MostShown = 6;

    readonly List<(OreMoved Move, float Time)> flights = [];

    public void Add(OreMoved move) => flights.Add((move, 0));

    public int BoundFor(Vector2 goal)
    {
        int count = 0;
        foreach (var (move, time) in flights)
            if (move.To == goal && time < Seconds) count += move.Count;
        return count;
    }

    public void Update(float seconds)
    {
        for (int i = flights.Count - 1; i >= 0; i--)
        {
            flights[i] = (flights[i].Move, flights[i].Time + seconds);
            if (flights[i].Time > Seconds + MostShown * Apart) flights.RemoveAt(i);
        }
    }

    public void Draw(ShaftPicture picture)
    {
        foreach (var (move, time) in flights)
            for (int piece = 0; piece < Math.Min(move.Count, MostShown); piece++)
            {
                float share = Math.Max(0, (time - piece * Apart) / Seconds);
                var at = Vector2.Lerp(move.From, move.To, share) + new Vector2(0, Height * 4 * share * (1 - share));
                if (share < 1) picture.DrawPiece(move.Product, picture.At(at.X, at.Y, 1.1f, 0.95f, share * 5));
            }
    }
}
