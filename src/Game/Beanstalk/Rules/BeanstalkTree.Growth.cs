namespace Qel.Beanstalk;

/// <summary>What opens when: a branch by the one below it, an area by the beans collected.</summary>
partial class BeanstalkTree
{
    [Inject] readonly BeanstalkAreaConfig areas = null!;

    public Subject<int> OnAreaUnlocked { get; } = new();

    /// <summary>The lowest area that is still in the clouds; -1 if there is none.</summary>
    public int FirstLockedArea => AreaStatus.IndexOf(false);
    /// <summary>How many floors have both branches cleared.</summary>
    public int ClearedFloors => userData.BeanstalkMainData.FloorData.Count(
        floor => floor.Status2 is [BeanstalkFloorStatus.Cleared, BeanstalkFloorStatus.Cleared]);

    List<bool> AreaStatus => userData.BeanstalkMainData.AreaStatus;

    void InitializeRecords()
    {
        var floors = userData.BeanstalkMainData.FloorData;
        while (floors.Count < config.Data.Length) floors.Add(new());
        while (AreaStatus.Count < areas.Data.Length) AreaStatus.Add(AreaStatus.Count == 0);
    }

    void OpenAreas()
    {
        while (Branches.Length > 0 && FirstLockedArea is >= 0 and var area && areas.GetFruitRange(area).From <= userData.TotalFruitCollected)
        {
            AreaStatus[area] = true;
            UnlockNextFloors();
            OnAreaUnlocked.OnNext(area);
        }
    }

    /// <summary>Opens the branches that are due. Of two on one floor the free one opens first; the other follows with the next that is cleared.</summary>
    public void UnlockNextFloors()
    {
        Open(Branches[0]);
        int budget = config.MaxPlayableTreeFloor;
        for (int floor = 1; floor < config.Data.Length && budget > 0; floor++)
        {
            if (!IsDue(floor, 0) && !IsDue(floor, 1)) continue;
            UnlockFloor(floor, side: IsDue(floor, 0) ? 0 : 1);
            budget--;
        }
        userData.SaveBeanstalkMainData();
    }

    bool IsDue(int floor, int side) => Branches[2 * floor + side].IsLocked && Branches[2 * (floor - 1) + side].IsCleared;

    /// <summary>Opens a branch, unless clouds still cover it. The other side of the floor below opens in any case.</summary>
    void UnlockFloor(int floor, int side)
    {
        if (floor <= areas.GetFloorRange(AreaStatus.LastIndexOf(true)).Last) Open(Branches[2 * floor + side]);
        Open(Branches[2 * (floor - 1) + 1 - side]);
    }

    static void Open(Branch branch)
    {
        if (branch.IsLocked) branch.Status = BeanstalkFloorStatus.Opened;
    }
}
