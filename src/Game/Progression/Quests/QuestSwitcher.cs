using Qel.Locks;

namespace Qel.Progression;

/// <summary>The cards that may have the place of the quest's. A later one displaces those before it.</summary>
enum QuestSlot { Quest, MarketFest, Thief }

/// <summary>
/// The place on the HUD where one card says what there is to do. While a tutorial leads the player no card comes, as he is told already, and only one
/// with a reward stays. Where no quest is left, it is beside the buttons, as it is empty most of the time.
/// </summary>
sealed class QuestSwitcher : Element
{
    /// <summary>As high as the highest card, a title of three lines: what stands below keeps its place when another one comes.</summary>
    const float CardHeight = 172;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly HUDView hud = null!;
    readonly List<(QuestSlot Slot, Element Holder, Func<bool> IsOn, Func<bool>? IsDue)> cards = [];
    readonly Element room = new() { Height = CardHeight, IsVisible = false };

    public QuestSwitcher() => Children.Add(room);

    /// <summary>The card that is there now.</summary>
    public QuestSlot Shown => cards.Find(card => card.Holder.IsVisible).Slot;

    /// <param name="isOn">Asked in each frame.</param>
    /// <param name="isDue">Whether the player may be about to take a reward from it.</param>
    public void Add(QuestSlot slot, Element card, Func<bool> isOn, Func<bool>? isDue = null)
    {
        var holder = Overlay(card).If(slot == QuestSlot.Quest);
        cards.Insert(cards.Count(other => other.Slot > slot), (slot, holder, isOn, isDue));
        Children.Add(holder);
    }

    protected override void UpdateSelf(float seconds)
    {
        bool isTaken = false;
        foreach (var (_, holder, isOn, isDue) in cards)
        {
            bool isShown = !isTaken && isOn() && (!tutorials.IsLeading || holder.IsVisible && isDue?.Invoke() == true);
            if (isShown && !holder.IsVisible) Appear(holder);
            holder.IsVisible = isShown;
            isTaken |= isShown;
        }
        hud.HasTasksBeside = !cards.Exists(card => card.Slot == QuestSlot.Quest && card.IsOn());
        room.IsVisible = !hud.HasTasksBeside;
        base.UpdateSelf(seconds);
    }

    static void Appear(Element holder)
    {
        holder.Scale = default;
        holder.Play(holder.ScaleTo(1, 0.25f, Ease.OutBack));
    }
}
