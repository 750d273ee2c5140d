using System.Text.Json.Serialization;
using MemoryPack;

namespace Qel.Data;

/// <summary>What was taken of a step of an event's reward track.</summary>
[MemoryPackable]
sealed partial class CaravanRewardData
{
    public bool IsClaimed { get; set; }
    public bool IsClaimedVip { get; set; }
}

/// <summary>A line of a leaderboard. The player's rivals of the caravan event are kept as such.</summary>
sealed class LeaderboardEntryInfo
{
    public int Rank { get; set; }
    public float Point { get; set; }
    public string Name { get; set; } = "";
    public int AvatarId { get; set; }
    public bool IsMe { get; set; }
    public bool IsBot { get; set; }
    public TimeSpan PlayingTime { get; set; }
    public DateTime BotJoinTime { get; set; }
    public DateTime EventEndDate { get; set; }
}

/// <summary>What was earned on an event's map while the player was away, until he takes it.</summary>
sealed class OfflinePay
{
    public Dictionary<CurrencyType, long> Money { get; set; } = [];
    public long Xp { get; set; }
    [JsonIgnore] public bool IsEmpty => Money.Count == 0 && Xp == 0;

    public void Add(CurrencyType currency, long amount, long xp)
    {
        if (amount > 0) Money[currency] = Money.GetValueOrDefault(currency) + amount;
        Xp += xp;
    }

    public OfflinePay With(OfflinePay more)
    {
        var sum = new OfflinePay { Money = new(Money), Xp = Xp + more.Xp };
        foreach (var (currency, amount) in more.Money) sum.Add(currency, amount, xp: 0);
        return sum;
    }
}
