using Qel.Data;

namespace Qel.DevTools;

/// <summary>What a day of play has brought, and what orders of the main worlds have paid.</summary>
sealed class DayLog
{
    double seconds, lastStep, longestWait, secondsOfOrders, goldOfOrders, elixirOfOrders, gold, elixir;

    /// <summary>Levels and places.</summary>
    public int Steps { get; private set; }
    public int Upgrades { get; private set; }
    /// <summary>Seconds without any of them.</summary>
    public double LongestWait => Math.Max(longestWait, seconds - lastStep);
    /// <summary>How long orders take to pay what lies in the purse.</summary>
    public double HoursOfGold => HoursFor(gold, goldOfOrders);
    public double HoursOfElixir => HoursFor(elixir, elixirOfOrders);

    public void Pass(float time) => seconds += time;

    public void NoteStep()
    {
        Steps++;
        EndWait();
    }

    public void NoteUpgrade()
    {
        Upgrades++;
        EndWait();
    }

    public void NotePay(CurrencyType currency, float amount)
    {
        if (currency == CurrencyType.Gold) goldOfOrders += amount;
        else elixirOfOrders += amount;
    }

    /// <summary>Looks into the purse, after some time of play in a main world.</summary>
    public void Count(UserData player, float time)
    {
        secondsOfOrders += time;
        (gold, elixir) = (player.Gold, player.Elixir);
    }

    void EndWait() => (longestWait, lastStep) = (LongestWait, seconds);

    double HoursFor(double purse, double earned) => purse * secondsOfOrders / 3600 / Math.Max(1, earned);
}
