namespace Qel.App;

/// <summary>
/// What a feature brings. Each has one installer in its folder, and a line in the list of each kind of map that has the feature.
/// It keeps no state: the services that it binds do.
/// </summary>
interface IInstaller
{
    /// <summary>The tables of this feature, for the whole game. Each is read when somebody wants it for the first time.</summary>
    IEnumerable<Type> Tables => [];

    /// <summary>The tables of this feature of which each world has its own.</summary>
    IEnumerable<Type> WorldTables => [];

    /// <summary>Binds what lasts as long as the game runs, whichever map is open. Called once.</summary>
    void InstallProject(SceneBuilder project) { }

    /// <summary>Binds what one world owns, anew whenever a map with this feature is entered.</summary>
    void InstallBindings(SceneBuilder world) { }
}
