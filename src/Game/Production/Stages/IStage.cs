using Qel.Data;

namespace Qel.Production;

/// <summary>What the stage's screens need to know of it. The stages of the mine have it, too.</summary>
interface IStage
{
    StageType StageType { get; }
    string DisplayName { get; }
    SceneObject Owner { get; }
    /// <summary>Where the camera looks to see it well.</summary>
    Vector3 ZoomPos { get; }

    bool HasUnlocked { get; }
    float UnlockPrice { get; }
    float UpgradePrice { get; }
    /// <summary>How much the player has of what it costs.</summary>
    float UsingResource { get; }

    int CurrentLevel { get; }
    int MaxAvailableLevel { get; }
    int MaxConfigLevel { get; }
    int StorageValue { get; }
    int StorageValueNextLevel { get; }

    /// <summary>The next level takes cards of the stage's elder.</summary>
    bool RequireEvolution { get; }
    /// <summary>The level that the elder must have by then.</summary>
    int RequireTokenLevel { get; }
    /// <summary>How many cards it takes to get him there.</summary>
    int RequireToken { get; }

    /// <summary>Opens the stage, for its price unless it is to be at once. False when the player may not, or cannot pay.</summary>
    bool Unlock(bool unlockImmediately);

    /// <summary>Pays for the next level. False when the player may not, or cannot pay.</summary>
    /// <param name="onUpgradeAnimationCompleted">Told when all has been rebuilt.</param>
    bool Upgrade(Action? onUpgradeAnimationCompleted = null);
}
