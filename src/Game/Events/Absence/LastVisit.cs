using System.Text.Json.Serialization;
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Events;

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

/// <summary>What is kept of the player's last visit to the map of an event, whichever it was.</summary>
sealed class LastVisit(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<OfflinePay> pay = player.Values.Json<OfflinePay>(EVENT_OFFLINE_PAY);

    /// <summary>When it ended, in <see cref="UserData.HomeTime"/>. Now, if there was none.</summary>
    public DateTime CaravanOfflineTime { get => Player.GetHomeTime(CARAVAN_OFFLINE_TIME) ?? Player.HomeTime; set => Player.SetHomeTime(CARAVAN_OFFLINE_TIME, value); }

    /// <summary>What the orcs have earned since, until he takes it.</summary>
    public OfflinePay Pay { get => pay.Value; set => pay.Value = value; }
}
