/*
 * Works out what each world pays in gold and elixir, and pays it once the due time in the world's
 * record has passed. Collecting moves that time one interval ahead of now and saves, which makes
 * the world wait again. The end of a world collects what is due there, and dates found astray are
 * replaced on start and on each resume.
 */
using Qel.Data;

namespace Qel.Progression;

/// <summary>What worlds pay from time to time: the more, the further they are built and the more stars they have.</summary>
sealed class Rent : Component
{
    const string Source = "OfflineMapIncome";
    static readonly TimeSpan doubleClick = TimeSpan.FromSeconds(0.5);
    [Inject] readonly UserData userData = null!;
    [Inject] readonly UserDataConfig config = null!;
    [Inject] readonly Archipelago archipelago = null!;

    DateTime Now => userData.HomeTime;
    TimeSpan Interval => TimeSpan.FromMinutes(config.OfflineRewardInterval);

    public static float GoldOf(WorldFacts world) => Share(world, world.Row.MaxGoldIncome, world.With(world.Stars).GoldEarnMultiplier);
    public static float ElixirOf(WorldFacts world) => Share(world, world.Row.MaxElixirIncome, world.With(world.Stars).ElixirEarnMultiplier);

    /// <summary>
    /// Progress can exceed 1 but counts as 1 at most, and fractions are dropped: progress 0.5, most
    /// 1001 and factor 1 give 500.
    /// </summary>
    static float Share(WorldFacts world, long most, float factor) => MathF.Truncate(Math.Clamp(world.Progress, 0, 1) * most * factor);

    /// <summary>
    /// A date that has passed, or 0, leaves no wait, and one too far ahead counts as a full
    /// interval.
    /// </summary>
    public TimeSpan TimeLeft(WorldFacts world) =>
        new(Math.Clamp(world.Record.NextClaimRewardTime - Now.Ticks, 0, Interval.Ticks));

    /// <summary>How much of the next payment has come together, from 0 to 1.</summary>
    public double Grown(WorldFacts world) => 1 - TimeLeft(world) / Interval;

    public bool IsDue(WorldFacts world) => world is { IsOwned: true, Progress: > 0 } && TimeLeft(world) == TimeSpan.Zero;

    /// <summary>
    /// Right after a payment nearly the whole interval is left: 0.3 seconds later the difference is
    /// 0.3, below the 0.5 allowed.
    /// </summary>
    public bool WasJustTaken(WorldFacts world) => Interval - TimeLeft(world) < doubleClick;

    /// <summary>Pays the rent of a world. False if nothing is due.</summary>
    public bool CollectReward(WorldFacts world, bool x2Reward)
    {
        if (!IsDue(world)) return false;
        int times = x2Reward ? 2 : 1;
        userData.ChangeResource(CurrencyType.Gold, times * GoldOf(world), Source);
        userData.ChangeResource(CurrencyType.Elixir, times * ElixirOf(world), Source);
        // Counted from now and not from the old date, so coming three intervals late still pays
        // once.
        userData.UpdateWorldClaimRewardTime(world.Id, (Now + Interval).Ticks);
        userData.SaveNow();
        return true;
    }

    protected override void Wake() => Listen<WorldEnds>(_ => CollectReward(archipelago.Here, x2Reward: false));

    protected override void Start()
    {
        ForgetFarDates();
        Listen<GameResumed>(_ => ForgetFarDates());
    }

    void ForgetFarDates()
    {
        foreach (var world in userData.WorldData)
            if (world.NextClaimRewardTime.IsAstray(Now, Interval, out long latest)) userData.UpdateWorldClaimRewardTime(world.Id, latest);
    }
}
