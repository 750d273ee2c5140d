using System.Numerics;
using Engine.Interface;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Gacha;
using Qel.Ui;
using Qel.Workers;
using static Qel.Data.ResourceType;

namespace Tests.Features;

public sealed class ForgeTests : IDisposable
{
    const ResourceType Twine = ResourceType.String;
    readonly Armourers clan = new();

    MilitaryArea Forge => clan.Forge;
    (float Flour, float Twine) SetAside => (clan.PilesOf(Flour).BusyProductCount, clan.PilesOf(Twine).BusyProductCount);
    (int Flour, int Twine) OnPiles => (clan.PilesOf(Flour).TotalProductCount, clan.PilesOf(Twine).TotalProductCount);

    public void Dispose() => clan.Dispose();

    void Stock(int flour, int twine, int smiths = 2)
    {
        clan.Give(Flour, flour);
        clan.Give(Twine, twine);
        for (int i = 0; i < smiths; i++) Forge.SpawnWorker(level: 5);
    }

    [Theory]
    [InlineData(4, 1, 1, null)]
    [InlineData(3, 1, 1, "Missing resources")]
    [InlineData(4, 0, 1, "Missing resources")]
    [InlineData(4, 1, 0, "Need Orc workers")]
    public void AnOrderTakesSmithsAndFreeIngredients(int flour, int twine, int smiths, string? refusal)
    {
        Stock(flour, twine, smiths);
        Assert.Equal(refusal, Forge.WhyNot(Spear));
        Assert.Equal(refusal == null, Forge.Order(Spear));
        Assert.False(Forge.Order(Spear));
    }

    [Fact]
    public void TheOldestOrderIsForgedFirstAndUsesUpExactlyItsRecipe()
    {
        Stock(9, 4);
        clan.Give(Egg, 4);
        Assert.False(clan.Codex.Upgrade(Bow));
        foreach (var elder in clan.Codex.RequirementsOf(Bow)) clan.RaiseElder(elder.StageType, elder.Level);
        Assert.True(clan.Codex.Upgrade(Bow));
        Assert.True(Forge.Order(Spear) && Forge.Order(Bow) && Forge.Order(Spear));
        clan.PlayUntil(() => Forge.CountOf(Bow) == 1);
        Assert.Equal((2, (1, 1), (0f, 0f)), (Forge.CountOf(Spear), OnPiles, SetAside));
    }

    [Fact]
    public void WhatIsSetAsideFollowsUpgradesAndCancelling()
    {
        Stock(20, 4);
        Forge.Order(Spear);
        Forge.Order(Spear);
        clan.RaiseElder(StageType.MilitaryHouse, 1);
        clan.Codex.Upgrade(Spear);
        Assert.Equal((12, 2), SetAside);
        Forge.Queue.Cancel(Spear);
        Assert.Equal((6, 1), SetAside);
        clan.PlayUntil(() => Forge.Machine.Progress > 0.2f);
        Forge.Queue.Cancel(Spear);
        clan.World.Game.Advance(5);
        Assert.Equal((0, (20, 4), (0f, 0f)), (Forge.CountOf(Spear), OnPiles, SetAside));
    }

    [Fact]
    public void TheCodexLeadsToTheElderWhoIsStillMissing()
    {
        var hand = new Hand(clan.World.Game);
        hand.CloseAll();
        hand.Visit(Forge.Stage!);
        foreach (var (weapon, answer) in (IEnumerable<(int, string)>)[(0, "Order it in the codex."), (2, "Unlock it in the codex.")])
            hand.Press(hand.All<WeaponStorageInfo>(hand.Front!)[weapon], until: () => hand.All<Label>(clan.World.Get<Layers>().Tips).Exists(tip => tip.Text == answer));
        hand.Press(Tabs.IdOf("Codex"), until: () => hand.Find(CodexItemController.ElderId(Sword)) != null);
        hand.Open<UpgradeElderView>(CodexItemController.ElderId(Sword));
        var wanted = clan.Codex.RequirementsOf(Sword).First(elder => !clan.Codex.IsMet(elder));
        Assert.Equal(clan.World.Get<ElderConfig>().GetElderConfigDataFromStage(wanted.StageType)!.Name, ((UpgradeElderView)hand.Front!).Title);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARestartKeepsTheOrdersAndPaysNothingTwice(bool isOnAnvil)
    {
        Stock(12, 3);
        clan.Give(Egg, 4);
        foreach (var elder in clan.Codex.RequirementsOf(Bow)) clan.RaiseElder(elder.StageType, elder.Level);
        Assert.True(clan.Codex.Upgrade(Bow) && Forge.Order(Spear) && Forge.Order(Bow) && Forge.Order(Spear));
        clan.PlayUntil(() => isOnAnvil ? Forge.Machine.Progress > 0.5f : Forge.Workers.Exists(smith => smith.Hands.Count > 0));
        clan.Restart();
        Assert.Equal([new(Spear, 2), new(Bow, 1)], Forge.Queue.Orders);
        Assert.Equal(4, Forge.Stock.FreeOf(Flour));
        clan.PlayUntil(() => Forge.CountOf(Spear) == 1);
        clan.Restart();
        Assert.Equal([new(Spear, 1), new(Bow, 1)], Forge.Queue.Orders);
        clan.PlayUntil(() => Forge.Queue.WeaponCount == 0);
        clan.Restart();
        clan.World.Game.Advance(60);
        Assert.Equal((2, 1, (4, 0), (0f, 0f)), (Forge.CountOf(Spear), Forge.CountOf(Bow), OnPiles, SetAside));
    }

    [Fact]
    public void KillsAtAnyMomentLeaveAsManyWeaponsAsWereOrderedAndPaid()
    {
        Stock(13, 3);
        for (int i = 0; i < 3; i++) Assert.True(Forge.Order(Spear));
        for (int life = 1; Forge.Queue.WeaponCount > 0; life++)
        {
            Assert.True(life < 10, "It gets nowhere.");
            clan.World.Game.Advance(20 + 1.7f * life);
            clan.Kill();
            Assert.Equal(3, Forge.CountOf(Spear) + Forge.Queue.WeaponCount);
            Assert.Equal(13, OnPiles.Flour + Forge.Stock.CountOf(Flour) + 4 * Forge.CountOf(Spear));
        }
        clan.World.Game.Advance(30);
        Assert.Equal((3, (1, 0), (0f, 0f)), (Forge.CountOf(Spear), OnPiles, SetAside));
    }

    [Fact]
    public void EachIslandHasItsOrdersAndARebuiltOneHasNone()
    {
        Stock(8, 2);
        Forge.Order(Spear);
        clan.World.Enter("Map_World_02");
        Assert.Equal(0, Forge.Queue.WeaponCount);
        clan.World.Enter(TestWorld.Name);
        Assert.Equal(1, Forge.Queue.WeaponCount);
        clan.World.Enter(TestWorld.Name, isPrestige: true);
        Assert.Equal(0, Forge.Queue.WeaponCount);
        clan.World.Open(StageType.MilitaryHouse);
        clan.World.Enter(TestWorld.Name);
        Assert.Equal((0, 0f), (Forge.Queue.WeaponCount, clan.PilesOf(Flour).BusyProductCount));
    }

    [Fact]
    public void AnOrderOfTheTutorialComesBackAsOneSpear()
    {
        Stock(0, 0);
        Forge.HasTutorial = true;
        Forge.Order(Spear);
        clan.Restart();
        Assert.Equal(MilitaryArea.ProductCountTest, Forge.CountOf(Spear));
        clan.World.Game.Advance(120);
        Assert.Equal((MilitaryArea.ProductCountTest + 1, 0, (0, 0)), (Forge.CountOf(Spear), Forge.Queue.WeaponCount, OnPiles));
    }

    [Fact]
    public void ForgeSaysWhatIsMissingEvenWhenItIsStillGreen()
    {
        Stock(4, 1);
        var hand = new Hand(clan.World.Game);
        hand.CloseAll();
        hand.Visit(Forge.Stage!);
        hand.Press(Tabs.IdOf("Codex"), until: () => hand.Find(CodexItemController.ForgeId(Spear)) != null);
        hand.Wait(1);
        var forge = (Button)hand.Find(CodexItemController.ForgeId(Spear))!;
        clan.PilesOf(Flour).SetAside(1);
        Assert.True(forge.IsEnabled);
        clan.World.Game.Tap(forge.CenterOnScreen);
        Assert.Contains("Missing resources", hand.All<Label>(clan.World.Get<Layers>().Tips).Select(tip => tip.Text));
    }

    [Fact]
    public void AFullStandHoldsTheWorkUpAndASmithWhoLeavesLosesNothing()
    {
        Stock(4, 1);
        int room = Forge.Stage!.StorageValue;
        clan.Give(Spear, room);
        Forge.Order(Spear);
        clan.PlayUntil(() => Forge.Workers.Exists(smith => smith.Hands.Count > 0));
        Forge.Workers.Find(smith => smith.Hands.Count > 0)!.Leave();
        clan.World.Game.Advance(90);
        Assert.Equal((room, 1), (Forge.CountOf(Spear), Forge.Queue.WeaponCount));
        var reason = clan.World.Get<SignLayer>().Children.OfType<BubbleSign>().Single(sign => sign.Place() == Forge.Machine.Bubble.Place);
        Assert.Equal((true, BubbleSign.Far), (reason.IsVisible, reason.Farthest));
        clan.Give(Spear, -1);
        clan.PlayUntil(() => Forge.Queue.WeaponCount == 0);
        Assert.Equal((room, (0, 0)), (Forge.CountOf(Spear), OnPiles));
    }

    [Fact]
    public void ASmithWithNothingElseToDoCarriesTheWeaponToItsStand()
    {
        Stock(4, 1);
        Forge.Order(Spear);
        clan.PlayUntil(() => Forge.Machine.Bearer != null);
        var smith = Forge.Machine.Bearer!;
        clan.PlayUntil(() => Forge.Machine.Bearer == null);
        Assert.InRange(Vector3.Distance(smith.Owner.Position, Forge.GetStorage(Spear)!.Owner.Position), 0, 1.5f);
        Assert.Equal((1, false), (Forge.CountOf(Spear), Forge.Machine.IsOnItsWay(Spear)));
    }

    [Fact]
    public void InATutorialNothingIsMissing()
    {
        Stock(0, 0);
        Forge.HasTutorial = true;
        Assert.True(Forge.Order(Spear));
        clan.PlayUntil(() => Forge.CountOf(Spear) == MilitaryArea.ProductCountTest + 1);
    }
}
