using Qel.Data;

namespace Qel.Features;

/// <summary>Somebody wants to see the chart of islands.</summary>
readonly record struct BattleChartRequested;

/// <summary>Somebody on the chart wants to see the forge or the barracks.</summary>
readonly record struct ArmyPlaceRequested(StageType Place);

/// <summary>How many warriors of each kind there are, and the button that takes them to the chart of islands.</summary>
sealed class ArmySizeInfo : Rows
{
    readonly Label total = Number("").Sized(40).Middle();
    readonly Columns noUnits = GarrisonDragOrcController.ToVillage("Drag orcs to the Orc Village, then open the Army tab.");
    readonly (Image Picture, Label Count)[] kinds =
        [.. ArmyBaseView.WarriorPriority.Select(type => (Icon($"{type}", 160).Centered(), Heading("").Sized(44).Middle()))];
    int count;

    public ArmySizeInfo()
    {
        Gap = 18;
        var battle = Buttons.Green("To battle", () => Publish(new BattleChartRequested()), "battleship");
        battle.OnlyIf(() => count > 0, "There is nobody to send.").WithId(ArmyBaseView.BattleId);
        Element[] tiles = [.. kinds.Select(kind => Column(0, kind.Picture, kind.Count).On(Theme.Row, 9, 15))];
        Fill(this,
            total.On(Theme.Pill, 36, 9).Centered(),
            Fill(new Grid(tiles.Length) { Gap = 12 }, tiles),
            noUnits,
            battle.Wide(420).Centered());
    }

    public void UpdateUI(UnitFacts[] units, int room)
    {
        count = units.Sum(unit => unit.Count);
        total.Text = $"Total Army: {GameDefine.GetStringWithColor($"{count}", count > 0 ? 0xFFFFFF : GameDefine.PALE_RED)}/{room}";
        noUnits.IsVisible = count == 0;
        foreach (var (kind, unit) in kinds.Zip(units))
        {
            kind.Count.Text = $"x{unit.Count}";
            kind.Picture.Opacity = unit.Count > 0 ? 1 : 0.4f;
        }
    }
}
