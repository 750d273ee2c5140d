using Qel.Analytics;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Events;
using Qel.Gacha;
using Qel.Miner;
using Qel.Progression;
using Qel.Rewards;
using Qel.Shop;
using R3;

namespace Tests.Shop;

public sealed class ProductTests
{
    const int World = 2, BeansInPig = 321, BeansOnTop = 200;

    /// <summary>What a product must pay besides its row of the catalogue, and into whose purse.</summary>
    /// <param name="IsOn">What it must switch on.</param>
    sealed record Owed(MapType Map, RewardData[] Rewards, Func<bool>? IsOn = null);

    /// <summary>A feature that sells adds its own.</summary>
    static Owed? GoodsOf(IAPConfig.Data pack, Shopper shopper)
    {
        var player = shopper.Player;
        var type = pack.PackageType;
        var trail = shopper.Get<TreasureTrailConfig>();
        var mine = shopper.Get<MinerConfig>();
        return $"{type}".Split('_')[0] switch
        {
            "GemPack" or "StarterPack" => new(MapType.Normal, []),
            "CaravanStarterPack" or "FiestaStarterPack" => new(MapType.Event, []),
            "RemoveAdsPack" => new(MapType.Normal, [new(QuestRewardType.Token, 5, StageType.Order)], () => shopper.Get<AdsManager>().IsSkipAds),
            "DailyOffer" => new(MapType.Normal, shopper.Get<DailyOffersConfig>().GetRewardData(pack.SKU, World)!),
            "GoldVault" => new(MapType.Normal, [Gold(shopper.Get<GoldVaultConfig>().GetConfigData(type)!.MapData[World].Capacity)]),
            "FiestaVault" => new(MapType.Event, [Gold(shopper.Get<FiestaVaultConfig>().GetConfigData(type).Capacity)]),
            "TreasureTrail" => new(MapType.Normal, trail.GetConfigData(type)!.GetRewardData(World)),
            "CaravanTrail" => new(MapType.Event, trail.CaravanTrailConfig!.GetConfigData(type)!.Rewards[0].RewardData),
            "VipCard" => new(MapType.Normal, shopper.Get<VipCardConfig>().InstantRewards, () => shopper.Get<VipCardManager>().HasVipCard),
            "KelvraPass" => new(MapType.Normal, [], () => player.Part<PassBook>().Record.IsActivated),
            "CaravanPass" or "FiestaPass" => new(MapType.Event, [], () => shopper.Get<CaravanManager>().Event.HasPass),
            "BeanstalkDoubleSpeedPack" => new(MapType.Normal, [], () => shopper.Get<BeanstalkEventManager>().IsDoubleSpeed),
            "BeanstalkPiggyPack" => new(MapType.Normal, [Beans(BeansInPig)], () => player.BeanstalkMainData.Pig.Total == 0),
            "BeanstalkDoubleReward" => new(MapType.Normal, [Beans(BeansOnTop)], () => player.BeanstalkMainData.PurchasedDoubleReward),
            "MinerStarterPack" => new(MapType.Miner, mine.MinerStarterPack.Rewards, () => player.MinerData.StarterPackData.IsDone),
            "MinerDailyOffer" => new(MapType.Miner, mine.MinerDailyOffer.GetOfferBySku(pack.SKU)!.GetRewardsByLevel(1),
                () => player.MinerData.OffersData.PurchasedSkus.Contains(pack.SKU)),
            "MinerPass" => new(MapType.Miner, [], () => shopper.Get<MinerEventHost>().Event.HasPass),
            "MinerOffer" => new(MapType.Normal, []),
            _ => null,
        };
    }

    static RewardData Gold(int amount) => new(QuestRewardType.Gold, amount);
    static RewardData Beans(int amount) => new(QuestRewardType.BeanstalkNormalFruit, amount);

    [Theory]
    [InlineData(TestWorld.Name)]
    [InlineData(GameDefine.MAP_CARAVAN)]
    [InlineData(GameDefine.MAP_MINER)]
    public void EachProductPaysExactlyItsGoodsIntoThePurseOfItsMapOrWaitsForIt(string whereThePlayerIs)
    {
        using var shopper = new Shopper(whereThePlayerIs, highestWorld: World);
        var player = shopper.Player;
        List<(MapType, QuestRewardType, int)> paid = [];
        Watch(shopper, paid);
        shopper.Get<TreasureTrailManager>().Record.TargetMap = shopper.Get<GoldVaultManager>().Record.WorldId = World;
        player.BeanstalkMainData.Pig.NormalAmount = BeansInPig;
        int sold = 0;
        var catalogue = shopper.Get<IAPConfig>().Collection;
        foreach (var pack in catalogue)
        {
            if (GoodsOf(pack, shopper) is not var (map, rewards, isOn)) continue;
            shopper.Get<CaravanManager>().Event.HasPass = false;
            paid.Clear();
            float beans = player.BeanstalkNormalFruit;
            Assert.NotEqual((pack.SKU, true), (pack.SKU, isOn?.Invoke()));
            shopper.Pay(pack.SKU);
            bool waits = rewards.Length + pack.Content.Length > 0 && map != MapType.Normal && map != player.CurrentMapType;
            Assert.Equal((pack.SKU, waits), (pack.SKU, player.PendingPurchase.Value.Contains(pack.SKU)));
            if (waits) continue;
            if ((int)(player.BeanstalkNormalFruit - beans) is not 0 and var gained) paid.Add((map, QuestRewardType.BeanstalkNormalFruit, gained));
            var owed = rewards.Concat(pack.Content).SelectMany(reward => reward.ChestSet == null
                ? [(map, reward.RewardType, reward.Amount)]
                : Enumerable.Repeat((map, reward.RewardType, 1), reward.Amount));
            Assert.Equal((pack.SKU, string.Join(' ', owed), true), (pack.SKU, string.Join(' ', paid), isOn?.Invoke() ?? true));
            sold++;
        }
        Assert.Equal(sold, player.PurchasedProducts.Value.Count);
        Assert.Equal(catalogue.Length, sold + player.PendingPurchase.Value.Count);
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
        const int Enough = 3;
        string folder = TestFolder.Create();
        var chance = new Random(3);
        int confirmed = 0, rounds = Effort.Rounds(usually: 3, onDemand: 100);
        for (int round = 0; round < rounds || confirmed <= Enough && round < rounds + 5; round++)
        {
            int patience = 1 << Math.Max(0, round + 1 - rounds); // a busy machine needs longer to get anywhere
            foreach (string line in DoomedProcess.RunAndKill((50 + chance.Next(300)) * patience, "shopper", folder).Lines)
            {
                int[] told = [.. line.Split(' ').Select(int.Parse)];
                Assert.Equal(told[1] * 80, told[2]);
                Assert.InRange(told[0] + told[1], confirmed, int.MaxValue);
                confirmed = told[0] + told[1];
            }
        }
        Assert.True(confirmed > Enough, $"Only {confirmed} payments were confirmed.");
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
