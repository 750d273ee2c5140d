using Qel.Workers;

namespace Qel.Production;

/// <summary>What the hotel can do for a stage.</summary>
/// <param name="Fetch">Lets its best guest come to work. Null when nobody rests.</param>
/// <param name="Send">Lets the orc of a place, counted from 0, rest. Null when there is no bed.</param>
readonly record struct HotelDesk(Action? Fetch, Action<int>? Send)
{
    /// <summary>All beds are taken.</summary>
    public bool IsFull { get; init; }

    public static HotelDesk For(ResourceArea area)
    {
        var areas = area.Scene.Scope.Get<ResourceAreaManager>();
        Action? fetch = areas.HasWorkerIdle ? () => areas.WorkerStartingWorkFromHotel(area) : null;
        if (!areas.HasBed) return new(fetch, null) { IsFull = areas.Hotel is { IsUnlocked: true } };
        var crew = area.Workers.ConvertAll(worker => (Link<Worker>)worker); // somebody may leave between press and release
        return new(fetch, place => { if (crew[place].Target is { } worker) areas.WorkerGotoHotel(worker); });
    }
}
