/*
 * Keeps a single boost as an area index and tick times in the user's MinerData.
 * ActivateDoubleSpeed sets its start and end, and Update calls DeactivateDoubleSpeed once the end
 * has passed, which begins the cooldown. A GamePaused message notes the moment, and from then on
 * the boost reads as inactive until CompensateDoubleSpeedTime moves its end.
 */
using Qel.Data;

namespace Qel.Miner;

/// <summary>Lets one area work twice as fast for a while, and then rests. Its time stands still while the window is away.</summary>
sealed class MinerDoubleSpeed : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly MinerConfig config = null!;

    long? pauseStartTime;

    /// <summary>Told when it has begun, has ended, or may be had again.</summary>
    public Subject<Unit> OnChanged { get; } = new();

    public bool IsActive => pauseStartTime == null && NowOfBoost.Ticks < Data.DoubleSpeedEndTime;
    public bool IsInCooldown => Now < Data.DoubleSpeedCooldownEndTime;
    public TimeSpan RemainingTime => IsActive ? new(Data.DoubleSpeedEndTime - NowOfBoost.Ticks) : TimeSpan.Zero;

    MinerData Data => userData.MinerData;
    long Now => Game.Wall.Utc.Ticks;
    DateTime NowOfBoost => userData.Clocks.For(Game.Wall.Utc, Data.DoubleSpeedStartTime);
    TimeSpan Duration => TimeSpan.FromSeconds(config.DoubleSpeedDuration);
    TimeSpan Cooldown => TimeSpan.FromSeconds(config.DoubleSpeedCooldown);

    public bool IsMinerDoubleSpeedActive(int areaIndex) => areaIndex == Data.DoubleSpeedAreaIndex && IsActive;

    public void ActivateDoubleSpeed(int areaIndex)
    {
        if (IsInCooldown || IsMinerDoubleSpeedActive(areaIndex)) return;
        Data.DoubleSpeedAreaIndex = areaIndex;
        Data.DoubleSpeedStartTime = userData.Clocks.Latest(Game.Wall.Utc).Ticks;
        Data.DoubleSpeedEndTime = Data.DoubleSpeedStartTime + Duration.Ticks;
        Keep();
    }

    public void DeactivateDoubleSpeed()
    {
        // An index below 0 means that no boost is set. Leaving here keeps a second call from
        // starting the cooldown over.
        if (Data.DoubleSpeedAreaIndex < 0) return;
        Data.DoubleSpeedAreaIndex = -1;
        Data.DoubleSpeedEndTime = 0;
        Data.DoubleSpeedCooldownEndTime = Now + Cooldown.Ticks;
        Keep();
    }

    public void CheatEndCooldownDoubleSpeed()
    {
        // Comes first, because ending a boost sets the very cooldown that is cleared next.
        DeactivateDoubleSpeed();
        Data.DoubleSpeedCooldownEndTime = 0;
        Keep();
    }

    /// <summary>Gives back the time for which the game was paused, if it was.</summary>
    public void CompensateDoubleSpeedTime()
    {
        if (pauseStartTime is not { } since) return;
        pauseStartTime = null;
        // A boost with 40 seconds left that was paused for 300 ends 300 seconds later, so 40 are
        // left again. A clock that was set back takes nothing away.
        Data.DoubleSpeedEndTime += Math.Max(0, Now - since);
        Keep();
    }

    /// <summary>
    /// Only a running boost is noted, and a second pause message keeps the first moment.
    /// </summary>
    protected override void Wake() => Listen<GamePaused>(_ => pauseStartTime ??= IsActive ? Now : null);

    protected override void Update(float seconds)
    {
        ForgetFarDates();
        // While paused, IsActive is false too, so without the check of the pause the boost would
        // end here and lose its remaining time.
        if (Data.DoubleSpeedAreaIndex >= 0 && pauseStartTime == null && !IsActive) DeactivateDoubleSpeed();
    }

    void ForgetFarDates()
    {
        if (!Data.DoubleSpeedCooldownEndTime.IsAstray(Game.Wall.Utc, Cooldown, out long latest)) return;
        Data.DoubleSpeedCooldownEndTime = latest;
        Keep();
    }

    void Keep()
    {
        userData.SaveMinerMainData();
        OnChanged.OnNext(default);
    }
}
