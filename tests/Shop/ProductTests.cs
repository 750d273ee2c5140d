using Qel.Analytics;
using Qel.Data;
using Qel.Gacha;
using Qel.Rewards;
using Qel.Shop;
using R3;

namespace Tests;

public sealed class ProductTests
{
    const int World = 2, VaultContent = 1234;

    /// <summary>What a product must pay besides its row of the catalogue, and into whose purse. A feature that sells adds its own.</summary>
    static (MapType Map, RewardData[] Rewards)? GoodsOf(IAPConfig.Data pack, Shopper shopper)
    {
        var trail = shopper.Get<TreasureTrailConfig>();
        return $"{pack.PackageType}".Split('_')[0] switch
        {
            "GemPack" or "StarterPack" => (MapType.Normal, []),
            "CaravanStarterPack" or "FiestaStarterPack" => (MapType.Event, []),
            "RemoveAdsPack" => (MapType.Normal, [new(QuestRewardType.Token, shopper.Get<IAPConfig>().NoAds.ElderCardAmount, StageType.Order)]),
            "DailyOffer" => (MapType.Normal, shopper.Get<DailyOffersConfig>().GetRewardData(pack.SKU, World)!),
            "GoldVault" => (MapType.Normal, [new(QuestRewardType.Gold, VaultContent)]),
            "FiestaVault" => (MapType.Event, [new(QuestRewardType.Gold, VaultContent)]),
            "TreasureTrail" => (MapType.Normal, trail.GetConfigData(pack.PackageType)!.GetRewardData(World)),
            "CaravanTrail" => (MapType.Event, trail.CaravanTrailConfig!.GetConfigData(pack.PackageType)!.Rewards[0].RewardData),
            "VipCard" => (MapType.Normal, shopper.Get<VipCardConfig>().InstantRewards),
            _ => null,
        };
    }

    [Theory]
    [InlineData(TestWorld.Name)]
    [InlineData(GameDefine.MAP_CARAVAN)]
    public void EachProductPaysExactlyItsGoodsIntoThePurseOfItsMap(string whereThePlayerIs)
    {
        using var shopper = new Shopper(whereThePlayerIs, highestWorld: World);
        var player = shopper.Player;
        List<(MapType, QuestRewardType, int)> paid = [];
        Watch(shopper, paid);
        player.TreasureTrail.TargetMap = World;
        int sold = 0;
        foreach (var pack in shopper.Get<IAPConfig>().Collection)
        {
            if (GoodsOf(pack, shopper) is not var (map, rewards)) continue;
            player.GoldVault.Value = player.FiestaVault.Value = VaultContent;
            paid.Clear();
            shopper.Pay(pack.SKU);
            var owed = rewards.Concat(pack.Content).SelectMany(reward => reward.ChestSet == null
                ? [(map, reward.RewardType, reward.Amount)]
                : Enumerable.Repeat((map, reward.RewardType, 1), reward.Amount));
            Assert.Equal((pack.SKU, string.Join(' ', owed)), (pack.SKU, string.Join(' ', paid)));
            sold++;
        }
        Assert.Equal(sold, player.PurchasedProducts.Value.Count);
        Assert.InRange(sold, 33, int.MaxValue);
    }

    /// <summary>Chests and cards are taken over, so that what they hold does not mix with the rest.</summary>
    static void Watch(Shopper shopper, List<(MapType, QuestRewardType, int)> paid)
    {
        var player = shopper.Player;
        var granter = shopper.Get<RewardGranter>();
        shopper.Get<ChestRewards>().Owner.Destroy();
        shopper.Hand.Wait(0.1f);
        granter.PlugChests((set, _) => paid.Add((player.TargetMapType, Enum.Parse<QuestRewardType>($"Gacha{set}"), 1)));
        granter.Plug(QuestRewardType.Token, (cards, _) => paid.Add((player.TargetMapType, cards.RewardType, cards.Amount)));
        player.Ledger.CurrencyChanged.Subscribe(change =>
        {
            var type = change.Currency == CurrencyType.Ticket ? QuestRewardType.AdTicket : Enum.Parse<QuestRewardType>($"{change.Currency}");
            paid.Add((player.TargetMapType, type, (int)change.Asked));
        });
    }

    /// <summary>On demand 100 times: LONG_TESTS=1 ./test --filter ProductTests</summary>
    [Fact]
    public void AKillNeitherLosesAPurchaseNorGrantsItTwice()
    {
        string folder = TestFolder.Create();
        var chance = new Random(3);
        int confirmed = 0;
        for (int round = 0; round < Effort.Rounds(usually: 3, onDemand: 100); round++)
            foreach (string line in DoomedProcess.RunAndKill(50 + chance.Next(300), "shopper", folder).Lines)
            {
                int[] told = [.. line.Split(' ').Select(int.Parse)];
                Assert.Equal(told[1] * 80, told[2]);
                Assert.InRange(told[0] + told[1], confirmed, int.MaxValue);
                confirmed = told[0] + told[1];
            }
        Assert.True(confirmed > 3);
    }

    /// <summary>Tells after each payment and each delivery what is pending, what was delivered, and his gems.</summary>
    internal static void BuyForever(string folder)
    {
        using var world = new TestWorld(folder);
        var player = world.UserData;
        while (true)
        {
            Tell();
            world.Game.Call(() => world.Get<IAPManager>().ProcessPurchase(new("qel.iap.gem01", "order", PurchaseState.Paid)));
            Tell();
            world.Game.Run(0.004f);
        }

        void Tell()
        {
            Thread.Sleep(3);
            world.Game.Files.Finish();
            Console.WriteLine($"{player.PendingPurchase.Value.Count} {player.PurchasedProducts.Value.Count} {player.Gem}");
        }
    }
}
