using Qel.Data;
using Qel.Production;

namespace Qel.Progression;

/// <summary>What goals want to know of how things stand in a world.</summary>
sealed class Clan(UserData player, StageManager stages, UserDataConfig names)
{
    public UserData Player => player;
    /// <summary>At work and as cards.</summary>
    public int Orcs => player.MapData.AreaDatas.Values.Sum(area => area.WorkerDatas.Count) + player.MapData.WorkerItemUIs.Count;

    public Stage? Find(StageType type) => stages.AllStages.FirstOrDefault(stage => stage.StageType == type);
    public int LevelOf(StageType type) => Find(type) is { HasUnlocked: true } stage ? stage.CurrentLevel : 0;
    public int StagesOfLevel(int level) => stages.UnlockedStages.Count(stage => stage.CurrentLevel >= level);
    public int FreePlaces(StageType type) => Find(type)?.Owner.Find<ResourceArea>() is { } area ? area.MaxWorker - area.WorkerCount : 0;
    public string NameOf(StageType type) => names.DisplayNameDict.GetValueOrDefault(type, "");
}
