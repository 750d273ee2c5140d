using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What the player has been shown.</summary>
partial class UserData
{
    readonly PreferenceProperty<TutorialData> tutorials = values.Json<TutorialData>(TUTORIAL_DATA);

    public TutorialData TutorialData => tutorials.Value;
    /// <summary>To be called after a change to <see cref="TutorialData"/>.</summary>
    public void SaveTutorialData()
    {
        tutorials.Save();
        Ledger.TutorialsSaved.OnNext(default);
    }

    /// <summary>The story of how it all began.</summary>
    public bool IsFinishStoryMode { get => values.Get(HAS_FINISH_STORY, false); set => values.Set(HAS_FINISH_STORY, value); }
    public bool HasUpgradeTutorialOrder { get => values.Get(HAS_UPGRADED_TUTORIAL_ORDER, false); set => values.Set(HAS_UPGRADED_TUTORIAL_ORDER, value); }
}
