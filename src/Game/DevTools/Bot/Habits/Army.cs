/*
 * Turns spare money, orcs and ads into warriors and faster production. ForgingWeapons keeps
 * ordering spears until those made, those queued and the army together fill the barracks.
 * TrainingWarriors takes over once weapons lie in the garrison: it brings an orc to the hotel and
 * drags it from there to the swordsmen, or enlarges full barracks. The two meet only in the state
 * of the codex and the garrison, and either can rest without the other. CallingTheWitch stands
 * apart and boosts one staffed area for an ad.
 */
using Qel.Battle;
using Qel.Data;
using Qel.Features;
using Qel.Production;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Learns what the elders allow, and orders spears for the places that are free in the barracks.</summary>
sealed class ForgingWeapons : Habit
{
    const ResourceType Spear = ResourceType.Spear;
    [Inject] readonly WeaponCodex codex = null!;
    [Inject] readonly StageManager stages = null!;

    public override double Period => 20;

    public override void Act()
    {
        if (stages.FindStage(StageType.MilitaryHouse) is not MilitaryHouse { HasUnlocked: true, MilitaryArea: var forge } house) return;
        if (forge.Machine.Finished.Weapon != ResourceType.None) Bot.Note("first weapon");
        // Wanted reads the barracks without a null check, so this relies on their being on the map
        // wherever the military house is unlocked.
        var barracks = (ArmyBaseStage)stages.FindStage(StageType.ArmyBase)!;
        // With room for 10, an army of 4, 2 spears made and 1 queued, 3 are wanted. Zero or less
        // means that nothing is ordered.
        int Wanted() => barracks.CurrentArmyMaxSize - barracks.Garrison.ArmyCount - forge.CountOf(Spear) - forge.Queue.WeaponCount;
        bool CanOrder() => Wanted() > 0 && forge.WhyNot(Spear) == null;
        // A visit needs one of three reasons: a spear can be ordered, a weapon can be improved, or
        // the spear is still locked.
        if (!CanOrder() && !WeaponCodex.Weapons.Any(codex.CanUpgrade) && codex.HasUnlocked(Spear)) return;
        Hand.Visit(house);
        if (Hand.Front is not MilitaryHouseView view) return;
        Hand.Press(Tabs.IdOf("Codex"), until: () => view.SelectedTab == MilitaryHouseView.Tab.Codex);
        // The filter runs lazily, so each weapon is tested just before its own turn, after the
        // earlier ones have been paid for.
        foreach (var weapon in WeaponCodex.Weapons.Where(codex.CanUpgrade)) Improve(weapon);
        // The gap at the start limits the number of orders, while CanOrder looks again before each
        // one because the forge works on meanwhile.
        for (int left = Wanted(); left > 0 && CanOrder(); left--)
        {
            int wanted = Wanted();
            Hand.Press(CodexItemController.ForgeId(Spear), until: () => Wanted() < wanted || !CanOrder()); // a mill may be quicker
        }
    }

    void Improve(ResourceType weapon)
    {
        // Level 0 means still locked and has a button of its own. The press counts as done when
        // the level has risen above the one noted here.
        int level = codex.GetCurrentUpgradeLevel(weapon);
        string id = level == 0 ? CodexItemController.UnlockId(weapon) : CodexItemController.UpgradeId(weapon);
        Hand.Press(id, until: () => codex.GetCurrentUpgradeLevel(weapon) > level);
    }
}

/// <summary>Sends a good orc by way of the hotel to each weapon that waits, and enlarges the barracks when the next island takes more.</summary>
sealed class TrainingWarriors : Habit
{
    const float SavingShare = 0.2f;
    [Inject] readonly WeaponCodex codex = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly UserData player = null!;
    [Inject] readonly BattleConfig battles = null!;
    [Inject] readonly Conquests conquests = null!;

    public override double Period => 15;

    public override void Act()
    {
        if (!codex.HasUnlocked(ResourceType.Spear) || stages.FindStage(StageType.ArmyBase) is not ArmyBaseStage { HasUnlocked: true } stage) return;
        var garrison = stage.Garrison;
        if (garrison.ArmyCount > 0) Bot.Note("first warrior");
        // The volunteer is sought last, and only when a weapon waits, because the search may
        // itself move an orc out of its work.
        if (garrison.CheckMaxArmySize(1)) Enlarge(stage);
        else if (garrison.WeaponsFor(WarriorType.Swordsman) > 0 && FindVolunteer()) Train(stage);
    }

    void Enlarge(ArmyBaseStage stage)
    {
        bool isStrongEnough = battles.Islands[conquests.GetHighestUnlockedPvELevel()].IsMatchedBy(player.Warriors);
        // With 1000 gold, an enlargement must cost less than 200. An army that already matches the
        // island gets none at any price.
        if (!isStrongEnough && stage.UpgradePrice < SavingShare * player.Gold) Bot.TryUpgrade(stage);
    }

    bool FindVolunteer()
    {
        if (areas.HasWorkerIdle) return true;
        // Areas with a single worker are left out, so that moving one orc cannot bring production
        // there to a halt.
        var spare = areas.ResourceAreas.Where(area => area is { CanBeStaffed: true, WorkerCount: > 1 }).SelectMany(area => area.Workers);
        if (!areas.HasBed || spare.Where(orc => orc.CanBeMoved).MaxBy(orc => orc.Level) is not { } best) return false;
        Hand.Put(best, areas.Hotel!);
        return true;
    }

    void Train(ArmyBaseStage stage)
    {
        Hand.Visit(stage);
        if (Hand.Front is not ArmyBaseView view) return;
        Hand.Press(Tabs.IdOf("Army"), until: () => view.SelectedTab == ArmyBaseView.Tab.Army);
        if (view.Guests.Best is not { } card) return;
        // Counted before the drag, since a smaller number of guests is the sign that the orc has
        // left for the barracks.
        int guests = areas.Hotel!.WorkerCount;
        Hand.Drag(card, view.RowOf(WarriorType.Swordsman), until: () => areas.Hotel.WorkerCount < guests);
    }
}

/// <summary>Now and then sits through an ad, so that the witch hurries the dearest product.</summary>
sealed class CallingTheWitch : Habit
{
    [Inject] readonly BoosterArea booster = null!;
    [Inject] readonly BoosterCamp camp = null!;

    public override double Period => 600;

    public override void Act()
    {
        if (!booster.IsReady || !camp.HasUnlocked && !booster.CanUnlock) return;
        // Chosen before the camp is unlocked, so nothing is unlocked while no candidate has a
        // worker.
        if (booster.Candidates.Where(area => area.WorkerCount > 0).MaxBy(area => area.Stage!.ProductValue) is not { } best) return;
        if (!camp.HasUnlocked)
        {
            Hand.Tap(camp.Ground, until: () => Hand.Front is PopupBoosterUnlockView);
            Hand.Press(PopupBoosterUnlockView.UnlockId, until: () => camp.HasUnlocked);
        }
        var chooser = Hand.All<BoostChooser>(Hand.Open<PopupDoubleSpeedView>(HudRank.Booster.Id))[0];
        Hand.Press(BoostChooser.IdOf($"{best.ProductType}"), until: () => chooser.Chosen >= 0);
        Hand.PressForAd(BoostChooser.BoostId, until: () => booster.IsActiveBooster);
        Bot.Note("first boost");
    }
}
