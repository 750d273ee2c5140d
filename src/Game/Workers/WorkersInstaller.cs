using Qel.App;

namespace Qel.Workers;

/// <summary>Orcs: buying, carrying about and merging them.</summary>
/// <param name="hasBar">False for a map that brings a bar of its own.</param>
sealed class WorkersInstaller(bool hasBar = true) : IInstaller
{
    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new WorkerManager());
        world.Bind(new ResourceAreaManager());
        world.Bind(new MergeShow());
        world.Bind(new Merging());
        world.Bind(new WorkerDrag());
        world.Bind(new HeldLook());
        world.Bind(new MaxMarks());
        world.Bind(new ActionBars());
        world.BindLazily<CardDealer>();
        if (!hasBar) return;
        world.Bind(new ActionBar());
    }
}
