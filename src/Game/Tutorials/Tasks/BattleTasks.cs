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

/// <summary>Points at the beach until some warriors of the chosen kind have landed.</summary>
/// <param name="unitCount">Null for all of them.</param>
sealed class SpawnUnit(WarriorType warriorType, int? unitCount, string? prompt = null) : TutorialTask(Manner.Leading)
{
    [Inject] readonly BattleManager battle = null!;
    [Inject] readonly UnitSpawner spawner = null!;
    [Inject] readonly Expedition expedition = null!;
    [Inject] readonly Camera camera = null!;
    int target;

    protected override bool IsDone => spawner.GetRemainingSpawnableUnit(warriorType) <= target || !battle.TakesOrders;
    protected override string? Obstacle => spawner.Selected.Value == warriorType ? null : $"no {warriorType} is chosen";

    protected override void Start()
    {
        target = Math.Max(0, spawner.GetRemainingSpawnableUnit(warriorType) - unitCount ?? 0);
        tutorialView.Block.OpensWorldAt = _ => true;
        Say(prompt);
    }

    protected override void Update() =>
        tutorialView.Hand.SetHand(camera.Project(expedition.Field.ToWorld(battle.LevelController.CurrentDeployZone.Middle)));
}
