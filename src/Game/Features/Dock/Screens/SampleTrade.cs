using Qel.Data;
using Qel.Production;
using static Qel.Features.TradingBoatStatus;

namespace Qel.Features;

/// <summary>Made-up boats that stay as they are, for the gallery.</summary>
sealed class SampleTrade(params TradingBoatData[] boats) : ITrade
{
    static readonly ResourceType[] goods = [ResourceType.Apple, ResourceType.Syrup, ResourceType.Pancake];
    static readonly ResourceType[] rewards = [ResourceType.String, ResourceType.Gear, ResourceType.Pig];

    public TradingDockConfig Config { get; } = new() { RewardValues = [.. rewards.Select(type => new TradingRewardValue(type, 4))] };

    public TradingBoatData? GetBoatDataByIndex(int berth) => boats.ElementAtOrDefault(berth);
    public double SecondsLeft(int berth) => boats[berth].TradingBoatStatus == Pending ? 725 : 28;
    public float WayDone(int berth) => 0.4f;
    public int Available(ResourceType product) => product == ResourceType.Pancake ? 3 : 24;
    public bool HasRoomFor(ResourceType reward) => reward != ResourceType.Gear;
    public void Load(int berth, int cabin) { }
    public void BuyItemByGem(int berth, int cabin) { }
    public void ChooseReward(int berth, ResourceType reward) { }
    public void ClaimRewardItem(int berth, int cabin) { }
    public void SkipBoatReturn(int berth) { }

    public static IEnumerable<Exhibit> Exhibits()
    {
        const TradingDockView.Tab Dock = TradingDockView.Tab.Dock, Trade = TradingDockView.Tab.Trade;
        var pier = new StageFacts("Wobble Pier", ResourceType.None, IsOpen: true, 2)
        {
            Price = 810,
            Workers = [4, 3],
            Places = 3,
            PlacesNextLevel = 4,
            Storage = 45,
            StorageNextLevel = 60,
        };
        var top = pier with { Level = 5, Price = null };
        yield return State("for sale", pier with { IsOpen = false, Price = 4500 }, Dock);
        yield return State("the pier", pier, Dock, Boat(0, Waiting, 3));
        yield return State("top level", top, Dock);
        yield return State("the first boat", pier, Trade, Boat(0, Waiting, 3));
        yield return State("four boats", top, Trade, Boat(0, Waiting, 5), Boat(1, Returning, 4), Boat(2, Pending, 3), Boat(3, Leaving, 3));
        yield return State("no room", top, Trade, Boat(0, Returning, 4, reward: 1), Boat(1, Arriving, 3), Boat(2, Waiting, 3), Boat(3, Pending, 3));
        yield return State("one on its way", pier, Trade, Boat(0, Arriving, 3), Boat(1, Returning, 5));
        yield return new("Pier", "choosing the reward", stand =>
        {
            var chooser = new TradingRewardInfo(Boat(0, Waiting, 3), new SampleTrade());
            stand.Lay(chooser.High(222));
            chooser.ShowRewardInfoItem();
        });
        yield return new("Pier", "not enough", stand =>
        {
            FillPurses(stand);
            new Till(stand.Player, stand.Layers.Views).OfferProduct(Boat(0, Waiting, 3).Cabins[2].Wanted, 12, () => { });
        });
    }

    static void FillPurses(Stand stand)
    {
        stand.Player.Gold = 5000;
        stand.Player.Gem = 40;
        stand.ShowPurses(new() { Datas = [new(100, 2, 10, 5)] });
    }

    static Exhibit State(string state, StageFacts pier, TradingDockView.Tab tab, params TradingBoatData[] boats) => new("Pier", state, stand =>
    {
        FillPurses(stand);
        var facts = new DockFacts(pier, boats.Length, Math.Min(Berths.Count, boats.Length + 1), berths => berths + 1);
        stand.Layers.Views.Add(new TradingDockView { Desk = new(new SampleTrade(boats), () => facts) }).Show(tab);
    });

    static TradingBoatData Boat(int berth, TradingBoatStatus status, int cabins, int reward = 0) => new()
    {
        Index = berth,
        TradingBoatStatus = status,
        IsReturned = status == Returning,
        LeaveTime = 725,
        Cabins = [.. Enumerable.Range(0, cabins).Select(number => Cabin(number, reward))],
    };

    static TradingBoatCabin Cabin(int number, int reward) => new()
    {
        SelectRewardIndex = reward,
        ResourceDatas =
        [
            new() { ResourceType = goods[number % 3], Count = 5, IsLoaded = number % 3 == 0, IsClaimed = number == 0, CurrentValue = 2 + number },
        ],
        RewardDatas = [.. rewards.Select(type => new TradingRewardData { ResourceType = type, RewardCount = type == ResourceType.String ? 3 : 2 })],
    };
}
