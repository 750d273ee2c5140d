using Engine.Core;
using Engine.Scenes;
using Qel.App;
using Qel.Composition;
using Qel.Data;
using Qel.Production;
using Qel.Shop;
using Qel.Ui;

namespace Tests;

/// <summary>The first world, or another, as a player finds it, who may do there what he likes. It fails a test by what it logs.</summary>
sealed class TestWorld : IDisposable
{
    public const string Name = "Map_World_01";

    /// <param name="folder">Where it was played before.</param>
    /// <param name="build">Puts more into it.</param>
    /// <param name="name">The scene of another world.</param>
    /// <param name="feature">One more than the game has.</param>
    /// <param name="hasGreetings">Popups come by themselves, those of <paramref name="feature"/>, too.</param>
    /// <param name="utc">When it begins, if not now.</param>
    /// <param name="rows">Writes rows of its own over those of the sheets, which may be tuned at any time.</param>
    public TestWorld(
        string? folder = null, Action<SceneBuilder>? build = null, string name = Name, IInstaller? feature = null,
        bool hasGreetings = false, DateTime? utc = null, Action<Tables>? rows = null)
    {
        Folder = folder ?? TestFolder.Create();
        Game = QelGame.Create(Folder, utc: utc, more: [new Silence(!hasGreetings), feature ?? new Extras(build)]);
        Game.Log.Write = text => throw new InvalidOperationException(text);
        rows?.Invoke(Game.Scope.Get<Tables>());
        Game.Scope.Get<PocketMoney>().Add(1000);
        Enter(name);
    }

    /// <summary>Travels to another world, or to the same one anew.</summary>
    public void Enter(string name, bool isPrestige = false)
    {
        QelGame.Enter(Game, name, isPrestige);
        Game.Advance(0.1f);
    }

    public string Folder { get; }
    public Game Game { get; }
    /// <summary>The world that is open now.</summary>
    public Scene Scene => Game.Scope.Get<LoadingScreen>().Shown!;
    public UserData UserData => Get<UserData>();

    public T Get<T>() where T : class => Scene.Scope.Get<T>();

    /// <summary>A stage, opened if it was not.</summary>
    public ProductionStage Open(StageType type)
    {
        var stage = Get<StageManager>().FindStage(type)!;
        if (stage.Unlock(unlockImmediately: true)) Game.Advance(2);
        return stage;
    }

    /// <summary>Gives the player a level without a celebration.</summary>
    public void RaisePlayerTo(int level)
    {
        UserData.MapData.Xp = UserData.Levels!.GetXpRange(level).X;
        UserData.MapData.Level = level;
    }

    /// <summary>Gives a stage a level without asking for a price.</summary>
    public void RaiseTo(StageType type, int level)
    {
        while (Open(type).CurrentLevel < level) UserData.UpgradeStage(type);
        Open(type).ResourceArea.Rebuild();
    }

    public void RaiseUntil(StageType type, Func<bool> isSo)
    {
        for (; !isSo(); UserData.UpgradeStage(type)) Assert.True(Get<StageManager>().FindAnyStage(type)!.HasNextLevel, $"{type} is at its top.");
    }

    /// <summary>Fills all places of a stage with orcs.</summary>
    public void Staff(StageType type, int level)
    {
        while (Open(type).ResourceArea.SpawnWorker(level) != null) { }
    }

    public Storage PileOf(StageType type) => Open(type).ResourceArea.GetStorage()!.Storages[0];

    /// <summary>Takes away what lies on a pile, and says how much it was.</summary>
    public int Clear(StageType type)
    {
        int count = PileOf(type).ProductCount;
        PileOf(type).ChangeCount(-count);
        return count;
    }

    /// <summary>Waits until no harvest is on its way. What it gives is known only then.</summary>
    public void LetFall() => Game.PlayUntil(() => !Scene.FindAll<ResourceNode>().Exists(node => node.IsFalling));

    public void Dispose() => Game.Dispose();

    sealed class Extras(Action<SceneBuilder>? build) : IInstaller
    {
        public void InstallBindings(SceneBuilder world) => build?.Invoke(world);
    }
}

/// <summary>Keeps the popups of all features, of those to come, too, out of tests about something else.</summary>
sealed class Silence(bool isKept = true) : IInstaller
{
    public void InstallBindings(SceneBuilder world) => world.Bound<StartupPopups>().IsSilent = isKept;
}
