using Engine.World;
using Qel.Data;
using Qel.Features;
using Qel.Production;
using Qel.Workers;

namespace Qel.Tutorials;

/// <summary>Shows the way of a card until it has been gone. After each drop that went wrong the hand comes back, and what was said insists.</summary>
abstract class CardDrag(string? prompt) : TutorialTask(Manner.Leading)
{
    [Inject] readonly ActionBars bars = null!;
    [Inject] protected readonly WorkerDrag hand = null!;

    bool wasDropped;

    public override string?[] Texts => [prompt];
    protected BaseActionBar Bar => bars.ActiveActionBar!;
    protected virtual OrcCard? Card => CardOfLevel(null);
    /// <summary>Where it is to be dropped, on the screen. Null while that cannot be done.</summary>
    protected abstract Vector2? Goal { get; }

    protected override string? Obstacle =>
        hand.Held != null ? null
        : Card is not { } card ? "No orc in ActionBar"
        : tutorialView.Block.FindBeneath(card.CenterOnScreen) is var top && top != card ? $"the card lies under {top?.GetType().Name}"
        : Goal == null ? $"{GetType().Name} finds no place for the orc" : null;

    /// <param name="level">Null for any.</param>
    protected OrcCard? CardOfLevel(int? level)
    {
        foreach (var slot in Bar.ActionSlots)
            if (!slot.IsEmpty && slot.Level == (level ?? slot.Level)) return slot.Item;
        return null;
    }

    protected override void Start()
    {
        Say(prompt);
        Lift();
        Keep(Game.Broker.Subscribe<MsgOnDropWorker>(_ => wasDropped = true));
        tutorialManager.IsMergingOrcOnActionBarBlocked = true;
        Undo(() =>
        {
            tutorialManager.IsMergingOrcOnActionBarBlocked = tutorialManager.IsMergingOrcOnWorldMapBlocked = false;
            tutorialManager.StageToAllowDropping = null;
        });
    }

    /// <summary>Lifts all that the card comes from and goes to.</summary>
    protected virtual void Lift() => tutorialView.Block.MoveUp(Bar.Dock);

    protected override void Update()
    {
        if (wasDropped) tutorialView.ActivePrompt?.Insist(); // if it had been right, the task would be done
        wasDropped = false;
        if (Card is { } card && Goal is { } goal) tutorialView.Hand.SetHandDrag(card.CenterOnScreen, goal, OrcPictures.Of(card.Level));
        else tutorialView.Hand.ResetHand();
    }

    /// <summary>The middle of an element on the screen, if nothing covers that.</summary>
    protected Vector2? Reach(Element? target) =>
        target != null && tutorialView.Block.FindBeneath(target.CenterOnScreen)?.IsShownIn(target) == true ? target.CenterOnScreen : null;
}

/// <summary>A card goes from the bar into the world, which is open to it and to nothing else.</summary>
abstract class DragIntoWorld(StageType stage, string? prompt) : CardDrag(prompt)
{
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly Camera camera = null!;

    protected ResourceArea? Area => field ??= areas.GetResourceAreaByType(stage);

    protected override void Lift()
    {
        base.Lift();
        tutorialView.Block.OpensWorldAt = _ => hand.Held != null;
    }

    /// <summary>Where a place shows, if the world lies open there.</summary>
    protected Vector2? Reach(Vector3 place) => camera.Project(place) is var at && tutorialView.Block.FindBeneath(at) is WorldTouch ? at : null;
}

sealed class DragOrcToStage(StageType stage, string? prompt = null) : DragIntoWorld(stage, prompt)
{
    int fewest = int.MaxValue;
    Vector3 middle;

    protected override bool IsDone => Area?.WorkerCount > fewest;
    protected override Vector2? Goal => Area is { CanBeStaffed: true, IsFullWorker: false } ? Reach(middle) : null;

    protected override void Start()
    {
        base.Start();
        tutorialManager.StageToAllowDropping = Area?.Stage?.StageType;
        tutorialManager.IsMergingOrcOnWorldMapBlocked = true;
        bool wasDisabled = tutorialManager.IsNoOrcPromptDisabled;
        tutorialManager.IsNoOrcPromptDisabled = true; // the hand asks for him now
        Undo(() => tutorialManager.IsNoOrcPromptDisabled &= wasDisabled);
        fewest = Area?.WorkerCount ?? 0;
        if (Area != null) middle = FocusStage.MiddleOf(Area.Owner);
    }

    protected override void Update()
    {
        fewest = Math.Min(fewest, Area?.WorkerCount ?? 0); // one who leaves makes room for the one that counts
        base.Update();
    }
}

sealed class MergeOrc(StageType stage, int level, string? prompt = null) : DragIntoWorld(stage, prompt)
{
    static readonly Vector3 chest = new(0, 0.7f, 0);

    protected override OrcCard? Card => CardOfLevel(level);

    protected override Vector2? Goal
    {
        get
        {
            if (Area == null || !Bar.CanMerge(level)) return null;
            foreach (var worker in Area.Workers)
                if (worker.Level == level) return Reach(worker.Owner.Position + chest);
            return null;
        }
    }

    protected override void Start()
    {
        base.Start();
        tutorialManager.StageToAllowDropping = StageType.None;
        Keep(Game.Broker.Subscribe<MsgOnMergeWorker>(_ => Complete()));
    }
}

/// <summary>Guests of the hotel are carried to the spears, on the barracks' screen, until so many serve.</summary>
sealed class TrainOrc(int orcCount, string? prompt = null) : CardDrag(prompt)
{
    const WarriorType Calling = WarriorType.Swordsman;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    ArmyBaseView? View => views.IsOpen<ArmyBaseView>() ? views.Get<ArmyBaseView>() : null;
    GarrisonArea Garrison => field ??= (GarrisonArea)areas.GetResourceAreaByType(StageType.ArmyBase)!;
    int Enlisted => Garrison.ArmyCount + Garrison.WorkerCount;

    protected override bool IsDone => Enlisted >= orcCount;
    protected override OrcCard? Card => View?.Guests.Best;
    protected override Vector2? Goal => Card is { } card && View!.RowOf(Calling) is var row && row.Takes(card) ? Reach(row) : null;

    protected override void Lift()
    {
        if (View is not { } view) return;
        Darken();
        tutorialView.Subject = view.Content;
        tutorialView.Block.MoveUp(view.RowOf(Calling));
        tutorialView.Block.MoveUp(view.Guests);
    }
}
