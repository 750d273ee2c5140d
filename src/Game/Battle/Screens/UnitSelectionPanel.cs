using Qel.Data;

namespace Qel.Battle;

/// <summary>A card for each kind of warrior, with how many are still in the boat. In a wide window it stands beside the lane.</summary>
sealed class UnitSelectionPanel : Rows
{
    public const float TrayHeight = 260;
    readonly UnitSpawner spawner;
    readonly BattleManager battle;
    readonly Label hint = Line("", Theme.Number).Middle();

    public UnitSelectionPanel(UnitSpawner spawner, BattleManager battle)
    {
        this.spawner = spawner;
        this.battle = battle;
        Gap = 8;
        Margin = new(24, 12);
        AlignY = Align.End;
        Fill(this, hint.High(40), Row(16, [.. UnitSpawner.Kinds.Select(kind => new UnitItem(spawner, kind))]).On(Theme.Dock, 26, 22));
    }

    public static string IdOf(WarriorType kind) => $"Unit{kind}";

    protected override void UpdateSelf(float seconds)
    {
        AlignX = ReferenceCanvas.IsWide(Game.Current.Screen.Size) ? Align.Start : Align.Center;
        hint.Text = battle.Phase.Value != BattlePhase.Ready ? ""
            : spawner.AvailableUnitCount == 0 ? "We brought nobody. The barracks train warriors."
            : spawner.Selected.Value == WarriorType.None ? "Pick who goes first." : "Press and hold on the marked ground.";
        base.UpdateSelf(seconds);
    }

    sealed class UnitItem : Button
    {
        readonly UnitSpawner spawner;
        readonly WarriorType kind;
        readonly Element picture, padlock = Icon("lock", 64).Centered();
        readonly Label amount = Number("").Sized(36).Middle();
        (int Count, bool IsChosen)? shown;
        bool isLocked = true;

        public UnitItem(UnitSpawner spawner, WarriorType kind)
        {
            this.spawner = spawner;
            this.kind = kind;
            Clicked = () => spawner.OnSelectUnit(kind);
            picture = Icon($"{kind}", 132).At(Align.Center, Align.Start).WithMargin(0, 6, 0, 0);
            Fill(this.Wide(160).High(176).WithId(IdOf(kind)), picture, padlock, amount.At(Align.Fill, Align.End).WithMargin(0, 0, 0, 12));
        }

        protected override void UpdateSelf(float seconds)
        {
            var now = (Count: spawner.IsFreeSpawn ? int.MaxValue : spawner.GetRemainingSpawnableUnit(kind), IsChosen: spawner.Selected.Value == kind);
            if (now != shown) Show(now.Count, now.IsChosen);
            shown = now;
            base.UpdateSelf(seconds);
        }

        void Show(int count, bool isChosen)
        {
            isLocked &= count == 0;
            padlock.IsVisible = isLocked;
            amount.Text = isLocked ? "" : spawner.IsFreeSpawn ? "any" : $"x{count}";
            Background = count == 0 ? Theme.Slot : isChosen ? Theme.Legendary : Theme.Card;
            picture.Grey = count == 0 ? 1 : 0;
            picture.Opacity = count == 0 ? 0.45f : 1;
            Play(this.ShiftTo(new(0, isChosen && count > 0 ? -18 : 0), 0.15f));
            if (shown != null) picture.Bump(0.15f);
        }
    }
}
