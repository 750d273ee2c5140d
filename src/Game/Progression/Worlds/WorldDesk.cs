/*
 * Joins the rules about worlds to what the player sees: it asks Archipelago and Rent to buy, sail,
 * claim or collect, and starts flights of resources only when they report success. It also decides
 * which worlds deserve a notice, using WorldNews to remember what has been looked at. A static
 * helper sets up a made-up player, with these components bound, for exhibits.
 */
using Qel.Data;
using Qel.Rewards;

namespace Qel.Progression;

/// <summary>What the buttons of all screens about worlds do, with the flights and popups that go with it.</summary>
sealed class WorldDesk : Component
{
    public const string BuyId = "BuyWorld";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Archipelago archipelago = null!;
    [Inject] readonly Rent rent = null!;
    [Inject] readonly WorldNews news = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly IRewardedAds ads = null!;
    [Inject] readonly SpriteUtil sprites = null!;

    public Rent Rent => rent;
    public IRewardedAds Ads => ads;
    public SpriteUtil Sprites => sprites;
    public bool HasWorldPinNoti
    {
        get
        {
            foreach (var world in archipelago.All)
                if (HasUnlockNoti(world) || HasRewardNoti(world)) return true;
            return false;
        }
    }
    /// <summary>The next voyage begins with <see cref="NextMapTransitionScreen"/>, which then waits for whoever has set this.</summary>
    public bool ShouldPlayTransitionScene { get; set; }

    /// <summary>
    /// Lasts until the world is looked at while the player can afford it.
    /// </summary>
    public bool HasUnlockNoti(WorldFacts world) => archipelago.CanBuy(world) && !news.SeenForSale.Contains(world.Id);
    /// <summary>
    /// A milestone keeps its notice until it is claimed, whereas rent loses it once the world has
    /// been looked at.
    /// </summary>
    public bool HasRewardNoti(WorldFacts world) => world.HasMilestone || (rent.IsDue(world) && !news.SeenRent.Contains(world.Id));

    public void ShowInfo(WorldFacts world)
    {
        // Noted only when affordable, so a world viewed while too dear can still raise a notice
        // when there is gold enough.
        if (archipelago.CanBuy(world)) news.SeenForSale.Add(world.Id);
        // Without progress no rent can be due, so looking at an unbuilt world does not use up the
        // notice of its first rent.
        if (world.Progress > 0) news.SeenRent.Add(world.Id);
        views.Get<PopupWorldInfoView>().Open(world);
    }

    public void ShowPrestige(WorldFacts world) => views.Get<PopupPrestigeView>().Open(world);

    public void ExplainCompletion(WorldFacts world) =>
        views.PopupConfirmationView.Show("MAP COMPLETION", $"Upgrade all to max level\nAll workers to level {world.TopOrcLevel}");

    public Element BuyButton(WorldFacts world)
    {
        float price = archipelago.PriceOf(world);
        // The price shown is fixed when the button is made, while the gold is asked for through a
        // function. Buying works out the price again and refuses if the gold falls short.
        var buy = new PriceButton("coin", price, () => userData.Gold, () => archipelago.Buy(world), "Buy").WithId(BuyId);
        return Row(18, new ReducePriceComp(world.Row.UnlockPrice, price), buy.Wide(460));
    }

    /// <summary>Takes the player to a world. If he leaves home for the first time, he is seen off.</summary>
    public void SailTo(WorldFacts world)
    {
        // Highest unlocked world 0 means that only the first is owned. On the other path the
        // screen gets the voyage as a callback, so it decides when to sail.
        if (!ShouldPlayTransitionScene && userData.HighestUnlockedWorld > 0) archipelago.SailTo(world);
        else views.Get<NextMapTransitionScreen>().Open(archipelago.Here, waits: ShouldPlayTransitionScene, () => archipelago.SailTo(world));
    }

    public void ClaimMilestone(WorldFacts world, int index, Element from)
    {
        // Claiming comes first, and a failed claim shows nothing. A milestone without a usable
        // reward is still marked as claimed, only without a flight.
        if (archipelago.ClaimMilestone(world, index) && world.MilestoneReward(index) is { } reward)
            purses.PlayGainEffect(reward, from.CenterOnScreen);
    }

    public void CollectRent(WorldFacts world, bool x2Reward, Element gold, Element elixir)
    {
        if (x2Reward) ads.Watch("WorldMap", Collect);
        else Collect();

        void Collect()
        {
            // Whether rent is due is checked here, after any advertisement, and not when the
            // button is pressed. If it is not, nothing flies.
            if (!rent.CollectReward(world, x2Reward)) return;
            int times = x2Reward ? 2 : 1;
            // The amounts depend on progress and stars, not on the due date, so they still match
            // what was just paid.
            purses.PlayGainResourceEffect(gold.CenterOnScreen, times * Rent.GoldOf(world), CurrencyType.Gold);
            purses.PlayGainResourceEffect(elixir.CenterOnScreen, times * Rent.ElixirOf(world), CurrencyType.Elixir);
        }
    }

    /// <summary>Makes up a player who owns so many worlds, is in the last of them, and has built that so far. For exhibits.</summary>
    public static Archipelago Stage(Stand stand, int owned, float progress, float gold = 0)
    {
        var player = stand.Player;
        player.LoadWorldData();
        // Ids begin at 0, so the last of three owned worlds is 2.
        player.CurrentWorld = owned - 1;
        player.IsUnlockedPrestige = owned > 1;
        player.Gold = gold;
        stand.ShowPurses(new() { Datas = [new(100, 2, 10, 5)] });
        var archipelago = stand.Add(new Archipelago());
        foreach (var world in archipelago.All.Take(owned))
        {
            world.Record.HasUnlocked = true;
            // Worlds already passed always open the way to the next; the present one does so from
            // half its progress, and until then the next is hidden.
            world.Record.CanUnlockNextWorld = !world.IsHere || progress >= 0.5f;
            world.Record.CurrentProgressPoint = (int)(world.Row.MaxProgressPoint * (world.IsHere ? progress : 1));
            // Earlier worlds have more stars: with four owned, ids 0 to 3 get 2, 1, 0 and 0, as
            // far as each world's maximum allows.
            world.Record.PrestigeLevel = Math.Clamp(owned - 2 - world.Id, 0, world.MaxStars);
            // Worlds with odd ids have to wait for their rent, while the others keep the date they
            // have.
            if (world.Id % 2 == 1) world.Record.NextClaimRewardTime = player.HomeTime.AddHours(1.5).Ticks;
            if (world.Progress > 0.25f) player.UpdateWorldMilestoneRewardData(world.Id, 0, true);
        }
        stand.Bind(archipelago);
        stand.Bind(new WorldNews());
        // Rent injects the Archipelago, and the desk injects Rent, the news and the Archipelago,
        // so each is bound before what asks for it.
        stand.Bind(stand.Add(new Rent()));
        stand.Bind(stand.Add(new WorldDesk()));
        return archipelago;
    }
}
