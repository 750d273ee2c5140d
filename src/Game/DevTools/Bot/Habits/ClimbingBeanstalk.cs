/*
 * Plays the beanstalk event in short visits. Act opens the event's shop when a visit is due, buys
 * at most one item and goes on to the tree, where Climb repeats one move at a time until time runs
 * out or nothing is worth waiting for. Each move method returns true if it did something, which
 * makes Climb start again from the most important move. Answer leads back out through the views of
 * the event, and CloseDownTo uses it, by way of the bot, to clear what lies on top. The event can
 * end during a visit, so its state is checked again along the way.
 */
using Qel.Beanstalk;
using Qel.Data;
using Qel.Shop;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Spends one minute in eight on the beanstalk: picks what has dropped, buys and merges orcs, and moves them up.</summary>
sealed class ClimbingBeanstalk : Habit
{
    /// <summary>
    /// Interval serves twice: as the time between visits, and as the shortest wait for a bean that
    /// makes double speed worth an ad.
    /// </summary>
    const float VisitSeconds = 45, Interval = 480, LongestScroll = 10;
    /// <summary>The share of its elixir that it may spend in one visit.</summary>
    const float Share = 0.3f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly BeanstalkAreaConfig areas = null!;
    [Inject] readonly BeanShop shop = null!;
    [Inject] readonly EventBeanstalkActionBar bar = null!;
    [Inject] readonly EventBeanstalkMainView view = null!;
    [Inject] readonly BeanstalkEmergencySupplyManager supply = null!;
    /// <summary>
    /// On the clock of Bot.Now. It is 0 in a new habit, so the first visit need not wait.
    /// </summary>
    double nextVisit;

    /// <summary>The tree may go while an ad runs. Then that gives a ticket instead.</summary>
    bool IsOver => !events.IsActivated;

    public override void Act()
    {
        bool isPointedAt = Hand.Find(HudRank.EventBeanstalk.Id) is FeatureButton { IsPointedAt: true };
        // A last chance overrides everything else. Otherwise the event must be active, and either
        // the interval is over or the button is pointed at.
        if (!events.HasLastChance && (!events.IsActivated || Bot.Now < nextVisit && !isPointedAt)) return;
        Hand.Open<PopupBeanstalkShopView>(HudRank.EventBeanstalk.Id);
        // Counted from the opening of the shop, so the 480 seconds include the time in the tree.
        nextVisit = Bot.Now + Interval;
        if (shop.Items.Find(shop.CanBuy) is { } item)
        {
            Hand.Open<PopupConfirmationView>(BeanstalkShopItem.IdOf(item));
            Hand.Press(PopupConfirmationView.YesId, until: () => item.HasPurchase);
            Bot.Note("first bean spent");
            CloseDownTo<PopupBeanstalkShopView>();
        }
        // With a last chance the shop can open although the event is not active. Then there is no
        // tree to enter.
        if (!events.IsActivated) return;
        Hand.Press(PopupBeanstalkShopView.OpenEventId, until: () => view.IsOpen);
        Climb();
    }

    public override bool Answer(UIView front)
    {
        if (front == view)
        {
            Hand.WaitUntil(() => !view.IsPlayingEventIntro, LongestScroll);
            // This brings up the question whether to leave, which the next branch answers when the
            // bot asks again.
            Hand.Press(HudRank.ExitEvent.Id, until: () => Hand.Front != view);
        }
        else if (front is PopupExitBeanstalkEvent && view.IsOpen) Hand.Press(PopupExitBeanstalkEvent.ExitId);
        else if (front is PopupConfirmationView { Title: PopupBeanstalkShopView.LastChanceTitle }) Hand.Press(PopupConfirmationView.YesId);
        else return false;
        return true;
    }

    void Climb()
    {
        double end = Bot.Now + VisitSeconds;
        TakeBox();
        // Worked out after the box, so that its elixir counts. With 1000 elixir the reserve is 700
        // for the whole visit, and what is earned meanwhile may be spent too.
        double reserve = userData.Elixir * (1 - Share);
        while (Bot.Now < end && events.IsActivated)
        {
            Hand.WaitUntil(() => !view.Scroll.Glide.IsLocked, LongestScroll);
            CloseDownTo<EventBeanstalkMainView>();
            // The first move that succeeds ends the chain. Ripe beans come first, and elixir is
            // spent only when no orc at hand can be placed or merged.
            if (Pick() || Staff() || Merge() || Buy(reserve) || TakeFreeOrc() || DoubleSpeed() || BreakPig()) continue;
            // With 20 seconds left and the next bean due in 30, waiting gains nothing, so the
            // visit ends.
            if (tree.NextToFinish is not { } next || Bot.Now + tree.RemainingTime(next) > end) return;
            Hand.Wait(1);
        }
    }

    void CloseDownTo<T>() where T : UIView
    {
        // Gives a popup that follows the last move time to appear before the front is looked at.
        Hand.Wait(0.3f);
        while (Hand.Front is { } front and not T)
            if (!Bot.Answer(front)) Hand.Close(front);
    }

    bool Pick()
    {
        // Only one bean is picked per call. Climb comes back here for the next, after closing what
        // this one may have brought up.
        if (Array.Find(view.Scroll.Places, place => place.Branch.IsRipe) is not { } ripe) return false;
        Hand.ScrollTree(view, ripe.Branch.Floor);
        Hand.Press(ripe.Bean, until: () => !ripe.Branch.IsRipe);
        if (userData.TotalFruitCollected > 0) Bot.Note("first bean");
        if (ripe.Branch.Floor == areas.GetFloorRange(2).Last) Bot.Note("third bean area");
        if (ripe.Branch == tree.Branches[^1]) Bot.Note("top of the beanstalk");
        return true;
    }

    /// <summary>Gives an empty leaf the best orc who idles nearby, or else the best card.</summary>
    bool Staff()
    {
        if (Array.FindLast(view.Scroll.Places, place => place.Branch is { IsOpen: true, HasWorker: false }) is not { } empty) return false;
        // The highest level wins among idle orcs and cards alike. On a tie the idle orc goes, as
        // it comes first in the sequence.
        return Carry(FreeOrcsNear(empty).MaxBy(orc => orc.Level), empty);
    }

    bool Merge()
    {
        // Orcs at work are improved before two cards are merged with each other, as this raises a
        // growing branch at once.
        foreach (var place in view.Scroll.Places.Where(place => place.Branch.IsWorking))
            if (Carry(FreeOrcsNear(place).FirstOrDefault(place.Merges), place)) return true;
        var pair = bar.ActionSlots.Where(slot => !slot.IsEmpty && bar.CanMerge(slot.Level))
            .GroupBy(slot => slot.Level).FirstOrDefault(same => same.Count() > 1);
        if (pair?.ToArray() is not [var kept, var given, ..]) return false;
        Hand.Merge(given.Item, kept.Item);
        return true;
    }

    bool Buy(double reserve)
    {
        // With a reserve of 700 and a price of 50, it buys at 750 elixir but not at 749. The empty
        // slot found here later shows that the orc has arrived.
        if (tree.Branches.All(branch => branch.IsCleared) || bar.FirstEmptySlot is not { } slot || userData.Elixir - bar.GetSpawnPrice() < reserve) return false;
        Hand.Press(bar.SpawnButton, until: () => !slot.IsEmpty);
        return true;
    }

    bool TakeFreeOrc()
    {
        if (!userData.BeanstalkMainData.IsSupplyActive || bar.FirstEmptySlot == null) return false;
        Hand.Open<PopupBeanstalkSupplyView>(HudRank.BeanstalkSupply.Id);
        Hand.PressForAd(PopupBeanstalkSupplyView.ClaimId, until: () => !userData.BeanstalkMainData.IsSupplyActive || IsOver);
        return true;
    }

    void TakeBox()
    {
        // Runs before the loop of Climb, so it has to wait for the intro and clear the screen by
        // itself.
        if (!supply.HasTrigger) return;
        Hand.WaitUntil(() => !view.IsPlayingEventIntro, LongestScroll);
        CloseDownTo<EventBeanstalkMainView>();
        Hand.Open<PopupEmergencySupplyView>(HudRank.BeanstalkBox.Id);
        Hand.PressForAd(PopupEmergencySupplyView.IdOf(CurrencyType.Elixir), until: () => !supply.HasTrigger || IsOver);
    }

    bool BreakPig()
    {
        if (!Bot.Pays || userData.GetBeanstalkPiggyState() != BeanstalkPiggyState.Max) return false;
        Hand.Open<PopupBeanstalkPigView>(HudRank.BeanstalkPig.Id);
        Hand.Buy(IAPPurchaseButton.BuyId, until: () => userData.BeanstalkMainData.Pig.Total == 0);
        Bot.Note("first pig");
        return true;
    }

    bool DoubleSpeed()
    {
        // Pays off only if the next bean would otherwise take as long as the break between two
        // visits, or longer.
        if (!events.CanDoubleSpeed || tree.NextToFinish is not { } next || tree.RemainingTime(next) < Interval) return false;
        Hand.Open<PopupBeanstalkDoubleSpeedView>(HudRank.BeanstalkDoubleSpeed.Id);
        Hand.PressForAd(PopupBeanstalkDoubleSpeedView.BoostId, until: () => events.IsDoubleSpeed || IsOver);
        return true;
    }

    /// <summary>
    /// For a goal on floor 5, orcs on cleared branches of floors 4 to 6 count. Cards in the bar
    /// count for any floor.
    /// </summary>
    IEnumerable<OrcCard> FreeOrcsNear(BranchPlace goal) => view.Scroll.Places
        .Where(place => place.Branch is { IsCleared: true, HasWorker: true } && Math.Abs(place.Branch.Floor - goal.Branch.Floor) <= 1)
        .Select(OrcCard (place) => place.Worker).Concat(bar.ActionSlots.Where(slot => !slot.IsEmpty).Select(slot => slot.Item));

    bool Carry(OrcCard? orc, BranchPlace goal)
    {
        if (orc == null) return false;
        Hand.ScrollTree(view, goal.Branch.Floor);
        // A level of 0 marks the dragged card as empty, which holds for placing and merging alike.
        Hand.Drag(orc, goal, until: () => orc.Level == 0);
        return true;
    }
}

static class BeanstalkMoves
{
    extension(Hand hand)
    {
        /// <summary>Turns the wheel until a floor and those next to it are in sight.</summary>
        public void ScrollTree(EventBeanstalkMainView view, int floor)
        {
            // Way is measured anew after each turn. A floor at 500 seen from 300 asks for 200, and
            // at 440 the remaining 60 is close enough. Eight turns are the limit, so a tree that
            // does not move cannot hold up the bot.
            for (int turn = 0; turn < 8 && MathF.Abs(Way()) > 80; turn++) hand.Scroll(view.Scroll, Way());

            float Way() => view.Scroll.OffsetOf(floor) - view.Scroll.Glide.Offset;
        }
    }
}
