using Qel.Data;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>Builds the next stage as soon as it can, once the first customer has paid.</summary>
sealed class BuildingStages : Habit
{
    [Inject] readonly UserData player = null!;
    [Inject] readonly StageManager stages = null!;

    public static Stage? NextOf(StageManager stages) => stages.ProductionStages.FirstOrDefault(stage => !stage.HasUnlocked);

    public override void Act()
    {
        bool hasIncome = player.MapData.CompletedOrderCount > 0 || player.IsInMapEvent;
        if (hasIncome && NextOf(stages) is { } next) Bot.TryBuild(next);
    }
}
