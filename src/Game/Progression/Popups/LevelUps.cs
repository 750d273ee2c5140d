using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Progression;

/// <summary>Celebrates each new level of the player, and of his orcs.</summary>
sealed class LevelUps : Component
{
    /// <summary>Seconds for the experience to fly to its place first.</summary>
    const float BeforePopup = 0.8f;
    const float MergeShowTime = 1.2f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly UserLevelConfig levels = null!;
    [Inject] readonly UnclaimedLevels unclaimed = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly WorkerManager clan = null!;
    [Inject] readonly StartupPopups startupPopups = null!;
    int last;

    protected override void Wake()
    {
        startupPopups.Add(StartupPopup.LevelUp, OfferUnclaimed);
        startupPopups.AddBehind(StartupPopup.LevelUp, PresentMissed);
        Listen<WorldEnds>(_ => PayUnclaimed());
        Listen<MsgOnMergeWorker>(merge => After(MergeShowTime, () => views.ShowPopupUnlockWorker(merge.Level), isInterface: true));
    }

    protected override void Start()
    {
        last = userData.Level;
        userData.OnLevelChanged.Subscribe(_ => Note(userData.Level)).UntilDestroyed(this);
    }

    /// <summary>Celebrates levels that have not been paid yet, as the player had gone before he could take the reward.</summary>
    void OfferUnclaimed()
    {
        if (unclaimed.First > 0) views.Enqueue(PopupFrom(unclaimed.First)); // at once, or it would lose its turn
    }

    /// <summary>Presents the best orc, if the player had gone before that. One who has come or grown so strong by himself is nothing new.</summary>
    void PresentMissed()
    {
        if (userData.BestOrcLevel > clan.CurrentSpawnLevel) views.ShowPopupUnlockWorker(userData.BestOrcLevel);
    }

    void PayUnclaimed()
    {
        if (unclaimed.First == 0) return;
        var (gold, gems) = levels.GetRewards(unclaimed.First, userData.Level);
        unclaimed.First = 0;
        userData.ChangeResource(CurrencyType.Gold, gold, "LevelUp");
        userData.ChangeResource(CurrencyType.Gem, gems, "LevelUp");
    }

    /// <summary>Celebrates a new level, but not in the mine: there one comes after the other, they pay nothing, and the HUD says enough.</summary>
    void Note(int level)
    {
        if (level > last && !userData.IsInMinerEvent) Celebrate(PopupFrom(last + 1));
        last = level;
    }

    void Celebrate(PopupLevelUpView view) => After(BeforePopup, () => views.Enqueue(view), isInterface: true);

    PopupLevelUpView PopupFrom(int from)
    {
        var view = views.Get<PopupLevelUpView>();
        view.IsBuilt = type => stages.AllStages.Any(stage => stage.StageType == type);
        view.Init(from);
        return view;
    }
}
