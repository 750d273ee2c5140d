using Qel.Beanstalk;
using Qel.Data;
using Qel.Events;
using Qel.Features;
using Qel.Gacha;
using Qel.Miner;
using Qel.Progression;
using Qel.Shop;
using static Qel.Data.PreferenceKey;

namespace Qel.Composition;

/// <summary>
/// What games of older versions need, each step once and in this order. The player's state says how many are done, so an older backup gets the rest,
/// too. New players begin behind the last one.
/// </summary>
/// <remarks>
/// A new step goes to the end, and none ever leaves its place, since saves know them by their numbers. One that fails is tried again when the next
/// world is entered, and the others wait for it.
/// </remarks>
sealed class OlderGames : PlayerPart
{
    public const string Key = "UPDATE_STEPS";

    /// <summary>After how many of them new orcs of the first island came at each level, in one version after the other.</summary>
    static readonly int[][] purchases =
    [
        [0, 12, 30, 55, 85, 120, 165, 220, 290, 480],
        [0, 40, 85, 120, 145, 170, 200, 240, 300, 480],
        [0, 110, 190, 250, 290, 325, 360, 400, 440, 480],
        [0, 40, 90, 130, 160, 186, 208, 230, 250, 280],
    ];

    /// <summary>Counted from 0. Those with a number are where <see cref="GuessDone"/> lets games begin.</summary>
    static readonly Action<UserData>[] steps =
    [
        player => player.Part<Rivals>().NoteEnd(),
        player => player.Part<BeanstalkPart>().CountFirstRun(),
        player => player.Part<MinerPart>().EndOldPack(),
        player => player.Part<UnclaimedLevels>().TakeUpFlag(), // 3
        player => player.Part<Harbour>().SaveBoatData(), // one list for all worlds becomes that of the present one
        player => player.Part<Trainees>().Save(), // the same
        player => player.Part<OldPromises>().Note(),
        player => player.Part<CardPrices>().NoteFirst(), // 7
        player => player.NoteEarlyStars(),
        KeepWorthOfSavings, // 9
        player => { if (player.HasOnlyEarlyStars) player.NoteEarlyStars(); }, // 10. Else they have become dearer, and stay so
        EndWaits,
        player => player.ChangeMapData(0, island => KeepLevelOfNewOrcs(island, purchases[0], purchases[1])),
        player => player.ChangeMapData(0, island => KeepLevelOfNewOrcs(island, purchases[1], purchases[2])),
        player => player.ChangeMapData(0, island => KeepLevelOfNewOrcs(island, purchases[2], purchases[3])),
        player => player.Part<PocketMoney>().KeepOlderStart(),
    ];

    public OlderGames(UserData player) : base(player)
    {
        if (player.Values.AreNew) (player.VersionCode, Done) = (MapData.CurrentVersion, steps.Length);
    }

    int Done { get => Player.Values.Get(Key, -1); set => Player.Values.Set(Key, value); }

    public override void BringUpToDate()
    {
        if (Done < 0 || Player.VersionCode < MapData.CurrentVersion) Done = GuessDone();
        for (; Done < steps.Length; Done++) steps[Done](Player);
    }

    /// <summary>How many are behind a game that has not counted them yet, by what its version kept. This is the only place that guesses.</summary>
    int GuessDone()
    {
        var kept = Player.Values;
        if (Player.VersionCode < MapData.CurrentVersion) return Math.Max(0, Player.VersionCode - UserData.OldestVersion);
        if (kept.Has("EARLY_STARS")) return 12;
        if (!kept.Has("ELDER_CARD_PRICES")) return kept.Has("STAR_PROMISES") ? 7 : 3;
        return Player.WorldData.Any(world => world.MilestoneRewards is [_, { TargetPercentage: > 0.35f }, ..]) ? 9 : 10;
    }

    /// <summary>Some places have come to cost twice as much, and those of rebuilt worlds three times.</summary>
    static void KeepWorthOfSavings(UserData player)
    {
        if (player.WorldData.Count > 0) player.RaiseSavings(gold: player.HasOnlyEarlyStars || !player.HasLaterStars ? 2 : 3, elixir: 2);
    }

    /// <summary>Also how much of the way to the next level is done.</summary>
    static void KeepLevelOfNewOrcs(MapData firstIsland, int[] before, int[] now)
    {
        int next = Array.FindIndex(before, bought => bought > firstIsland.BuyOrcCount);
        if (next < 0) return;
        float done = (firstIsland.BuyOrcCount - before[next - 1]) / (float)(before[next] - before[next - 1]);
        firstIsland.BuyOrcCount = now[next - 1] + (int)(done * (now[next] - now[next - 1]));
    }

    /// <summary>
    /// What the player waits for was noted by a clock that was hours or days ahead once the system's had been set back. Whoever may have such dates
    /// need not wait for any of them.
    /// </summary>
    static void EndWaits(UserData player)
    {
        if (!player.Clocks.WasSetBack) return;
        foreach (var world in player.WorldData) player.UpdateWorldClaimRewardTime(world.Id, 0);
        PreferenceKey[] chests =
        [
            NEXT_FREE_CHEST_TIME, NEXT_EVENT_FREE_CHEST_TIME, NEXT_MINER_FREE_CHEST_TIME,
            NEXT_REFILL_ALL_ADVANCE_SET_TIME, NEXT_REFILL_ALL_EVENT_ADVANCE_SET_TIME, NEXT_REFILL_ALL_MINER_ADVANCE_SET_TIME,
        ];
        foreach (var chest in chests) player.Values.Set(chest, 0L);
        player.Values.Set(NEXT_RESET_VIP_CARD_DAILY_REWARDS, default(DateTime));
    }
}
