namespace Qel.Shop;

/// <summary>Keeps one ad of a format in store. After each failure it waits twice as long before it asks again.</summary>
sealed class AdSlot(IAdNetwork network, AdFormat format, Game game)
{
    const int MostDoublings = 6;
    int retryAttempt;
    double? retryAt;
    bool firstLoad;

    public AdFormat Format => format;
    public bool IsReady => network.IsReady(format);

    public void CheckLoadFirstAds()
    {
        if (!firstLoad) Load();
    }

    public void Load()
    {
        firstLoad = true;
        retryAt = null;
        network.Load(format, OnLoadEnded);
    }

    public void RetryWhenDue()
    {
        if (game.InterfaceClock.Now >= retryAt) Load();
    }

    void OnLoadEnded(string? error)
    {
        retryAttempt = error == null ? 0 : retryAttempt + 1;
        retryAt = error == null ? null : game.InterfaceClock.Now + (1 << Math.Min(MostDoublings, retryAttempt));
        if (error != null) game.Log.SayOnce($"An ad could not be loaded: {error}");
    }
}
