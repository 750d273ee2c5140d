using Qel.Account;
using Qel.Data;
using Qel.Progression;

namespace Qel.Beanstalk;

/// <summary>Where beans are spent, and the way to the tree. After a run it stays for a last chance.</summary>
sealed class PopupBeanstalkShopView() : PopupView("Beanstalk", "ribbon_green")
{
    public const string OpenEventId = "OpenEvent", LastChanceTitle = "LAST CHANCE";
    const string WarningOfLoss = "No new beanstalk grows until these beans are spent, or left for good.";
    const string LastChanceText = "You have a last chance to buy items from the Beanstalk shop. Are you sure you want to quit?";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanShop shop = null!;
    [Inject] readonly BeanstalkVisit visit = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly AvatarConfig avatars = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly BeanEffects effects = null!;
    readonly Grid items = new(3) { Gap = 18, LeastWidth = 250 };
    readonly HashSet<int> news = [];
    Button openEvent = null!;
    Element ripe = null!, lastChance = null!;
    /// <summary>The run after which he was asked whether he leaves his beans. Whoever has said no may go, and finds them here again.</summary>
    int askedAfter;

    protected override void OnInit()
    {
        WideWidth = 1560;
        var info = Buttons.Info(ShowInfo);
        ripe = new Badge(() => userData.HasBeanstalkUnclaimReward() ? 1 : 0, hasNumber: false).WithMargin(0, -12, -34, 0);
        openEvent = Fill(Buttons.Green("Climb", visit.Open, "beanstalk").WithId(OpenEventId).Wide(480).High(110).Centered(), ripe);
        openEvent.OnlyIf(() => !visit.IsNeededBelow, "There is a thief in the village. He comes first.");
        var beans = new CurrencyPill("bean", () => userData.BeanstalkNormalFruit).CenteredVertically();
        Hold(Row(18, RunClock.Of(events, "Event ends in: "), new Element().Growing(), beans, info),
            new ScrollView(items.WithMargin(14, 14)) { Bar = Theme.ScrollBar }, openEvent, lastChance = LastChance(WarningOfLoss, GiveUpLastChance));
    }

    protected override void OnShow()
    {
        news.Clear();
        WhileOpen(userData.OnBeanstalkFruitChanged.Subscribe(_ => MarkStale()));
        WhileOpen(events.OnEventActivated.Subscribe(_ => MarkStale()));
    }

    protected override void OnRefresh()
    {
        news.UnionWith(shop.Items.Where(shop.HasNoti).Select(item => item.ItemId));
        shop.MarkSeen();
        openEvent.IsVisible = events.IsActivated && !visit.InEventBeanstalkView.Value;
        lastChance.IsVisible = events.HasLastChance;
        items.Children.Clear();
        foreach (var item in shop.Items)
        {
            var row = shop.RowOf(item);
            var goods = BeanstalkShopItem.PictureOf(row.Reward, sprites, avatars);
            items.Children.Add(new BeanstalkShopItem(item, row, goods, userData, news.Contains(item.ItemId) && shop.CanBuy(item), () => Ask(item, goods)));
        }
    }

    void ShowInfo() => views.Show(new KelvraPassInfo(
        ("orc", "Put orcs on leaves. Click what falls down."),
        ("beanstalk", "Beans lift the clouds over the next leaves."),
        ("bean", "They buy what is here, and spoil when the next beanstalk grows.")));

    void Ask(BeanstalkShopItemData item, Element goods)
    {
        if (!shop.CanBuy(item)) views.PopupConfirmationView.Show("WARNING", "Not enough beans!");
        else views.PopupConfirmationView.Show("CONFIRMATION", "Exchange rewards?", onYes: () => Exchange(item, goods.CenterOnScreen));
    }

    void Exchange(BeanstalkShopItemData item, Vector2 at)
    {
        if (!shop.Buy(item)) return;
        var reward = shop.RowOf(item).Reward;
        layers.Effects.Burst(at, 12, Icons.Get("star"));
        if (reward.RewardType != QuestRewardType.Avatar) effects.Show(reward, at);
    }

    public override void Close()
    {
        if (!events.HasLastChance) GiveUpLastChance();
        else if (events.IsHeldUp) PutOff(); // he may want to see first what he needs
        else if (askedAfter == userData.BeanstalkActivationCount) base.Close();
        else AskToLeave();
    }

    void AskToLeave()
    {
        askedAfter = userData.BeanstalkActivationCount;
        views.PopupConfirmationView.Show(LastChanceTitle, LastChanceText, onYes: GiveUpLastChance, flipButtonLayout: true, hideCloseButton: true);
    }

    void PutOff()
    {
        events.IsShopPutOff = true;
        base.Close();
    }

    void GiveUpLastChance()
    {
        userData.ClearBeanstalkLastChance();
        base.Close();
    }
}
