using Qel.Analytics;
using Qel.Data;

namespace Qel.Gacha;

enum PantheonState { Locked, Unlockable, Upgradable, Max }

/// <summary>Switches the gods on, and wins and raises them for gems and cards. What they do then is asked of <see cref="UserData.GetBuff"/>.</summary>
sealed class PantheonManager : Component
{
    public const int FEATURE_ACTIVE_LEVEL = 4;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly KnownGods gods = null!;
    [Inject] readonly PantheonConfig config = null!;
    [Inject] readonly DeveloperMode developerMode = null!;
    [Inject] readonly LogManager log = null!;

    public bool Activated => gods.PantheonData.Activated;
    /// <summary>The small gods, in the order in which the worlds bring them.</summary>
    public PantheonConfigData[] Members => field ??= [.. config.Collection.Values.OrderBy(god => god.MapUnlock)];

    /// <summary>For developers: every order is lucky.</summary>
    public bool CheatTriggerAllChance { get => field && developerMode.IsOn; set; }
    /// <summary>For developers: every god can be won in every world.</summary>
    public bool CheatAllAvailable { get => field && developerMode.IsOn; set; }

    protected override void Wake()
    {
        CheckActiveFeature();
        userData.OnLevelChanged.Subscribe(_ => CheckActiveFeature()).UntilDestroyed(this);
    }

    void CheckActiveFeature()
    {
        if (Activated || userData.CurrentWorld == 0 && userData.Level < FEATURE_ACTIVE_LEVEL) return;
        gods.PantheonData.Activated = true;
        gods.SavePantheonData();
    }

    public bool FitUnlock(PantheonConfigData god) => gods.IsWithinReach(god.Id) || CheatAllAvailable;
    public int LevelOf(PantheonConfigData god) => gods.LevelOf(god.Id);
    public int CardsOf(PantheonConfigData god) => gods.GetCardPantheonItemNumber(god.Id);
    /// <summary>What his next level takes, and brings the great god.</summary>
    public PantheonConfigStat NextStepOf(PantheonConfigData god) => god.StatAt(LevelOf(god));

    public PantheonState GetStateOf(PantheonConfigData god) => LevelOf(god) switch
    {
        0 => FitUnlock(god) ? PantheonState.Unlockable : PantheonState.Locked,
        var level => level >= god.MaxLevel ? PantheonState.Max : PantheonState.Upgradable,
    };

    /// <summary>Whether the player can raise a god now. The step from level 0 wins him.</summary>
    public bool CanUpgrade(PantheonConfigData god) =>
        GetStateOf(god) is PantheonState.Unlockable or PantheonState.Upgradable
        && CardsOf(god) >= NextStepOf(god).CardNeed
        && HasGemsFor(god);
    public bool HasGemsFor(PantheonConfigData god) => userData.Gem >= NextStepOf(god).GemNeed;

    public bool Upgrade(PantheonConfigData god)
    {
        if (!CanUpgrade(god)) return false;
        var step = NextStepOf(god);
        int level = LevelOf(god) + 1;
        if (step.GemNeed > 0) userData.ChangeResource(CurrencyType.Gem, -step.GemNeed, "UpgradeMonk");
        gods.PantheonData.PantheonOwned[god.Id] = level;
        gods.AddItemPantheonRelic(god.Id, -step.CardNeed);
        gods.AddGodPoint(step.GodXp);
        userData.SaveNow();
        log.LogMonkLevelUp(god.CardId, level);
        return true;
    }

    /// <summary>What the great god adds to orders.</summary>
    public string GetGodDesc()
    {
        if (gods.PantheonData.GodLevel == 0) return "Reach level 1 and use the god's power!";
        var (gold, elixir) = gods.GetCurrentLevelBonus();
        return $"Bonus {Green(gold)} Gold & {Green(elixir)} Elixir per Order";

        static string Green(float share) => GameDefine.GetStringWithColor(GameDefine.GetPercentageStr(share), GameDefine.TEXT_GREEN_LIGHT);
    }

    /// <summary>What he does; before he is won, what he would do.</summary>
    public string GetDesc(PantheonConfigData god) => string.Format(god.Description, BoonAt(god, Math.Max(1, LevelOf(god))));

    /// <summary>Writes what a god does at a level, as "20%", or "2" for what carriers take.</summary>
    public static string BoonAt(PantheonConfigData god, int level) =>
        god.Id == nameof(PantheonType.AddCapacityWorker) ? $"{god.StatAt(level).Att1:0}" : $"{god.StatAt(level).Att1 * 100:0}%";
}
