namespace Qel.Data;

/// <summary>Who works and waits in the present world.</summary>
partial class UserData
{
    public Subject<Unit> OnBuyOrcCountChanged { get; } = new();

    /// <summary>Orcs bought in this world. The price of the next one goes by it.</summary>
    public int BuyOrcCount
    {
        get => MapData.BuyOrcCount;
        set
        {
            MapData.BuyOrcCount = value;
            SaveMapData();
            OnBuyOrcCountChanged.OnNext(default);
        }
    }

    public Subject<int> OnHighestWorkerLevelChanged { get; } = new();

    /// <summary>The level of the best orc that the player has met in this world.</summary>
    public int HighestWorkerLevel
    {
        get => MapData.HighestWorkerLevel;
        set
        {
            MapData.HighestWorkerLevel = value;
            SaveMapData();
            OnHighestWorkerLevelChanged.OnNext(value);
        }
    }

    /// <summary>Orcs that have a place of work.</summary>
    public int OrcCount => MapData.AreaDatas.Values.Sum(area => area.WorkerDatas.Count);

    /// <summary>The highest level of those who have a place, and of the cards on the bar. 0 without any.</summary>
    public int BestOrcLevel => Math.Max(
        MapData.AreaDatas.Values.SelectMany(area => area.WorkerDatas).Select(orc => orc.Level).DefaultIfEmpty().Max(),
        MapData.WorkerItemUIs.Values.Select(card => card.Level).DefaultIfEmpty().Max());

    public void AddWorker(string areaName, int workerId, int workerLevel)
    {
        AreaOf(areaName).WorkerDatas.Add(new(workerId, workerLevel));
        SaveMapData();
    }

    public void UpdateWorker(string areaName, int workerId, int workerLevel)
    {
        var workers = AreaOf(areaName).WorkerDatas;
        for (int i = 0; i < workers.Count; i++)
            if (workers[i].Id == workerId) workers[i] = new(workerId, workerLevel);
        SaveMapData();
    }

    public void RemoveWorker(string areaName, int workerId)
    {
        AreaOf(areaName).WorkerDatas.RemoveAll(worker => worker.Id == workerId);
        SaveMapData();
    }

    /// <summary>Raises all weaker orcs and cards to a level. For a world that has not begun yet.</summary>
    public void RaiseClan(int level)
    {
        foreach (var area in MapData.AreaDatas.Values)
            foreach (var weak in area.WorkerDatas.FindAll(worker => worker.Level < level))
                area.WorkerDatas[area.WorkerDatas.IndexOf(weak)] = weak with { Level = level };
        foreach (var weak in MapData.WorkerItemUIs.Values.Where(card => card.Level < level).ToArray())
            MapData.WorkerItemUIs[weak.SlotId] = weak with { Level = level };
        SaveMapData();
    }

    /// <summary>Puts an orc card into a place of the action bar.</summary>
    public void AddWorkerItemUI(int slotId, int level)
    {
        MapData.WorkerItemUIs[slotId] = new(slotId, level);
        SaveMapData();
    }

    /// <summary>Changes the level of a card, if there is one.</summary>
    [Unused]
    public void UpdateWorkerItemUI(int slotId, int level)
    {
        if (MapData.WorkerItemUIs.ContainsKey(slotId)) AddWorkerItemUI(slotId, level);
    }

    public void RemoveWorkerItemUI(int slotId)
    {
        MapData.WorkerItemUIs.Remove(slotId);
        SaveMapData();
    }

    public void AddPorter(string areaName, PorterData porter)
    {
        if (!MapData.PorterDatas.TryGetValue(areaName, out var porters)) MapData.PorterDatas[areaName] = porters = [];
        porters.Add(porter);
        SaveMapData();
    }

    [Unused]
    public void RemovePorter(string areaName, int workerId)
    {
        if (!MapData.PorterDatas.TryGetValue(areaName, out var porters)) return;
        porters.RemoveAll(porter => porter.WorkerId == workerId);
        if (porters.Count == 0) MapData.PorterDatas.Remove(areaName);
        SaveMapData();
    }

    /// <summary>Changes in every frame, so it is saved only along with other changes.</summary>
    [Unused]
    public void UpdatePorterWorkerTime(string areaName, int workerId, float remainingTime)
    {
        if (MapData.PorterDatas.GetValueOrDefault(areaName)?.Find(porter => porter.WorkerId == workerId) is { } porter) porter.RemainingTime = remainingTime;
    }

    /// <summary>The record of an area, made when it is first asked for.</summary>
    public ResourceAreaData AreaOf(string name)
    {
        if (!MapData.AreaDatas.TryGetValue(name, out var area)) MapData.AreaDatas[name] = area = new();
        return area;
    }
}
