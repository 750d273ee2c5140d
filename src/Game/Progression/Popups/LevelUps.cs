using Qel.Data;
using Qel.Production;

namespace Qel.Progression;

/// <summary>Celebrates each new level of the player.</summary>
sealed class LevelUps : Component
{
    /// <summary>What has earned the level is still to be seen on its way to the purse.</summary>
    const float BeforePopup = 0.8f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly StageManager stages = null!;
    int last;

    protected override void Start()
    {
        last = userData.Level;
        userData.OnLevelChanged.Subscribe(_ => Note(userData.Level)).UntilDestroyed(this);
    }

    /// <summary>The player has gone while something was waiting for him.</summary>
    public void OfferUnclaimed()
    {
        if (userData.UnclaimedLevel > 0) Celebrate(userData.UnclaimedLevel);
    }

    void Note(int level)
    {
        if (level > last) Celebrate(last + 1);
        last = level;
    }

    void Celebrate(int from)
    {
        var view = views.Get<PopupLevelUpView>();
        view.IsBuilt = type => stages.AllStages.Any(stage => stage.StageType == type);
        view.Init(from);
        After(BeforePopup, () => views.Enqueue(view), isInterface: true);
    }
}
