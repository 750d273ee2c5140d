using Qel.Data;

namespace Qel.Progression;

/// <summary>Keeps the card of the present quest, and pays when it is pressed.</summary>
sealed class QuestPanel : Component
{
    [Inject] readonly QuestManager quests = null!;
    [Inject] readonly QuestGuide guide = null!;
    [Inject] readonly QuestTextConfig texts = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly ResourcesBar resourcesBar = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    QuestCard card = null!;

    protected override void Wake()
    {
        card = new(() => guide.ShowTaskInfo(quests.CurrentQuest), Claim) { IsVisible = false };
        layers.Hud.Left.Children.Insert(0, card);
        Listen<QuestChanged>(_ => Touch());
    }

    protected override void Start() => Touch();

    protected override void Refresh()
    {
        card.IsVisible = quests.CurrentQuest != null;
        if (quests.CurrentQuest is not { Row: var row } goal) return;
        var text = texts.Texts[row.QuestKey];
        card.Show(PictureOf(row), goal.Title(text), goal.Value, goal.Target, text.NeedProgressBar, $"<sprite name={sprites.GetSprite(row.Currency)}> {Utility.MoneyToString(row.RewardValue)}", goal.IsReached);
    }

    /// <summary>That of the thing it is about, or one for its kind.</summary>
    static string PictureOf(QuestConfigData row) => row switch
    {
        { Icon: not "" } => row.Icon,
        { ResourceType: not ResourceType.None } => $"{row.ResourceType}",
        { QuestKey: QuestKey.BuyXOrc or QuestKey.HaveXOrc or QuestKey.DragXOrcToStageY or QuestKey.MergeXOrcToLevelY } => "orc",
        { QuestKey: QuestKey.UpToLevelX } => "xp",
        { QuestKey: QuestKey.CompleteXOrder } => "bell",
        _ => "hammer",
    };

    void Claim()
    {
        if (quests.CurrentQuest is not { IsReached: true, Row: var row }) return;
        resourcesBar.PlayGainResourceEffect(card.RewardPlace, row.RewardValue, row.Currency);
        quests.ClaimReward();
    }
}
