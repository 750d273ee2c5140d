using Qel.App;
using Qel.Data;
using Qel.Features;
using Qel.Workers;

namespace Qel.Beanstalk;

/// <summary>A visit to the tree: the HUD, the bar and the music are its own meanwhile, and come back however it ends.</summary>
sealed class BeanstalkVisit : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly BeanstalkReports reports = null!;
    [Inject] readonly EventBeanstalkMainView view = null!;
    [Inject] readonly EventBeanstalkActionBar bar = null!;
    [Inject] readonly ActionBars bars = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly MusicManager music = null!;
    [Inject] readonly AudioManager audio = null!;
    double startTime;

    /// <summary>Whether a thief is at work. His alarm takes the HUD away, and with it the way back down.</summary>
    public bool IsNeededBelow => Scene.Scope.Find<ThiefManager>() is { Thieves.Count: > 0 };
    /// <summary>True from the opening of the tree until the player has left it.</summary>
    public ReactiveProperty<bool> InEventBeanstalkView { get; } = new();
    bool HasLeft => view.HasClosed || !view.IsOpen;
    /// <summary>The intro is over, and the buttons are there.</summary>
    public Subject<Unit> OnArrived { get; } = new();

    protected override void Wake()
    {
        purses.AddPurse(CurrencyType.BeanstalkNormalFruit, () => userData.BeanstalkNormalFruit).IsVisible = false;
        events.OnEventActivated.Where(_ => InEventBeanstalkView.Value).Subscribe(_ => SendHome()).UntilDestroyed(this);
        tree.OnBranchCleared.Where(_ => InEventBeanstalkView.Value).Subscribe(_ => audio.PlaySFX("BeanstalkComplete", 0.7f)).UntilDestroyed(this);
    }

    public void Open()
    {
        if (!events.IsActivated || InEventBeanstalkView.Value) return;
        layers.Views.HideAllView();
        view.FinishClosing();
        Run(Stay());
    }

    IEnumerator<Wait> Stay()
    {
        startTime = Game.InterfaceClock.Now;
        events.PlayingIntro = events.SessionCount++ == 0;
        userData.BeanstalkMainData.NewFruitNoti = false;
        userData.SaveBeanstalkMainData();
        using var ownBar = bars.Use(bar);
        try
        {
            SetBeanstalkEventMode(true);
            layers.Views.UnderHud.Show(view);
            reports.Launch();
            if (events.PlayingIntro) layers.Hud.HideHUD();
            yield return Wait.Until(() => !events.PlayingIntro || HasLeft); // the run may end in the middle of it
            layers.Hud.ShowHUD();
            if (!HasLeft) OnArrived.OnNext(default);
            yield return Wait.Until(() => HasLeft);
            reports.Exit(Game.InterfaceClock.Now - startTime);
        }
        finally
        {
            events.PlayingIntro = false;
            SetBeanstalkEventMode(false);
        }
    }

    void SetBeanstalkEventMode(bool value)
    {
        layers.Hud.Mode = value ? HudMode.Beanstalk : HudMode.World;
        purses.SwapPurse(CurrencyType.Gold, CurrencyType.BeanstalkNormalFruit, value);
        music.PlayBeanstalkBGM(value);
        InEventBeanstalkView.Value = value;
        dataFlow.ModeAbove = value ? new(QelGameMode.EventBeanstalk, userData.BeanstalkActivationCount) : null;
    }

    /// <summary>The run is over. What was offered for it goes, too.</summary>
    void SendHome()
    {
        foreach (var popup in layers.Views.Children.OfType<UIView>().Where(popup => popup is PopupExitBeanstalkEvent or IOfferOfRun).ToArray())
        {
            popup.NextView = null; // one offer leads to the next
            popup.Close();
        }
        view.Leave();
    }
}

/// <summary>A popup that is of no use once the run has ended.</summary>
interface IOfferOfRun;
