using Qel.App;
using Qel.Data;
using Qel.Shop;

namespace Qel.Progression;

/// <summary>The season pass and the daily tasks. They hear of a deed in this order, and before the quests.</summary>
sealed class SeasonInstaller : IInstaller
{
    public IEnumerable<Type> Tables => [typeof(KelvraPassConfig)];
    public IEnumerable<Type> WorldTables => [typeof(DailyTaskConfig)];

    public void InstallProject(SceneBuilder project)
    {
        project.Bind(new PassBook(project.Bound<UserData>()));
        project.Bind(new TaskBook(project.Bound<UserData>()));
        project.Bind(new PremiumTrack());
    }

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new KelvraPassManager());
        world.Bind(new DailyTaskManager());
        world.Bind(new Flowers());
        world.Bind(new KelvraPassButton());
        world.Bind(new DailyTaskButton());
    }
}

/// <summary>What the store grants for the pass, on whatever map the player is by then.</summary>
sealed class PremiumTrack : Component
{
    public const string Sku = "qel.iap.kelvrapass";
    [Inject] readonly PassBook book = null!;
    [Inject] readonly IAPManager iap = null!;

    protected override void Wake() => iap.Register(Sku, ActivePass).UntilDestroyed(this);

    /// <summary>A purchase that comes through after the season was closed opens it again, or it would pay nothing.</summary>
    Goods? ActivePass(string sku)
    {
        book.Record.IsActivated = true;
        book.Record.IsUnClaimed = false;
        book.HasKelvraPassCompleted = false;
        book.SaveKelvraPassData();
        return null;
    }
}
