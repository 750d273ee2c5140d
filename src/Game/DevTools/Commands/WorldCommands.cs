using Qel.App;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Events;
using Qel.Miner;
using Qel.Production;
using Qel.Progression;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Gives a developer what a player would have to earn on a map.</summary>
static class WorldCommands
{
    public static readonly Command[] All =
    [
        new("m", "Switch map: 0 to 5, or an event's (1001, 1002, 2001), whose run then begins", SwitchMap),
        new("level", "Set the player's level", (UserData player, UserLevelConfig levels, int level) => player.Level = level.Within(1, levels.Datas.Length)),
        new("levelup", "One level more", (UserData player, UserLevelConfig levels) => player.Level = Math.Min(player.Level + 1, levels.Datas.Length)),
        new("stage", "Open the next stage", (StageManager stages) => Open(stages.AllStages.Where(stage => !stage.HasUnlocked).Take(1))),
        new("stages", "Open all stages", (StageManager stages) => Open(stages.AllStages)),
        new("upgrade", "Raise all open stages by so many levels", Upgrade),
        new("resetStage", "resetStage level", ResetStages),
        new("orcs", "Orcs for every free place", Staff),
        new("spawnlevel", "Raise the level of the orcs that the bar sells", IncreaseSpawnLevel),
        new("fill", "Fill all piles by half", CheatSpawnProductInStage),
        new("empty", "Empty all piles", CheatClearProductInStage),
        new("tap", "Open the screen of a stage", TapStage),
        new("worldmap", "Unlock the world map", (UserData player) => { player.HasUnlockedWorldMap = true; }),
        new("quest", "Complete the quest", (QuestManager quests) => quests.CompleteQuest()),
        new("timescale", "Let game time run so many times as fast", (Game game, int scale) => game.Clock.Scale = scale.Within(0, 100)),
        new("close", "Close the popups that are open, and those that come within some seconds", ClosePopups),
        new("plain", "Show the game as players have it, or with the buttons for developers again", (DevScreens screens) => screens.ToggleButtons()),
        new("hideui", "Hide the bottom of the HUD, or show it again", (HUDView hud) => { hud.Bottom.IsVisible = !hud.Bottom.IsVisible; }),
    ];

    /// <summary>Takes the player to a map. Whoever is in a world owns it, and all before it.</summary>
    static async Task<string> SwitchMap(Game game, ITravel travel, UserData player, WorldConfig worlds, EventServerManager rotation, int world)
    {
        if (worlds.Collection.All(known => known.Id != world))
            throw new CommandException($"There are only the maps {string.Join(", ", worlds.Collection.Select(known => known.Id))}.");
        if (world < WorldConfig.EVENT_MAP_ID)
        {
            foreach (var unowned in player.WorldData.Where(known => known.Id <= world && !known.HasUnlocked)) player.UnlockWorld(unowned.Id);
        }
        else if (rotation.Running?.MapId != world)
        {
            var kind = rotation.Kinds.Find(kind => kind.MapId == world) ?? throw new CommandException($"No event is played on map {world}.");
            if (player.CurrentWorld >= WorldConfig.EVENT_MAP_ID) travel.LoadWorldScene(player.LastWorld); // no event is wiped under his feet
            while (!travel.IsLoadingFinished) await Task.Delay(TimeSpan.FromSeconds(0.1), game.InterfaceClock);
            EventCommands.Begin(player, rotation, game.Scope.Get<EventServerConfig>(), kind.Type);
        }
        travel.LoadWorldScene(world);
        return worlds.GetDisplayName(world);
    }

    /// <summary>Closes all popups. Those that pay something are left by the button that takes it.</summary>
    static async Task<string> ClosePopups(Game game, ViewManager views, StartupPopups startup)
    {
        const int QuietLooks = 10, MostLooks = 120;
        for (int looks = 0, quiet = 0; quiet < QuietLooks && looks < MostLooks; looks++)
        {
            quiet = Front() != null || !views.IsViewQueueEmpty || !startup.IsSetupComplete ? 0 : quiet + 1;
            if (Front() is { BlockExit: true } blocked && blocked.FindShown(PopupView.CloseId) is Button way) way.Clicked?.Invoke();
            else Front()?.Close();
            await Task.Delay(TimeSpan.FromSeconds(0.25), game.InterfaceClock);
        }
        return Front() is { } stubborn ? throw new CommandException($"{stubborn.GetType().Name} wants an answer.") : "All closed.";

        UIView? Front() => views.Children.OfType<UIView>().LastOrDefault(view => !view.HasClosed);
    }

    static string Open(IEnumerable<Stage> stages) => $"{stages.ToList().Count(stage => stage.Unlock(unlockImmediately: true))} opened";

    static void TapStage(StageManager stages, StageType stage) =>
        (stages.FindAnyStage(stage) ?? throw new CommandException($"This map has no {stage}.")).Tap();

    /// <summary>Raises all open stages. The world is entered anew, so that everything stands as its level says.</summary>
    static void Upgrade(StageManager stages, UserData player, ITravel travel, int levels)
    {
        foreach (var stage in stages.UnlockedStages)
            for (int i = 0; i < levels && stage.HasNextLevel; i++) player.UpgradeStage(stage.StageType);
        travel.LoadWorldScene(player.CurrentWorld);
    }

    static void ResetStages(StageManager _, UserData player, ITravel travel)
    {
        player.CheatResetStage();
        travel.LoadWorldScene(player.CurrentWorld);
    }

    static void Staff(ResourceAreaManager areas, WorkerManager clan, WorkerLevelConfig levels, UserData player)
    {
        int level = Math.Clamp(player.Level - 1, 1, levels.MaxLevel);
        foreach (var area in areas.ResourceAreas.Where(area => area.CanBeStaffed && area != areas.Hotel))
            while (!area.IsFullWorker && area.SpawnWorker(level) != null) { }
        clan.CountLevel(level);
        player.HighestWorkerLevel = Math.Max(level, player.HighestWorkerLevel);
    }

    static void IncreaseSpawnLevel(Game game, DataFlow flow, UserData player)
    {
        if (flow.ModeAbove is { GameMode: QelGameMode.EventBeanstalk }) game.Scope.Get<BeanstalkWorkerManager>().IncreaseSpawnLevel();
        else if (game.Scope.Find<EventMinerManager>() is { } mine) mine.Workers.IncreaseSpawnLevel();
        else if (game.Scope.Find<WorkerLevelConfig>() is { } levels)
            player.BuyOrcCount = Math.Max(player.BuyOrcCount, new SpawnLevel(levels, player).NextBuyOrcCount);
    }

    static void CheatSpawnProductInStage(ResourceAreaManager areas)
    {
        foreach (var group in GroupsOf(areas))
            foreach (var pile in group.Storages)
                pile.ChangeCount(Math.Max(0, Math.Min(pile.Room, group.TotalStorageValue / 2 - group.TotalProductCount)));
    }

    static void CheatClearProductInStage(ResourceAreaManager areas)
    {
        foreach (var pile in GroupsOf(areas).SelectMany(group => group.Storages)) pile.ChangeCount(-Math.Max(0, (int)pile.AvailableProduct));
    }

    static IEnumerable<StorageController> GroupsOf(ResourceAreaManager areas) => areas.ResourceAreas
        .Where(area => area.MethodType != GetResourceMethodType.Storage && area.Stage?.StageType != StageType.MilitaryHouse)
        .Select(area => area.GetStorage()).OfType<StorageController>();
}
