using Qel.App;

namespace Qel.DevTools;

/// <summary>What only developers get to see. A game that was started without <c>--dev</c> does not have this installer.</summary>
sealed class DevToolsInstaller : IInstaller
{
    public void InstallProject(SceneBuilder project)
    {
        project.Bind(new DevConsole(CommandList.All));
        project.Bind(new DevScreens());
        project.Bind(new DevTool());
    }
}
