using Engine.Tools;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Orders;

/// <summary>Thinks up what customers want: things that the clan makes, or soon can.</summary>
sealed class OrderWishes(Game game, UserData userData, OrderConfig orderConfig, OrderRateConfig rateConfig,
    OrderProductLimitConfig limits, StageManager stages, ResourceAreaManager areas)
{
    const int MostTries = 100;
    /// <summary>The share of what he would take below which a guest of a fest wants something else.</summary>
    const float Crumbs = 0.25f;
    readonly RandomSource random = game.Random;

    /// <param name="others">The orders that are there already. Not all may ask for the same.</param>
    public List<ResourceData> For(ref OrderGenerator kind, List<Order> others)
    {
        var (makers, value) = ChooseMakers(kind, others);
        var wishes = Share(value, makers);
        if (NewWish(ref kind, others) is { } wish && !wishes.Exists(known => known.ResourceType == wish.ResourceType)) wishes.Insert(0, wish);
        bool mayBeTooMuch = !others.Exists(order => !order.IsConfirmed && order.Requirements.Exists(IsTooMuch));
        foreach (var wanted in wishes) wanted.Count = Math.Clamp(wanted.Count, 1, MostOf(wanted.ResourceType, mayBeTooMuch));
        return wishes;
    }

    /// <summary>
    /// Wishes for the product of a fest alone, at most a full pile. Null when too little is left of it: what other waiting customers want
    /// counts as gone, and nobody comes for crumbs.
    /// </summary>
    public List<ResourceData>? ForFest(OrderGenerator kind, ResourceType product, List<Order> others)
    {
        if (areas.FindResourceArea(product, includeLockedArea: false)?.ProductionStage is not { ProductValue: > 0 } maker) return null;
        float wish = Math.Clamp(kind.DrawValue(random, rateConfig) / maker.ProductValue, 1, maker.StorageValue);
        int wanted = others.Where(order => !order.IsConfirmed).Sum(order => order.AskedOf(product));
        int count = Math.Min((int)wish, (int)areas.GetResourceCountInStorageNotIncludeSpecialItem(product) - wanted);
        return count > 0 && count >= wish * Crumbs ? [WishFor(maker, count)] : null;
    }

    /// <summary>Chooses some stages whose products the order can pay for, and says what it is worth.</summary>
    (List<ProductionStage> Makers, float Value) ChooseMakers(OrderGenerator kind, List<Order> others)
    {
        var known = Wanted(stages.UnlockedProductionStages, kind.Difficulty);
        if (known.Count == 0) known = Wanted(stages.ProductionStages, kind.Difficulty);
        if (known.Count == 0) known = [.. stages.UnlockedProductionStages.Where(stage => stage.ProductValue > 0)];
        for (int i = 0; i < MostTries; i++)
        {
            float value = kind.DrawValue(random, rateConfig);
            ProductionStage[] payable = [.. known.Where(stage => stage.ProductValue <= value)];
            random.Shuffle<ProductionStage>(payable);
            int count = random.Whole(1, Math.Max(1, Math.Min(kind.Term.MaxProductType, payable.Length)) + 1);
            var makers = payable.Take(count).Where(stage => !IsAskedEnough(stage.ResourceArea.ProductType, others)).ToList();
            if (makers.Count > 0) return (InTurn(makers, others), value);
        }
        // Every product is at its limit or too valuable: fall back to the simplest one.
        var simplest = known.MinBy(stage => stage.ProductValue)!;
        return ([simplest], MathF.Max(simplest.ProductValue, kind.DrawValue(random, rateConfig)));
    }

    /// <summary>Picks the stages with a product that orders of a length still ask for at the player's level.</summary>
    List<ProductionStage> Wanted(IEnumerable<ProductionStage> from, OrderDifficultyType difficulty) =>
        [.. from.Where(stage => stage.ProductValue > 0 && IsStillOrdered(stage.ResourceArea.ProductType, difficulty))];

    bool IsStillOrdered(ResourceType product, OrderDifficultyType difficulty)
    {
        int lastLevel = limits.GetLimitedLevel(product, difficulty);
        return lastLevel == OrderProductLimitConfig.UNLIMITED || userData.Level <= lastLevel;
    }

    /// <summary>What few ask for and little is left of comes first.</summary>
    List<ProductionStage> InTurn(List<ProductionStage> makers, List<Order> others) =>
        [.. makers.OrderBy(stage => OrdersFor(stage.ResourceArea.ProductType, others))
            .ThenBy(stage => areas.GetResourceCountInStorage(stage.ResourceArea.ProductType))];

    bool IsAskedEnough(ResourceType product, List<Order> others) =>
        OrdersFor(product, others) >= orderConfig.GetMaxOrderProductType(userData.MapData.OrderLevel);

    static int OrdersFor(ResourceType product, List<Order> orders) => orders.Sum(order => order.Requirements.Count(wanted => wanted.ResourceType == product));

    /// <summary>Wishes for one piece of something that the clan could make if it opened the next stage. Null if no such wish is due.</summary>
    ResourceData? NewWish(ref OrderGenerator kind, List<Order> others)
    {
        if (kind.OrderType != OrderType.UnlockRate) return null;
        if (others.Count(order => order.Record.OrderType == OrderType.UnlockRate) < orderConfig.GetMaxOrderUnlockType(userData.MapData.OrderLevel))
        {
            var next = stages.NextUnlockProductionStages.Where(stage => stage.ProductValue > 0).ToList();
            if (next.Count > 0) return WishFor(random.Pick(next), 1);
        }
        kind = kind with { OrderType = OrderType.StockRate };
        return null;
    }

    /// <summary>Goes round the stages and takes some of each until the value is used up.</summary>
    List<ResourceData> Share(float value, List<ProductionStage> makers)
    {
        var wishes = new List<ResourceData>();
        for (int i = 0; makers.Exists(stage => stage.ProductValue <= value); i = (i + 1) % makers.Count)
        {
            var maker = makers[i];
            int count = random.Whole(0, (int)(value / maker.ProductValue) + 1);
            if (count == 0) continue;
            value -= count * maker.ProductValue;
            if (wishes.Find(wanted => wanted.ResourceType == maker.ResourceArea.ProductType) is { } known) known.Count += count;
            else wishes.Add(WishFor(maker, count));
        }
        return wishes;
    }

    static ResourceData WishFor(ProductionStage maker, int count) =>
        new() { ResourceType = maker.ResourceArea.ProductType, Count = count, ProductValue = maker.ProductValue };

    /// <summary>Whether a product's pile holds less. Whoever asks for so much waits until it has grown.</summary>
    public bool IsTooMuch(ResourceData wanted) =>
        Order.Need(wanted) > (areas.FindResourceArea(wanted.ResourceType, includeLockedArea: true)?.Stage?.StorageValue ?? 0);

    /// <summary>Leaves as much of each product as its pile holds.</summary>
    public void CutDown(List<ResourceData> order)
    {
        foreach (var wanted in order.FindAll(IsTooMuch))
            if (areas.FindResourceArea(wanted.ResourceType, includeLockedArea: true)?.Stage is { } stage) wanted.Count = stage.StorageValue;
    }

    /// <summary>
    /// The most of a product that an order asks for: a little more than a pile holds, so that upgrading it is worth something. While one customer waits
    /// for that, all others want what there is room for, or nobody would pay any more.
    /// </summary>
    float MostOf(ResourceType product, bool mayBeTooMuch)
    {
        var stage = areas.FindResourceArea(product, includeLockedArea: true)!.Stage!;
        return mayBeTooMuch && stage.StorageValueNextLevel > stage.StorageValue
            ? random.Number(stage.StorageValue + 1, stage.StorageValueNextLevel)
            : stage.StorageValue;
    }
}
