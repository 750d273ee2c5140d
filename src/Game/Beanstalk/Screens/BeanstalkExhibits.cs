/*
 * Yields exhibits whose closures all go through Climb, which prepares the made-up player, binds
 * the parts to one another and adds the components, with a Climber last. The Climber's Start
 * writes the records of a run up to the wanted floor instead of waiting for orcs to work, and then
 * calls the closure that opens a screen. The run has to be active before that, since the tree has
 * no branches otherwise.
 */
using Qel.Data;
using Qel.Rewards;
using Qel.Shop;
using Qel.Workers;

namespace Qel.Beanstalk;

/// <summary>The beanstalk in the gallery, with its real rules and a made-up player.</summary>
static class BeanstalkExhibits
{
    public static IEnumerable<Exhibit> Exhibits()
    {
        // The number is the floor being worked on; the floors below it are cleared.
        foreach (var (state, floor) in ((string, int)[])[("garden", 0), ("balloons", 8), ("meadows", 14), ("storm", 20), ("top", 29)])
            yield return new("Beanstalk", state, stand => Climb(stand, floor, run => run.Visit.Open()));
        yield return new("Beanstalk", "clouds ahead", stand => Climb(stand, 3, run => run.LookUpTo(floor: 5)));
        yield return new("Beanstalk", "first visit", stand => Climb(stand, 2, run => run.ArriveAnew()));
        yield return Popup<PopupBeanstalkShopView>("Bean shop", "normal", floor: 10);
        yield return new("Bean shop", "last chance", stand => Climb(stand, 20, _ =>
        {
            stand.Player.BeanstalkShopItemDatas[1].HasPurchase = true;
            stand.Player.SkipBeanstalkEventTime(TimeSpan.FromDays(4)); // a run that ends too soon goes on
            // The last chance is given outright here, but BeanstalkEventManager.HasLastChance also
            // asks that the beans still buy something, hence the climb to floor 20.
            stand.Player.EndBeanstalkEvent(Game.Current.Wall.Utc, hasLastChance: true);
            stand.Layers.Views.Get<PopupBeanstalkShopView>().Show();
        }));
        yield return Popup<PopupBeanstalkPigView>("Bean pig", "lean", floor: 4);
        yield return Popup<PopupBeanstalkPigView>("Bean pig", "full", floor: 29);
        yield return new("Bean pig", "broken", stand => Climb(stand, 0, _ => stand.Layers.Views.Show(new PopupBeanstalkPigRewardView(240))));
        yield return Popup<PopupBeanstalkDoubleRewardView>("Bean offers", "double reward", floor: 29);
        yield return Popup<PopupBeanstalkDoubleSpeedView>("Bean offers", "double speed", floor: 4);
        yield return Popup<PopupBeanstalkSupplyView>("Bean offers", "free orc", floor: 4);
        yield return new("Bean offers", "cards in the shop", stand => Climb(stand, 20, run =>
        {
            // Set by hand, because this exhibit makes its cards without opening the visit.
            run.Visit.InEventBeanstalkView.Value = true;
            stand.Lay(run.Offers.MakeCards());
        }));
    }

    static Exhibit Popup<T>(string name, string state, int floor) where T : UIView, new() =>
        new(name, state, stand => Climb(stand, floor, _ => stand.Layers.Views.Get<T>().Show()));

    /// <summary>Plays a run up to a floor, once all its parts are awake, and then shows something.</summary>
    static void Climb(Stand stand, int floor, Action<Climber> show)
    {
        stand.ShowPurses(new() { Datas = [new(100, 2, 0, 0)] });
        SampleBar.AddTo(stand, elixir: 0, 0, 0, 0, 0, 0, 0);
        var texts = new FloatingTextEffectManager(stand.Layers, stand.Camera, stand.Sprites);
        var granter = new RewardGranter();
        granter.PlugChests((_, _) => { }); // the made-up player has no elders
        granter.Plug(QuestRewardType.Token, (_, _) => { });
        // The Climber stands last, so that its Start finds the others added. A SessionCount of 1
        // makes the tree count as opened before; ArriveAnew takes that back.
        object[] parts =
        [
            texts, new CardDealer(stand.Player, texts), granter, new BeanstalkTree(), new BeanstalkEventManager { SessionCount = 1 },
            new BeanstalkWorkerManager(), new BeanHarvest(), new BeanShop(), new BeanstalkReports(), new BeanEffects(), new EventBeanstalkActionBar(),
            new EventBeanstalkMainView { Inject = part => stand.Prepared(part) }, new BeanstalkVisit(), new BeanstalkEmergencySupplyManager(),
            new SpecialOffers(), stand.Prepared(new Showcase()), new BeanstalkShopCards(),
            new EventBeanstalkButton(), .. BeanstalkInstaller.CreateButtons(), new Climber(floor, show),
        ];
        stand.Bind(new OrderRateConfig());
        stand.Player.Elixir = 5_000;
        stand.Player.HasReportedBeanstalkOpen = true;
        stand.Player.SetShownBeanstalk();
        // Without an active run, tree.Init would leave Branches empty and the Climber would index
        // into nothing.
        stand.Player.ActivateBeanstalkEvent(Game.Current.Wall.Utc);
        // Everything is bound before any component is added, because the parts need each other in
        // a circle: the shop needs the reports, the reports the event manager, and that one the
        // shop.
        foreach (object part in parts) stand.Bind(part);
        foreach (var component in parts.OfType<Component>()) stand.Add(component);
    }

    sealed class Climber(int floor, Action<Climber> show) : Component
    {
        [Inject] public readonly BeanstalkVisit Visit = null!;
        [Inject] public readonly SpecialOffers Offers = null!;
        [Inject] readonly UserData userData = null!;
        [Inject] readonly BeanstalkEventManager events = null!;
        [Inject] readonly EventBeanstalkMainView view = null!;
        [Inject] readonly BeanstalkTree tree = null!;
        [Inject] readonly BeanHarvest harvest = null!;
        [Inject] readonly BeanstalkEmergencySupplyManager supply = null!;
        [Inject] readonly BeanstalkWorkerManager workers = null!;

        public void LookUpTo(int floor)
        {
            Visit.Open();
            view.ScrollToFloor(floor);
        }

        public void ArriveAnew()
        {
            events.SessionCount = 0;
            Visit.Open();
        }

        protected override void Start()
        {
            // Creates the branches and their records now, as the tree would otherwise do so only
            // in its first Update.
            tree.Init();
            foreach (var branch in tree.Branches.Where(branch => branch.Floor < floor))
            {
                // Set directly and not through the tree's Finish, so no report, backup or
                // OnBranchCleared comes of it.
                branch.Status = BeanstalkFloorStatus.Cleared;
                userData.AddRewardUnclaim(branch.Floor, branch.BranchIndex, branch.Reward.RewardType, branch.Reward.Amount, branch.Reward.TokenType);
                // Only the highest cleared floor keeps its rewards on the leaves. For floor 8,
                // those of floors 0 to 6 are dealt with: beans go through the harvest, and other
                // rewards are noted again with amount 0 and not granted.
                if (branch.Floor < floor - 1 && BeanHarvest.IsBeans(branch.Reward)) harvest.ClaimReward(branch);
                else if (branch.Floor < floor - 1) userData.AddRewardUnclaim(branch.Floor, branch.BranchIndex, branch.Reward.RewardType, 0, default);
            }
            tree.UnlockNextFloors();
            // One call opens at most one due branch of a floor, the free one first. The second
            // call opens the premium one beside it, unless clouds cover the floor.
            tree.UnlockNextFloors();
            var worked = tree.Branches[2 * floor];
            // Must come before SetWorker, which stores the progress in the record. A later Init of
            // the tree recalls it from there.
            worked.WorkProgress = worked.Workload * 0.4f;
            // Whole division: floor 8 gives level 3, floor 29 gives level 10.
            tree.SetWorker(worked, 1 + floor / 3);
            // The premium branch of the floor below, for floor 8 number 15. It is cleared, so its
            // orc stands there without working. Floor 0 has none below, and the index would be -1.
            if (floor > 0) tree.SetWorker(tree.Branches[2 * floor - 1], 2 + floor / 3);
            workers.SetCard(0, 1 + floor / 3);
            // Only the "balloons" exhibit climbs to floor 8.
            if (floor == 8) supply.TriggerEmergencySupply();
            show(this);
        }
    }
}
