/*
 * Feeds the forge's screen with invented facts so that the gallery can show it without a running
 * forge. Exhibits builds a fresh and a busy desk, opens a MilitaryHouseView on each for the chosen
 * tab, and adds a line-up of all weapon looks. Read computes a weapon's facts from its level
 * alone, and the ordering methods do nothing, so an exhibit stays as it was set up.
 */
using Art.Products;
using Art.Looks;
using Engine.World;
using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>A forge that is made up, for the gallery.</summary>
sealed record ForgeExhibits(int[] Levels, ForgingOrder[] Queue) : IForgeDesk
{
    public StageFacts Stage { get; init; } = new("Dull Blade Forge", ResourceType.None, IsOpen: true, 2)
    {
        Price = 2500,
        Workers = [6],
        Places = 2,
        PlacesNextLevel = 3,
        OpensAt = place => place switch { 3 => 3, 4 => 5, _ => 0 },
        Storage = 14,
        StorageNextLevel = 18,
    };

    public float SpeedGain => 25;
    public IReadOnlyList<ForgingOrder> Orders => Queue;
    public float Progress => 0.6f;
    public float? TotalTime => Queue.Length > 0 ? 47 : null;
    public bool IsStandFull => false;

    public WeaponFacts Read(ResourceType weapon)
    {
        // Levels follows the order of WeaponCodex.Weapons and needs an entry for each: [5, 3, 2,
        // 1] puts the spear at 5, the bow at 3, the sword at 2 and the siege machine at 1.
        int level = Levels[Array.IndexOf(WeaponCodex.Weapons, weapon)];
        // The bow always lacks string, so each codex exhibit has one row with a red ingredient and
        // a refused order.
        bool isThere = weapon != ResourceType.Bow;
        return new(level, $"{weapon}{Math.Max(1, level)}", 3 * level)
        {
            Recipe = [(ResourceType.Flour, 4 + 3 * level, true), (ResourceType.String, 1 + level, isThere)],
            NextRecipe = level is > 0 and < Armoury.Levels ? [new(ResourceType.Flour, 7 + 3 * level), new(ResourceType.String, 2 + level)] : [],
            Elders = [(StageType.MilitaryHouse, "Dull Blade Forge", level + 1, level == 2)],
            IsAtTop = level == Armoury.Levels,
            Refusal = isThere ? null : "Missing resources",
        };
    }

    public void Order(ResourceType weapon) { }
    public void Cancel(ResourceType weapon) { }
    public void Improve(ResourceType weapon) { }
    public bool Upgrade() => false;
    public void ShowElder(StageType stage) { }

    public static IEnumerable<Exhibit> Exhibits()
    {
        var fresh = new ForgeExhibits([1, 0, 0, 0], []);
        var busy = new ForgeExhibits([5, 3, 2, 1], [new(ResourceType.Spear, 12), new(ResourceType.SiegeMachine, 1), new(ResourceType.Bow, 2)]);
        yield return State("armory", fresh, MilitaryHouseView.Tab.Armory);
        yield return State("top level", busy with { Stage = busy.Stage with { Level = 5, Price = null } }, MilitaryHouseView.Tab.Armory);
        yield return State("a new codex", fresh, MilitaryHouseView.Tab.Codex);
        yield return State("busy", busy, MilitaryHouseView.Tab.Codex);
        yield return new("Forge", "weapons", stand => stand.LineUp(Armoury.Levels, 3,
        [
            .. from weapon in WeaponCodex.Weapons
               from level in Enumerable.Range(1, Armoury.Levels)
               select ($"<sprite name={weapon}{level}>", new Look[] { new StillLook(() => Armoury.Of(weapon.Ware, level)) }),
        ], size: 1.5f));

        // The desk is set in the initializer because the view's OnInit already passes it on to its
        // rows and queue. The gold of 5000 covers the stage's price of 2500.
        static Exhibit State(string state, ForgeExhibits desk, MilitaryHouseView.Tab tab) => new("Forge", state, stand =>
        {
            stand.Player.Gold = 5000;
            stand.ShowPurses(new() { Datas = [new(100, 2, 10, 5)] });
            stand.Layers.Views.Show(new MilitaryHouseView { Desk = desk }).SetTab(tab);
        });
    }
}
