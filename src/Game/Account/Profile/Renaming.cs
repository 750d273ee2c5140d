using Protocol;
using Qel.Data;

namespace Qel.Account;

/// <summary>When a player may choose his name, which names there are, and what it costs.</summary>
sealed class Renaming : Component
{
    public const int LongestName = PlayerNames.Longest;
    const int TRIGGER_WORLD = 1, TRIGGER_LEVEL = 10;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly UserDataConfig config = null!;
    [Inject] readonly DataFlow dataFlow = null!;

    /// <summary>In gems. The first time is free.</summary>
    public int RenamePrice => userData.HasChangedUsername ? config.RenamePrice : 0;

    /// <summary>Whether a player can have this name. Spaces alone would leave an empty place in every list.</summary>
    public static bool IsValidName(string userName) => PlayerNames.Allow(userName) && !string.IsNullOrWhiteSpace(userName);

    public bool CanRename(string name) => IsValidName(name) && name != userData.Username && userData.Gem >= RenamePrice;

    public bool Rename(string name)
    {
        if (!CanRename(name)) return false;
        int price = RenamePrice;
        userData.Username = name;
        if (price > 0) userData.ChangeResource(CurrencyType.Gem, -price, "ChangeUsername");
        userData.SaveNow();
        return true;
    }

    protected override void Start() => Run(OfferWhenDue());

    IEnumerator<Wait> OfferWhenDue()
    {
        yield return Wait.Until(() => dataFlow.IsMapDataReady);
        userData.OnLevelChanged.Subscribe(_ => CheckOffer()).UntilDestroyed(this);
        CheckOffer();
    }

    void CheckOffer()
    {
        bool isDue = userData.HighestUnlockedWorld > TRIGGER_WORLD || userData is { CurrentWorld: TRIGGER_WORLD, Level: >= TRIGGER_LEVEL };
        if (isDue && !userData.HasTriggeredChangeUsername) userData.HasTriggeredChangeUsername = true;
    }
}
