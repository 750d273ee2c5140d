using Qel.Battle;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Progression;
using Qel.Shop;
using R3;

namespace Tests.Rough;

/// <summary>
/// Waits for each kind of purchase and claim, and starts a second game from what a kill would leave while the goods are still on the screen.
/// Once both have closed all popups, the player who has come back must have been given the same as he who was never away.
/// </summary>
sealed class Killer(Place place, Faults faults)
{
    /// <summary>What goes by the clock, and not by what the player does.</summary>
    static readonly string[] earnings = ["CaravanTradingDeal", "EventOffline", "MarketFest", "MinerOfflineReward", "MinerOrder+MinerCurrency"];
    string? news;

    public SortedSet<string> Met { get; } = [];
    public bool HasNews => news != null;

    public void Watch(Visit visit) => BookingsOf(visit.Player).Select(booking => booking.Kind)
        .Merge(Observable.Create<string>(told => visit.Game.Broker.Subscribe<MsgBattleEnded>(_ => told.OnNext("Loot"))))
        .Merge(visit.Player.PendingPurchase.OnValueChanged.Where(skus => skus.Count > 0).Select(skus => KindOf(skus[^1])))
        .Subscribe(deed => news = Met.Add(deed) ? deed : news);

    public static string KindOf(string sku) => string.Concat(sku.Where(letter => !char.IsDigit(letter)));

    public void Strike(Visit visit, string when)
    {
        when = $"killed at {news}, {when}";
        faults.TakeFrom(visit, when);
        using var back = new Visit(visit.FilesNow(), visit.Game.Wall.Utc, hasTutorials: place.HasTutorials);
        var regained = GainsOf(back.Player, () => back.ReturnTo(visit.Player.CurrentWorld));
        var gained = GainsOf(visit.Player, visit.Settle);
        // A tutorial that goes on leads to purchases of its own, and on an event's map the orcs may earn one of the two a level meanwhile.
        bool isComparable = !place.HasTutorials && ProgressOf(back) == ProgressOf(visit);
        if (isComparable && !gained.SequenceEqual(regained))
            faults.Add($"A kill turns [{string.Join(", ", gained.Except(regained))}] into [{string.Join(", ", regained.Except(gained))}].", when);
        faults.TakeFrom(back, when);
        news = null;
    }

    /// <summary>A new star is not shown, and pays nothing, while the player is on the beanstalk.</summary>
    static (int Level, int Unclaimed, bool HasNewStar) ProgressOf(Visit visit) =>
        (visit.Player.Level, visit.Get<UnclaimedLevels>().First, visit.Player.WorldData.Any(world => world.HasUnclaimedPrestigeReward));

    static string[] GainsOf(UserData player, Action play)
    {
        var gains = new SortedDictionary<string, float>();
        float beans = player.BeanstalkNormalFruit;
        var bookings = BookingsOf(player).Merge(UnbookedGoldOf(player));
        using (bookings.Subscribe(booking => gains[booking.Kind] = gains.GetValueOrDefault(booking.Kind) + booking.Amount)) play();
        gains["beans"] = player.BeanstalkNormalFruit - beans;
        gains["purchases"] = player.PurchasedProducts.Value.Count;
        return [.. gains.Where(gain => gain.Value != 0 && !earnings.Any(gain.Key.StartsWith)).Select(gain => $"{gain.Value} {gain.Key}")];
    }

    /// <summary>Loot, for one, is not in the ledger.</summary>
    static Observable<(string Kind, float Amount)> UnbookedGoldOf(UserData player) => player.OnGoldSpent.Select(spent => -spent)
        .Merge(player.Ledger.CurrencyChanged.Where(entry => entry.Currency == CurrencyType.Gold).Select(entry => (float)(entry.Before - entry.After)))
        .Select(amount => ("gold", MathF.Round(amount)));

    static Observable<(string Kind, float Amount)> BookingsOf(UserData player) => Observable.Merge(
        player.Ledger.CurrencyChanged.Select(entry => ($"{entry.Source.Split('_', ' ')[0]}{(entry.Asked < 0 ? '-' : '+')}{entry.Currency}", entry.Asked)),
        player.Ledger.CardsChanged.Select(entry => ($"{entry.Source}{entry.Chest}{(entry.Amount < 0 ? '-' : '+')}Cards", (float)entry.Amount)),
        player.Ledger.RelicsChanged.Select(entry => ($"{entry.Chest}{(entry.Amount < 0 ? '-' : '+')}Relics", (float)entry.Amount)));
}
