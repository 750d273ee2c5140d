namespace Server;

/// <summary>Tells of failures once in a while: a database that is away fails every request.</summary>
sealed class Complaints(Func<DateTime> now)
{
    static readonly TimeSpan pause = TimeSpan.FromMinutes(1);
    readonly Lock gate = new();
    DateTime last;
    int unsaid;

    /// <returns>What there is to say; null while the last complaint is fresh.</returns>
    public string? Hear(string failure)
    {
        lock (gate)
        {
            if ((now() - last).Duration() < pause)
            {
                unsaid++;
                return null;
            }
            string before = unsaid == 0 ? "" : $" ({unsaid} more since the last line)";
            (last, unsaid) = (now(), 0);
            return failure + before;
        }
    }
}
