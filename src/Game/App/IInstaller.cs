namespace Qel.App;

/// <summary>
/// What a feature brings. Each has one installer in its folder, and a line in the list of each kind of map that has the feature.
/// It keeps no state: the services that it binds do.
/// </summary>
interface IInstaller
{
    /// <summary>Binds what lasts as long as the game runs, whichever map is open. Called once.</summary>
    void InstallProject(SceneBuilder project) { }

    /// <summary>Binds what one world owns, anew whenever a map with this feature is entered.</summary>
    void InstallBindings(SceneBuilder world) { }
}
