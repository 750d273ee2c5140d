/*
 * Measures in Update how long the player has left things undone, and lets a Sign on the HUD draw
 * the hand from that time. The first filled slot decides what is shown: with a card the hand
 * carries it to a prompt, without one it presses the spawn button. The Sign only reads the guide's
 * state, so resetting the time hides it.
 */
using Engine.Geometry;
using Engine.World;
using Qel.Production;
using Qel.Tutorials;

namespace Qel.Workers;

/// <summary>Shows a player whose first orc is not at work yet how it gets there: a hand presses the button, then it carries the card to who asks for an orc.</summary>
sealed class FirstOrcHand : Component
{
    const float Patience = 4, Round = 2.6f;
    [Inject] readonly ActionBar bar = null!;
    [Inject] readonly WorkerManager clan = null!;
    [Inject] readonly WorkerDrag hand = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly Layers layers = null!;
    readonly List<NoOrcPrompt> prompts = [];
    ActionSlot? card;
    float time;

    protected override void Start()
    {
        prompts.AddRange(Scene.FindAll<NoOrcPrompt>());
        layers.Hud.Children.Add(new Sign(this));
    }

    protected override void Update(float seconds)
    {
        // With somebody at work, this still runs on while time is above 0, so that the line at the
        // end can reset it and the hand disappears.
        if (clan.CurrentWorkerCount > 0 && time == 0) return;
        var before = card;
        card = null;
        foreach (var slot in bar.ActionSlots)
            if (!slot.IsEmpty) card ??= slot;
        // A different first card restarts the wait, so after a purchase the player again gets the
        // full Patience before the carrying is shown.
        bool isNeeded = clan.CurrentWorkerCount == 0 && card == before && hand.Held == null && !tutorials.IsActive && layers.Hud.IsShowing && layers.Views.Children.Count == 0;
        time = isNeeded ? time + Game.InterfaceClock.Passed : 0;
    }

    Vector3? Goal
    {
        get
        {
            foreach (var prompt in prompts)
                if (prompt.Place is { } place) return place;
            return null;
        }
    }

    sealed class Sign(FirstOrcHand guide) : Element
    {
        const float Size = 150, OrcSize = 150;
        /// <summary>
        /// Shifts the picture 15 right and 63 down from its centre, which brings the finger's tip
        /// onto the point shown.
        /// </summary>
        static readonly Vector2 fingertip = new(0.1f * Size, 0.42f * Size);
        readonly Picture picture = Icons.Get("hand");

        protected override void DrawSelf(ICanvas canvas)
        {
            if (guide.time < Patience) return;
            // Runs from 0 to 1 in each round: at 5.3 seconds it is 1.3 / 2.6 = 0.5.
            float share = (guide.time - Patience) % Round / Round;
            if (guide.card is { } card) Carry(canvas, card, share);
            else Press(canvas, guide.bar.SpawnButton, share);
        }

        void Carry(ICanvas canvas, ActionSlot card, float share)
        {
            if (guide.Goal is not { } goal) return;
            // The card rests until share 0.15, travels until 0.75, then stays at the goal. The
            // opacity below fades in and out over the first and last eighth of the round.
            var at = Vector2.Lerp(card.CenterOnScreen, guide.camera.Project(goal), Ease.InOutQuad(Math.Clamp((share - 0.15f) / 0.6f, 0, 1)));
            canvas.PushPose(new(at) { Opacity = MathF.Min(1, 8 * MathF.Min(share, 1 - share)) });
            canvas.Picture(Rect.Around(at, OrcSize, OrcSize), OrcPictures.Of(card.Level));
            canvas.Picture(Rect.Around(at + fingertip, Size, Size), picture);
            canvas.PopPose();
        }

        /// <summary>From above, so that the price stays readable.</summary>
        void Press(ICanvas canvas, Element button, float share)
        {
            // The absolute sine makes two bounces of up to 30 per round, with the hand lowest at
            // shares 0 and 0.5.
            var at = button.CenterOnScreen - new Vector2(0, button.Area.Height * 0.85f + 30 * MathF.Abs(MathF.Sin(share * MathF.Tau)));
            canvas.PushPose(new(at) { Turn = MathF.PI });
            canvas.Picture(Rect.Around(at + fingertip, Size, Size), picture);
            canvas.PopPose();
        }
    }
}
