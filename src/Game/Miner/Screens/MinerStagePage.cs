/*
 * Shows one station: its figures, its places for orcs if it is a gallery, and the panel that
 * upgrades it, or the way to unlock it. Setting Stage only stores the station. The next UpdateSelf
 * compares a snapshot of station, level, cards, reached level and crew with the one last shown,
 * and on a difference builds the whole page again through Open or Closed.
 */
using Qel.Data;
using Qel.Production;

namespace Qel.Miner;

/// <summary>What a station does, what its next level adds, and what that costs. It follows the station by itself.</summary>
sealed class MinerStagePage(MineDesk desk) : Element
{
    (MinerStage? Stage, int Level, int Cards, bool IsReached, int Crew) shown;

    public MinerStage Stage { get; set; } = desk.Mine.Stages[0];

    /// <summary>Whether it hangs from above. There its button would slip down at a level that takes cards; else it would hide a gallery.</summary>
    public bool HasRoomBelow { get; init; }

    /// <summary>The level of the orc in each stope; 0 for an empty one.</summary>
    int[] Crew => [.. desk.Mine.StopesOf(Stage.Index).Select(stope => stope.WorkerLevel)];

    protected override void UpdateSelf(float seconds)
    {
        // Packs the orcs' levels into one number with two digits each, since an array would
        // compare by reference and differ every time. Levels 3, 0 and 12 give 30012. Levels must
        // stay below 100 to remain distinct.
        int crew = 0;
        if (Stage.IsArea)
            foreach (var stope in desk.Mine.StopesOf(Stage.Index)) crew = crew * 100 + stope.WorkerLevel;
        var now = (Stage, Stage.CurrentLevel, Stage.OwnedToken, Stage.IsLevelReached, crew);
        if (now != shown && !Game.Current.Screen.Pointer.HoldsIn(this))
        {
            // Read before the snapshot is replaced. If the same station rose from level 1 to 2,
            // this is 1 and the second place counts as new. For another station it is the current
            // level, so nothing does.
            int placesBefore = shown.Stage == Stage ? shown.Level : Stage.CurrentLevel;
            shown = now;
            Children.Clear();
            Children.Add(Stage.HasUnlocked ? Open(placesBefore) : Closed());
        }
        base.UpdateSelf(seconds);
    }

    Rows Closed() => Column(24,
        Overlay(Ornaments.Rays(300), Icon(Stage.Icon, 190).Centered()).On(Theme.Well, 0, 24),
        Note($"Each piece pays {Pay.Cash} <sprite name=miner_currency>.").Middle(),
        Places(new(Stage.DisplayName, ResourceType.None, IsOpen: false, Level: 0) { OpensAt = place => place }),
        Stage.IsLevelReached
            ? MinerAreaLock.CreateButton(Stage, desk)
            : Row(15, Icon("lock", 60), Heading($"Unlock at level {Stage.LevelUnlock}").CenteredVertically()).Centered());

    WorkerDetailPanel Places(StageFacts facts) => new("At work", facts, desk.Layers.Tips, MinerConfig.NUMBER_OF_MINER_STOPES);

    /// <summary>
    /// Holds only for galleries, because the product is looked up by area number. Attributes
    /// therefore asks for it only in its last case, after the lift and the warehouse.
    /// </summary>
    MinerProductConfig Pay => desk.Mine.Config.GetProductConfig(desk.Mine.Config.GetAreaProduct(Stage.Index))!;

    Rows Open(int placesBefore)
    {
        var player = desk.Player;
        // A place opens at the level of its own number, so the level is also the number of open
        // places. A station at its highest level has no price.
        var facts = new StageFacts(Stage.DisplayName, ResourceType.None, IsOpen: true, Stage.CurrentLevel)
        {
            Price = Stage.IsMaxed ? null : Stage.Price,
            FullPrice = Stage.FullPrice,
            Coin = "miner_currency",
            Elder = new(Stage.Elder, player.GetElderLevel(Stage.Elder.Id), player.IsUnlockedElder, CanUpgrade: false),
            IsEvolution = Stage.RequireToken > 0,
            Cards = (Stage.RequireToken, Stage.OwnedToken),
            Workers = Stage.IsArea ? Crew : [],
            Places = Stage.CurrentLevel,
            OpensAt = place => place,
            Doors = place => desk.View.FindStope(Stage.Index, place),
            Hand = desk.Hand,
            Site = "in the gallery",
        };
        var level = Overlay(Number($"Lv. {Stage.CurrentLevel}").Middle()).On(Theme.Chip, 18, 6).At(Align.Center, Align.End).WithMargin(0, 0, 0, -30);
        var picture = Overlay(Icon(Stage.Icon, 120).Centered(), level).On(Theme.Well, 12, 18).CenteredVertically();
        var page = Column(30, Row(21, picture, Fill(new Rows { Gap = 6 }, [.. Attributes()]).CenteredVertically().Growing()));
        if (Stage.IsArea)
        {
            var places = Places(facts);
            page.Children.Add(places);
            places.ShowNew(placesBefore);
        }
        // The button keeps the station for which it was built. Stage may be set to another one
        // before the page is rebuilt, and the upgrade must not go there.
        var stage = Stage;
        float height = HasRoomBelow ? StageUpgradePanel.HeightWithCards : 0;
        return Fill(page, new StageUpgradePanel(facts, () => player.MinerCurrency, () => desk.Upgrade(stage)) { LeastHeight = height });
    }

    Element[] Attributes()
    {
        var config = desk.Mine.Config;
        return Stage.StageType switch
        {
            StageType.EventMinerElevator =>
            [
                Attribute("mine_cart", "Stack", level => config.GetElevatorConfig(level)!.Capacity),
                Attribute("bolt", "Speed", level => config.GetElevatorConfig(level)!.Speed),
            ],
            StageType.EventMinerWarehouse =>
            [
                Attribute("mine_cart", "Stack", level => config.GetWarehouseConfig(level)!.WorkerCapacity),
                Attribute("crate", "Storage", level => config.GetWarehouseConfig(level)!.StorageCapacity),
                Attribute("bolt", "Speed", level => config.GetWarehouseConfig(level)!.Speed),
            ],
            _ => [Attribute("crate", "Storage", level => level * config.StorageStopeCapacity), new StatLine("miner_currency", "A piece", $"{Pay.Cash}")],
        };
    }

    StatLine Attribute(string icon, string words, Func<int, float> atLevel)
    {
        // The gain is the difference to the next level: 4 now and 6 next gives "4" and "+2". At
        // the highest level it is left empty, as the tables would answer with their last row again
        // and show "+0", while a gallery's storage, which is level times capacity, would promise
        // more.
        float now = atLevel(Stage.CurrentLevel);
        return new(icon, words, $"{now}", Stage.IsMaxed ? "" : $"+{atLevel(Stage.CurrentLevel + 1) - now}");
    }
}
