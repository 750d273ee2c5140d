using Qel.Data;
using Qel.Locks;
using Qel.Workers;

namespace Qel.Beanstalk;

/// <summary>The tree, in the world's place. It is built anew for each visit and keeps nothing; <see cref="BeanstalkVisit"/> opens it.</summary>
sealed class EventBeanstalkMainView : UIView
{
    const float CurtainSeconds = 1.4f, ClimbSeconds = 3, ScrollSeconds = 1, LookSeconds = 1.2f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly BeanstalkAreaConfig areas = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkEmergencySupplyManager supply = null!;
    [Inject] readonly WorkerDrag hand = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly Layers layers = null!;
    readonly Queue<int> openedAreas = [];
    readonly CloudCurtain curtain = new();
    readonly Meter floors = new(48, Theme.GoldProgress) { Covered = new(30, 0, 0, 0) };
    readonly Element progress;

    public EventBeanstalkMainView() : base(new Element())
    {
        FillsScreen = true;
        Transition = Transition.Fade;
        ClosesOnTapOutside = false;
        progress = Overlay(floors.WithMargin(30, 0, 0, 0), Icon("beanstalk", 76).At(Align.Start, Align.Center)).Wide(220).At(Align.Start, Align.Start);
    }

    /// <summary>Gives a new part its services.</summary>
    public Action<object> Inject { get; init; } = part => Game.Current.Scope.Fill(part);
    public TreeScroll Scroll { get; private set; } = null!;
    public bool IsPlayingEventIntro => events.PlayingIntro;

    public BranchPlace? FindBranchWithFloor(int floorIndex, int branchIndex) =>
        IsOpen ? Array.Find(Scroll.Places, place => place.Branch.Floor == floorIndex && place.Branch.BranchIndex == branchIndex) : null;

    protected override void OnShow()
    {
        BranchPlace[] places = [.. tree.Branches.Select(CreatePlace)];
        Scroll = new(places, new(userData, areas), new(supply), tree, areas, hand);
        Scroll.Fit(Game.Current.Screen.Size.Y);
        Content.Children.Clear();
        Fill(Content, Scroll, progress, curtain);
        openedAreas.Clear();
        WhileOpen(tree.OnAreaUnlocked.Subscribe(openedAreas.Enqueue));
        WhileOpen(tree.OnBranchCleared.Subscribe(_ => MarkStale()));
        int focus = tree.Branches.LastOrDefault(branch => branch.HasWorker)?.Floor ?? 0;
        if (IsPlayingEventIntro) PlayIntro(focus);
        else Scroll.Glide.GoTo(Scroll.OffsetOf(focus), atOnce: true);
    }

    BranchPlace CreatePlace(Branch branch)
    {
        var place = new BranchPlace(branch);
        Inject(place);
        return place.Init();
    }

    void PlayIntro(int focus)
    {
        Scroll.Glide.IsLocked = true;
        curtain.Sunk = 0;
        var intro = new TweenSequence().Wait(0.3f).Append(new FreeTween(share => curtain.Sunk = Ease.InQuad(share), CurtainSeconds));
        if (focus > 0) intro.Append(GlideTo(focus, ClimbSeconds));
        Scroll.Play(intro.Call(() => events.PlayingIntro = Scroll.Glide.IsLocked = false));
    }

    public void ScrollToFloor(int floor, Action? onCompleted = null, float rest = 0)
    {
        Scroll.Glide.IsLocked = true;
        Scroll.Play(new TweenSequence().Append(GlideTo(floor, ScrollSeconds)).Call(() => onCompleted?.Invoke()).Wait(rest)
            .Call(() => Scroll.Glide.IsLocked = false));
    }

    NumberTween GlideTo(int floor, float seconds) =>
        new(() => Scroll.Glide.Offset, offset => Scroll.Glide.GoTo(offset, atOnce: true), Scroll.OffsetOf(floor), seconds) { Shape = Ease.OutQuad };

    protected override void OnRefresh()
    {
        int all = Scroll.Places.Length / 2;
        floors.Show(tree.ClearedFloors, all, $"{tree.ClearedFloors}/{all}");
    }

    protected override void UpdateSelf(float seconds)
    {
        progress.AlignX = IsWindowWide ? Align.Start : Align.Center; // prizes hang on both sides of the stem
        progress.Margin = new(IsWindowWide ? layers.Hud.BetweenButtons.X + 18 : 0, HUDView.TopHeight, 0, 0);
        Scroll.FollowsHand = !tutorials.IsActive;
        Scroll.Box.Follow(tree, mayShow: !tutorials.IsActive && !IsPlayingEventIntro);
        if (openedAreas.Count > 0 && !Scroll.Glide.IsLocked && hand.Held == null && views.Children.Count == 0) Reveal(openedAreas.Dequeue());
        base.UpdateSelf(seconds);
    }

    void Reveal(int area) => ScrollToFloor(areas.GetFloorRange(area).First, () => Scroll.ClearUpTo(area), LookSeconds);

    /// <summary>Asks whether the player wants to leave. The back key and the exit button come here.</summary>
    public override void Close() => OnClickExit();

    public void OnClickExit()
    {
        if (IsOpen && !HasClosed && !IsPlayingEventIntro) views.Get<PopupExitBeanstalkEvent>().Show(exit: Leave);
    }

    public void Leave()
    {
        hand.Cancel();
        base.Close();
    }
}
