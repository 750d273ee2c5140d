using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Progression;

/// <summary>What goals want to know of how things stand in a world.</summary>
sealed class Clan(UserData player, StageManager stages, ActionBars bars, UserDataConfig names, GoalKinds kinds)
{
    public UserData Player => player;
    public GoalKinds Kinds => kinds;
    public int Orcs => player.OrcCount;
    /// <summary>The number of this world as goals count them, from 1.</summary>
    public int World => player.CurrentWorld + 1;
    public int WorldsBought => player.WorldData.Count(world => world is { HasUnlocked: true, Id: < WorldConfig.EVENT_MAP_ID });

    public Stage? Find(StageType type) => stages.FindAnyStage(type);
    public int LevelOf(StageType type) => Find(type) is { HasUnlocked: true } stage ? stage.CurrentLevel : 0;
    public int StagesOfLevel(int level) => stages.UnlockedStages.Count(stage => stage is not ExpansionStage && stage.CurrentLevel >= level);
    public int FreePlaces(StageType type) => Find(type)?.Owner.Find<ResourceArea>() is { } area ? area.MaxWorker - area.WorkerCount : 0;
    /// <summary>Whether the place that makes a product is still to be opened.</summary>
    public bool Lacks(ResourceType product) =>
        product != ResourceType.None && stages.AllStages.Any(stage => !stage.HasUnlocked && stage.Owner.Find<ResourceArea>()?.ProductType == product);

    /// <summary>Whether the player could still buy an orc, if he can pay for him.</summary>
    public bool HasRoomForOrc => bars.OfMap?.HasRoom != false;
    public string NameOf(StageType type) => stages.FindStage(type)?.DisplayName ?? names.DisplayNameDict.GetValueOrDefault(type, "");

    public ProductName NameOf(ResourceType product) => names.ProductNames[product];

    /// <summary>How many orcs there are of exactly that level, at work and as cards.</summary>
    public int OrcsOfLevel(int level) =>
        player.MapData.AreaDatas.Values.Sum(area => area.WorkerDatas.Count(worker => worker.Level == level))
        + player.MapData.WorkerItemUIs.Values.Count(card => card.Level == level);
}
