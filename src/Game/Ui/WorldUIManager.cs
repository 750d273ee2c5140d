using Engine.World;

namespace Qel.Ui;

/// <summary>Says over a place of the world why something cannot be done there.</summary>
/// <param name="remarks">Lies over all else, even the hand of a tutorial that asks for something different.</param>
sealed class WorldUIManager(Effects remarks, Camera camera)
{
    const float TextInterval = 1;
    static readonly TextStyle words = Theme.Note.Scale(1.3f);
    double nextShowTextTime;

    /// <summary>Shows a text over a place, but only one a second, as the player may try the same thing again and again.</summary>
    public void ShowFloatingText(Vector3 place, string text)
    {
        if (Game.Current.Clock.Now < nextShowTextTime) return;
        nextShowTextTime = Game.Current.Clock.Now + TextInterval;
        Say(place, text);
    }

    /// <summary>Says why two orcs do not merge: they cannot become one that is ahead of the player.</summary>
    public void PlayRequireLevelEffect(Vector3 place) => Say(place, "Maximum level reached");

    /// <summary>Says why an orc does not merge with the one on whom he was dropped.</summary>
    public void PlayUnequalEffect(Vector3 place) => Say(place, "Only two of the same level become one");

    public void PlayFullEffect(Vector3 place, int places) => Say(place, $"No more empty slot {places}/{places} worker(s)");

    /// <summary>Says why an orc who was let go there is back in his old place.</summary>
    public void PlayNoWorkEffect(Vector3 place, string? reason) => Say(place, reason ?? "There is no work here");

    void Say(Vector3 place, string text) => remarks.Say(text, words, Theme.Bubble, () => camera.Project(place));
}
