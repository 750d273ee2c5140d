/*
 * Shows the forge's orders as a row of slots beside a note and the remaining time. Refresh deals
 * the desk's orders out to the slots and has to be called when the queue changes, whereas
 * UpdateSelf polls progress, time and note on its own. Each slot remembers the weapon it was last
 * given, which SlotOf searches for and the cancel button sends back to the desk.
 */
using Qel.Data;

namespace Qel.Features;

/// <summary>The forge's queue, the oldest order first, and how long all of it will take.</summary>
sealed class ProductionController : Columns
{
    readonly IForgeDesk desk;
    readonly ProductionItem[] slots;
    readonly Label note = Note("").Sized(28).Middle();
    readonly ValueLabel time;

    public ProductionController(IForgeDesk desk)
    {
        this.desk = desk;
        Gap = 15;
        // There are as many slots as weapons; orders beyond that number aren't shown.
        slots = [.. WeaponCodex.Weapons.Select(_ => new ProductionItem(desk.Cancel))];
        // Rounding up keeps a started second on display: 0.2 shows as 1. The 0 for a null time
        // isn't seen, as UpdateSelf hides the label then.
        time = CountdownOfSeconds(() => MathF.Ceiling(desk.TotalTime ?? 0), Theme.Heading with { Size = 52 });
        Fill(this, [.. slots, Column(0, note, time.Centered()).CenteredVertically().Growing()]).On(Theme.Inset, 18, 18);
    }

    /// <summary>
    /// Falls back to the first slot, so callers always get an element to aim at.
    /// </summary>
    public Element SlotOf(ResourceType weapon) => Array.Find(slots, slot => slot.Weapon == weapon) ?? slots[0];

    public void Refresh()
    {
        foreach (var (number, slot) in slots.Index())
        {
            // Past the end of the queue this yields a default order with a count of 0, which Show
            // draws as an empty slot.
            var order = desk.Orders.ElementAtOrDefault(number);
            slot.Show(order, order.Count > 0 ? Icons.Get(desk.Read(order.Weapon).Icon) : null);
        }
    }

    protected override void UpdateSelf(float seconds)
    {
        // Set before the note is chosen, since the note reads this visibility to tell hammering
        // from fetching.
        time.IsVisible = desk.TotalTime != null;
        note.Text = desk.Orders.Count == 0 ? "The anvil is cold."
            : desk.IsStandFull ? "Storage is full"
            : time.IsVisible ? "Hitting it" : "Fetching things";
        // Only the oldest order is on the anvil, and Refresh puts that one in the first slot.
        slots[0].Progress = desk.Progress;
        base.UpdateSelf(seconds);
    }
}

/// <summary>A place in the queue. Its button takes back one weapon.</summary>
sealed class ProductionItem : Rows
{
    readonly Image picture = new Image(null).WithMargin(9, 6, 9, 24);
    readonly Label count = Number("").At(Align.Start, Align.Start).WithMargin(9, 3, 0, 0);
    readonly ProgressBar bar = new(Theme.GoldProgress) { Height = 24, Padding = new(4), Background = Theme.Track };
    readonly Element card;
    readonly Button remove;

    public ProductionItem(Action<ResourceType> cancel)
    {
        // Reads Weapon at the press, not at construction, because orders move up through the
        // slots.
        remove = Buttons.Red("Cancel", () => cancel(Weapon));
        remove.Padding = new(9, 0, 9, 6);
        card = Overlay(picture, count, bar.At(Align.Fill, Align.End).WithMargin(9, 0, 9, 12)).High(138);
        Gap = 6;
        Fill(this, card, Overlay(remove).High(57)).Wide(138);
    }

    public ResourceType Weapon { get; private set; }
    public float Progress { set => bar.Value = value; }

    public void Show(ForgingOrder order, Picture? icon)
    {
        Weapon = order.Weapon;
        picture.Picture = icon;
        count.Text = order.Count > 1 ? $"{order.Count}" : "";
        remove.IsVisible = bar.IsVisible = order.Count > 0;
        card.Background = order.Count > 0 ? Theme.Card : Theme.Slot;
    }
}
