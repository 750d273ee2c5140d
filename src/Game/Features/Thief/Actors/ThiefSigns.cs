/*
 * Keeps two signs in step with a thief: a bubble with a health bar over his head, and a hand near
 * his feet. Wake builds both and hangs them in the shared sign layer, Update compares the thief
 * with what was last shown and changes only what differs, and Destroyed takes them out again. The
 * signs follow him through functions that ask for his position.
 */
using Qel.Data;

namespace Qel.Features;

/// <summary>
/// Shows over a thief what he feels and how many taps he can still bear; for beginners, also a hand that shows what to do about it.
/// </summary>
sealed class ThiefSigns(Thief thief) : Component
{
    const float BubbleTime = 2, Headroom = 0.9f;
    const int Desperate = 3;

    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly UserData userData = null!;
    readonly Image emoji = Icon("thief", 72), hand = Icon("hand", 110);
    readonly ProgressBar health = new(Theme.Progress with { Radius = 6, Top = Theme.Red.Top, Bottom = Theme.Red.Bottom })
    {
        Background = Theme.Track,
        Padding = new(6),
        Width = 130,
        Height = 30,
        Opacity = 0,
    };
    WorldSign overHead = null!, hint = null!;
    Element bubble = null!;
    string shown = "";
    double shownAt;
    double? hintedAt;
    /// <summary>
    /// No thief has -1, so the first Update fills the bar.
    /// </summary>
    int shownHp = -1;

    string Feeling => thief switch
    {
        { IsBeingHit: true, Hp: <= Desperate } => "thief_dizzy",
        { IsBeingHit: true } => "thief_angry",
        { Phase: ThiefPhase.AfterSteal } => "thief_smug",
        _ => "thief",
    };

    ThiefTiming Timing => thief.Phase switch
    {
        ThiefPhase.BeforeSteal => ThiefTiming.Spawn,
        ThiefPhase.Stealing => ThiefTiming.StealStarted,
        _ => ThiefTiming.StealFinished,
    };

    protected override void Wake()
    {
        bubble = Overlay(emoji).On(Theme.Bubble with { Radius = 42 }, 9, 9).Centered();
        // Loot.Top is asked anew each time, so the bubble rises as the load grows and sinks as
        // pieces fall.
        overHead = Fill(new WorldSign(() => Owner.Position + Vector3.UnitY * (thief.Loot.Top + Headroom)), Column(6, bubble, health));
        hint = Fill(new WorldSign(() => Owner.Position + new Vector3(0.3f, 0, 2.2f)), hand);
        signs.Children.Add(overHead.If(false));
        signs.Children.Add(hint.If(false));
        hand.Beat(0.2f);
    }

    protected override void Update(float seconds)
    {
        overHead.IsVisible = thief.IsAtLarge;
        // IsHinting must come second: it may start the hint's clock, which should not happen
        // before he is at large.
        hint.IsVisible = thief.IsAtLarge && IsHinting();
        if (shown != Feeling) ShowFeeling();
        // Shown for 2 seconds and hidden for 2, counted from the last change of feeling, so a new
        // feeling is seen at once.
        bubble.Opacity = (Game.Clock.Now - shownAt) % (2 * BubbleTime) < BubbleTime ? 1 : 0;
        if (shownHp == thief.Hp) return;
        shownHp = thief.Hp;
        health.Value = (float)shownHp / thief.Heist.Hp;
        health.Opacity = shownHp < thief.Heist.Hp ? 1 : 0;
    }

    protected override void Destroyed()
    {
        signs.Children.Remove(overHead);
        signs.Children.Remove(hint);
    }

    void ShowFeeling()
    {
        shown = Feeling;
        shownAt = Game.Clock.Now;
        emoji.Picture = Icons.Get(shown);
        bubble.Bump();
    }

    bool IsHinting()
    {
        var heist = thief.Heist;
        // Set once and then kept, so the hand goes on blinking after this timing has passed.
        if (Timing == heist.HandHintTiming && userData.ThiefKillCount < heist.HandHintKillThreshold) hintedAt ??= Game.Clock.Now;
        // While hintedAt is null the comparison is false and no hand shows. With 2 seconds on and
        // 3 off, it shows from 0 to 2, from 5 to 7, and so on.
        return (Game.Clock.Now - hintedAt) % (heist.HandHintOnDuration + heist.HandHintOffDuration) < heist.HandHintOnDuration;
    }
}
