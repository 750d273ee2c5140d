using Art.Mine;
using Qel.App;
using Qel.Data;
using Qel.Locks;
using Qel.Production;
using Qel.Shop;
using Qel.Workers;

namespace Qel.Miner;

/// <summary>Puts the mine in the world's place, takes what the player does there to the rules, and lets him see and hear what comes of it.</summary>
sealed class MineDesk : Component
{
    [Inject] public readonly EventMinerManager Mine = null!;
    [Inject] public readonly EventMinerManagerMainView View = null!;
    [Inject] public readonly UserData Player = null!;
    [Inject] public readonly WorkerDrag Hand = null!;
    [Inject] public readonly Layers Layers = null!;
    [Inject] public readonly AudioManager Audio = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly MinerEmergencySupplyManager supply = null!;
    [Inject] readonly TutorialManager tutorials = null!;

    public bool IsGuided => tutorials.IsActive;

    protected override void Wake()
    {
        View.Init(this, new SupplyBalloon(supply));
        Layers.ReplaceWorld(View);
        Layers.Hud.Mode = HudMode.Mine;
        Mine.OnOreMoved.Subscribe(ShowMove).UntilDestroyed(this);
        Mine.OnStageRaised.Subscribe(Celebrate).UntilDestroyed(this);
        Mine.Order.OnOrderDelivery.Subscribe(ShowPay).UntilDestroyed(this);
        Mine.Order.OnOrderReady.Subscribe(_ => Audio.PlaySFX("OrderComplete", 0.7f)).UntilDestroyed(this);
        Mine.Order.OnOrderComplete.Subscribe(View.Picture.SeeOff).UntilDestroyed(this);
    }

    protected override void Start()
    {
        purses.ClanSize = () => Mine.Workers.WorkerCountByLevel(1);
        purses.AddPurse(CurrencyType.MinerCurrency, () => Player.MinerCurrency);
        purses.SwapPurse(CurrencyType.Gold, CurrencyType.MinerCurrency, isSwapped: true);
    }

    public void Tap(MinerStage stage)
    {
        if (View.HasPanels) View.Station.Show(stage);
        if (!stage.HasUnlocked) ShowUnlockPopup(stage);
        else if (!View.HasPanels) ShowScreen(stage);
    }

    void ShowScreen(MinerStage stage)
    {
        Layers.Views.Get<MinerStageInfoView>().Show(stage);
        if (!ReferenceCanvas.IsWide(Game.Screen.Size)) View.ScrollAboveScreen(stage);
    }

    public void PointOut(MinerStage stage)
    {
        Layers.Views.HideAllView();
        View.Station.Show(stage);
        View.ScrollToAreaAndNoti(stage);
    }

    public void PointOutUpgrade(MinerStage stage)
    {
        View.ScrollToAreaAndNoti(stage);
        Tap(stage);
    }

    public void ShowUnlockPopup(MinerStage area)
    {
        var question = Layers.Views.PopupConfirmationView;
        if (!area.IsLevelReached) return;
        if (area.Price == 0) area.Unlock();
        else if (area.CanUnlock) question.Show("Unlock", $"Use {area.Price} <sprite name=miner_currency> to unlock {area.DisplayName}?", () => area.Unlock());
        else question.Show("WARNING", "Not enough <sprite name=miner_currency>");
    }

    public void Upgrade(MinerStage stage)
    {
        bool isEvolution = stage.RequireToken > 0;
        if (stage.Upgrade() && isEvolution) StageUpgradePanel.PlayEvolveEffect(Layers.Effects);
    }

    /// <param name="from">Where the points fly from.</param>
    public void Claim(Vector2 from)
    {
        if (Mine.Order.CurOrder is not { IsDelivered: true } order) return;
        purses.PlayGainResourceEffect(from, order.PointReward, CurrencyType.MinerPoint);
        Mine.Order.CompleteOrder();
        Audio.PlaySFX("ClaimOrder", 0.7f);
    }

    void ShowMove(OreMoved move)
    {
        View.Picture.Flights.Add(move);
        if (View.Scroll.Sees(move.To.Y)) Audio.PlaySFX("OreDrops", 0.5f);
    }

    void ShowPay(MinerOrderData order)
    {
        float cash = order.RecentQuantity * Mine.Order.Pay.Cash;
        var counter = View.Scroll.ToScreenPlace(Shaft.Counter + Vector2.UnitY);
        counter.Y = MathF.Max(counter.Y, 2 * HUDView.TopHeight);
        Layers.OverWorld.Float($"+{Utility.MoneyToString(cash)}", Theme.Gain, counter, Icons.Get("miner_currency"));
        purses.PlayGainResourceEffect(counter, cash, CurrencyType.MinerCurrency);
        Audio.PlaySFX("Coin", 0.5f);
    }

    void Celebrate(MinerStage stage)
    {
        bool isOpening = stage is { IsArea: true, CurrentLevel: 1 };
        Audio.PlaySFX(isOpening ? "UnlockStage" : "Upgrade", 0.7f);
        View.Station.Show(stage);
        Layers.Effects.Burst(View.PlaceOf(stage), 20, Icons.Get(stage.IsArea ? stage.Icon : "star"), 54);
    }
}
