/*
 * Works through a queue of granted goods, one showing for each. Add only queues; Show opens if
 * something waits, OnShow takes out the first goods and builds their cells, Close sends the
 * rewards flying, and once closing is complete Show is tried again. With two purchases waiting,
 * the popup thus opens twice and then stays shut. IAPManager has paid the goods before they get
 * here.
 */
using Qel.App;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>Shows what has been granted, one purchase after the other. When it closes, the goods fly into the purses.</summary>
sealed class PopupIAPRewardView : PopupView
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Showcase showcase = null!;
    [Inject] readonly ResourcesBar resourcesBar = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    readonly Queue<Goods> waiting = [];
    readonly Element place = new();
    List<(RewardData Reward, RewardCell Cell)> shown = [];
    MapType map;

    public PopupIAPRewardView() : base("All yours", "ribbon_gold")
    {
        Layer = 1; // above the offer that comes next
        HasCloseButton = false;
        Content.Children.Insert(0, Ornaments.Rays(1500));
        Hold(
            place.WithMargin(0, 18),
            Note("Counted twice, by two different orcs.").Middle(),
            Buttons.Green("Great", Close).WithId(CloseId).Wide(420).Centered());
    }

    public void Add(Goods goods) => waiting.Enqueue(goods);

    public override void Show(bool playAnimation = true)
    {
        // Guards the Dequeue in OnShow, which would throw on an empty queue.
        if (waiting.Count > 0) base.Show(playAnimation);
    }

    protected override void OnShow()
    {
        var goods = waiting.Dequeue();
        map = goods.Map;
        var cells = showcase.Cells(goods, 180);
        // Zip pairs by position and ends with the shorter list, so this relies on the showcase
        // making its reward cells in the order of goods.Rewards. OfType leaves out elements of
        // other kinds.
        shown = [.. goods.Rewards.Zip(cells.Children.OfType<RewardCell>())];
        place.Children.Clear();
        place.Children.Add(cells);
        audio.PlaySFX("LevelUp");
        layers.Effects.Rain();
    }

    public override void Close()
    {
        // Checked before base.Close, so that a call on a popup that has closed sends nothing off
        // again.
        if (IsOpen && !HasClosed) shown.ForEach(item => LetFly(item.Reward, item.Cell));
        base.Close();
    }

    void LetFly(RewardData reward, RewardCell cell)
    {
        // Gems count as having a purse on any map, gold and elixir only if the goods are meant for
        // the map the player is on. Gold for the main worlds, shown during an event, therefore
        // bursts instead, as does a reward without a currency.
        bool hasPurseHere = reward.Currency switch
        {
            CurrencyType.Gem => true,
            CurrencyType.Gold or CurrencyType.Elixir => map == userData.CurrentMapType,
            _ => false,
        };
        if (hasPurseHere) resourcesBar.PlayGainResourceEffect(cell.CenterOnScreen, reward.Amount, reward.Currency!.Value);
        else layers.Effects.Burst(cell.CenterOnScreen, Math.Min(reward.Amount, 8), Icons.Get(cell.Reward.Icon), 70);
    }

    protected override void OnCompleteCloseCommand()
    {
        base.OnCompleteCloseCommand();
        Show();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        var source = new RewardSource("Gallery");
        yield return State("no ads", new(source, new(QuestRewardType.Token, 5, StageType.Order), new(QuestRewardType.Gem, 500)) { EndsAds = true });
        // Amounts run from 1 for type 0 to 1 + 7 * 411 = 2878 for type 7, so short and long
        // numbers stand side by side.
        yield return State("full", new(source, [.. Enumerable.Range(0, 8).Select(type => new RewardData((QuestRewardType)type, 1 + type * 411))]));

        static Exhibit State(string state, Goods goods) => new("Shop", $"bought, {state}", stand =>
        {
            stand.ShowPurses(new() { Datas = [new(100, 2, 0, 0)] });
            stand.Bind(stand.Add(new Showcase()));
            var view = stand.Layers.Views.Get<PopupIAPRewardView>();
            view.Add(goods);
            view.Show();
        });
    }
}
