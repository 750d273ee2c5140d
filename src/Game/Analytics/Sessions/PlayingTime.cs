using Engine.Files;

namespace Qel.Analytics;

/// <summary>Seconds of play that go on counting when the game is started again.</summary>
sealed class PlayingTime(Preferences stored, string key)
{
    double seconds = stored.Get(key, 0);

    public int Total => (int)seconds;

    public void Add(float passed) => seconds += passed;

    public void Store() => stored.Set(key, Total);

    public void Restart()
    {
        seconds = 0;
        Store();
    }
}
