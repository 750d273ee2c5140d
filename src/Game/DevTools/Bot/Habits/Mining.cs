/*
 * Plays the ore mine as a list of deeds in order of precedence, from claiming an order down to
 * doubling the speed. A deed returns true if it did something, and the list then starts again from
 * the top, because it may have opened the way for an earlier one. The first pass in which no deed
 * applies ends the turn. MineMoves adds to Hand the scrolling and the station moves that the deeds
 * share, and the reply that Answer gives to the starter pack's question.
 */
using Qel.Data;
using Qel.Features;
using Qel.Miner;
using Qel.Production;
using Qel.Shop;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Claims orders, keeps the best orcs where the order's ore lies, opens areas as soon as it may, and buys the cheapest of the rest.</summary>
sealed class Mining : Habit
{
    const int MostDeeds = 8;

    [Inject] readonly UserData player = null!;
    [Inject] readonly EventMinerManager mine = null!;
    [Inject] readonly EventMinerManagerMainView view = null!;
    [Inject] readonly EventMinerActionBar bar = null!;
    [Inject] readonly MinerDoubleSpeed boost = null!;
    [Inject] readonly MinerEmergencySupplyManager supply = null!;

    /// <summary>
    /// Evaluated anew at each use, so it shows the slots as they are after the last drag.
    /// </summary>
    IEnumerable<ActionSlot> Cards => bar.ActionSlots.Where(slot => !slot.IsEmpty);

    /// <summary>What it may spend: the price of an area that it may open is put aside.</summary>
    float Spare => player.MinerCurrency - (Array.Find(mine.Stages, stage => stage is { HasUnlocked: false, IsLevelReached: true })?.Price ?? 0);

    public override void Act()
    {
        // A screen in front ends the turn, as the deeds scroll and drag in the mine itself. The
        // cap keeps a turn finite while deeds go on succeeding.
        for (int deeds = 0; deeds < MostDeeds && Hand.Front == null; deeds++)
            if (!(Claim() || Unlock() || Staff() || Merge() || Spend() || TakeSupply() || DoubleSpeed())) return;
    }

    public override bool Answer(UIView front) => Hand.LetLastChancePass(front);

    bool Claim()
    {
        if (mine.Order.CurOrder is not { IsDelivered: true } order) return false;
        if (!view.HasPanels) Hand.ScrollMine(view, 0);
        Hand.Press(view.HasPanels ? MinerOrder.ClaimId : MinerOrderItemUi.ClaimId, until: () => mine.Order.CurOrder != order);
        Bot.Note("first ore order");
        return true;
    }

    bool Unlock()
    {
        if (Array.Find(mine.Stages, stage => stage.CanUnlock) is not { } area) return false;
        Hand.ScrollMine(view, view.OffsetOf(area));
        // The press either unlocks the area at once or brings up a question, so either ends the
        // wait. Only the question needs the second press.
        Hand.Press(MinerAreaLock.IdOf(area.Index), until: () => area.HasUnlocked || Hand.Front is PopupConfirmationView);
        if (!area.HasUnlocked) Hand.Press(PopupConfirmationView.YesId, until: () => area.HasUnlocked);
        Bot.Note($"mine area {area.Index + 1}");
        return true;
    }

    /// <summary>The deepest stope first, as it has the most work.</summary>
    bool Staff() => Array.FindLast(view.Places, place => place.Stope.CanAddWorker) is { } empty && Carry(Cards.MaxBy(slot => slot.Level), empty);

    bool Merge()
    {
        // Goes from the last stope up, and prefers a merge into a stope to one between two cards.
        // Carry returns false for a missing card, so the loop then tries the next stope.
        foreach (var place in view.Places.Reverse())
            if (Carry(Cards.FirstOrDefault(slot => place.Merges(slot.Item)), place)) return true;
        // Groups come in the order of the bar: levels 3, 1, 3, 1 give the pair of 3s, if that
        // level can merge, and the second 3 is dragged onto the first.
        var pair = Cards.Where(slot => bar.CanMerge(slot.Level)).GroupBy(slot => slot.Level).FirstOrDefault(same => same.Count() > 1);
        if (pair?.ToArray() is not [var kept, var given, ..]) return false;
        Hand.Drag(given.Item, kept.Item, until: () => given.IsEmpty);
        return true;
    }

    bool Carry(ActionSlot? card, StopePlace goal)
    {
        if (card == null) return false;
        Hand.ScrollMine(view, view.Scroll.OffsetOf(goal.Stope.Y + 1));
        Hand.Drag(card.Item, goal, until: () => card.IsEmpty);
        return true;
    }

    /// <summary>A level is worth a few orcs to it, but no empty stope waits for one.</summary>
    bool Spend()
    {
        bool needsOrc = Array.Exists(mine.Stopes, stope => stope.CanAddWorker);
        var cheapest = mine.Stages.Where(stage => stage is { HasUnlocked: true, IsMaxed: false } && stage.OwnedToken >= stage.RequireToken)
            .MinBy(stage => stage.Price);
        // With orcs at 100, a level for up to 400 goes before another orc, and a dearer one only
        // when the bar is full. If Upgrade cannot afford it, the result is false and no orc is
        // bought either, so the currency gathers for the level.
        if (!needsOrc && cheapest != null && (cheapest.Price <= 4 * bar.GetSpawnPrice() || bar.FirstEmptySlot == null)) return Upgrade(cheapest);
        // An orc for an empty stope may use what is put aside for an area. With 500 in hand and an
        // area at 450, an orc at 100 is bought only if a stope needs it.
        if (bar.FirstEmptySlot is not { } slot || (needsOrc ? player.MinerCurrency : Spare) < bar.GetSpawnPrice()) return false;
        // With no stope to fill, a new orc only serves as half of a pair, so its level must be one
        // that can still merge.
        if (!needsOrc && !bar.CanMerge(bar.SpawnLevel)) return false;
        Hand.Press(bar.SpawnButton, until: () => !slot.IsEmpty);
        return true;
    }

    bool Upgrade(MinerStage stage)
    {
        if (Spare < stage.Price) return false;
        int level = stage.CurrentLevel;
        Hand.OpenStation(view, stage);
        Hand.Press(StageUpgradePanel.UpgradeId, until: () => stage.CurrentLevel > level);
        return true;
    }

    bool TakeSupply()
    {
        if (!supply.HasTrigger) return false;
        float before = player.MinerData.CurrencyCumulativeAmount;
        Hand.ScrollMine(view, 0);
        Hand.Open<PopupEmergencySupplyView>(EmergencySupplyBox.Id);
        Hand.PressForAd(PopupEmergencySupplyView.IdOf(CurrencyType.MinerCurrency), until: () => player.MinerData.CurrencyCumulativeAmount > before);
        return true;
    }

    bool DoubleSpeed()
    {
        var area = mine.Stages[mine.Order.AreaIndex];
        // All is also the test for an idle area: if no stope there has a worker, the boost would
        // speed up nobody.
        if (boost.IsActive || Hand.Find(HudRank.MinerDoubleSpeed.Id) == null || mine.StopesOf(area.Index).All(stope => stope.WorkerLevel == 0)) return false;
        var chooser = Hand.All<BoostChooser>(Hand.Open<PopupMinerDoubleSpeedView>(HudRank.MinerDoubleSpeed.Id))[0];
        Hand.Press(BoostChooser.IdOf(area.Icon), until: () => chooser.Chosen >= 0);
        Hand.PressForAd(BoostChooser.BoostId, until: () => boost.IsActive);
        return true;
    }
}

static class MineMoves
{
    extension(Hand hand)
    {
        /// <summary>Says yes, if this is the starter pack's question whether the player wants to go.</summary>
        public bool LetLastChancePass(UIView front)
        {
            if (front is not PopupConfirmationView { Title: PopupMinerStarterPackView.LastChanceTitle }) return false;
            hand.Press(PopupConfirmationView.YesId);
            return true;
        }

        /// <summary>Turns the wheel until the mine is at an offset, or near it.</summary>
        public void ScrollMine(EventMinerManagerMainView view, float offset)
        {
            // Way is measured again before each turn, since the glide has moved. Anything within
            // 60 counts as there, and the cap of 8 ends the loop for an offset that the scroll
            // cannot reach.
            for (int turn = 0; turn < 8 && MathF.Abs(Way()) > 60; turn++) hand.Scroll(view.Scroll, Way());

            float Way() => offset - view.Scroll.Glide.Offset;
        }

        /// <summary>Presses a station's board, until its screen is there: beside the shaft, or over it.</summary>
        public void OpenStation(EventMinerManagerMainView view, MinerStage stage)
        {
            hand.ScrollMine(view, view.OffsetOf(stage));
            // Asks for the page of this very stage, as a page of another one may already be open.
            hand.Press(MinerNameBoard.IdOf(stage.Index), until: () => hand.All<MinerStagePage>().Exists(page => page.Stage == stage));
            hand.Wait(0.1f);
        }
    }
}
