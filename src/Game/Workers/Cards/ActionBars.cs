namespace Qel.Workers;

/// <summary>Which bar lies at the foot of the HUD: the world's own, unless the view of an event has put its bar there.</summary>
sealed class ActionBars
{
    readonly List<BaseActionBar> inUse = [];

    public BaseActionBar? ActiveActionBar => inUse.Count > 0 ? inUse[^1] : null;

    /// <summary>The bar that the map began with, whatever lies in front of it.</summary>
    public BaseActionBar? OfMap => inUse.FirstOrDefault();

    /// <summary>Shows a bar in place of the present one until the result is disposed: <c>WhileOpen(bars.Use(bar))</c>.</summary>
    public IDisposable Use(BaseActionBar bar)
    {
        ActiveActionBar?.Dock.IsVisible = false;
        inUse.Add(bar);
        bar.Dock.IsVisible = true;
        return Disposable.Create(() => PutAway(bar));
    }

    void PutAway(BaseActionBar bar)
    {
        inUse.Remove(bar);
        bar.Dock.IsVisible = false;
        ActiveActionBar?.Dock.IsVisible = true;
    }
}
