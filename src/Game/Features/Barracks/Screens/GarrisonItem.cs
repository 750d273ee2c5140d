using Qel.Workers;

namespace Qel.Features;

/// <summary>A kind of warrior, on which orcs are dropped. One that takes several gathers them first; until then nobody leaves the hotel.</summary>
sealed class GarrisonItem : Columns, IDropTarget
{
    const float Seat = 84, ArrowStep = 0.15f;
    readonly WorkerDrag hand;
    readonly Layers layers;
    readonly Image portrait = new(null);
    readonly Label title = Heading(""), trainable = Line("", Theme.Small).Sized(26), weapons = Number("").Sized(34);
    readonly Columns seats = new() { Gap = 6, AlignY = Align.Center };
    readonly Image[] arrows = [Icon("next", 36), Icon("next", 36), Icon("next", 36)];
    readonly Button cancel;
    UnitFacts? facts;
    float time;

    public GarrisonItem(WorkerDrag hand, Layers layers, Action changed)
    {
        this.hand = hand;
        this.layers = layers;
        Gap = 12;
        IsSolid = true;
        cancel = Buttons.Red("Cancel", Cancel).High(60);
        Fill(this,
            Overlay(portrait).Wide(132).High(132).On(Theme.Well, 6, 6).CenteredVertically(),
            Column(6, title, Row(6, trainable.On(Theme.Pill, 12, 6).CenteredVertically(), weapons.On(Theme.Pill, 12, 0))).CenteredVertically().Growing(),
            Row(-9, arrows).CenteredVertically(),
            Column(3, Fill(new Button { Clicked = Explain }, seats), cancel).CenteredVertically());
        foreach (var arrow in arrows) arrow.Turn = MathF.PI;
        this.On(Theme.Row, 15, 12);

        void Explain() => layers.Tips.Remark(this, facts?.Refusal ?? "Drag an orc here from below.");

        void Cancel()
        {
            Gathered.Clear();
            changed();
        }
    }

    /// <summary>The levels of the orcs that were dropped here and wait for the others.</summary>
    public List<int> Gathered { get; } = [];
    public bool IsComplete => Gathered.Count == facts!.Config.OrcCount;
    public Action Dropped { get; init; } = () => { };

    public void InitData(UnitFacts facts)
    {
        this.facts = facts;
        var unit = facts.Config;
        portrait.Picture = Icons.Get(unit.Icon);
        title.Text = $"{unit.Name} x{facts.Count}";
        trainable.Text = $"TRAINABLE: <color={(facts.Trainable > 0 ? Theme.Met : Theme.Unmet)}>{facts.Trainable}</color>";
        weapons.Text = string.Join(" ", unit.Items.Select(item => CodexItemController.Ingredient($"{item.ResourceType}", item.Count, facts.HasWeapon)));
        cancel.IsVisible = Gathered.Count > 0;
        seats.Children.Clear();
        float size = unit.OrcCount > 1 ? 0.7f * Seat : 1.4f * Seat;
        for (int i = 0; i < unit.OrcCount; i++)
        {
            var face = i < Gathered.Count ? new Image(OrcPictures.Of(Gathered[i])) : Icon("plus", size / 2).Centered();
            seats.Children.Add(Overlay(face).Wide(size).High(size).On(Theme.Slot));
        }
    }

    /// <summary>The training has begun, and says what it took.</summary>
    public void ShowTaken()
    {
        Gathered.Clear();
        portrait.Bump(0.4f);
        layers.Effects.Burst(portrait.CenterOnScreen, 10, Icons.Get("star"));
        layers.Effects.Float($"-{facts!.Config.OrcCount}", Theme.Gain, seats.CenterOnScreen, Icons.Get("orc"));
        foreach (var (type, count) in facts.Config.Items) layers.Effects.Float($"-{count}", Theme.Gain, weapons.CenterOnScreen, Icons.Get($"{type}"));
    }

    public bool Takes(IWorker orc) => orc is GarrisonDragOrcPanel && facts is { Refusal: null };

    public void Take(IWorker orc, int level)
    {
        Gathered.Add(level);
        Dropped();
    }

    public string WhyNot(IWorker orc) => facts?.Refusal ?? "He has to rest in the Orc Village first.";

    protected override void UpdateSelf(float seconds)
    {
        time += seconds;
        int lit = facts?.InTraining > 0 ? (int)(time / ArrowStep) % arrows.Length : -1;
        for (int i = 0; i < arrows.Length; i++) arrows[^(i + 1)].Opacity = i == lit ? 1 : 0.35f;
        bool invites = hand.Held is OrcCard card && Takes(card);
        for (int i = 0; i < seats.Children.Count; i++) seats.Children[i].Background = invites ? Theme.Green : Theme.Slot;
        Background = hand.ScreenTarget == this ? Theme.OwnRow : Theme.Row;
        base.UpdateSelf(seconds);
    }
}
