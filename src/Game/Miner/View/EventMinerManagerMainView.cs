using Art.Mine;
using Qel.Data;
using Qel.Shop;

namespace Qel.Miner;

/// <summary>The mine, in the world's place. Where the window is wide enough, the order and a station's screen stand beside the shaft.</summary>
sealed class EventMinerManagerMainView : Element
{
    /// <summary>How far the panels are from the middle of the window, and what the buttons of the HUD keep for themselves at each side.</summary>
    const float ShaftSide = 430, ButtonSide = 175, LeastPanel = 540, MostPanel = 720, ScrollSeconds = 0.5f;
    /// <summary>The queue reaches farther to the right than the lift to the left.</summary>
    const float OffCenter = -35;
    /// <summary>How far right of the middle the order in short has room, between the signs of the shaft and the window's edge.</summary>
    const float ChipSide = 410;

    MineDesk desk = null!;
    MinerNameBoard[] boards = [];
    Element orderPanel = null!, orderChip = null!;
    SupplyBalloon box = null!;

    public ShaftScroll Scroll { get; private set; } = null!;
    public ShaftPicture Picture { get; private set; } = null!;
    public MinerStationPanel Station { get; private set; } = null!;
    public StopePlace[] Places => Picture.Places;
    public bool HasPanels => PanelWidth >= LeastPanel;

    float PanelWidth => MathF.Min(MostPanel, desk.Game.Screen.Size.X / 2 - ShaftSide - ButtonSide);

    public void Init(MineDesk desk, SupplyBalloon supplyBox)
    {
        this.desk = desk;
        var mine = desk.Mine;
        Picture = new(mine) { Places = [.. mine.Stopes.Select(stope => new StopePlace(stope, desk))] };
        Scroll = new(Picture, desk.Hand) { IsSolid = true };
        Scroll.Pin(WayTo(StageType.EventMinerWarehouse).Wide(340).High(325), 0.2f, 0); // under all signs
        foreach (var place in Places) Scroll.Pin(place, StopePlace.Middle, place.Stope.Y - StopePlace.Below);
        foreach (var area in mine.Stages.Where(stage => stage.IsArea))
            Scroll.Pin(new MinerAreaLock(area, desk), StopePlace.Middle, Shaft.TopOf(area.Index + 1));
        boards = [.. mine.Stages.Select(stage => Scroll.Pin(new MinerNameBoard(stage, desk), () => BoardPlace(stage)))];
        Scroll.Pin(new PileTag(mine.Warehouse.BeginStorage), Shaft.Cart, -0.55f);
        foreach (int number in Enumerable.Range(0, mine.Order.PreserveOrders.Count + 1).Reverse())
            Scroll.Pin(new MinerOrderItemUi(desk, number), () => new(Picture.XOf(number), 2.15f));
        PinLift(mine); // over the signs that it passes
        box = Scroll.Pin(supplyBox, 2.9f, 4);
        orderPanel = new MinerOrder(desk).At(Align.Center, Align.Start);
        orderChip = MinerOrder.CreateChip(desk).At(Align.Center, Align.End).WithMargin(ChipSide, 0, -ChipSide, HUDView.TrayHeight + 30);
        Station = new MinerStationPanel(desk).At(Align.Center, Align.Start);
        Fill(this, Scroll, orderPanel, Station, orderChip);
    }

    public StopePlace FindStope(int areaIndex, int stopeIndex) => Places[areaIndex * MinerConfig.NUMBER_OF_MINER_STOPES + stopeIndex];

    /// <summary>The offset at which a station is seen best.</summary>
    public float OffsetOf(MinerStage stage) => stage.IsArea ? Scroll.OffsetOf(Shaft.TopOf(stage.Index) - Shaft.AreaHeight / 2) : 0;

    public void ScrollToTop(Action? onCompleted = null) => ScrollTo(0, onCompleted);

    public void ScrollToArea(MinerProduct product, Action? onCompleted = null) =>
        ScrollTo(OffsetOf(desk.Mine.Stages[desk.Mine.Config.GetFloorConfig(product)!.Area]), onCompleted);

    public void ScrollToAreaAndNoti(MinerStage stage) => ScrollTo(OffsetOf(stage), boards[stage.Index].NotifyJumpScale);

    /// <summary>Keeps a station in sight above its screen, which takes the foot of a high window.</summary>
    public void ScrollAboveScreen(MinerStage stage) =>
        ScrollTo(stage.IsArea ? Scroll.OffsetOf(Shaft.TopOf(stage.Index), onScreen: HUDView.TopHeight) : 0, onCompleted: null);

    /// <summary>Where on the screen a station's latest level shows: in an area, that is its last open stope.</summary>
    public Vector2 PlaceOf(MinerStage stage) =>
        Scroll.ToScreenPlace(stage.IsArea ? new(StopePlace.Middle, Shaft.FloorOf(stage.Index, stage.CurrentLevel - 1) + 1) : BoardPlace(stage));

    protected override void UpdateSelf(float seconds)
    {
        float width = PanelWidth, aside = ShaftSide + width / 2;
        orderPanel.IsVisible = Station.IsVisible = HasPanels;
        orderPanel.Width = Station.Width = width;
        orderPanel.Margin = new(-aside, 400, aside, 0);
        Station.Margin = new(aside, HUDView.TopHeight, -aside, 0);
        orderChip.IsVisible = !HasPanels && !Scroll.Sees(1, -HUDView.TopHeight) && desk.Hand.Held == null;
        Scroll.FollowsHand = !desk.IsGuided;
        Scroll.Aside = Ease.Approach(Scroll.Aside, OffCenter - desk.Layers.Views.CoveredAtRight / 2, 9, seconds);
        box.Follow(mayShow: !desk.IsGuided);
        base.UpdateSelf(seconds);
    }

    static Vector2 BoardPlace(MinerStage stage) => stage.StageType switch
    {
        StageType.EventMinerElevator => new(-1, 4.2f),
        StageType.EventMinerWarehouse => new(-0.15f, 2.55f),
        _ => new(StopePlace.Middle - 0.3f, Shaft.TopOf(stage.Index) - Shaft.Band - 0.05f),
    };

    /// <summary>Makes what lies over a station in the picture, and leads to its screen.</summary>
    Button WayTo(StageType station) => new() { Clicked = () => desk.Tap(desk.Mine.StageOf(station)) };

    void PinLift(EventMinerManager mine)
    {
        var lift = mine.Elevator;
        var cabin = WayTo(StageType.EventMinerElevator).Wide(140).High(260);
        Scroll.Pin(Fill(cabin, new PileTag(lift.Cabin).At(Align.Center, Align.End)), () => new(Shaft.Lift, lift.Y - 0.55f));
        Scroll.Pin(new LiftVoice(desk), () => new(Shaft.Lift + 1.5f, lift.Y + 1.7f));
    }

    void ScrollTo(float goal, Action? onCompleted)
    {
        var glide = Scroll.Glide;
        var move = new NumberTween(() => glide.Offset, offset => glide.GoTo(offset, atOnce: true), goal, ScrollSeconds) { Shape = Ease.OutQuad };
        glide.IsLocked = true;
        Scroll.Play(new TweenSequence().Append(move).Call(() => glide.IsLocked = false).Call(() => onCompleted?.Invoke()));
    }
}
