using Qel.App;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>Shows what has been granted, one purchase after the other. When it closes, the goods fly into the purses.</summary>
sealed class PopupIAPRewardView : PopupView
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly ResourcesBar resourcesBar = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    readonly Queue<Goods> waiting = [];
    readonly List<(RewardData Reward, RewardCell Cell)> shown = [];
    readonly Flow cells = new() { Gap = 24 };
    MapType map;

    public PopupIAPRewardView() : base("All yours", "ribbon_gold")
    {
        Layer = 1; // above the offer that comes next
        HasCloseButton = false;
        Content.Children.Insert(0, Ornaments.Rays(1500));
        Hold(cells.WithMargin(0, 18), Note("Counted twice, by two different orcs.").Middle(), Buttons.Green("Great", Close).WithId(CloseId).Wide(420).Centered());
    }

    public void Add(Goods goods) => waiting.Enqueue(goods);

    public override void Show(bool playAnimation = true)
    {
        if (waiting.Count > 0) base.Show(playAnimation);
    }

    protected override void OnShow()
    {
        var goods = waiting.Dequeue();
        map = goods.Map;
        shown.Clear();
        cells.Children.Clear();
        if (goods.EndsAds) cells.Children.Add(NoAdsMark(180));
        using (dataFlow.ForceRewardsTo(map))
            foreach (var reward in goods.Rewards) shown.Add((reward, new(sprites.GetReward(reward), 180)));
        foreach (var (_, cell) in shown) cells.Children.Add(cell);
        audio.PlaySFX("LevelUp");
        layers.Effects.Rain();
    }

    public static Element NoAdsMark(float size) =>
        Overlay(Icon("no_ads", size * 0.64f).At(Align.Center, Align.Start).WithMargin(0, size * 0.08f, 0, 0),
            Number("No ads").Middle().At(Align.Fill, Align.End).WithMargin(8, 0, 8, 12)).Wide(size).High(size).On(Theme.Rare);

    public override void Close()
    {
        if (IsOpen && !HasClosed) shown.ForEach(item => LetFly(item.Reward, item.Cell));
        base.Close();
    }

    void LetFly(RewardData reward, RewardCell cell)
    {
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
        yield return State("full", new(source, [.. Enumerable.Range(0, 8).Select(type => new RewardData((QuestRewardType)type, 1 + type * 411))]));

        static Exhibit State(string state, Goods goods) => new("Bought", state, stand =>
        {
            stand.ShowPurses(new() { Datas = [new(100, 2, 0, 0)] });
            var view = stand.Layers.Views.Get<PopupIAPRewardView>();
            view.Add(goods);
            view.Show();
        });
    }
}
