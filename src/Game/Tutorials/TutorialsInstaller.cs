using Qel.App;

namespace Qel.Tutorials;

sealed class TutorialsInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new TutorialRunner());
        world.Bind(new TutorialProps());
        world.Bind(new MainGameTutorialInitializer());
    }
}

sealed class PveTutorialsInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder battle)
    {
        battle.Bind(new TutorialRunner());
        battle.Bind(new PveTutorialInitializer());
    }
}
