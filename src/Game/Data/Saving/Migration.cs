using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Brings what was kept by older versions into the present form, whenever a world is entered.</summary>
partial class UserData
{
    /// <summary>The version of data that say nothing about it: those of a new player, or very old ones.</summary>
    readonly int unnamedVersion = values.AreNew ? MapData.CurrentVersion : 130;

    int VersionCode { get => values.Get(VERSION_CODE, unnamedVersion); set => values.Set(VERSION_CODE, value); }

    /// <summary>What has to look after itself when a world is entered. If one of them fails, the others go on.</summary>
    void LoadSections()
    {
        foreach (var load in (Action[])[LoadWorldData, LoadBattleProgressionData, LoadBeanstalkData, LoadAvatarData])
            try { load(); }
            catch (Exception problem) { game.Log.Report(load.Method.Name, problem); }
    }

    void CheckDataVersionChange()
    {
        var (before, worldBefore) = (VersionCode, MapData.VersionCode);
        if (before < 131 && HasOpenLeaderboard) GiveRivalsTheirEvent();
        if (before < 132 && BeanstalkScheduleData.IsUnlocked && !values.Has(BEANSTALK_ACTIVATION_COUNT)) BeanstalkActivationCount = 1;
        if (before < 133) EndMinerStarterPack();
        VersionCode = MapData.VersionCode = MapData.CurrentVersion;
        SaveMapData();
        if (before != VersionCode || worldBefore != VersionCode)
            game.Log.Say($"The player's data were of version {before}, this world's of {worldBefore}. Now both are of {VersionCode}.");
    }

    void GiveRivalsTheirEvent()
    {
        foreach (var rival in BotLeaderboard)
            if (rival.IsBot && rival.EventEndDate == default) rival.EventEndDate = EventEndDate;
        botLeaderboard.Save();
    }

    /// <summary>The pack is no longer to be had once it was bought, or its time was over.</summary>
    void EndMinerStarterPack()
    {
        if (MinerData.StarterPackData is not { IsDone: false } pack) return;
        pack.IsDone = PurchasedProducts.Value.Contains(minerConfig.MinerStarterPack.Sku) || pack.IsTriggered && game.Wall.Local.Ticks >= pack.ExpiryTime;
        if (pack.IsDone) SaveMinerMainData();
    }
}
