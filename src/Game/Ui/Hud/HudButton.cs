using Qel.Analytics;
using Qel.Data;
using Qel.Locks;

namespace Qel.Ui;

/// <summary>
/// A feature's button on the HUD. The feature overrides what it has to say; that is asked once a second, after every level, press and view,
/// and on the events given to <see cref="RefreshOn"/>. A button that is locked or not shown is invisible and takes no room.
/// </summary>
/// <param name="name">Stands below it.</param>
abstract partial class HudButton(HudPlace place, string icon, string name) : Component
{
    [Inject] protected readonly UserData userData = null!;
    [Inject] protected readonly ViewManager views = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    bool hasBegun, hasLevelChanged, wasThere;
    (HudMode Mode, int Views) surroundings;
    float untilRefresh;
    int shownCount;

    /// <summary>The button itself, for what no other one shows: other icons, a glow, a bar. Set that in <see cref="Dress"/>.</summary>
    public FeatureButton Button => field ??= new(icon, name, Press, () => shownCount) { IsVisible = false };

    /// <summary>
    /// Whether the feature is ready for its button. That is asked once the world's data are there. While it is false nothing else is asked, and the
    /// button is hidden.
    /// </summary>
    protected virtual bool IsReady => true;

    /// <summary>The stored flag of a feature that opens once. It is set as soon as <see cref="MeetsUnlockCondition"/> holds.</summary>
    public virtual bool IsUnlocked { get => true; protected set { } }
    protected virtual bool MeetsUnlockCondition => false;
    /// <summary>The condition is tested only when the player's level changes.</summary>
    protected virtual bool UnlocksOnLevelChangeOnly => false;

    /// <summary>Whether the unlocked feature is there at present.</summary>
    protected virtual bool IsShown => true;
    /// <summary>The modes of the HUD in which the button is hidden. On the beanstalk most of the world's features are out of reach.</summary>
    protected virtual HudMode HiddenIn => HudMode.Beanstalk;
    protected virtual float RevealSeconds => 0.5f;
    /// <summary>Whether it is seen to shrink away when it goes.</summary>
    protected virtual bool ShrinksAway => false;

    /// <summary>Time that is counted down below the name.</summary>
    protected virtual TimeSpan? TimeLeft => null;
    /// <summary>What stands there when no time is left, such as "Event Ended". Without it, the countdown rests at zero.</summary>
    protected virtual string? EndedText => null;
    protected virtual string Clock => TimeLeft switch
    {
        null => "",
        { Ticks: < 1 } when EndedText is { } ended => ended,
        { } left => Utility.TimeToString(left),
    };

    /// <summary>The name under which presses are reported. Null for most buttons, whose presses are not.</summary>
    protected virtual string? ReportName => null;

    protected abstract void Open();

    /// <summary>Called once, when <see cref="IsReady"/> is first true: the place to subscribe.</summary>
    protected virtual void Begin() { }

    /// <summary>Called at each refresh while the button is shown.</summary>
    protected virtual void Dress(FeatureButton button) { }

    protected void RefreshOn<T>(Observable<T> changes) => changes.Subscribe(_ => MarkStale()).UntilDestroyed(this);

    protected override void Wake()
    {
        layers.Hud.Add(place, Button);
        userData.OnLevelChanged.Subscribe(_ => OnLevelChanged()).UntilDestroyed(this);
    }

    protected sealed override void Update(float seconds)
    {
        untilRefresh -= Game.InterfaceClock.Passed;
        var now = (layers.Hud.Mode, views.Children.Count);
        if (!hasBegun || untilRefresh <= 0 || now != surroundings) MarkStale();
        if (untilRefresh <= 0) untilRefresh = untilRefresh % 1 + 1;
        surroundings = now;
        if (!IsHandRaised) return;
        if (tutorials.IsCanceled) DropHand(); // he wants to find his own way
        else HoldSpotlight();
    }

    protected sealed override void Refresh()
    {
        bool isFirstLook = !hasBegun;
        if (isFirstLook && !TryBegin()) return;
        bool mayUnlock = hasLevelChanged || !UnlocksOnLevelChangeOnly;
        hasLevelChanged = false;
        if (mayUnlock && !IsUnlocked && MeetsUnlockCondition) IsUnlocked = true;

        bool wasVisible = Button.IsVisible, isThere = IsUnlocked && IsShown;
        if (ComesWithBadge && isThere && !wasThere && !isFirstLook) IsBadgeRaised = true;
        wasThere = isThere;
        Button.IsVisible = isThere && (HiddenIn & layers.Hud.Mode) == 0;
        if (wasVisible && !Button.IsVisible && ShrinksAway) Button.LeaveShrinkingTile(layers.Effects);
        if (!Button.IsVisible) return;
        if (!wasVisible && !isFirstLook) Button.Appear(RevealSeconds);
        Button.Clock = Clock;
        shownCount = BadgeCount;
        Button.HasNews = shownCount == 0 && (HasNews || IsBadgeRaised);
        Dress(Button);
    }

    protected override void Destroyed()
    {
        DropHand();
        Button.Parent?.Children.Remove(Button);
    }

    bool TryBegin()
    {
        if (!dataFlow.IsMapDataReady || !IsReady) return false;
        hasBegun = true;
        RecallBadge();
        Begin();
        return true;
    }

    void OnLevelChanged()
    {
        hasLevelChanged = true;
        MarkStale();
    }

    void Press()
    {
        DropHand();
        IsBadgeRaised = false;
        if (ReportName is { } reported) log.LogButtonInteract(reported);
        Open();
    }
}
