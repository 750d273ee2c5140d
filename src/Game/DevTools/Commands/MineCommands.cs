using Qel.Data;
using Qel.Events;
using Qel.Gacha;
using Qel.Miner;

namespace Qel.DevTools;

static class MineCommands
{
    public static readonly Command[] All =
    [
        new("miner_c", "Miner clear data", (UserData player, EventServerManager rotation, MinerEventHost host) =>
            EventCommands.Wipe(player, rotation, host.Event)),
        new("miner_s", "Miner skip workload", (EventMinerManager mine) => mine.SkipWorkload()),
        new("miner_unlock_all", "Unlock all miner areas", (EventMinerManager mine) => mine.CheatUnlockAllMinerAreas()),
        new("minerAddToken", "miner AddToken ", (EventMinerManager mine, UserData player, int area, int count) =>
            AddTokens(player, [mine.Stages[area.Within(0, mine.Stages.Length - 1)]], count)),
        new("minerAddTokenall", "miner AddToken ", (EventMinerManager mine, UserData player, int unused, int count) =>
            AddTokens(player, mine.Stages, count)),
        new("minerAddTokenall", "miner AddToken ", (EventMinerManager mine, UserData player, int unused) => AddTokens(player, mine.Stages, 999)),
        new("minerskipx2cd", "Miner skip x2 cooldown", (MinerDoubleSpeed speed) => speed.CheatEndCooldownDoubleSpeed()),
        new("minerdeactivex2", "Miner deactive x2 ", (MinerDoubleSpeed speed) => speed.DeactivateDoubleSpeed()),
    ];

    static void AddTokens(UserData player, MinerStage[] stages, int count)
    {
        foreach (var stage in stages) player.GiveElderCards(stage.Elder.Id, count.Within(1, 100_000), TokenChangeSource.EventMiner);
    }
}
