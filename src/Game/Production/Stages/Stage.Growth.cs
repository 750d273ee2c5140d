using Qel.App;
using Qel.Data;
using Qel.Online;

namespace Qel.Production;

/// <summary>A stage has been opened, and its show is over.</summary>
readonly record struct StageUnlocked(Stage Stage);

/// <summary>A stage has risen by a level.</summary>
readonly record struct StageUpgraded(Stage Stage);

/// <summary>A stage has just been opened, and its show begins.</summary>
readonly record struct MsgUnlockStage(StageType StageType);

/// <summary>How a stage is opened and rises.</summary>
partial class Stage
{
    const float UnlockTime = 1;
    [Inject] readonly ParticleEffectManager effects = null!;
    [Inject] readonly SaveLoadManager backups = null!;

    /// <summary>Opens the stage, for its price unless it is to be at once. False when the player may not, or cannot pay.</summary>
    public bool Unlock(bool unlockImmediately)
    {
        if (HasUnlocked || !unlockImmediately && (!CanUnlock || UserData.Gold < UnlockPrice)) return false;
        NoteUnlock();
        if (!unlockImmediately)
        {
            UserData.ChangeResource(CurrencyType.Gold, -UnlockPrice, $"UnlockStage_{NameInReports}");
            UserData.Xp += (long)(UserData.XpModifier * UnlockXpReward);
        }
        Publish(new PlayerDid(QuestKey.UnlockStageTypeX, new() { ProductionStageType = stageType }));
        IsPlayingUnlockSequence = true;
        Publish(new MsgUnlockStage(stageType));
        UpdateState();
        PlayUnlockFx();
        After(UnlockTime, EndUnlockSequence);
        backups.TriggerBackupData(LocationSave.UnlockStage);
        return true;
    }

    protected virtual string NameInReports => $"{stageType}";

    /// <summary>Writes down that it is open.</summary>
    protected virtual void NoteUnlock() => UserData.UnlockStage(stageType);

    /// <summary>Plays the puff of smoke in which the stage appears.</summary>
    protected virtual void PlayUnlockFx() => effects.PlayUnlockSmokePuffFX(ZoomPos, size: 1);

    void EndUnlockSequence()
    {
        IsPlayingUnlockSequence = false;
        Publish(new StageUnlocked(this));
    }

    /// <summary>Pays for the next level. False when the player may not, or cannot pay.</summary>
    /// <param name="onUpgradeAnimationCompleted">Told when all has been rebuilt.</param>
    public bool Upgrade(Action? onUpgradeAnimationCompleted = null)
    {
        if (!CanUpgrade) return false;
        UserData.ChangeResource(CurrencyType.Gold, -UpgradePrice, $"UpgradeStage_{NameInReports}_{CurrentLevel + 1}");
        if (RequireEvolution) Evolve();
        UserData.UpgradeCount++;
        UserData.UpgradeStage(stageType);
        Publish(new StageUpgraded(this));
        Rebuild(onUpgradeAnimationCompleted);
        var progress = new QuestDataTransfer { StageLevel = CurrentLevel, ProductionStageType = stageType, MapLevel = UserData.CurrentWorld + 1 };
        Publish(new PlayerDid(QuestKey.UpgradeXStageToLevelY, progress));
        Publish(new PlayerDid(QuestKey.UpgradeStageTypeXToLevelY, progress));
        Publish(new PlayerDid(QuestKey.UpgradeXStage));
        Publish(new PlayerDid(QuestKey.UpgradeStageXToLevelYAtMapZ, progress));
        backups.TriggerBackupData(LocationSave.UpgradeStage);
        return true;
    }

    /// <summary>Gives what stands here the form of the new level.</summary>
    protected virtual void Rebuild(Action? onCompleted) => onCompleted?.Invoke();

    void Evolve()
    {
        int cards = RequireToken;
        UserData.UpgradeElder(ElderId, RequireTokenLevel);
        UserData.RemoveElderCard(ElderId, cards);
    }
}
