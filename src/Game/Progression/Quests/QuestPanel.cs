/*
 * Shows the current quest on a HUD card and pays for it when the card is pressed, or on loading a
 * world if the quest asked to unlock one. News from the quest manager only marks the panel stale;
 * the refresh then redraws the card at once, or has it play a change when another quest has come.
 * Until that change calls back, the goal on the card may lag behind the manager's.
 */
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
    [Inject] readonly NotificationPopup notice = null!;
    QuestCard card = null!;
    Goal? shown;
    bool isChanging;

    protected override void Wake()
    {
        card = new(layers.OverWorld, () => guide.ShowTaskInfo(shown), Claim, Remind) { IsVisible = false };
        // Both conditions read the goal on the card whenever they are asked, so a new quest needs
        // no new registration. A reached goal lets a card that is already visible stay during a
        // tutorial.
        switcher.Add(QuestSlot.Quest, card, () => shown != null, isDue: () => shown is { IsReached: true });
        layers.Hud.Tasks.Children.Insert(0, switcher);
        Listen<QuestChanged>(_ => MarkStale());
        userData.OnLoadWorld.Subscribe(_ => PayOnBoard()).UntilDestroyed(this);
    }

    QuestReminder Remind(Element of) => new(of)
    {
        IsNewcomer = () => userData.Level < ExperiencedLevel,
        IsQuiet = () => tutorials.IsQuestReminderDisabled || tutorials.IsLeading,
    };

    protected override void Start() => MarkStale();

    protected override void Refresh()
    {
        if (shown == null || shown == quests.CurrentQuest) ShowPresent();
        else if (!isChanging)
        {
            // News that comes during the change starts no second one: ShowPresent looks up the
            // current quest only when it is called.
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
        card.Show(shown.Picture, shown.Title(text), shown.Value, shown.Target, text.NeedProgressBar, PayFor(shown), shown.IsReached);
    }

    string PayFor(Goal quest) => $"<sprite name={sprites.GetSprite(quest.Row.Currency)}> {Utility.WriteInFull(quest.Reward.Amount)}";

    /// <summary>Whoever sails to the next island, as he was asked to, need not come back for his reward.</summary>
    void PayOnBoard()
    {
        if (quests.CurrentQuest is not { IsReached: true, Row.QuestKey: QuestKey.UnlockMapX } quest) return;
        // The notice is written first from the goal held here, since claiming moves the manager on
        // to the next quest.
        notice.ShowNotification($"{quest.Title(texts.Texts[quest.Row.QuestKey])}: {PayFor(quest)}");
        quests.ClaimReward();
    }

    void Claim()
    {
        // During a change the card still has the goal that was paid. Without the comparison, a
        // press could claim the next quest while the old amount flies.
        if (shown is not { IsReached: true, Row: var row } || shown != quests.CurrentQuest) return;
        resourcesBar.PlayGainResourceEffect(card.RewardPlace, shown.Reward.Amount, row.Currency);
        quests.ClaimReward();
    }
}
