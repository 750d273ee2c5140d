namespace Qel.Data;

/// <summary>What lies on the piles of the present world, and what is used up.</summary>
partial class UserData
{
    public void UpdateStorage(int storageIndex, ResourceType resourceType, float capacity)
    {
        MapData.StorageDatas[storageIndex] = new(resourceType, capacity);
        SaveMapData();
    }

    public void AddExhaustedResource(string areaName, int resourceId)
    {
        AreaOf(areaName).ExhaustedResources.Add(resourceId);
        SaveMapData();
    }

    public void RemoveExhaustedResource(string areaName, int resourceId)
    {
        if (AreaOf(areaName).ExhaustedResources.Remove(resourceId)) SaveMapData();
    }
}
