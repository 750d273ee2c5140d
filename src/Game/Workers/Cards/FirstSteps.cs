using Engine.Geometry;
using Engine.World;
using Qel.Data;
using Qel.Orders;
using Qel.Production;
using Qel.Locks;

namespace Qel.Workers;

/// <summary>
/// A hand that shows a new player who hesitates what to do with orcs: it presses the button, then it carries a card to the first place of work,
/// another one to the well, and one onto its equal. Whatever he has done once is not shown again.
/// </summary>
sealed class FirstSteps : Component
{
    const int ExperiencedLevel = 4;
    const float Patience = 4, LongPatience = 10, Round = 2.6f;
    [Inject] readonly ActionBar bar = null!;
    [Inject] readonly WorkerManager clan = null!;
    [Inject] readonly WorkerDrag hand = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly UserData player = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly Layers layers = null!;
    readonly List<NoOrcPrompt> prompts = [];
    OrderArea? well;
    OrderCards? orderCards;
    ActionSlot? card;
    float time;

    /// <summary>The player sees the hand.</summary>
    public bool IsShown => time > (clan.CurrentWorkerCount == 0 ? Patience : LongPatience);

    bool IsExperienced => player.Level >= ExperiencedLevel || player.HighestUnlockedWorld > 0;

    protected override void Start()
    {
        prompts.AddRange(Scene.FindAll<NoOrcPrompt>());
        well = Scene.Find<OrderArea>();
        orderCards = Scene.Find<OrderCards>();
        layers.Hud.Children.Add(new Sign(this));
    }

    protected override void Update(float seconds)
    {
        if (IsExperienced && time == 0) return;
        var before = card;
        card = null;
        foreach (var slot in bar.ActionSlots)
            if (!slot.IsEmpty) card ??= slot;
        bool isNeeded = !IsExperienced && (card == null ? clan.CurrentWorkerCount == 0 : Goal != null);
        bool isFree = hand.Held == null && !tutorials.IsActive && layers.Hud.IsShowing && !layers.Views.BlockOverworldInteraction;
        bool isReading = orderCards?.Shown != null; // the hand would seem to point at the card's buttons
        time = isNeeded && isFree && !isReading && card == before ? time + Game.InterfaceClock.Passed : 0;
    }

    /// <summary>Where the card is to go.</summary>
    Vector2? Goal
    {
        get
        {
            if (well is { IsUnlocked: true, HasCarriers: false }) return camera.Project(well.Owner.Position);
            if (clan.CurrentWorkerCount > 0) return player.MapData.HighestWorkerLevel > 1 || !bar.CanMerge(card!.Level) ? null : Equal?.CenterOnScreen;
            foreach (var prompt in prompts)
                if (prompt.Place is { } place) return camera.Project(place);
            return null;
        }
    }

    ActionSlot? Equal
    {
        get
        {
            foreach (var slot in bar.ActionSlots)
                if (slot != card && slot.Level == card!.Level) return slot;
            return null;
        }
    }

    sealed class Sign(FirstSteps steps) : Element
    {
        const float Size = 150;
        static readonly Vector2 fingertip = new(0.1f * Size, 0.42f * Size);
        readonly Picture picture = Icons.Get("hand");

        protected override void DrawSelf(ICanvas canvas)
        {
            if (!steps.IsShown) return;
            float share = steps.time % Round / Round;
            if (steps.card is not { } card) Press(canvas, steps.bar.SpawnButton, share);
            else if (steps.Goal is { } goal) Carry(canvas, card, goal, share);
        }

        void Carry(ICanvas canvas, ActionSlot card, Vector2 goal, float share)
        {
            var at = Vector2.Lerp(card.CenterOnScreen, goal, Ease.InOutQuad(Math.Clamp((share - 0.15f) / 0.6f, 0, 1)));
            canvas.PushPose(new(at) { Opacity = MathF.Min(1, 8 * MathF.Min(share, 1 - share)) });
            canvas.Picture(Rect.Around(at, Size, Size), OrcPictures.Of(card.Level));
            canvas.Picture(Rect.Around(at + fingertip, Size, Size), picture);
            canvas.PopPose();
        }

        /// <summary>From above, so that the price stays readable.</summary>
        void Press(ICanvas canvas, Element button, float share)
        {
            var at = button.CenterOnScreen - new Vector2(0, button.Area.Height * 0.85f + 30 * MathF.Abs(MathF.Sin(share * MathF.Tau)));
            canvas.PushPose(new(at) { Turn = MathF.PI });
            canvas.Picture(Rect.Around(at + fingertip, Size, Size), picture);
            canvas.PopPose();
        }
    }
}
