/*
 * Shows one island in two halves, its picture and its facts. It has to be opened through Open,
 * which sets the world before OnShow and OnRefresh read it. OnShow builds the picture and listens
 * for changes of this world; a change marks the view stale, and OnRefresh then builds the facts
 * anew from Owned or Wanted. What the player does here is passed on to WorldDesk.
 */
using Qel.Analytics;
using Qel.Data;

namespace Qel.Progression;

/// <summary>All about one island, and all that can be done with it.</summary>
sealed class PopupWorldInfoView() : PopupView("", "ribbon_blue")
{
    public const string GoId = "Sail", PrestigeId = "Prestige";
    const float LeastPicture = 520;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorldDesk desk = null!;
    [Inject] readonly Tables tables = null!;
    [Inject] readonly LogManager log = null!;
    readonly Element picture = new(), facts = new();
    WorldFacts world = null!;

    /// <summary>The world that it is about.</summary>
    public int WorldId => world.Id;

    public static string MilestoneId(int index) => $"Milestone{index}";

    public void Open(WorldFacts world)
    {
        this.world = world;
        Show();
    }

    protected override void OnInit()
    {
        WideWidth = 2000;
        Hold(new Halves(picture, facts));
    }

    protected override void OnShow()
    {
        // The filter reads the field, so changes of other islands cause no rebuild, and WhileOpen
        // ties the subscription to the time that the view is open.
        WhileOpen(userData.OnUpdateWorldDataEvent.Where(id => id == world.Id).Subscribe(_ => MarkStale()));
        facts.Children.Clear(); // nobody is to press what was there last time
        picture.Children.Clear();
        var framed = IslandPicture.Framed(world, LeastPicture);
        // Without a fixed height the frame can stretch to its half of the view. The empty element
        // added beside it in the same container still holds the height at 520 or more.
        framed.Height = null; // at least as high as what stands beside it
        Fill(picture, framed, new Element().High(LeastPicture));
    }

    protected override void OnRefresh()
    {
        Title = world.Name;
        facts.Children.Clear();
        facts.Children.Add((world.IsOwned ? Owned() : Wanted()).CenteredVertically());
    }

    /// <summary>
    /// Full progress ticks both requirements. The stages can also be ticked earlier by the record
    /// alone, so the first tick may stand without the second, but not the second without the first.
    /// </summary>
    Rows Owned() => Column(18,
        WorldInfoPanel.ProgressOf(world),
        Row(0, [.. Enumerable.Range(0, world.Row.Rewards.Length).Select(MilestoneReward)]),
        Column(6,
            Requirement("Upgrade all stages to max level", world.Record.HasMaxedOutAllStages || world.Progress >= 1),
            Requirement($"All workers reach level {world.TopOrcLevel}", world.Progress >= 1)),
        Overlay(new WorldPassiveIncomePanel(world, desk)).On(Theme.Inset, 18, 8),
        PrestigePanel().If(world.ShowsStars),
        Buttons.Green("Set sail", OnGoButtonClicked, "map").WithId(GoId).Shining().Wide(460).Centered().If(!world.IsHere));

    /// <summary>
    /// The rent note appears only while the island is for sale, when OfferOf below it gives the buy
    /// button; otherwise OfferOf says what the island waits for.
    /// </summary>
    Rows Wanted() => Column(24,
        Heading(world.IsHidden ? "Something smells good over there" : "What can be made here").Middle(),
        Goods(),
        Note($"Rent up to <sprite name=coin> {Utility.MoneyToString(world.Row.MaxGoldIncome)}. A chest comes with the key.").Middle().If(world.IsForSale),
        WorldInfoPanel.OfferOf(world, desk));

    /// <summary>Pictures of the stages where things are made. Of a hidden world only the last few, which are its own.</summary>
    Flow Goods()
    {
        // Sorted by the level they need, so TakeLast keeps the most advanced stages. Of 14 that
        // qualify, a known island shows the upper ten and a hidden one the upper three.
        var stages = tables.Read<ProductionChainGraph>(world.Row.SceneName).Nodes.Values
            .Where(node => node is { IsNOTProductionStage: false, Type: not (StageType.TradingDock or StageType.MilitaryHouse or StageType.ArmyBase) })
            .OrderBy(node => node.MinUserLevel).TakeLast(world.IsHidden ? 3 : 10);
        return Fill(new Flow { Gap = 14 }, [.. stages.Select(node => Overlay(Icon(node.Type.Icon, 110)).On(Theme.Card, 18, 18))]);
    }

    Element MilestoneReward(int index)
    {
        // Claimed is tested first, so a milestone already taken does not count as waiting again.
        // The click handler captures this state, so both the look and the press change only when
        // OnRefresh builds new cells.
        var state = world.Record.MilestoneRewards[index].HasClaimed ? CellState.Claimed
            : world.CanClaimMilestone(index) ? CellState.Waiting
            : CellState.Locked;
        var cell = new RewardCell(140).WithId(MilestoneId(index));
        cell.Show(desk.Sprites.GetReward(world.MilestoneReward(index) ?? default), state);
        string share = Utility.Percent(world.Row.Rewards[index].TargetPercentage);
        cell.Clicked = () =>
        {
            if (state == CellState.Waiting) desk.ClaimMilestone(world, index, cell);
            else cell.TurnDown($"Complete {share} of the island first.");
        };
        return Column(4, cell, Note(share).Middle()).Growing();
    }

    static Columns Requirement(string text, bool isMet) =>
        Row(12, Overlay(Icon("check", 44).If(isMet)).Wide(44).High(44).On(Theme.Inset with { Radius = 12 }), Note(text).CenteredVertically().Growing());

    /// <summary>
    /// The empty growing element takes the spare width and so pushes the button to the far end. The
    /// stars stay even when there is no star left to earn.
    /// </summary>
    Columns PrestigePanel() => Row(18,
        PrestigeStars.Of(world, 72).CenteredVertically(),
        new Element().Growing(),
        RebuildButton().WithId(PrestigeId).Wide(300).If(world.HasStarToEarn)).On(Theme.Inset, 18, 12);

    /// <summary>
    /// Both versions open the same prestige view. Only the colour and the shine tell whether the
    /// rebuild is possible now.
    /// </summary>
    Button RebuildButton() =>
        world.CanPrestige ? Buttons.Green("Rebuild", OnPrestigeButtonClicked, "hammer").Shining() : Buttons.Blue("Rebuild", OnPrestigeButtonClicked, "hammer");

    void OnPrestigeButtonClicked()
    {
        log.LogButtonInteract("Prestige");
        desk.ShowPrestige(world);
    }

    void OnGoButtonClicked()
    {
        // Closing comes before the voyage starts, so that this popup does not stay open over it.
        Close();
        desk.SailTo(world);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("own", 0, gold: 0);
        yield return State("waiting for rent", 1, gold: 0);
        yield return State("for sale", 3, gold: 50_000_000);
        yield return State("no money", 3, gold: 0);
        yield return State("hidden", 5, gold: 0);

        // Three islands are owned in each example, so ids 0 and 1 show the owned side, while 3 and
        // 5 show the offer or what hides it.
        static Exhibit State(string state, int id, float gold) => new("World info", state, stand =>
        {
            var world = WorldDesk.Stage(stand, owned: 3, progress: 0.6f, gold).All[id];
            stand.Layers.Views.Get<PopupWorldInfoView>().Open(world);
        });
    }
}
