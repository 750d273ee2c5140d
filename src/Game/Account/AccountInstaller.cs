using Qel.App;
using Qel.Data;

namespace Qel.Account;

/// <summary>Profile, settings and cloud save, on every map.</summary>
sealed class AccountInstaller : IInstaller
{
    public IEnumerable<Type> Tables => [typeof(AvatarConfig)];

    public void InstallProject(SceneBuilder project)
    {
        var player = project.Bound<UserData>();
        project.Bind(new Faces(player));
        project.Bind(new ProfilePart(player));
        project.Bind(new FaceHunt());
    }

    public void InstallBindings(SceneBuilder world)
    {
        world.Bind(new Renaming());
        world.Bind(new SigningIn());
        world.Bind(new ProfileButton());
        world.Bind(new SettingsButton());
    }
}
