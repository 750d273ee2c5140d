namespace Qel.Production;

/// <summary>
/// Products that are set aside for an order, a boat or the forge: orcs who fetch for somebody else leave so many alone. Its owner ends it,
/// whatever became of the purpose; then the rest is free again. An orc that fetches for it carries it as <see cref="Workers.Worker.Reservation"/>.
/// </summary>
sealed class Reservation : IDisposable
{
    readonly List<Reservation> all;

    internal Reservation(List<Reservation> all, float count, string keeper)
    {
        this.all = all;
        Keeper = keeper;
        Count = count;
        all.Add(this);
    }

    /// <summary>For whom it is, as the player is told.</summary>
    public string Keeper { get; }

    /// <summary>What has not been fetched yet.</summary>
    public float Count { get; private set; }

    /// <summary>Counts products as taken from the pile.</summary>
    public void Take(int count) => Count = MathF.Max(0, Count - count);

    /// <summary>Counts products as set aside again, since they came back without having reached their goal.</summary>
    public void Return(int count) => Count += count;

    public void Dispose() => all.Remove(this);
}
