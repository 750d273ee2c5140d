namespace Qel.Data;

/// <summary>
/// Reads a configuration from the folder of one map, although it is for the whole game.
/// On a property: another copy, for when that map is played.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property)]
sealed class FolderAttribute(string scene) : Attribute
{
    public string Scene => scene;
}
