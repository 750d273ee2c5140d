using Qel.Data;

namespace Qel.Features;

/// <summary>The army of the present world, which is saved with it.</summary>
static class ArmyState
{
    /// <summary>The name under which worlds keep their barracks.</summary>
    public const string Area = "Garrison Area";

    extension(UserData player)
    {
        /// <summary>Null until it has had a warrior or its barracks a worker.</summary>
        public IReadOnlyList<WarriorData>? Warriors => player.MapData.AreaDatas.GetValueOrDefault(Area)?.WarriorDatas;

        public void AddWarrior(int warriorId, WarriorType warriorType, int level)
        {
            player.AreaOf(Area).WarriorDatas.Add(new(warriorId, warriorType, level));
            player.SaveMapData();
        }

        /// <summary>Removes one warrior, even if others bear the same number.</summary>
        public void RemoveWarrior(int warriorId)
        {
            var warriors = player.AreaOf(Area).WarriorDatas;
            int place = warriors.FindIndex(warrior => warrior.Id == warriorId);
            if (place >= 0) warriors.RemoveAt(place);
            player.SaveMapData();
        }
    }
}
