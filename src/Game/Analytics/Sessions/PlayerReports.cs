using Qel.Data;
using Qel.Online;

namespace Qel.Analytics;

/// <summary>Reports what happens to the player's state, and asks for a backup after what he would miss.</summary>
sealed class PlayerReports : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly SaveLoadManager backups = null!;

    protected override void Wake()
    {
        var ledger = userData.Ledger;
        ledger.CurrencyChanged.Subscribe(ReportCurrency).UntilDestroyed(this);
        ledger.CardsChanged.Subscribe(ReportCards).UntilDestroyed(this);
        ledger.RelicsChanged.Subscribe(ReportRelics).UntilDestroyed(this);
        ledger.ElderJoined.Subscribe(ReportNewElder).UntilDestroyed(this);
        ledger.ElderUpgraded.Subscribe(ReportUpgrade).UntilDestroyed(this);
        ledger.StageNoted.Subscribe(type => log.LogProgress(userData.Level, $"{type}")).UntilDestroyed(this);
        ledger.LevelChanged.Subscribe(_ => ReportLevel()).UntilDestroyed(this);
        ledger.TutorialsSaved.Subscribe(_ => backups.TriggerBackupData(LocationSave.TutorialCompleted)).UntilDestroyed(this);
    }

    void ReportCurrency(CurrencyEntry entry)
    {
        bool isPrice = float.IsNegative(entry.Asked); // also one of 0, which is asked as -0
        var change = isPrice ? ResourceChangeType.SPEND : ResourceChangeType.EARN;
        log.LogResourceChange(change, entry.Currency, entry.Source, (float)(entry.After - entry.Before), (float)entry.Before, (float)entry.After);
    }

    void ReportCards(CardEntry entry)
    {
        string source = entry.Source switch
        {
            null => "Upgrade",
            TokenChangeSource.Gacha => $"{entry.Chest?.Set}",
            TokenChangeSource.Gem or TokenChangeSource.NoAds => $"{entry.Source}",
            _ => "",
        };
        var change = entry.Source == null ? ResourceChangeType.SPEND : ResourceChangeType.EARN;
        log.LogTokenChange(source, entry.Chest?.Number ?? 0, change, Math.Abs(entry.Amount), entry.ElderName);
    }

    void ReportRelics(RelicEntry entry)
    {
        var (source, change) = entry.Amount > 0 ? ("EXPERT", ResourceChangeType.EARN) : ("UPGRADE", ResourceChangeType.SPEND);
        log.LogMonkCardChange(source, change, entry.Chest?.Number ?? 0, entry.CardId, Math.Abs(entry.Amount));
    }

    void ReportNewElder(Elder elder) => log.LogUnlockOrcElder(elder.Name);

    void ReportUpgrade(Elder elder) => log.LogUpgradeOrcElder(log.TrackUpgradeOrcElderType, elder.Name, elder.Level);

    void ReportLevel()
    {
        log.LogProgress(userData.Level, "level_up");
        log.LogLevelUp();
        backups.TriggerBackupData(LocationSave.LevelUp);
    }
}
