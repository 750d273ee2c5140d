using Engine.World;
using Qel.Battle;
using Qel.Data;

namespace Qel.Tutorials;

sealed class WaitLoadingBattleSelectionScene() : TutorialTask(Manner.Watching)
{
    [Inject] readonly BattleSelectionManager selection = null!;

    protected override bool IsDone => selection.View is { HasInit: true };
}

sealed class WaitBattleInitialized() : TutorialTask(Manner.Watching)
{
    [Inject] readonly BattleManager battle = null!;

    protected override bool IsDone => battle.IsInit;
}

/// <summary>
/// Waits for the next battle, and so never ends in this one. The flow is not over then, and begins anew when the player comes back, perhaps with an
/// army.
/// </summary>
sealed class WaitForNextBattle() : TutorialTask(Manner.Resting);

/// <summary>Shows the picture before the first battle for some seconds, or until a tap.</summary>
sealed class ShowPveStory(string text) : TutorialTask(Manner.Leading)
{
    const float LeastLook = 1.5f, Look = 7;
    float? leavesAt;

    public override string?[] Texts => [text];
    protected override bool IsDone => Age > leavesAt + PveStory.FadeSeconds;

    protected override void Start()
    {
        tutorialView.Story.PlayStory(TextOf(text).Text);
        audio.PlaySFX("BattleCry", 0.6f);
        Keep(tutorialView.Block.OnTap.Where(_ => tutorialView.WaitsForTap).Subscribe(_ => Leave()));
    }

    protected override void Update()
    {
        tutorialView.WaitsForTap = Age > LeastLook && leavesAt == null;
        if (Age > Look && leavesAt == null) Leave();
    }

    void Leave()
    {
        leavesAt = Age;
        tutorialView.Story.FadeOut();
    }
}

/// <summary>About the landing of warriors.</summary>
abstract class Landing(Manner manner) : TutorialTask(manner)
{
    [Inject] protected readonly BattleManager battle = null!;
    [Inject] protected readonly UnitSpawner spawner = null!;
    [Inject] readonly Expedition expedition = null!;
    [Inject] readonly Camera camera = null!;

    protected void PointAtBeach() =>
        tutorialView.Hand.SetHand(camera.Project(expedition.Field.ToWorld(battle.LevelController.CurrentDeployZone.Middle)));
}

/// <summary>Points at the beach until some warriors of the chosen kind have landed.</summary>
/// <param name="unitCount">Null for all of them.</param>
sealed class SpawnUnit(WarriorType warriorType, int? unitCount, string? prompt = null) : Landing(Manner.Leading)
{
    int target;

    public override string?[] Texts => [prompt];
    protected override bool IsDone => spawner.GetRemainingSpawnableUnit(warriorType) <= target || !battle.TakesOrders;
    protected override string? Obstacle => spawner.Selected.Value == warriorType ? null : $"no {warriorType} is chosen";

    protected override void Start()
    {
        target = Math.Max(0, spawner.GetRemainingSpawnableUnit(warriorType) - unitCount ?? 0);
        tutorialView.Block.OpensWorldAt = _ => true;
        Say(prompt);
    }

    protected override void Update() => PointAtBeach();
}

/// <summary>
/// Goes on pointing until the boat is empty or the wave is over. The fight has begun, so nothing is blocked: whoever wants to keep some back, or to
/// leave, can do so. The words wait until he has stopped, as he may just be holding on.
/// </summary>
/// <param name="pick">Said when another kind has to be chosen.</param>
sealed class LandTheOthers(string pick, string place) : Landing(Manner.StandingBy)
{
    string? said;

    public override string?[] Texts => [pick, place];
    protected override bool IsDone => spawner.Waiting == 0 || !battle.IsBattleStarted;

    protected override void Update()
    {
        bool isChosen = spawner.GetRemainingSpawnableUnit(spawner.Selected.Value) > 0;
        if (isChosen) PointAtBeach();
        else if (FindCard() is { } card) tutorialView.Hand.SetHand(card.CenterOnScreen);
        string words = isChosen ? place : pick;
        if (words == said) return;
        if (said != null) tutorialView.ResetPrompt();
        said = Game.Screen.Pointer.IsResting ? words : null;
        Say(said);
    }

    Element? FindCard()
    {
        foreach (var kind in UnitSpawner.Kinds)
            if (spawner.GetRemainingSpawnableUnit(kind) > 0) return Game.Screen.Root.FindShown(UnitSelectionPanel.IdOf(kind));
        return null;
    }
}
