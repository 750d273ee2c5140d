using Qel.Workers;

namespace Qel.Production;

/// <summary>What the hotel can do for a stage.</summary>
/// <param name="Fetch">Lets its best guest come to work. Null when nobody rests.</param>
/// <param name="Send">Lets the orc of a place, counted from 0, rest. Null when there is no bed.</param>
readonly record struct HotelDesk(Action? Fetch, Action<int>? Send)
{
    public static HotelDesk For(ResourceArea area)
    {
        var areas = area.Scene.Scope.Get<ResourceAreaManager>();
        Action? fetch = areas.HasWorkerIdle ? () => areas.WorkerStartingWorkFromHotel(area) : null;
        Action<int>? send = areas.HasBed ? place => areas.WorkerGotoHotel(area.Workers[place]) : null;
        return new(fetch, send);
    }
}
