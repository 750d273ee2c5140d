using Engine.World;
using Qel.Analytics;
using Qel.Data;
using Qel.Production;
using Qel.Shop;

namespace Qel.Features;

/// <summary>What a heist leaves: the chest of a thief who was caught, or the chance to win back what one got away with.</summary>
sealed class HeistRewards : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ThiefManager manager = null!;
    [Inject] readonly OrderRateConfig rates = null!;
    [Inject] readonly EmergencySupplyConfig supplies = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly FloatingTextEffectManager texts = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly LeftChests left = null!;

    /// <summary>The chest that lies on the map and has not been claimed.</summary>
    public MysteriousChest? Chest { get; private set; }
    /// <summary>
    /// The gold that the chest held when it appeared, and its world. While that goes, nobody can say any more what the chest would hold by now.
    /// </summary>
    int goldAtFirst, world;

    public int BaseGoldAmount => (int)MathF.Round(rates.GetMultiplier(userData.Level)
        * (manager.CurrentHeist.EmergencySupplyRewardMultiplier * supplies.GetBaseRewardByWorld(userData.CurrentWorld))
        * userData.GetCurrentPrestigeConfig(userData.CurrentWorld).EmergencySupplyMultiplier);

    protected override void Wake()
    {
        Listen<WorldStarted>(_ => FindChest());
        Listen<WorldEnds>(_ => PayAll());
    }

    /// <summary>Puts the chest back that was left lying by a game that was cut off.</summary>
    void FindChest()
    {
        if (left.PlaceIn(userData.CurrentWorld) is { } place) Lay(place);
    }

    /// <summary>The chest does not stay behind, whether the player has sailed away or closed the game.</summary>
    protected override void Destroyed()
    {
        if (Chest is { } chest) Pay(chest, multiplier: 1, goldAtFirst);
    }

    void PayAll()
    {
        if (Chest is { } chest) Pay(chest, multiplier: 1, BaseGoldAmount);
        if (userData.MapData.ThiefData.HasReward) ClaimGems(from: default);
    }

    public void SpawnChest(Vector3 place)
    {
        Lay(place);
        left.Note(world, place);
    }

    void Lay(Vector3 place)
    {
        Chest?.Owner.Destroy();
        Chest = new(Offer);
        world = userData.CurrentWorld;
        goldAtFirst = BaseGoldAmount;
        Scene.Objects.Add(Chest.Build(place));
    }

    public void OfferRetrieval(Storage pile, int stolen) => views.Enqueue(views.Add(PopupThiefResultView.OfLoss(new StolenGoods(pile, stolen))));

    /// <summary>Pays the gems that the record holds for a heist, if it holds any.</summary>
    public void ClaimGems(Vector2 from)
    {
        int gems = userData.MapData.ThiefData.RewardToClaim;
        purses.PlayGainResourceEffect(from, gems, CurrencyType.Gem);
        userData.ChangeResource(CurrencyType.Gem, gems, "Thief");
        manager.Finish();
        userData.SaveNow();
    }

    void Offer(MysteriousChest chest)
    {
        if (manager.IsBlockClick || chest != Chest) return;
        int paid = 0;
        var popup = PopupThiefResultView.OfWin(BaseGoldAmount, (multiplier, gold) => Pay(chest, multiplier, paid = gold));
        popup.OnCloseViewAnimationComplete = () => chest.PlayOpen(() => ShowGain(chest.Owner.Position, paid));
        views.Show(popup);
    }

    void Pay(MysteriousChest chest, float multiplier, int gold)
    {
        Chest = null;
        left.Forget(world);
        purses.PauseGainResourceEffect(CurrencyType.Gold);
        userData.ChangeResource(CurrencyType.Gold, gold, "MysteriousChest");
        log.LogThiefChestClaim(multiplier, gold, userData.MapData.ThiefData.CurrentHeistId, MathF.Round(chest.Timer));
        userData.SaveNow();
    }

    void ShowGain(Vector3 place, int gold)
    {
        purses.PlayGainResourceEffect(camera.Project(place), gold, CurrencyType.Gold);
        texts.SpawnRewardTextEffectWorldPos(place + Vector3.UnitY * 2, CurrencyType.Gold, gold);
    }
}
