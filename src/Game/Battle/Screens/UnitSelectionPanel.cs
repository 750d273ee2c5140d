using Qel.Data;
using Qel.Locks;

namespace Qel.Battle;

/// <summary>A card for each kind of warrior, with how many are still in the boat. In a wide window it stands beside the lane.</summary>
sealed class UnitSelectionPanel : Rows
{
    public const float TrayHeight = 260;
    const float CardWidth = 160, CardGap = 16;
    readonly UnitSpawner spawner;
    readonly BattleManager battle;
    readonly TutorialManager tutorials;
    readonly Label hint = Line("", Theme.Number).Middle();
    readonly ArrowEffect arrows;

    public UnitSelectionPanel(UnitSpawner spawner, BattleManager battle, TutorialManager tutorials)
    {
        this.spawner = spawner;
        this.battle = battle;
        this.tutorials = tutorials;
        Gap = 8;
        Margin = new(24, 12);
        AlignY = Align.End;
        arrows = new(UnitSpawner.Kinds.Select(_ => Overlay(Icon("arrow", 64).Centered()).Wide(CardWidth))) { Gap = CardGap, AlignX = Align.Center };
        var cards = Row(CardGap, [.. UnitSpawner.Kinds.Select(kind => new UnitItem(spawner, kind))]).On(Theme.Dock, 26, 22);
        Fill(this, hint.High(40), arrows, cards);
    }

    public static string IdOf(WarriorType kind) => $"Unit{kind}";

    protected override void UpdateSelf(float seconds)
    {
        AlignX = ReferenceCanvas.IsWide(Game.Current.Screen.Size) ? Align.Start : Align.Center;
        hint.Text = battle.Phase.Value != BattlePhase.Ready || tutorials.IsActive ? ""
            : spawner.AvailableUnitCount == 0 ? "We brought nobody. The barracks train warriors."
            : spawner.Selected.Value == WarriorType.None ? "Pick who goes first." : "Press and hold on the marked ground.";
        arrows.IsVisible = battle.Phase.Value == BattlePhase.Ready && spawner is { Waiting: > 0, Selected.Value: WarriorType.None };
        for (int i = 0; i < arrows.Children.Count; i++)
            arrows.Children[i].Children[0].IsVisible = spawner.GetRemainingSpawnableUnit(UnitSpawner.Kinds[i]) > 0;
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
            IsBinding = true; // or a double click would put him back
            this.OnlyIf(() => Left > 0 || IsChosen, () => isLocked ? "We have none of these. The barracks train them." : "All of them have landed.");
            picture = Icon($"{kind}", 132).At(Align.Center, Align.Start).WithMargin(0, 6, 0, 0);
            Fill(this.Wide(CardWidth).High(176).WithId(IdOf(kind)), picture, padlock, amount.At(Align.Fill, Align.End).WithMargin(0, 0, 0, 12));
        }

        bool IsChosen => spawner.Selected.Value == kind;
        int Left => spawner.LooksUnlimited ? int.MaxValue : spawner.GetRemainingSpawnableUnit(kind);

        protected override void UpdateSelf(float seconds)
        {
            var now = (Count: Left, IsChosen);
            if (now != shown) Show(now.Count, now.IsChosen);
            shown = now;
            base.UpdateSelf(seconds);
        }

        void Show(int count, bool isChosen)
        {
            isLocked &= count == 0;
            padlock.IsVisible = isLocked;
            picture.Grey = count == 0 ? 1 : 0; // the card stays bright while it is chosen, as it can be put back
            amount.Text = isLocked ? "" : spawner.LooksUnlimited ? "any" : $"x{count}";
            Background = isChosen ? Theme.Legendary : Theme.Card;
            Play(this.ShiftTo(new(0, isChosen ? -18 : 0), 0.15f));
            if (shown != null) picture.Bump(0.15f);
        }
    }
}
