namespace Qel.Data;

/// <summary>Tells the player's state which levels the open world has.</summary>
sealed class XpManager : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly UserLevelConfig userLevelConfig = null!;

    protected override void Wake()
    {
        userData.Levels = userLevelConfig;
        userData.ConvertXpProgress();
    }

    protected override void Destroyed()
    {
        if (userData.Levels == userLevelConfig) userData.Levels = null;
    }
}
