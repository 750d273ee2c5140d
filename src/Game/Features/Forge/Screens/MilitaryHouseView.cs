/*
 * Runs the forge's screen with two tabs, the armory and the codex, over whatever IForgeDesk it is
 * given. OnInit creates the parts that last, Rebuild replaces the workers' and next level's
 * panels, and OnRefresh reads each weapon anew and hands the facts to its stock and codex row.
 * Presses come back as Upgrade, Order and Improve, which change the desk first and then update the
 * view and play effects. Desk must be set before the view is initialized.
 */
using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>The forge: its stock, smiths and next level on one page, its queue and what can be ordered on the other.</summary>
sealed class MilitaryHouseView() : SideView("")
{
    public enum Tab { Armory, Codex }

    [Inject] readonly UserData player = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    readonly Tabs tabs = new();
    readonly Rows level = new() { Gap = 24, Grow = 1 };
    WeaponStorageInfo[] stocks = [];
    CodexItemController[] rows = [];
    ProductionController queue = null!;
    StageUpgradePanel? nextLevel;
    /// <summary>
    /// Number of weapons that could be improved at the last refresh, which the codex tab reads
    /// through a callback.
    /// </summary>
    int improvable;

    public IForgeDesk Desk { get; set; } = null!;

    public Tab SelectedTab => (Tab)tabs.Current;

    public void SetTab(Tab tab) => tabs.Show((int)tab);
    /// <summary>
    /// Works only for weapons listed in WeaponCodex.Weapons, since rows is built in that order; any
    /// other gives index -1 and throws.
    /// </summary>
    public CodexItemController GetCodex(ResourceType weapon) => rows[Array.IndexOf(WeaponCodex.Weapons, weapon)];
    public void HighlightUpgradeButton() => nextLevel?.HighlightUpgradeButton();

    protected override void OnInit()
    {
        stocks = [.. WeaponCodex.Weapons.Select(weapon => new WeaponStorageInfo(weapon))];
        rows = [.. WeaponCodex.Weapons.Select(weapon => new CodexItemController(weapon, Desk, () => Order(weapon), () => Improve(weapon)))];
        queue = new(Desk);
        tabs.Add("Armory", Column(24, Fill(new Grid(stocks.Length) { Gap = 12 }, stocks), level).WithMargin(0, 24, 0, 0));
        tabs.Add("Codex", Column(12, [queue, .. rows]).WithMargin(0, 24, 0, 0), () => improvable);
        Hold(tabs);
    }

    protected override void OnShow()
    {
        Listen<ProductCountChanged>(_ => MarkStale());
        Listen<ForgingQueueChanged>(_ => MarkStale());
        Listen<WorkerListChanged>(_ => MarkOutdated());
        WhileOpen(player.OnUpdateElderCardData.Subscribe(_ => MarkOutdated()));
        WhileOpen(player.OnUpdateElderData.Subscribe(_ => MarkOutdated()));
        Rebuild();
        OnRefresh(); // a press at once would hold it back
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        // One reading per weapon serves both its stock and its codex row, so the two tabs can't
        // disagree. The index fits both arrays because all come from WeaponCodex.Weapons.
        var weapons = Array.ConvertAll(WeaponCodex.Weapons, Desk.Read);
        foreach (var (number, facts) in weapons.Index())
        {
            stocks[number].UpdateUI(facts);
            rows[number].ReloadData(facts);
        }
        improvable = weapons.Count(facts => facts.CanImprove);
        queue.Refresh();
    }

    protected override void Rebuild()
    {
        var facts = Desk.Stage;
        Title = facts.Name;
        // Storage and places are shown as gains, not totals: 14 now and 18 next gives 4.
        nextLevel = new(facts, () => player.Gold, Upgrade,
            ("bolt", "Speed in %", Desk.SpeedGain),
            ("crate", "Storage", facts.StorageNextLevel - facts.Storage),
            ("orc", "Orcs", facts.PlacesNextLevel - facts.Places));
        level.Children.Clear();
        Fill(level, new WorkerDetailPanel($"Level {facts.Level}: at the anvil", facts, layers.Tips), nextLevel);
        MarkStale();
    }

    void Upgrade()
    {
        // Must be read before the upgrade, because Desk.Stage is read anew on each access and
        // would then describe the level already reached.
        bool evolves = Desk.Stage.IsEvolution;
        if (!Desk.Upgrade()) return;
        if (evolves) StageUpgradePanel.PlayEvolveEffect(layers.Effects);
        audio.PlaySFX("Upgrade", 0.7f);
        Rebuild();
        layers.Effects.Burst(Content.CenterOnScreen, 18, Icons.Get("star"));
    }

    void Order(ResourceType weapon)
    {
        Desk.Order(weapon);
        // The queue has to be refreshed before SlotOf, or a weapon that has just joined it would
        // have no slot yet and the icon would fly to the first one.
        queue.Refresh();
        var slot = queue.SlotOf(weapon);
        layers.Effects.Fly(Icons.Get(Desk.Read(weapon).Icon), 1, GetCodex(weapon).Portrait.CenterOnScreen, slot, () => slot.Bump());
    }

    void Improve(ResourceType weapon)
    {
        Desk.Improve(weapon);
        audio.PlaySFX("Upgrade", 0.7f);
        var portrait = GetCodex(weapon).Portrait;
        portrait.Bump(0.5f);
        layers.Effects.Burst(portrait.CenterOnScreen, 14, Icons.Get("star"));
        MarkStale();
    }
}
