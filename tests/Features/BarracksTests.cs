using System.Numerics;
using Engine.Interface;
using Engine.World;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Ui;
using Qel.Workers;
using static Qel.Data.WarriorType;

namespace Tests.Features;

public sealed class BarracksTests : IDisposable
{
    readonly Armourers clan = new();

    GarrisonArea Garrison => clan.Garrison;
    (WarriorType, int)[] Army => [.. clan.World.UserData.Warriors?.Select(warrior => (warrior.WarriorType, warrior.Level)) ?? []];

    public void Dispose() => clan.Dispose();

    void GiveCatapults(int count)
    {
        clan.RaiseElder(StageType.ArmyBase, 1);
        clan.Codex.Upgrade(ResourceType.SiegeMachine);
        clan.Give(ResourceType.SiegeMachine, count);
    }

    [Fact]
    public void OneSiegeMachineFillsItsStand()
    {
        GiveCatapults(1);
        clan.Give(ResourceType.Spear, 1);
        Assert.True(clan.PilesOf(ResourceType.SiegeMachine).IsAllStoragesFull);
        Assert.False(clan.PilesOf(ResourceType.Spear).IsAllStoragesFull);
    }

    [Fact]
    public void AWarriorTakesAllHisOrcsOrNoneAndAWeaponOfHisOwn()
    {
        GiveCatapults(2);
        clan.Give(ResourceType.Spear, 1);
        clan.Lodge(2, 2, 2);
        Assert.False(Garrison.ChooseWarriorFromHotel(Catapult));
        Assert.True(Garrison.ChooseWarriorFromHotel(Swordsman));
        Assert.False(Garrison.ChooseWarriorFromHotel(Swordsman));
        clan.Lodge(2, 2);
        Assert.True(Garrison.ChooseWarriorFromHotel(Catapult));
        Assert.Equal("Slot full", Garrison.WhyNot(Catapult));
        Assert.False(clan.World.Get<WorkerDrag>().Lift(Garrison.Workers[0]));
    }

    [Fact]
    public void TraineesCountTowardsTheArmysSize()
    {
        clan.Give(ResourceType.Spear, 5);
        clan.Lodge(1, 1, 1, 1, 1);
        Assert.Equal(4, Enumerable.Range(0, 5).Count(_ => Garrison.ChooseWarriorFromHotel(Swordsman)));
        clan.PlayUntil(() => Garrison.Warriors.Count(warrior => warrior.IsInIdleState) == 4);
        Assert.Equal(4, clan.World.UserData.Warriors!.DistinctBy(warrior => warrior.Id).Count());
        Assert.Equal(4, Garrison.Warriors.DistinctBy(warrior => warrior.Owner.Position).Count());
    }

    [Fact]
    public void TrainingGoesOnAfterARestart()
    {
        GiveCatapults(1);
        clan.Give(ResourceType.Spear, 2);
        clan.Lodge(5, 3, 3, 2, 2);
        Garrison.ChooseWarriorFromHotel(Swordsman);
        Garrison.ChooseWarriorFromHotel(Catapult);
        clan.World.Game.Advance(1.5f);
        clan.Restart();
        Assert.Equal(1, Garrison.WeaponsFor(Swordsman));
        clan.PlayUntil(() => Garrison.WorkerCount == 0);
        clan.Restart();
        Assert.Equal([(Swordsman, 5), (Catapult, 2)], Army.Order()); // 2.5 rounds to the even level
        Assert.Equal((2, 0, 1), (Garrison.ArmyCount, clan.World.UserData.OrcCount, Garrison.WeaponsFor(Swordsman)));
    }

    [Fact]
    public void TheQueueStaysWithItsWorldAndGoesWithIt()
    {
        clan.Give(ResourceType.Spear, 1);
        clan.Lodge(3);
        Garrison.ChooseWarriorFromHotel(Swordsman);
        clan.World.Enter("Map_World_02");
        Assert.Empty(clan.World.Get<Trainees>().Queue);
        clan.World.Enter(TestWorld.Name);
        Assert.Equal(1, Garrison.TrainingCountByType(Swordsman));
        clan.World.Enter(TestWorld.Name, isPrestige: true);
        Assert.Empty(clan.World.Get<Trainees>().Queue);
    }

    [Fact]
    public void ACatapultGathersItsOrcsOnTheScreenAndCanBeCancelled()
    {
        GiveCatapults(1);
        clan.Lodge(1, 2, 2, 3);
        clan.Restart();
        clan.World.Get<HUDView>().ShowHUD();
        var hand = new Hand(clan.World.Game);
        hand.CloseAll();
        hand.Visit(Garrison.Stage!);
        var view = Assert.IsType<ArmyBaseView>(hand.Front);
        var row = view.RowOf(Catapult);
        hand.Press(Tabs.IdOf("Army"), until: () => view.SelectedTab == ArmyBaseView.Tab.Army);
        hand.Drag(view.Guests.Best!, row, until: () => row.Gathered.Count == 1);
        hand.Press("Cancel", until: () => row.Gathered.Count == 0);
        for (int count = 1; count < 4; count++) hand.Drag(view.Guests.Best!, row, until: () => row.Gathered.Count == count);
        Assert.Equal(0, Garrison.WorkerCount);
        hand.Drag(view.Guests.Best!, row, until: () => Garrison.WorkerCount == 4);
    }

    /// <summary>Only guests of the village train.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverBringsSomebodyElseIsToldWhyAndStaysWhereHeIs(bool isOnMap)
    {
        clan.Give(ResourceType.Spear, 1);
        clan.World.UserData.AddWorkerItemUI(0, 4);
        clan.World.Get<HUDView>().ShowHUD();
        var hand = new Hand(clan.World.Game);
        hand.CloseAll();
        hand.Visit(Garrison.Stage!);
        var view = Assert.IsType<ArmyBaseView>(hand.Front);
        hand.Press(Tabs.IdOf("Army"), until: () => view.SelectedTab == ArmyBaseView.Tab.Army);
        if (isOnMap) clan.World.Game.Call(() => clan.World.Get<ViewManager>().Show(new SideView("Orders")));
        hand.Wait(1);
        var (front, place) = (hand.Front, clan.World.Get<Camera>().Target);
        var card = clan.World.Get<ActionBar>().ActionSlots[0];
        if (isOnMap) hand.Carry(card.Item, () => Garrison.Owner.Position, () => true, until: () => clan.World.Get<Effects>().IsBusy);
        else hand.Drag(card.Item, view.RowOf(Swordsman), until: () => hand.All<Label>(hand.All<Tips>()[0]).Single().Text == "Needs 1 orc in the Orc Village.");
        hand.Wait(1);
        Assert.Equal((front, place, 4), (hand.Front, clan.World.Get<Camera>().Target, card.Level));
    }

    [Fact]
    public void ThePlayerIsShownWhereWarriorsComeFrom()
    {
        clan.World.Get<HUDView>().ShowHUD();
        var hand = new Hand(clan.World.Game);
        hand.CloseAll();
        hand.Visit(Garrison.Stage!);
        hand.Press("Show me", () => Vector3.Distance(clan.World.Get<Camera>().Target, clan.Areas.Hotel!.Owner.Position) < 4);
        Assert.Null(hand.Front);
    }
}
