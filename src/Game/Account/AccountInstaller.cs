using Qel.App;

namespace Qel.Account;

/// <summary>Profile, settings and cloud save, on every map.</summary>
sealed class AccountInstaller : IInstaller
{
    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new Renaming());
        world.Bind(new SigningIn());
        world.Bind(new ProfileButton());
        world.Bind(new SettingsButton());
    }
}
