using Art.Worlds;
using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Progression;

namespace Qel.Composition;

/// <summary>
/// Takes the player into the game, from world to world, to a battle and back, behind a picture with a bar. Meanwhile game time stands.
/// </summary>
sealed class LoadingScreen : Component, ITravel
{
    const float CrossingSeconds = 2, RebuildingSeconds = 3;
    /// <summary>Frames until all in a world have started, and then have looked at each other.</summary>
    const int FramesToGather = 3;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly PrestigeConfig prestige = null!;
    [Inject] readonly Tables tables = null!;
    [Inject] readonly LogManager logManager = null!;
    [Inject] readonly Maps maps = null!;
    [Inject] readonly LoadingConfig config = null!;
    [Inject] readonly NotificationPopup notification = null!;
    readonly LoadingPage page = new();
    readonly ViewStack questions = new();
    readonly Element front = new();
    readonly Dictionary<int, WorldLand> lands = [];
    Routine? journey;

    /// <summary>The world or battle that is open.</summary>
    public Scene? Shown { get; private set; }
    public bool IsLoadingFinished { get; private set; } = true;

    /// <summary>Where nobody watches, there is no page, and no scenery is made ahead.</summary>
    public bool IsWatched { get; set; } = true;

    protected override void Wake() => Game.Clock.Hold(this, () => !IsLoadingFinished);

    protected override void Enable() => Game.Screen.Root.Children.Add(Fill(front, page, questions));
    protected override void Disable() => Game.Screen.Root.Children.Remove(front);

    /// <summary>Takes the player from the start of the program into the last main world.</summary>
    public void BootScene() => Go(Boot());

    public void LoadWorldScene(int id, bool isPrestige = false) => Go(Travel(id, isPrestige));

    /// <summary>For developers: goes back to a state that <see cref="DataFlow.QuickSave"/> has kept.</summary>
    public void LoadBackup(string path) => Go(Restore(() => dataFlow.QuickLoad(path)));

    public void LoadBackup(Backup backup) => Go(Restore(() =>
    {
        userData.Restore(backup);
        return Task.CompletedTask;
    }));

    public void LoadBattleScene(string name, Land land, Action<SceneBuilder> build) => Go(Sail(name, land, build));

    public void LoadMainSceneFromBattle() => Go(SailHome());

    void Go(IEnumerator<Wait> steps)
    {
        if (journey is null or { IsOver: true }) journey = Run(Finish(steps));
    }

    IEnumerator<Wait> Finish(IEnumerator<Wait> steps)
    {
        var from = Shown;
        IsLoadingFinished = false;
        try
        {
            yield return Wait.For(steps);
            IsLoadingFinished = true;
            Run(Reveal());
        }
        finally
        {
            if (!IsLoadingFinished) GiveUp(canStay: from != null && Shown == from);
        }
    }

    /// <summary>The page goes once the world has started. Its first picture is slow, so it may be all gone in the next one.</summary>
    IEnumerator<Wait> Reveal()
    {
        yield return Wait.Frames(FramesToGather);
        if (IsLoadingFinished) page.Hide();
    }

    /// <param name="canStay">The player's world has not been left yet.</param>
    void GiveUp(bool canStay)
    {
        IsLoadingFinished = canStay;
        page.IsStuck = page.IsVisible = !canStay;
        if (canStay) notification.ShowNotification("That island will not load. We stay here.");
    }

    IEnumerator<Wait> Boot()
    {
        ShowPage(userData.LastWorld);
        if (!userData.HasAgreedToPolicy) questions.Show(new PolicyPopup(userData.AgreeToPolicy));
        yield return Wait.Until(() => logManager.IsInitialized);
        yield return Wait.For(Enter(userData.LastWorld, isPrestige: false, logManager.Session == 1 ? config.FirstStart : 0));
        if (!userData.IsFinishStoryMode) yield return Wait.For(TellStory());
    }

    IEnumerator<Wait> TellStory()
    {
        var story = new StoryView(Game.Scope.Get<OpeningStoryConfig>());
        front.Children.Add(story);
        yield return Wait.For(story.Tell(logManager, Game.Scope.Get<AudioManager>()));
        userData.IsFinishStoryMode = true;
        front.Children.Remove(story);
    }

    IEnumerator<Wait> Travel(int id, bool isPrestige)
    {
        bool showsStar = isPrestige && IsWatched;
        page.Plate = showsStar ? new PrestigeLoading(new(id, userData, worlds, prestige)) : null;
        if (isPrestige) yield return Wait.For(SettleDebts(id));
        yield return Wait.For(Enter(id, isPrestige, showsStar ? RebuildingSeconds : 0));
        page.Plate = null;
        userData.HasTutorialHandWorldMap = false; // he has found the way
    }

    /// <summary>What a world owes the player is paid by its own people. So one where he is not is opened for a moment, unseen.</summary>
    IEnumerator<Wait> SettleDebts(int id)
    {
        if (userData.CurrentWorld != id)
        {
            SetOutFor(id);
            yield return Wait.For(dataFlow.LoadMapData(isPrestige: false));
            Shown = Game.Open(dataFlow.CurrentScene, BuildWorld);
            dataFlow.IsMapDataReady = true;
            yield return Wait.Frames(FramesToGather);
        }
        Publish(new WorldEnds());
    }

    void SetOutFor(int id)
    {
        ShowPage(id);
        userData.OnLoadWorld.OnNext(default);
        Leave(); // it still writes to its own record
        dataFlow.TurnTo(id);
    }

    /// <param name="seconds">How long it takes at least.</param>
    IEnumerator<Wait> Enter(int id, bool isPrestige, float seconds)
    {
        SetOutFor(id);
        var reading = dataFlow.LoadMapData(isPrestige);
        yield return Wait.For(MoveBar(0.3f, seconds / 3));
        yield return Wait.For(reading);
        yield return Wait.For(MoveBar(0.7f, seconds / 3));
        yield return Wait.For(Change(dataFlow.CurrentScene, BuildWorld, seconds / 3));
        dataFlow.IsMapDataReady = true;
        userData.OnLoadWorldCompleted.OnNext(default);
        CountEntry(id);
    }

    IEnumerator<Wait> Restore(Func<Task> swap)
    {
        ShowPage(userData.CurrentWorld);
        Leave(); // or it would write into what is restored
        yield return Wait.For(swap());
        yield return Wait.For(Enter(userData.CurrentWorld, isPrestige: false, seconds: 0));
    }

    IEnumerator<Wait> Sail(string name, Land land, Action<SceneBuilder> build)
    {
        if (IsWatched)
        {
            page.Show(land.Landscape.Name, land.Landscape, emblem: "");
            Run(land.Prepare());
            yield return Wait.For(MoveBar(1, CrossingSeconds));
        }
        yield return Wait.For(Change(name, scene => BuildBattle(scene, build)));
    }

    IEnumerator<Wait> SailHome()
    {
        ShowPage(userData.CurrentWorld);
        yield return Wait.For(MoveBar(1, IsWatched ? CrossingSeconds / 2 : 0));
        yield return Wait.For(Change(dataFlow.CurrentScene, BuildWorld));
    }

    void ShowPage(int id)
    {
        var world = worlds.GetWorldConfigData(id);
        if (!lands.ContainsKey(id)) lands[id] = maps.LandOf(world, tables);
        if (!IsWatched) return;
        page.Show(world.DisplayName, Landscapes.Of(world.SceneName), worlds.GetLoadingScreenArtConfig(id).Icon);
        Run(lands[id].Land.Prepare()); // while the player's data are read
    }

    IEnumerator<Wait> Change(string name, Action<SceneBuilder> build, float seconds = 0)
    {
        Leave();
        Shown = Game.Open(name, build);
        yield return Wait.For(MoveBar(1, seconds));
    }

    /// <summary>Fills the bar up to a share. Only the very first start waits for it.</summary>
    IEnumerator<Wait> MoveBar(float share, float seconds)
    {
        var filling = page.FillTo(share, seconds);
        if (seconds > 0) yield return Wait.For(filling);
    }

    void Leave()
    {
        Shown?.Unload();
        Shown = null;
    }

    void BuildWorld(SceneBuilder world) =>
        SceneInstaller.InstallBindings(world, worlds.GetWorldConfigData(userData.CurrentWorld), lands[userData.CurrentWorld]);

    void BuildBattle(SceneBuilder scene, Action<SceneBuilder> build)
    {
        build(scene);
        foreach (var feature in maps.Battle) feature.InstallBindings(scene);
    }

    /// <summary>The first visit to a world is reported as reaching its first level.</summary>
    void CountEntry(int id)
    {
        if (userData.GetWorldEntryCount(id) == 0) logManager.LogLevelUp();
        userData.IncreaseWorldEntryCount(id);
    }
}
