using Qel.Data;

namespace Qel.Production;

/// <summary>Stands on the ground of a stage that the player is not experienced enough for, and says which level it takes.</summary>
sealed class FakeDecoration(Stage stage) : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ProductionChainGraph graph = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly SignLayer signs = null!;
    WorldSign sign = null!;

    protected override void Wake() => sign = new LockSign($"Level {graph.GetMinLevel(stage.StageType)}", () => Owner.Position);

    protected override void Enable() => signs.Children.Add(sign);
    protected override void Update(float seconds) => sign.IsVisible = userData.Level < graph.GetMinLevel(stage.StageType) && !IsHidden;
    protected override void Disable() => signs.Children.Remove(sign);

    /// <summary>Whether there are clouds over it, or just going.</summary>
    bool IsHidden => stage.IsUnderClouds || stages.IsUnlocking;
}
