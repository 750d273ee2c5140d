/*
 * Shows the pass and the daily tasks as tabs of one page. OnShow builds the pages anew for what
 * the player has at that moment, and changes in either manager, or a purchase, only mark the view
 * stale, so that OnRefresh reads everything again. When the season has ended with nothing left to
 * claim and no premium track bought, Close asks first, and Quit is the way out that closes the
 * book for good.
 */
using Qel.Analytics;
using Qel.Data;
using Qel.Production;
using Qel.Shop;

namespace Qel.Progression;

/// <summary>The season pass and the daily tasks, a tab for each that the player has.</summary>
sealed class KelvraPassView() : PageView("Season")
{
    const string LastChance = "You have a last chance to receive rewards from the Kelvra Pass . Are you sure you want to quit?";
    [Inject] readonly KelvraPassManager pass = null!;
    [Inject] readonly DailyTaskManager daily = null!;
    [Inject] readonly QuestTextConfig texts = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly IAPManager iap = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly Layers layers = null!;
    readonly Element book = new() { Grow = 1, Margin = new(24, 20, 24, 24) };
    PassPage? passPage;
    DailyTaskView? dailyPage;
    Element lastChance = null!;
    bool onDailyTasks, hasPass;
    int passRewards, dailyRewards;

    public void Open(bool onDailyTasks)
    {
        // Set before Show, because OnShow picks the first tab by it.
        this.onDailyTasks = onDailyTasks;
        Show();
    }

    protected override void OnInit()
    {
        WideWidth = 2000;
        // The last chance panel is held all the time, and OnRefresh decides whether it is seen.
        Hold(book, lastChance = PopupView.LastChance("Your last chance to receive rewards from the Kelvra Pass.", Quit).WithMargin(24, 0, 24, 24));
    }

    protected override void OnShow()
    {
        WhileOpen(Observable.Merge(pass.OnChanged, daily.OnChanged).Subscribe(_ => MarkStale()));
        WhileOpen(iap.OnPurchaseSuccessEvent.Subscribe(_ => MarkStale()));
        passPage = pass.IsReady ? new(pass, sprites, views, goal => goal.PassTitle(texts.Texts[goal.Row.QuestKey], worlds), Fly, Offer) : null;
        dailyPage = daily.IsInitialized ? new(daily, texts, sprites, Fly) : null;
        // Kept as it was on opening. FollowSeason may close the book while the player looks, which
        // turns IsReady false, and the last chance must still hold then.
        hasPass = passPage != null;
        Title = hasPass ? "Season" : "Daily tasks";
        var tabs = new Tabs { Changed = _ => daily.IsNewTaskData = false };
        // The counter is read through a function, since OnRefresh sets its field later.
        if (passPage != null) tabs.Add("Kelvra Pass", passPage.On(Theme.Paper, 24, 24), () => passRewards);
        if (dailyPage != null) tabs.Add("Daily tasks", dailyPage.On(Theme.Paper, 24, 24), () => dailyRewards);
        if (onDailyTasks) daily.IsNewTaskData = false;
        // The daily tasks are tab 1 only behind the pass. Alone they are the first tab and need no
        // switch.
        if (onDailyTasks && passPage != null) tabs.Show(1);
        // This only notes the level. The track scrolls when it is next laid out, so it can be
        // called before the page is in the book.
        passPage?.ScrollToPresent();
        book.Children.Clear();
        book.Children.Add(tabs);
    }

    protected override void OnRefresh()
    {
        passPage?.Refresh();
        dailyPage?.Refresh();
        lastChance.IsVisible = IsLastChance;
        passRewards = pass.Unclaimed.Count();
        dailyRewards = daily.ClaimableCount;
    }

    void Offer()
    {
        // A running season offers the paid side of all levels, since they can still be reached. An
        // ended one offers just what the purchase would pay: at step 5, levels 0 to 4.
        var places = pass.Places.Where(place => place.IsVip && (!pass.HasEnded || place.Level < pass.CurrentStep));
        var rewards = places.Select(pass.RewardOf).Select(reward => sprites.GetReward(reward));
        views.Show(new KelvraPassBuyIAPView(PremiumTrack.Sku, rewards, pass.HasEnded)
        {
            Bought = () => log.LogPassClickActivate(pass.CurrentStep + 1, pass.Season.ElapsedSeconds),
        });
    }

    /// <summary>
    /// Only the show. For the pass, ClaimReward has already paid and saved when this is called.
    /// </summary>
    void Fly(RewardData reward, Element from)
    {
        layers.Effects.Burst(from.CenterOnScreen, 14, Icons.Get("star"));
        purses.PlayGainEffect(reward, from.CenterOnScreen);
    }

    /// <summary>Whoever has taken all of an ended season can still buy its premium track, but only while this is open.</summary>
    bool IsLastChance => hasPass && pass is { HasEnded: true, IsActivated: false, HasUnclaimReward: false };

    /// <summary>
    /// In the last chance this closes nothing but asks, and the answer comes back through Quit.
    /// </summary>
    public override void Close()
    {
        if (!IsLastChance) base.Close();
        else views.PopupConfirmationView.Show("LAST CHANCE", LastChance, Quit, flipButtonLayout: true, hideCloseButton: true);
    }

    void Quit()
    {
        // Must come before Close. The season is still ended and unpaid for, so with hasPass set
        // IsLastChance would hold and the question would come again.
        hasPass = false;
        // With nothing left to claim this pays nothing and just closes the book.
        pass.UnclaimedReward();
        Close();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("pass", reached: 5, isPremium: false, onDailyTasks: false);
        yield return State("pass, full", reached: 21, isPremium: true, onDailyTasks: false);
        yield return State("daily tasks", reached: 1, isPremium: false, onDailyTasks: true);
        yield return new("Season", "last chance", stand =>
        {
            Stage(stand, reached: 5, isPremium: false, () => stand.Layers.Views.Get<KelvraPassView>().Open(onDailyTasks: false));
            var record = stand.Player.Part<PassBook>().Record;
            // Takes the free side of all levels below the present one. The paid sides are shut
            // without the premium track, so nothing is left to claim.
            for (int level = 0; level < record.CurrentStep; level++) record.RewardData[level] = new() { IsClaimedFree = true };
            int days = Game.Current.Lasting.Scope.Get<KelvraPassConfig>().DurationPass;
            // With 3 days the start lies 3 days less a second ago. SetDefaultDate leaves it alone,
            // as it is a start already.
            record.DateTimeLocalValue = Game.Current.Wall.Local.AddDays(-days).AddSeconds(1); // it ends while he looks
        });

        static Exhibit State(string state, int reached, bool isPremium, bool onDailyTasks) => new("Season", state, stand =>
            Stage(stand, reached, isPremium, () => stand.Layers.Views.Get<KelvraPassView>().Open(onDailyTasks)));
    }

    /// <summary>Shows the screen to somebody in the middle of a day and of a season, for exhibits.</summary>
    public static void Stage(Stand stand, int reached, bool isPremium, Action show)
    {
        var player = stand.Player;
        var (pass, tasks) = (player.Part<PassBook>(), player.Part<TaskBook>());
        // Lets FollowSeason go on whatever the player's level is, and keeps Begin from announcing
        // a new pass.
        pass.HasUnlockedKelvraPass = tasks.HasUnlockedDailyTask = true;
        pass.Record.CurrentStep = reached;
        pass.Record.IsActivated = isPremium;
        pass.Record.QuestValueDic[reached] = new() { Value = 9 };
        // Leaves the last two reached levels to claim: with 5 reached, levels 0 to 2 are taken and
        // 3 and 4 wait. With 1 reached the loop does not run.
        for (int level = 0; level < reached - 2; level++) pass.Record.RewardData[level] = new() { IsClaimedFree = true };
        tasks.Present = new()
        {
            LastResetTime = Game.Current.Wall.Local,
            QuestValueDic = ((int[])[0, 1, 2, 3, 4, 7, 8, 10, 11, 12]).ToDictionary(id => id, id => new QuestGoal { Value = 40 + id }),
            ClaimedTasks = [0, 3, 4],
        };
        stand.ShowPurses(new() { Datas = [new(100, 2, 10, 5)] });
        stand.Bind(new Tables().Read<DailyTaskConfig>("Map_World_01"));
        stand.Bind(new Clan(player, new StageManager(), new(), Game.Current.Scope.Get<UserDataConfig>(), new()));
        var daily = stand.Add(new DailyTaskManager());
        stand.Bind(stand.Add(new KelvraPassManager()));
        stand.Bind(daily);
        // FollowSeason waits 0.1 seconds before it begins. Shown sooner, the pass would not be
        // ready and OnShow would leave out its tab.
        stand.Layers.Hud.Play(new TweenSequence().Wait(0.25f).Call(show)); // when the two have begun
    }
}
