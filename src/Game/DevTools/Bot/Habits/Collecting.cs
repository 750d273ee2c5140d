/*
 * Spends what is collected besides gold: chests, elder cards and god cards. Each habit first looks
 * for its button on the screen and rests without it, then picks the first candidate that can be
 * had and handles that one alone, leaving others for later turns. OpeningChests works in two
 * steps: Act gets the chest opened, and Answer empties it when its view comes to the front.
 * WelcomingElders and PromotingElders choose different elders but share Raise.
 */
using Qel.Data;
using Qel.Features;
using Qel.Gacha;

namespace Qel.DevTools;

/// <summary>Takes the chests that cost no money, and spends gems that pile up on better ones. It turns over every card of its first chest.</summary>
sealed class OpeningChests : Habit
{
    const float SpareGems = 50;
    /// <summary>
    /// In order of preference: the first set that passes IsWanted is opened, even if a later one
    /// could be had as well.
    /// </summary>
    static readonly GachaSet[] wanted = [GachaSet.Normal, GachaSet.Advance, GachaSet.Expert];
    [Inject] readonly UserData player = null!;
    [Inject] readonly ChestCounter counter = null!;

    public override double Period => 60;

    public override void Act()
    {
        if (Hand.Find(HudRank.Shop.Id) == null) return;
        if (wanted.Select(player.Chests.GachaConfig.GetGachaSetConfig).FirstOrDefault(IsWanted) is not { } chest) return;
        Hand.Open<PageView>(HudRank.Shop.Id);
        Hand.Open<PopupPreviewGachaView>(GachaPack.IdOf(chest.GachaSet));
        bool isOpened = false; // another popup may come to lie over the chest
        // The deed tells of the opening whichever view is in front. The subscription ends with the
        // turn.
        using var watch = Hand.Game.Broker.Subscribe<PlayerDid>(deed => isOpened |= deed.Key == QuestKey.OpenXOfSetTypeY);
        Hand.PressForAd(PopupPreviewGachaView.OpenId, until: () => isOpened);
    }

    /// <summary>
    /// For a chest of 100 gems, 100 are enough while no god is owned. After that it takes 150, so
    /// that some stay for raising gods. A chest for an ad also needs a pool that is not empty.
    /// </summary>
    bool IsWanted(GachaConfigData? chest) => counter.CanOpen(chest!) && chest!.CurrencyType switch
    {
        CurrencyType.Gem => player.Gem >= chest.Price + (player.Gods.PantheonData.PantheonOwned.Count > 0 ? SpareGems : 0),
        CurrencyType.RewardedAds => player.CardPools.GachaPool.ItemPool.Count > 0,
        _ => true,
    };

    public override bool Answer(UIView view)
    {
        if (view is not PopupOpenChest chest) return false;
        // The milestone is looked up before it is noted below, so the first chest is still turned
        // over card by card.
        Hand.Empty(chest, skips: Bot.Milestones.ContainsKey("first chest"));
        Bot.Note("first chest");
        return true;
    }
}

/// <summary>Lets elders join as soon as they can. Their later levels come with the evolutions of their stages.</summary>
sealed class WelcomingElders : Habit
{
    [Inject] readonly UserData player = null!;
    [Inject] readonly ElderCouncil council = null!;

    public override double Period => 30;

    public override void Act()
    {
        // Noted here too, for an elder who joined without this habit.
        if (player.ElderData.Count > 0) Bot.Note("first elder");
        if (Hand.Find(HudRank.Elder.Id) == null) return;
        if (council.Members.FirstOrDefault(elder => !player.HasElder(elder.Id) && player.CanUpgradeElder(elder)) is not { } newcomer) return;
        Hand.Raise(newcomer, player);
        Bot.Note("first elder");
    }
}

/// <summary>Raises the elders for whom a better weapon waits. Their places never evolve.</summary>
sealed class PromotingElders : Habit
{
    [Inject] readonly UserData player = null!;
    [Inject] readonly ElderCouncil council = null!;
    [Inject] readonly WeaponCodex codex = null!;

    public override double Period => 60;

    public override void Act()
    {
        if (Hand.Find(HudRank.Elder.Id) == null || !codex.HasUnlocked(ResourceType.Spear)) return;
        // These are the elders whose level still holds back some weapon. Others are left alone,
        // even if they could be upgraded.
        var wanted = WeaponCodex.Weapons.SelectMany(codex.RequirementsOf).Where(elder => !codex.IsMet(elder)).Select(elder => elder.StageType);
        if (council.Members.FirstOrDefault(elder => wanted.Contains(elder.StageType) && player.CanUpgradeElder(elder)) is { } next) Hand.Raise(next, player);
    }
}

static class ElderMoves
{
    extension(Hand hand)
    {
        // Does not check whether the upgrade can be paid for. Both callers ask CanUpgradeElder and
        // look for the elder button first.
        public void Raise(ElderConfigData elder, UserData player)
        {
            int level = player.GetElderLevel(elder.Id);
            hand.Open<ElderView>(HudRank.Elder.Id);
            hand.Open<UpgradeElderView>(ElderCardItem.IdOf(elder.StageType));
            hand.Press(UpgradeElderView.UpgradeId, until: () => player.GetElderLevel(elder.Id) > level);
        }
    }
}

/// <summary>Wins and raises every god that cards and gems allow.</summary>
sealed class Worshipping : Habit
{
    [Inject] readonly PantheonManager pantheon = null!;

    public override double Period => 60;

    public override void Act()
    {
        if (Hand.Find(HudRank.Pantheon.Id) == null || Array.Find(pantheon.Members, pantheon.CanUpgrade) is not { } god) return;
        // Read before the press, so that the wait can tell a raised god, or one newly won, from
        // the state before.
        int level = pantheon.LevelOf(god);
        Hand.Open<PopupPantheonTabView>(HudRank.Pantheon.Id);
        Hand.Open<PopupPantheonDetailView>(PantheonItem.IdOf(god));
        Hand.Press(PopupPantheonDetailView.UpgradeId, until: () => pantheon.LevelOf(god) > level);
        Bot.Note("first god");
    }
}
