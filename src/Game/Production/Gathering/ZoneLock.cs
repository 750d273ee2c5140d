namespace Qel.Production;

/// <summary>Says over a closed zone of nodes which level of its stage opens it.</summary>
sealed class ZoneLock(ProductionStage stage, int expansionLevel) : Component
{
    [Inject] readonly SignLayer signs = null!;
    LockSign sign = null!;

    protected override void Wake() => sign = new($"Field Lv. {stage.FirstLevelWithExpansion(expansionLevel)}", () => Owner.Position);
    protected override void Enable() => signs.Children.Add(sign);
    protected override void Disable() => signs.Children.Remove(sign);
}
