using Qel.Data;
using Qel.Rewards;

namespace Qel.Gacha;

/// <summary>
/// Grants chests, elders' cards and gods' cards for whoever gives them, on any map or between two. What chests held waits here until a world
/// can show it.
/// </summary>
sealed class ChestRewards : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly ElderConfig elders = null!;
    [Inject] readonly RewardGranter granter = null!;
    [Inject] readonly GachaUtilities gacha = null!;
    [Inject] readonly KnownGods gods = null!;
    [Inject] readonly GodCards godCards = null!;

    /// <summary>Chests that are opened, but not yet shown.</summary>
    public Queue<(OpenedChest Chest, bool AfterPopup)> Unseen { get; } = [];

    protected override void Wake()
    {
        granter.PlugChests(Open).UntilDestroyed(this);
        granter.Plug(QuestRewardType.Token, GiveCards).UntilDestroyed(this);
        granter.Plug(QuestRewardType.InventoryItem, GiveRelics).UntilDestroyed(this);
        userData.OnUnlockStage.Subscribe(userData.CardPools.NoteOpening).UntilDestroyed(this);
    }

    /// <summary>Gives one chest. Only the gods' chest, which no list of rewards can name, needs to come this way.</summary>
    public void Open(GachaSet set, RewardSource source)
    {
        using var purse = dataFlow.ForceRewardsTo(source.Map ?? userData.TargetMapType);
        Unseen.Enqueue((gacha.OpenGacha(set, source.Chests), source.ShowsChestsLater));
    }

    /// <summary>Gives an elder's cards. Those that nobody needs bring elixir besides, as in a chest.</summary>
    void GiveCards(RewardData cards, RewardSource source)
    {
        var elder = elders.GetElderConfigDataFromStage(cards.TokenType)!;
        float refund = userData.CardPools.RefundFor(elder, cards.Amount);
        userData.GiveElderCards(elder.Id, cards.Amount, source.Cards);
        if (refund > 0) userData.ChangeResource(CurrencyType.Elixir, refund, source.Name);
    }

    /// <summary>Gives cards of the gods. A reward names no god, so they come out of the bag.</summary>
    void GiveRelics(RewardData relics, RewardSource source)
    {
        for (int i = 0; i < relics.Amount; i++)
            if (godCards.GetRandomPantheonGachaItem(Game.Random) is { } god) gods.AddItemPantheonRelic(god, 1);
    }
}
