using Qel.App;

namespace Qel.Gacha;

/// <summary>Chests, elders and gods.</summary>
sealed class GachaInstaller : IInstaller
{
    public void InstallProject(SceneBuilder project)
    {
        project.Bind(new GachaUtilities());
        project.Bind(new ChestRewards());
    }
}
