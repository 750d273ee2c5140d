using Qel.Data;
using Qel.Miner;
using Qel.Rewards;
using Tests.Data;
using static Qel.Data.QuestRewardType;

namespace Tests.Rewards;

public sealed class RewardGranterTests : IDisposable
{
    static readonly RewardSource gift = new("Gift");
    readonly List<string> log = [];
    readonly PlayerGame game;
    readonly RewardGranter granter = new();

    public RewardGranterTests()
    {
        game = new(log: log);
        game.Game.Open("Gifts", scene => scene.Bind(granter)); // one into which nothing is plugged
    }

    UserData Player => game.Player;

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachKindReachesItsPurse()
    {
        Player.Gold = Player.Elixir = 0;
        granter.Grant([new(Gold, 1), new(Gem, 2), new(Elixir, 3), new(AdTicket, 4), new(CaravanPoint, 5), new(MinerCurrency, 6), new(Exp, 7)], gift);

        Assert.Equal([1, 2, 3, 4, 5, 6], [Player.Gold, Player.Gem, Player.Elixir, Player.AdTicket, Player.AmountOf(CurrencyType.CaravanPoint), Player.MinerCurrency]);
        Assert.Equal(7, Player.Xp);
    }

    [Fact]
    public void SumsAreOfOneKindAndLeaveAvatarsAlone()
    {
        RewardData[] rewards = [new(Gem, 3), new(Token, 1, StageType.Wheat), new(Avatar, 4), new(Gem, 2), new(Token, 5, StageType.Milk), new(Avatar, 6)];
        Assert.Equal([new(Gem, 5), rewards[1], rewards[2], rewards[4], rewards[5]], RewardData.AddUp(rewards));
    }

    [Fact]
    public void ARewardOfTheMainGameIsPaidThereWhileAnEventIsPlayed()
    {
        Player.Gold = 100;
        game.Enter("Map_World_Caravan_01");
        granter.Grant(new RewardData(Gold, 20), gift with { Map = MapType.Normal });
        granter.Grant(new RewardData(Gold, 3), gift);

        Assert.Equal(3, Player.Gold);
        game.Enter("Map_World_01");
        Assert.Equal(120, Player.Gold);
    }

    [Fact]
    public void ChestsAreOpenedOneByOneForTheMapOfTheirSource()
    {
        List<(GachaSet, MapType)> opened = [];
        using (granter.PlugChests((set, _) => opened.Add((set, Player.TargetMapType))))
            granter.Grant([new(GachaAdvance, 2), new(GachaExpert, 0), new(GachaPremium, 1)], gift with { Map = MapType.Event });
        granter.Grant(new RewardData(GachaNormal, 1), gift);

        Assert.Equal([(GachaSet.Advance, MapType.Event), (GachaSet.Advance, MapType.Event), (GachaSet.Premium, MapType.Event)], opened);
        Assert.Contains(log, line => line.Contains("nobody grants"));
    }

    [Fact]
    public void AGrantThatFailsLeavesNoPurseForced()
    {
        using var cards = granter.Plug(Token, (_, _) => throw new InvalidOperationException());
        Assert.Throws<InvalidOperationException>(() => granter.Grant(new RewardData(Token, 1), gift with { Map = MapType.Miner }));
        Assert.Equal(MapType.Normal, Player.TargetMapType);
    }
}
