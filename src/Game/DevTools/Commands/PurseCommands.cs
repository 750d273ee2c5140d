using Qel.Beanstalk;
using Qel.Data;
using Qel.Events;
using Qel.Miner;
using Qel.Shop;

namespace Qel.DevTools;

/// <summary>Each adds to a balance.</summary>
static class PurseCommands
{
    const float Fortune = 10_000_000;

    public static readonly Command[] All =
    [
        new("gold", "Add gold", (UserData player, float amount) => player.Gold += amount),
        new("gem", "Add gem", (UserData player, float amount) => player.Gem += amount),
        new("elixir", "Add elixir", (UserData player, float amount) => player.Elixir += amount),
        new("ticket", "Add ticket", (UserData player, int amount) => player.AdTicket += amount),
        new("dollars", "Add pocket money", (PocketMoney purse, float amount) => purse.Add((decimal)amount)),
        new("caravanpoint", "Add Caravan Point", (UserData player, float amount) => player.CaravanPoint += amount),
        new("minerpoint", "Miner Point", (UserData player, int amount) => player.MinerPoint += amount),
        new("minercurrency", "Miner Currency", (UserData player, int amount) => player.ChangeMinerCurrency(amount)),
        new("all", "Add all resources", AddAll),
        new("f", "Add all resources", AddFortune),
        new("xp", "Add Xp", (UserData player, UserLevelConfig _, int amount) => player.Xp = Math.Max(0, player.Xp + (long)(amount * player.XpModifier))),
    ];

    static void AddAll(UserData player, float amount)
    {
        AddUsual(player, amount);
        player.ChangeBeans(BeanstalkFruitType.Normal, amount);
        player.ChangeBeans(BeanstalkFruitType.Polychrome, amount);
    }

    static void AddFortune(UserData player)
    {
        AddUsual(player, Fortune);
        player.MinerCurrency += Fortune;
    }

    static void AddUsual(UserData player, float amount)
    {
        player.Gold += amount;
        player.Elixir += amount;
        player.Gem += amount;
    }
}
