/*
 * Shows the barracks on two tabs: one where orcs are dragged onto warrior rows, and one with the
 * army's size and the next level. Desk must be set before the view is shown, since OnShow reads it
 * at once. Orcs gather in a row until it is complete, and then Drop has the desk train the
 * warrior. Messages about products and workers mark the view stale, and OnRefresh reads the desk
 * anew; Rebuild replaces the upgrade panel when the level changes.
 */
using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>The barracks: the army, the way to battle and the next level on one page; on the other, orcs are dragged to a calling.</summary>
sealed class ArmyBaseView() : SideView("")
{
    public enum Tab { Army, Battle }

    public const string BattleId = "ToBattle";
    /// <summary>
    /// The order is that of the rows, and OnRefresh pairs rows with facts by position. RowOf fails
    /// for a type that is not listed.
    /// </summary>
    public static readonly WarriorType[] WarriorPriority = [WarriorType.Swordsman, WarriorType.Archer, WarriorType.Knight, WarriorType.Catapult];
    [Inject] readonly UserData player = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly WorkerDrag hand = null!;
    readonly Tabs tabs = new();
    readonly ArmySizeInfo army = new();
    readonly Rows level = new() { Gap = 12, Grow = 1 };
    readonly WeaponItem[] weapons = [.. WeaponCodex.Weapons.Select(weapon => new WeaponItem(weapon))];
    GarrisonItem[] rows = [];
    StageUpgradePanel? nextLevel;
    /// <summary>
    /// How many kinds of warrior can be trained now, not how many warriors. The Army tab reads it
    /// for its count.
    /// </summary>
    int trainable;

    public IArmyDesk Desk { get; set; } = null!;
    public GarrisonDragOrcController Guests { get; private set; } = null!;

    public Tab SelectedTab => (Tab)tabs.Current;

    public void SetTab(Tab tab) => tabs.Show((int)tab);
    public GarrisonItem RowOf(WarriorType type) => rows[Array.IndexOf(WarriorPriority, type)];
    public void HighlightUpgradeButton() => nextLevel?.HighlightUpgradeButton();

    protected override void OnInit()
    {
        rows = [.. WarriorPriority.Select(type => new GarrisonItem(hand, layers, MarkStale) { Dropped = () => Drop(type) })];
        Guests = new(hand);
        tabs.Add("Army", Column(12, [Row(12, weapons).Centered(), .. rows, Guests]).WithMargin(0, 24, 0, 0), () => trainable);
        tabs.Add("Battle", Column(30, army, level).WithMargin(0, 24, 0, 0));
        Hold(tabs);
    }

    protected override void OnShow()
    {
        Listen<ProductCountChanged>(_ => MarkStale());
        Listen<WorkerListChanged>(_ => MarkStale());
        WhileOpen(player.OnUpdateElderCardData.Subscribe(_ => MarkOutdated()));
        WhileOpen(player.OnUpdateElderData.Subscribe(_ => MarkOutdated()));
        // Orcs gathered when the view was last open are let go, so they count as free guests
        // again.
        foreach (var row in rows) row.Gathered.Clear();
        SetTab(Tab.Battle);
        Rebuild();
        OnRefresh(); // a press at once would hold it back
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        var units = Array.ConvertAll(WarriorPriority, Desk.Read);
        foreach (var (row, facts) in rows.Zip(units)) row.InitData(facts);
        foreach (var weapon in weapons) weapon.CheckResourceCount(Desk);
        trainable = units.Count(facts => facts.Refusal == null);
        army.UpdateUI(units, Desk.Room.Now);
        // Works on a copy, and each gathered orc removes one equal entry only: from 3, 3, 5 with a
        // 3 gathered, 3 and 5 remain.
        var free = Desk.Volunteers.ToList();
        foreach (int taken in rows.SelectMany(row => row.Gathered)) free.Remove(taken);
        Guests.LoadData(free);
    }

    void Drop(WarriorType type)
    {
        audio.PlaySFX("TrainUnit", 0.7f);
        var row = RowOf(type);
        // An incomplete row keeps what it has gathered, and only the refresh follows, which takes
        // those orcs off the guest list.
        if (row.IsComplete)
        {
            Desk.Train(type);
            row.ShowTaken();
        }
        MarkStale();
    }

    protected override void Rebuild()
    {
        var facts = Desk.Stage;
        Title = facts.Name;
        // The panel is made from the facts of one level, so each level needs a new one. Gold is
        // passed as a function to be read later. The last number is the room gained: from 8 to 12
        // it is 4.
        nextLevel = new(facts, () => player.Gold, Upgrade, ("Swordsman", "Warriors", Desk.Room.Next - Desk.Room.Now));
        level.Children.Clear();
        Fill(level, Heading($"Level {facts.Level}"), nextLevel);
        MarkStale();
    }

    void Upgrade()
    {
        // Read before the upgrade, because afterwards the desk describes the new level. A refused
        // upgrade returns with no rebuild, sound or effect.
        bool evolves = Desk.Stage.IsEvolution;
        if (!Desk.Upgrade()) return;
        if (evolves) StageUpgradePanel.PlayEvolveEffect(layers.Effects);
        Rebuild();
        audio.PlaySFX("Upgrade", 0.7f);
        layers.Effects.Burst(army.CenterOnScreen, 18, Icons.Get("star"));
    }
}
