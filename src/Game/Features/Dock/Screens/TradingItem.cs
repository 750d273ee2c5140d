using Qel.Data;

namespace Qel.Features;

/// <summary>One berth on the pier's screen: what its boat asks for, what it has brought, or where it is.</summary>
sealed class TradingItem : Element
{
    enum Page { None, Locked, Coming, Sailing, Away, Loading, Unloading }

    const float FullHeight = 246, LockedHeight = 120;

    readonly int berth;
    readonly DockDesk desk;
    readonly Till till;
    readonly List<CabinCard> cards = [];
    (Page Page, TradingBoatData? Boat) shown;

    public TradingItem(int berth, DockDesk desk, Till till)
    {
        this.berth = berth;
        this.desk = desk;
        this.till = till;
        this.On(Theme.Inset, 12, 12);
    }

    /// <summary>Null once the berth is there.</summary>
    public int? OpensAtLevel { get; set; }

    public TradingRewardInfo? Chooser { get; private set; }

    ITrade Trade => desk.Trade;
    string PierName => desk.Read().Stage.Name;

    public static string SkipId(int berth) => $"SkipBoat{berth}";

    public void Refresh()
    {
        var boat = Trade.GetBoatDataByIndex(berth);
        var page = PageOf(boat);
        if (shown != (page, boat)) Build(page, boat!);
        shown = (page, boat);
        foreach (var card in cards) card.Refresh();
    }

    protected override void UpdateSelf(float seconds)
    {
        if (shown.Page == Page.Coming && Trade.SecondsLeft(berth) <= 0) Refresh();
        base.UpdateSelf(seconds);
    }

    Page PageOf(TradingBoatData? boat) => OpensAtLevel != null ? Page.Locked : boat switch
    {
        null => Page.None,
        { IsLoading: true } => Page.Loading,
        { IsUnloading: true } => Page.Unloading,
        { TradingBoatStatus: TradingBoatStatus.Pending } => Page.Away,
        { TradingBoatStatus: TradingBoatStatus.Arriving } when Trade.SecondsLeft(berth) > 0 => Page.Coming,
        _ => Page.Sailing,
    };

    void Build(Page page, TradingBoatData boat)
    {
        Children.Clear();
        cards.Clear();
        Height = page == Page.Locked ? LockedHeight : FullHeight;
        Children.Add(page switch
        {
            Page.Locked => Middle(Icon("lock", 60), Heading($"{PierName} <color={Theme.Unmet}> level {OpensAtLevel}</color>.").CenteredVertically()),
            Page.Coming => Middle(Icon("trader", 110), Time("Arrives in")),
            Page.Away => Middle(Icon($"{boat.Cabins[0].Reward.ResourceType}", 130), Column(15, Time("Returns in"), Skip()).CenteredVertically()),
            Page.Sailing => new Crossing(boat, () => Trade.WayDone(berth)),
            Page.Loading => Requirements(boat),
            Page.Unloading => Cards(boat, cabin => new TradingRewardItem(boat, cabin, Trade)).Centered(),
            _ => Middle(Note("No boat in sight.").CenteredVertically()),
        });
    }

    static Columns Middle(params ReadOnlySpan<Element> parts) => Row(24, parts).Centered().CenteredVertically();

    ValueLabel Time(string words) =>
        new(() => Math.Floor(Trade.SecondsLeft(berth)), left => $"{words} {TextOf(TimeSpan.FromSeconds(left))}", Theme.Heading)
        {
            Pictures = Icons.Find,
            AlignY = Align.Center,
        };

    static string TextOf(TimeSpan left) => $@"<color={GameDefine.TEXT_RED}>{left:hh\h\ mm\m\ ss\s}</color>";

    PriceButton Skip() => till.Button(Trade.Config.SkipBoatReturnPrice, AskToSkip, "SKIP").WithId(SkipId(berth));

    void AskToSkip() => till.OfferSkip(() => Trade.SkipBoatReturn(berth), onlyWhile: () => PageOf(Trade.GetBoatDataByIndex(berth)) == Page.Away);

    Element Requirements(TradingBoatData boat)
    {
        Chooser = new(boat, Trade);
        return Overlay(Cards(boat, cabin => new TradingRequireItem(boat, cabin, desk, till)), Chooser);
    }

    Columns Cards(TradingBoatData boat, Func<int, CabinCard> make)
    {
        cards.AddRange(Enumerable.Range(0, boat.Cabins.Count).Select(make));
        return Row(6, [.. cards]);
    }

    /// <summary>A boat that slides in to the middle, or from there out, as the real one sails.</summary>
    sealed class Crossing : Element
    {
        readonly Image picture = Icon("trader", 170).Centered();
        readonly Func<float> done;
        readonly bool isComing;

        public Crossing(TradingBoatData boat, Func<float> done)
        {
            this.done = done;
            isComing = boat.TradingBoatStatus is TradingBoatStatus.Arriving or TradingBoatStatus.Returning;
            var water = new Element { Height = 66, AlignY = Align.End, Background = Theme.Blue with { Shadow = default, HasGloss = false } };
            Fill(this, picture, water);
            picture.Rock(0.06f);
        }

        protected override void UpdateSelf(float seconds)
        {
            picture.Shift = new((isComing ? done() - 1 : done()) * (Area.Width / 2 - picture.Width!.Value / 2), -6);
            base.UpdateSelf(seconds);
        }
    }
}
