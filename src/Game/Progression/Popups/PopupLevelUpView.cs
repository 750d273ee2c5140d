/*
 * Celebrates the levels from the first unpaid one up to the player's present one in a single
 * popup. Init notes where to begin in UnclaimedLevels, which saves it, so an unpaid level outlasts
 * the view. Show opens only while that record names a level already reached; OnShow then adds up
 * the pay, builds the panel and keeps the rewards in a list. Close pays out that list and moves
 * the record on. IsBuilt has to be set before the popup shows, as OnShow filters the opened stages
 * with it.
 */
using Qel.App;
using Qel.Data;

namespace Qel.Progression;

/// <summary>The player's new level, what it pays and what it opens. It pays when it closes, whoever closes it.</summary>
sealed class PopupLevelUpView : UIView
{
    const int NewcomerLevel = 3;
    static readonly BoxStyle medal = Theme.Badge with { Radius = 135, LipHeight = 14, BorderWidth = 10 };
    [Inject] readonly UserData userData = null!;
    [Inject] readonly UserLevelConfig levels = null!;
    [Inject] readonly UnclaimedLevels unclaimed = null!;
    [Inject] readonly ProductionChainGraph graph = null!;
    [Inject] readonly WorkerLevelConfig orcs = null!;
    [Inject] readonly UserDataConfig names = null!;
    [Inject] readonly StageVariantsConfig variants = null!;
    [Inject] readonly ResourcesBar resourcesBar = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    /// <summary>
    /// Filled by OnShow and paid by CollectReward. The cell gives both the amount and the point on
    /// the screen from which it flies.
    /// </summary>
    readonly List<(CurrencyType Currency, RewardCell Cell)> rewards = [];
    /// <summary>The last level that it pays.</summary>
    int level;

    public PopupLevelUpView() : base(new Element { Width = 996, Margin = new(0, 330, 0, 60) })
    {
        ClosesOnTapOutside = false;
        IsListed = false;
        Content.Centered().CenteredVertically();
    }

    /// <summary>Whether this world knows a stage. The tables speak of some that are still to come.</summary>
    public Func<StageType, bool> IsBuilt { get; set; } = _ => true;

    /// <summary>There is something to celebrate from this level on, up to the present one.</summary>
    public void Init(int from) => unclaimed.First = unclaimed.First is > 0 and var known ? Math.Min(known, from) : from;

    /// <summary>
    /// A record of 0 means that nothing is owed, as when an earlier popup has paid for all levels.
    /// Past this check First lies between 1 and the present level, so OnShow has at least one level
    /// to celebrate; with none, reached[0] would throw.
    /// </summary>
    public override void Show(bool playAnimation = true)
    {
        if (unclaimed.First > 0 && unclaimed.First <= userData.Level) base.Show(playAnimation);
    }

    protected override void OnShow()
    {
        rewards.Clear();
        // Kept for CollectReward, since the player may rise further while the popup is open, and
        // those levels are not in this sum.
        level = userData.Level;
        // Both ends count: First 3 at level 5 gives 5 - 3 + 1 = 3 entries, the levels 3, 4 and 5.
        int[] reached = [.. Enumerable.Range(unclaimed.First, level - unclaimed.First + 1)];
        var cells = new Flow { Gap = 24 };
        var (gold, gems) = levels.GetRewards(reached[0], level);
        if (gold > 0) Offer(CurrencyType.Gold, new(userData.RewardIconDictionary[QuestRewardType.Gold], gold));
        if (gems > 0) Offer(CurrencyType.Gem, new("gem", gems, ElderRarity.Epic));

        var opened = reached.SelectMany(graph.GetAvailableStages).Where(IsBuilt).ToList();
        // The player's level caps the growth of orcs until the table of orcs ends: with a MaxLevel
        // of 20, level 22 still says 20.
        var growth = Heading($"<sprite name=orc> Orcs can now grow to level {Math.Min(level, orcs.MaxLevel)}").Middle();
        var advice = Hint("Drag one onto its equal, and two make a stronger one.").Middle().If(level <= NewcomerLevel);
        // The hint on prices is shown only if the next level makes an orc dearer; at an equal
        // price it would announce nothing.
        float price = userData.GetOrcPrice(level), next = userData.GetOrcPrice(level + 1);
        string elixir = userData.RewardIconDictionary[QuestRewardType.Elixir];
        var prices = Hint($"An orc costs <sprite name={elixir}> {Utility.MoneyToString(price)} now, and {Utility.MoneyToString(next)} from level {level + 1} on.")
            .Middle().If(next > price);
        var take = Buttons.Green(rewards.Count > 0 ? "Take it" : "Go on", Close).WithId(PopupView.CloseId).Wide(420).Centered();
        // The part on orcs goes by the first level celebrated, not the last. With a MaxLevel of
        // 20, going from 19 to 22 still shows it, as growth to 20 is news, while going from 21 to
        // 22 hides it.
        var inside = Column(30, Column(6, growth, advice, prices).If(reached[0] <= orcs.MaxLevel), cells.If(rewards.Count > 0), Opened(opened), take);
        var paper = new Element { Margin = new(30, 87, 30, 45), Background = Theme.Paper };
        Content.Children.Clear();
        // The medal goes in first, so that it lies behind the frame, and the banner last, on top.
        Fill(Content, Medal(level), new Element { Background = Theme.Frame }, paper, inside.WithMargin(66, 138, 66, 82), Banner());
        audio.PlaySFX("LevelUp");
        layers.Effects.Rain();

        void Offer(CurrencyType currency, Reward reward)
        {
            var cell = new RewardCell(reward, 180);
            cells.Children.Add(cell);
            rewards.Add((currency, cell));
        }
    }

    /// <summary>
    /// Pays before the base closes. A popup that is not open or has closed already pays nothing,
    /// which matters because the list keeps its entries until the next OnShow and a second call
    /// would pay them again.
    /// </summary>
    public override void Close()
    {
        if (IsOpen && !HasClosed) CollectReward();
        base.Close();
    }

    void CollectReward()
    {
        // Levels won while the popup was open stay unpaid: shown at level 5 and closed at level 7,
        // it leaves 6 as the first one owed. Otherwise 0 clears the record.
        unclaimed.First = userData.Level > level ? level + 1 : 0;
        foreach (var (currency, cell) in rewards)
        {
            resourcesBar.PlayGainResourceEffect(cell.CenterOnScreen, cell.Reward.Amount, currency);
            userData.ChangeResource(currency, (float)cell.Reward.Amount, "LevelUp");
        }
    }

    /// <summary>Rises behind the panel, like the sun.</summary>
    static Element Medal(int level)
    {
        var number = Plain($"{level}", Theme.Level.Scale(2.4f)).Middle().WithMargin(0, 0, 0, 30);
        var badge = Overlay(number).Wide(270).High(270).On(medal);
        badge.Beat(0.04f);
        return Overlay(Ornaments.Rays(1100), badge).At(Align.Center, Align.Start).WithMargin(0, -290, 0, 0);
    }

    static Element Banner() => Ornaments.Ribbon("Level up", "ribbon", 810).At(Align.Center, Align.Start).WithMargin(0, -63, 0, 0);

    /// <summary>
    /// The column hides itself when nothing has opened. A single stage gets a narrower, centred
    /// list instead of the full width.
    /// </summary>
    Rows Opened(List<StageType> stages)
    {
        var list = new Grid(1) { Gap = 12, LeastWidth = 400 };
        foreach (var stage in stages)
        {
            var name = Heading(variants.NameOf(stage, names)).CenteredVertically().Growing();
            list.Children.Add(Row(18, Icon(stage.Icon, 72), name).On(Theme.Row, 24, 12));
        }
        return Column(12, Note("New on the island").Middle(), stages.Count == 1 ? list.Wide(540).Centered() : list).If(stages.Count > 0);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("normal", first: 4, level: 4, StageType.Syrup);
        yield return State("pays nothing", first: 2, level: 2);
        yield return State("full", first: 3, level: 5,
            StageType.Syrup, StageType.Pancake, StageType.TradingDock, StageType.ExpansionMap_1, StageType.TinOreMining);

        static Exhibit State(string state, int first, int level, params StageType[] opened) => new("Level up", state, stand =>
        {
            var levels = new UserLevelConfig
            {
                Datas = [new(6, 2, 0, 0), new(116, 2, 0, 0), new(396, 11, 51, 5), new(1_096, 22, 76, 5), new(2_896, 43, 123_456_789, 10)],
            };
            stand.Bind(new StageVariantsConfig());
            // Every opened stage gets a node at the level shown, the last of those that OnShow
            // asks the graph about.
            var nodes = opened.ToDictionary(stage => stage, stage => new ProductionStageNode(stage, level, 0, 0, false, false, []));
            stand.Bind(new ProductionChainGraph { Nodes = new(nodes) });
            stand.Player.Levels = levels;
            stand.Player.MapData.Level = level;
            stand.Player.MapData.Xp = levels.GetXpRange(level).X;
            stand.ShowPurses(levels);
            var rows = Enumerable.Range(1, 4).Select(row => new WorkerLevelDataConfig((WorkerLevel)row, 3, 1, 2, 0, 1));
            stand.Bind(new WorkerLevelConfig { WorkerLevelDatas = [.. rows] });
            var view = stand.Layers.Views.Add(new PopupLevelUpView());
            // Init has to follow the binding of the player's level and precede Show, which would
            // find no unpaid level and stay shut.
            view.Init(first);
            view.Show();
        });
    }
}
