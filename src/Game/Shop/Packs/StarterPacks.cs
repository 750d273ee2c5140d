using Qel.Data;
using Qel.Rewards;
using static Qel.Data.PreferenceKey;

namespace Qel.Shop;

/// <summary>A pack that is up for some time from its trigger, and says so at once.</summary>
abstract class StarterPack : PackOffer
{
    protected abstract StarterPackConfig Config { get; }

    public override string Sku => Config.SKU;
    public override string? Tag => Config.Discount > 0 ? $"-{GameDefine.GetPercentageStr(Config.Discount)}" : null;
    public override float TriggerToViewDelay => Config.TriggerToViewDelay;

    protected override TimeSpan Window => TimeSpan.FromMinutes(Config.TimeLimit);

    protected override void Begin()
    {
        RunFromNow();
        HasGreeted = false;
    }
}

/// <summary>The starter pack of the main worlds. It comes once in a player's life.</summary>
sealed class StarterPackManager : StarterPack
{
    const StageType RequireStage = StageType.ExpansionMap_2;

    public override OfferRecord Record => field ??= new(userData.Values, HAS_TRIGGERED_STARTER_PACK, STARTER_PACK_EXPIRY_TIME);
    public override string Icon => "starter_pack";
    public override string Blurb => "Everything a clan needs to move in, except a door.";

    protected override StarterPackConfig Config => catalogue.StarterPack;
    protected override bool MeetsTriggerCondition => userData.CurrentWorld >= 1 || userData.IsUnlocked(RequireStage) && IsOrchardStaffed;

    bool IsOrchardStaffed => Game.Scope.Find<Production.StageManager>()?.FindStage(StageType.Apple)?.ResourceArea.WorkerCount > 0;

    /// <summary>The offers that follow it wait until it has run out, or is bought and the player far enough.</summary>
    public bool MakesWayAt(int world, int level) => IsPurchased ? HasReached(world, level) : HasExpired;
}

/// <summary>The starter pack of the caravan event, in either of its forms. Each round of the event sells it anew.</summary>
sealed class CaravanStarterPackManager : StarterPack
{
    public override OfferRecord Record => field ??=
        new(userData.Values, HAS_TRIGGERED_CARAVAN_STARTER_PACK, CARAVAN_STARTER_PACK_EXPIRY_TIME);
    public override string Icon => "starter_pack_event";
    public override string Blurb => "Packed for the occasion. The sandwiches did not make it.";

    protected override MapType Map => MapType.Event;
    protected override StarterPackConfig Config =>
        userData.CurrentEventSkin == EventSkinType.Fiesta ? catalogue.FiestaStarterPack : catalogue.CaravanStarterPack;
    protected override string[] Products => [catalogue.CaravanStarterPack.SKU, catalogue.FiestaStarterPack.SKU];
    protected override Goods Extras => new(new RewardSource("StarterPack") { Map = MapType.Event });
    protected override bool MeetsTriggerCondition => true;

    public override void Withdraw()
    {
        base.Withdraw();
        userData.RemovePurchase(Sku);
    }
}
