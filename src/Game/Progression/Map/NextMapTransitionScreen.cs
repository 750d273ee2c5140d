/*
 * Plays the departure from an island on a single clock. Open resets the state and builds the
 * scene, UpdateSelf advances the time, and Draw works out the pose of each customer from it, so no
 * customer keeps a state of its own. Everything is counted from outroAt: the jumps, a pause, then
 * a fade to ink, after which the callback runs and the screen closes.
 */
using Art.Figures;
using Art.Worlds;
using Engine.World;
using Qel.App;

namespace Qel.Progression;

/// <summary>The customers jump off the old island, one after the other, to be first in the queue on the new one.</summary>
sealed class NextMapTransitionScreen : UIView
{
    const int Customers = 5;
    const float TriggerInterval = 0.5f, Pause = 1, FadeSeconds = 2, Size = 15, Lift = 5.5f;
    /// <summary>How long it stands before the outro: by itself, and at most for somebody who wants to choose the moment.</summary>
    const float Glance = 1, Patience = 20;
    [Inject] readonly AudioManager audio = null!;
    readonly Element foreground = new() { Background = new(0, Theme.Ink, Theme.Ink) };
    Action? completed;
    float time, outroAt;
    int jumped;

    public NextMapTransitionScreen() : base(new Element())
    {
        FillsScreen = true;
        ClosesOnTapOutside = false;
        Transition = Transition.Fade;
    }

    public bool IsCompleted { get; private set; }

    /// <param name="waits">Whether it waits for <see cref="TriggerOutro"/>.</param>
    public void Open(WorldFacts home, bool waits, Action completed)
    {
        this.completed = completed;
        time = jumped = 0;
        outroAt = waits ? Patience : Glance;
        IsCompleted = false;
        // Stays set until the fade is full, when UpdateSelf clears it just before the callback and
        // Close.
        BlockExit = true;
        var landscape = Landscapes.Of(home.Row.SceneName);
        var island = Diorama.Of(landscape, home.Emblem);
        var scene = new ModelView(Size, (view, place) => Draw(view, Matrix4x4.CreateTranslation(0, Lift, 0) * place, island)) { Speed = 0 };
        var words = Line("Word gets round. The customers come too.", Theme.Level).Wrapped().Middle();
        Content.Children.Clear();
        Fill(Content, new Sky().Over(landscape.Mood), scene.High(1240).CenteredVertically(), words.At(Align.Fill, Align.Start).WithMargin(60, 110), foreground);
        Show();
        audio.PlaySFX("Boat");
    }

    /// <summary>
    /// Taking the smaller value lets a call bring the outro forward but not put off one that has
    /// begun, so a repeated call does no harm.
    /// </summary>
    public void TriggerOutro() => outroAt = MathF.Min(outroAt, time);

    protected override void UpdateSelf(float seconds)
    {
        time += seconds;
        // A loop and not a single test, so that a long frame which passes several jump times still
        // counts them all. With outroAt at 1, the sounds are due after 1, 1.5, 2, 2.5 and 3
        // seconds.
        for (; jumped < Customers && time > outroAt + jumped * TriggerInterval; jumped++) audio.PlaySFX("Bounce", 0.7f);
        // With outroAt at 1 the fade starts at 1 + 5 * 0.5 + 1 = 4.5 seconds and is full at 6.5.
        // Before that the share is negative and is clamped to 0.
        foreground.Opacity = Math.Clamp((time - outroAt - Customers * TriggerInterval - Pause) / FadeSeconds, 0, 1);
        base.UpdateSelf(seconds);
        // IsCompleted lets the callback run once for each Open, even if updates go on while the
        // screen closes.
        if (IsCompleted || foreground.Opacity < 1) return;
        IsCompleted = true;
        BlockExit = false;
        completed?.Invoke();
        Close(); // or it would stay for good after a voyage that fails
    }

    void Draw(View view, Matrix4x4 place, Diorama island)
    {
        island.Draw(view, place);
        for (int i = 0; i < Customers; i++)
        {
            // Seconds since this customer's own jump, 0 while waiting. The size stays 1 for the
            // first second of flight and shrinks to 0 at 1.5 seconds, from when the customer is
            // skipped.
            float flown = MathF.Max(0, time - outroAt - i * TriggerInterval), size = Math.Clamp(3 - 2 * flown, 0, 1);
            if (size == 0) continue;
            // The height follows a parabola: it peaks near 1.5 after 0.43 seconds, is back at 0.2
            // after 0.86, and then falls below the shore while the customer moves outward.
            var leap = Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(0, 0.2f + flown * (6 - 7 * flown), 5.6f + 1.2f * flown);
            // Turning after the move spreads the customers on an arc round the island's axis, from
            // -0.6 to 0.6 radians, with the third in the middle.
            var onShore = leap * Matrix4x4.CreateRotationY((i - (Customers - 1) / 2f) * 0.3f);
            var guest = Guests.Of((Stature)(i % 3), i % Guests.Coats);
            view.Draw(guest, onShore * place, flown > 0 ? GuestMovements.Happy : GuestMovements.Impatient, (time + i * 0.3f) % 1);
        }
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Setting sail", "", stand =>
            stand.Layers.Views.Get<NextMapTransitionScreen>().Open(WorldDesk.Stage(stand, owned: 1, progress: 1).Here, waits: true, () => { }));
    }
}
