using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Progression;
using Qel.Rewards;

namespace Qel.Events;

/// <summary>The market fest of the main worlds.</summary>
sealed class MarketFestInstaller : IInstaller
{
    public IEnumerable<Type> Tables => [typeof(MarketFestConfig)];

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new MarketFestManager());
        world.Bind(new MarketFestButton());
        world.Add(new("Fest at the well") { Components = { new FestAtWell() } });
    }
}

/// <summary>Shows that a fest is on, and opens its popup. While it runs, its card has the place of the quest, too, and leads to the well.</summary>
sealed class MarketFestButton() : HudButton(HudRank.MarketFest, "shop", "Fest")
{
    public const string CardId = "FestCard";
    [Inject] readonly MarketFestManager fest = null!;
    [Inject] readonly MarketFestConfig config = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly QuestSwitcher switcher = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly IRewardedAds ads = null!;
    [Inject] readonly AudioManager audio = null!;
    PopupMarketFestView? popup;

    protected override bool IsShown => fest.IsActive;
    protected override float RevealSeconds => 0.25f;
    protected override TimeSpan? TimeLeft => fest.RemainingActiveTime;
    protected override bool RemembersBadge => true;
    /// <summary>The news of a fest that the player has not come to yet.</summary>
    PopupMarketFestView? Waiting => views.ViewQueue.OfType<PopupMarketFestView>().FirstOrDefault();
    Stage Well => stages.FindAnyStage(StageType.Order)!;

    protected override void Wake()
    {
        base.Wake();
        fest.OnActivated.Subscribe(OnActivated).UntilDestroyed(this);
        var card = new MarketFestEventBanner(() => fest.Data, config) { Clicked = ShowWell, Width = 360 };
        switcher.Add(QuestSlot.MarketFest, card.WithId(CardId), () => fest.IsActiveAndStarted);
    }

    protected override void Dress(FeatureButton button)
    {
        button.ShowIcon($"{fest.Data.PromotedProduct}");
        button.IsGlowing = !fest.IsBoostActive;
        button.Tally = fest.IsBoostActive ? "<sprite name=bolt>" : "";
    }

    protected override void Open()
    {
        fest.CountClick();
        views.Show(Waiting ?? MakePopup());
    }

    void OnActivated(bool isActive)
    {
        IsBadgeRaised = isActive && !fest.IsBoostActive;
        audio.PlaySFX(isActive ? "LevelUp" : "CompleteQuest", 0.6f);
        if (!isActive) purses.PlayGainResourceEffect(Game.Screen.Size / 2, config.EndEventGemReward, CurrencyType.Gem);
        if (popup is not { IsOpen: true, HasClosed: false } && Waiting == null) views.Enqueue(MakePopup());
    }

    PopupMarketFestView MakePopup() => popup = new(() => fest.Data, config, Boost) { OnCloseView = Begun };

    string? Boost()
    {
        if (fest.PromotedArea is not { WorkerCount: > 0 }) return "Nobody works there. Put an orc to work first.";
        ads.Watch(MarketFestManager.Placement, fest.ActivateBoost);
        IsBadgeRaised = false;
        return null;
    }

    void Begun()
    {
        if (!fest.IsPaused) return;
        fest.StartMarketFest();
        ShowWell();
    }

    /// <summary>Brings the camera close to the well, so that the press shows an effect also for somebody who is there already.</summary>
    void ShowWell() => camera.MoveToPosition(Well.ZoomPos, orthoSize: GameDefine.ZOOM_ORTHO_SIZE);
}
