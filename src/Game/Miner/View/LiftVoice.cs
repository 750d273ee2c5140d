using static Qel.Miner.MinerElevator;

namespace Qel.Miner;

/// <summary>The lift says what it thinks, when it sets out or is kept waiting, but not every time.</summary>
sealed class LiftVoice : Element
{
    const float Shown = 2.8f, Silence = 17, Creak = 0.7f;

    static readonly string[]
        down = ["Down again.", "I was just there.", "Nobody oils me.", "It is dark down there."],
        up = ["Rocks. Always rocks.", "My rope hurts.", "This is uphill.", "Stairs exist."],
        waiting = ["Full up here. I'll stand.", "Take your time.", "I am not a shelf."];

    readonly MineDesk desk;
    readonly Label words = Heading("").Sized(28);
    readonly Element bubble;
    ElevatorState known;
    float sinceWord = Silence, untilCreak;

    public LiftVoice(MineDesk desk)
    {
        this.desk = desk;
        Children.Add(bubble = Overlay(words).On(Theme.Bubble, 18, 10).If(false));
    }

    protected override void UpdateSelf(float seconds)
    {
        var lift = desk.Mine.Elevator;
        sinceWord += seconds;
        untilCreak -= Game.Current.Clock.Passed;
        if (lift.IsRiding && untilCreak <= 0)
        {
            untilCreak = Creak;
            desk.Audio.PlaySFX("Elevator", 0.3f);
        }
        if (lift.State != known && lift.State != ElevatorState.Idle && sinceWord >= Silence)
            Say(lift.State switch { ElevatorState.Collecting => down, ElevatorState.Shipping => up, _ => waiting });
        known = lift.State;
        bubble.IsVisible = sinceWord < Shown;
        base.UpdateSelf(seconds);
    }

    void Say(string[] lines)
    {
        sinceWord = 0;
        words.Text = Game.Current.LooksRandom.Pick(Array.FindAll(lines, line => line != words.Text));
        bubble.Bump();
        desk.Audio.PlaySFX("LiftGroan", 0.6f);
    }
}
