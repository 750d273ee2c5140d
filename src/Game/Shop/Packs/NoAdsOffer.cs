using Qel.Data;
using Qel.Rewards;
using static Qel.Data.PreferenceKey;

namespace Qel.Shop;

/// <summary>The pack after which all rewards for ads come without one. It is on sale on every map until it is bought.</summary>
sealed class NoAdsOffer : PackOffer
{
    static readonly RewardSource source = new("RemoveAdsPack", Cards: TokenChangeSource.NoAds);
    [Inject] readonly ElderConfig elders = null!;

    NoAdsConfig Config => catalogue.NoAds;

    public override OfferRecord Record => field ??= new(userData.Values, HAS_TRIGGERED_NO_ADS_PACK);
    public override string Sku => Config.SKU;
    public override string Icon => "no_ads";
    public override string Blurb => "Every reward for an ad, without the ad. For good.";
    public override bool IsSoldHere => true;
    public override bool WantsToGreet => false;

    protected override bool MeetsTriggerCondition => HasReached(Config.TriggerWorld, Config.TriggerLevel);
    protected override Goods Extras => new(source, Config.ElderCardAmount > 0 ? [Cards] : []) { EndsAds = true };

    RewardData Cards => new(QuestRewardType.Token, Config.ElderCardAmount, elders.GetStageTypeFromId(Config.ElderCardId));
}
