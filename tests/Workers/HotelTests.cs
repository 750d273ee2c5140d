using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Tests.Workers;

public sealed class HotelTests
{
    [Fact]
    public void TheHotelGivesItsBestGuestToWhoeverHasAPlace()
    {
        using var world = new TestWorld();
        var areas = world.Get<ResourceAreaManager>();
        var field = world.Open(StageType.Wheat).ResourceArea;
        var mine = world.Open(StageType.TinOreMining).ResourceArea;
        world.RaiseTo(StageType.Wheat, 10);
        foreach (int level in (int[])[1, 3, 2, 3, 1, 4]) field.SpawnWorker(level);
        world.Game.Advance(1);
        Assert.False(areas.WorkerGotoHotel(field.Workers[0])); // there are no customers yet
        world.UserData.IsUnlockedOrder = true;
        for (int i = 0; i < 5; i++) Assert.True(areas.WorkerGotoHotel(field.Workers[0]));
        Assert.False(areas.WorkerGotoHotel(field.Workers[0])); // all beds are taken
        Assert.Equal("4 13231", Levels(world));
        world.Game.Advance(2);
        Assert.All(HotelOf(world).Workers, guest => Assert.Equal(WorkerState.TakeRest, guest.Bubble.BubbleState));

        while (mine.WorkerCount < mine.MaxWorker - 1) mine.SpawnWorker(1);
        Assert.True(areas.WorkerStartingWorkFromHotel(mine));
        Assert.False(areas.WorkerStartingWorkFromHotel(mine)); // there is no place left
        Assert.Equal((3, "4 1231"), (mine.Workers[^1].Level, Levels(world)));
        world.Game.Advance(30);
        Assert.All(HotelOf(world).Workers, guest => Assert.Equal((guest.RestPosition, WorkerState.Nothing), (guest.Owner.Position, guest.Bubble.BubbleState)));
        world.Dispose();

        using var again = new TestWorld(world.Folder);
        Assert.Equal("4 1231", Levels(again));
    }

    static ResourceArea HotelOf(TestWorld world) => world.Scene.FindAll<HotelArea>()[0];

    static string Levels(TestWorld world) => $"{LevelsIn(world.Open(StageType.Wheat).ResourceArea)} {LevelsIn(HotelOf(world))}";
    static string LevelsIn(ResourceArea area) => string.Concat(area.Workers.Select(worker => worker.Level));
}
