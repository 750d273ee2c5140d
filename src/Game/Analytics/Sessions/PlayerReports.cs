using Qel.Data;
using Qel.Online;

namespace Qel.Analytics;

/// <summary>Reports what happens to the player's state, and asks for a backup after what he would miss.</summary>
sealed class PlayerReports : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly SaveLoadManager backups = null!;

    int Map => userData.CurrentWorld + 1;
    int MaxMap => userData.HighestUnlockedWorld + 1;

    protected override void Wake()
    {
        var ledger = userData.Ledger;
        ledger.CurrencyChanged.Subscribe(ReportCurrency).UntilDestroyed(this);
        ledger.CardsChanged.Subscribe(ReportCards).UntilDestroyed(this);
        ledger.ElderJoined.Subscribe(ReportNewElder).UntilDestroyed(this);
        ledger.ElderUpgraded.Subscribe(ReportUpgrade).UntilDestroyed(this);
        ledger.StageUnlocked.Subscribe(type => log.LogProgress(userData.Level, $"{type}")).UntilDestroyed(this);
        ledger.LevelChanged.Subscribe(_ => ReportLevel()).UntilDestroyed(this);
        ledger.TutorialsSaved.Subscribe(_ => backups.TriggerBackupData(LocationSave.TutorialCompleted)).UntilDestroyed(this);
    }

    void ReportCurrency(CurrencyEntry entry)
    {
        var change = entry.Asked < 0 ? ResourceChangeType.SPEND : ResourceChangeType.EARN;
        log.LogResourceChange(Map, MaxMap, change, entry.Currency, entry.Source, userData.Level, userData.OrcCount,
            log.Session, log.TotalRealPlayingTime, entry.After - entry.Before, entry.Before, entry.After);
    }

    void ReportCards(CardEntry entry)
    {
        string source = entry.Source switch
        {
            null => "Upgrade",
            TokenChangeSource.Gacha => $"{entry.Chest}",
            TokenChangeSource.Gem or TokenChangeSource.NoAds => $"{entry.Source}",
            _ => "",
        };
        int chests = entry is { Source: TokenChangeSource.Gacha, Chest: { } set } ? userData.GetOpenedChestCount(set) : 0;
        var change = entry.Source == null ? ResourceChangeType.SPEND : ResourceChangeType.EARN;
        log.LogTokenChange(userData.Level, Map, MaxMap, log.Session, log.TotalRealPlayingTime, source, chests, change, Math.Abs(entry.Amount), entry.ElderName);
    }

    void ReportNewElder(Elder elder) => log.LogUnlockOrcElder(Map, MaxMap, userData.Level, log.Session, log.TotalRealPlayingTime, elder.Name);

    void ReportUpgrade(Elder elder) =>
        log.LogUpgradeOrcElder(Map, MaxMap, userData.Level, log.Session, log.TotalRealPlayingTime, log.TrackUpgradeOrcElderType, elder.Name, elder.Level);

    void ReportLevel()
    {
        log.LogProgress(userData.Level, "level_up");
        log.LogLevelUp(Map, MaxMap, userData.Gold, userData.Gem, userData.Elixir, userData.Level, log.Session, log.TotalRealPlayingTime);
        backups.TriggerBackupData(LocationSave.LevelUp);
    }
}
