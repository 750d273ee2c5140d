using Qel.App;
using Qel.Data;
using Qel.Locks;

namespace Qel.Progression;

/// <summary>Keeps the card of the present quest, and pays when it is pressed.</summary>
sealed class QuestPanel : Component
{
    const int ExperiencedLevel = 6;
    [Inject] readonly QuestManager quests = null!;
    [Inject] readonly QuestGuide guide = null!;
    [Inject] readonly QuestSwitcher switcher = null!;
    [Inject] readonly QuestTextConfig texts = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly ResourcesBar resourcesBar = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    QuestCard card = null!;
    Goal? shown;
    bool isChanging;

    protected override void Wake()
    {
        card = new(() => guide.ShowTaskInfo(shown), Claim, Remind) { IsVisible = false };
        switcher.Add(QuestSlot.Quest, card, () => true);
        layers.Hud.Tasks.Children.Insert(0, switcher);
        Listen<QuestChanged>(_ => MarkStale());
    }

    QuestReminder Remind(Element of) => new(of) { IsNewcomer = () => userData.Level < ExperiencedLevel, IsQuiet = () => tutorials.IsActive };

    protected override void Start() => MarkStale();

    protected override void Refresh()
    {
        if (shown == null || shown == quests.CurrentQuest) ShowPresent();
        else if (!isChanging)
        {
            isChanging = true;
            card.Change(ShowPresent);
        }
    }

    void ShowPresent()
    {
        shown = quests.CurrentQuest;
        isChanging = false;
        card.IsVisible = shown != null;
        if (shown is not { Row: var row }) return;
        var text = texts.Texts[row.QuestKey];
        string reward = $"<sprite name={sprites.GetSprite(row.Currency)}> {Utility.MoneyToString(shown.Reward)}";
        card.Show(PictureOf(row, shown.Kind), shown.Title(text), shown.Value, shown.Target, text.NeedProgressBar, reward, shown.IsReached);
    }

    /// <summary>That of the thing it is about, or one for its kind.</summary>
    static string PictureOf(QuestConfigData row, GoalKind kind) => row switch
    {
        { Icon: not "" } => row.Icon,
        { QuestKey: QuestKey.UnlockStageTypeX or QuestKey.DragXOrcToStageY or QuestKey.UpgradeStageTypeXToLevelY } =>
            row.ProductionStageType.Icon,
        { ResourceType: not ResourceType.None } => $"{row.ResourceType}",
        { QuestKey: QuestKey.BuyXOrc or QuestKey.HaveXOrc } => "orc",
        { QuestKey: QuestKey.MergeXOrcToLevelY or QuestKey.HaveXOrcLevelY or QuestKey.HaveXWorkerLevelYAtMapZ } => "orc",
        { QuestKey: QuestKey.UpToLevelX } => "xp",
        { QuestKey: QuestKey.CompleteXOrder } => "bell",
        { QuestKey: QuestKey.SpendXCurrency } => "coin",
        { QuestKey: QuestKey.HaveXOrcManager } => "card",
        _ => kind.Picture ?? "hammer",
    };

    void Claim()
    {
        if (shown is not { IsReached: true, Row: var row } || shown != quests.CurrentQuest) return;
        resourcesBar.PlayGainResourceEffect(card.RewardPlace, shown.Reward, row.Currency);
        quests.ClaimReward();
    }
}
