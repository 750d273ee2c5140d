using Qel.App;

namespace Qel.Workers;

/// <summary>Orcs: buying, carrying about and merging them.</summary>
sealed class WorkersInstaller : IInstaller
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
        world.Bind(new ActionBar());
    }
}
