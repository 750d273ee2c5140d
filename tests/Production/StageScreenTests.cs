using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Production;
using Qel.Ui;

namespace Tests;

public sealed class StageScreenTests
{
    [Theory]
    [InlineData("Flour")]
    [InlineData("Order")]
    public void AScreenOpensAgainWhileItClosesAndGivesTheCameraBack(string type)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        world.PileOf(StageType.Wheat).ChangeCount(20);
        world.Open(StageType.Flour);
        hand.Wait(20);
        hand.CloseAll();
        var stage = world.Get<StageManager>().FindAnyStage(Enum.Parse<StageType>(type))!;
        float size = world.Get<Camera>().Size;
        hand.Visit(stage);
        hand.Wait(1);
        hand.Close(hand.Front!);
        Show(stage);
        Assert.NotNull(hand.Front);
        Show(stage); // as when a product leads to its maker
        hand.CloseAll();
        Assert.False(world.Get<CameraController>().IsFocus);
        Assert.Equal(size, world.Get<Camera>().Size, tolerance: 0.01f);

        void Show(Stage shown)
        {
            world.Game.Call(() => { shown.ShowUI(); return true; });
            hand.Wait(1);
        }
    }

    [Fact]
    public void APlotUnderCloudsShowsNoSignAndTakesNoTaps()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        var kettle = world.Get<StageManager>().FindStage(StageType.Syrup)!;
        hand.CloseAll();
        Assert.Throws<DeadPressException>(() => hand.Visit(kettle));
        Assert.DoesNotContain(world.Game.Screen.Root.All(), sign => sign is LockSign { IsVisible: true });
        foreach (var part in world.Get<SceneryConfig>().Clouds.Keys) world.UserData.UnlockStage(part);
        hand.Visit(kettle);
    }
}
