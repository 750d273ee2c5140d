using Qel.Data;
using Qel.Production;
using Qel.Shop;

namespace Qel.Events;

/// <summary>Carriers have handed over units, and these are paid.</summary>
readonly record struct DealDelivered(CaravanData Line, int Units);

/// <summary>The one deal of an event's map, from the offers until the merchant leaves. Each step changes the world's data at once.</summary>
sealed class CaravanDeals : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly CaravanEvent kind = null!;
    [Inject] readonly CaravanPart kept = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly OrderPenaltyConfig penalties = null!;
    [Inject] readonly SkipPenaltyPriceConfig skipPrices = null!;
    List<CaravanProperties> offers = [];
    float penaltySecond;

    /// <summary>
    /// The deal that is being filled, is full, or was called off. A merchant who was sent away without one has an empty one, which holds his penalty.
    /// </summary>
    public CaravanProperties? Deal => userData.MapData.CaravanDatas;
    public bool IsPenalty => Deal is { PenaltyTime: > 0 };
    /// <summary>All that it asks for has come.</summary>
    public bool IsClaimed => Deal is { PenaltyTime: <= 0, CurrentProgress: >= 1 };
    /// <summary>Counts the merchants who have left since the map was entered.</summary>
    public int Visits { get; private set; }
    /// <summary>Seconds for which the merchant still sulks, without the one that is running.</summary>
    public int PenaltyCountdown => Math.Max(0, (Deal?.PenaltyTime ?? 0) - 1);
    public int SkipPrice => skipPrices.GetSkipPenaltyPrice(PenaltyCountdown);

    /// <summary>The deals to choose from. Drawn once, and kept until one is accepted or all are rejected.</summary>
    public IReadOnlyList<CaravanProperties> Offers()
    {
        if (offers.Count > 0) return offers;
        var products = stages.UnlockedProductionStages.Select(stage => (stage.ResourceArea.ProductType, stage.ProductValue));
        return offers = new CaravanGenerator(Game.Random, kind.Rates, userData.Level).GenerateCaravans(products);
    }

    public void AcceptDeal(CaravanProperties offer)
    {
        if (Deal != null || !offers.Contains(offer)) return;
        offer.IsAccept = true;
        offers = [];
        userData.AddCaravan(offer);
    }

    /// <summary>How many seconds a merchant sulks whom the player turns down.</summary>
    public int RejectPenalty => Math.Max(0, penalties.GetPenaltyBaseOnUserLevel(userData.Level));

    /// <summary>Turns the offers down, or calls off the deal. The merchant sulks for a while before he makes room.</summary>
    public void CaravanReject()
    {
        if (IsPenalty || IsClaimed) return;
        offers = [];
        penaltySecond = 0;
        userData.AddCaravan(new() { PenaltyTime = penalties.GetPenaltyBaseOnUserLevel(userData.Level) });
        if (!IsPenalty) CaravanCompleted();
    }

    public void SkipPenaltyTime()
    {
        int price = SkipPrice;
        if (!IsPenalty || userData.Gem < price) return;
        CaravanCompleted();
        userData.ChangeResource(CurrencyType.Gem, -price, "SkipPenalty");
    }

    /// <summary>Counts units for a line of the deal and pays for them. Says how many it has taken.</summary>
    public int Deliver(CaravanData line, int units)
    {
        int taken = Store(line, units);
        if (taken == 0) return 0;
        Publish(new DealDelivered(line, taken));
        userData.ChangeResource(line.Currency, taken * line.Reward, "CaravanTradingDeal");
        userData.Xp += taken * line.ExpReward;
        return taken;
    }

    /// <summary>Counts units for a line of the deal, as <see cref="Deliver"/> does, but pays nothing.</summary>
    public int Store(CaravanData line, int units)
    {
        if (Deal is not { IsAccept: true } deal || !deal.Requirements.Contains(line)) return 0;
        int taken = Math.Clamp(units, 0, line.Missing);
        line.CurrentProduct += taken;
        deal.UpdateInventoryValue();
        deal.IsAccept = !IsClaimed;
        userData.SaveMapData();
        return taken;
    }

    /// <summary>Sends off a merchant who has got everything. He has paid already.</summary>
    public void ClaimReward()
    {
        if (!IsClaimed) return;
        var type = Deal!.DealType;
        CaravanCompleted();
        Publish(new MsgCaravanDealCompleted(type));
    }

    protected override void Update(float seconds)
    {
        if (!IsPenalty || (penaltySecond += seconds) < 1) return;
        penaltySecond--;
        userData.SaveMapData();
        if (--Deal!.PenaltyTime == 0) CaravanCompleted();
    }

    void CaravanCompleted()
    {
        userData.RemoveCaravan();
        kept.HasProcessingCaravan = false;
        Visits++;
    }
}
