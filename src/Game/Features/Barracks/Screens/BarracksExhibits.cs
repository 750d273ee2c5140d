using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>Barracks that are made up, for the gallery.</summary>
sealed record BarracksExhibits(int[] Counts, int[] Volunteers) : IArmyDesk
{
    static readonly string[] names = ["Spearman", "Archer", "Swordsman", "Catapult"];

    public StageFacts Stage => new("Brave Enough Barracks", ResourceType.None, IsOpen: true, 3) { Price = 3800, IsEvolution = true, Cards = (2, 2) };
    public (int Now, int Next) Room => (12, 18);

    public UnitFacts Read(WarriorType type)
    {
        int number = Array.IndexOf(ArmyBaseView.WarriorPriority, type);
        var unit = new ArmyUnitConfigData(names[number], type, [new(WeaponCodex.Weapons[number], 1)], GarrisonArea.IsHeavyUnit(type) ? 4 : 1);
        bool hasWeapon = Volunteers.Length > 0 && type != WarriorType.Knight;
        return new(unit, Counts[number])
        {
            InTraining = Counts[number] % 2,
            Trainable = hasWeapon ? Volunteers.Length / unit.OrcCount : 0,
            HasWeapon = hasWeapon,
            Refusal = hasWeapon ? null : "No weapon for him. Make one at the forge.",
        };
    }

    public int FreeWeapons(ResourceType weapon) => weapon == Read(WarriorType.Knight).Config.Items[0].ResourceType ? 0 : Volunteers.Length;
    public void Train(WarriorType type) { }
    public bool Upgrade() => false;

    public static IEnumerable<Exhibit> Exhibits()
    {
        BarracksExhibits empty = new([0, 0, 0, 0], []), busy = new([5, 3, 2, 0], [4, 5, 5, 6, 7]);
        yield return State("no army", empty, ArmyBaseView.Tab.Battle);
        yield return State("an army", busy, ArmyBaseView.Tab.Battle);
        yield return State("no guests", empty, ArmyBaseView.Tab.Army);
        yield return State("half a catapult", busy, ArmyBaseView.Tab.Army, gathered: [4, 5]);

        static Exhibit State(string state, BarracksExhibits desk, ArmyBaseView.Tab tab, params int[] gathered) => new("Barracks", state, stand =>
        {
            stand.Bind(new WorkerDrag());
            stand.ShowPurses(new() { Datas = [new(100, 2, 10, 5)] });
            var view = stand.Layers.Views.Show(new ArmyBaseView { Desk = desk });
            view.SetTab(tab);
            view.RowOf(WarriorType.Catapult).Gathered.AddRange(gathered);
        });
    }
}
