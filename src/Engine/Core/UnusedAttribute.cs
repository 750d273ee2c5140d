namespace Engine.Core;

/// <summary>
/// Nothing in the game uses this at present. It stays for one of two reasons. Either it is a word of the game: what lessons can switch,
/// sheets hold, reports tell and the player's state be asked for was settled as a whole, and the next feature looks for it here. Or tests watch
/// the game by it. Whoever is the first to use it takes the mark away; what has neither reason nor use is deleted.
/// </summary>
/// <remarks>Of an event or a message: nobody listens. Of a setter: what is read never changes. What only unused members use is unused, too.</remarks>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Struct)]
public sealed class UnusedAttribute : Attribute;
