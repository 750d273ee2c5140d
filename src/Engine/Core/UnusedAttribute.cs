namespace Engine.Core;

/// <summary>
/// Nothing in the game uses this at present; tests may. It stays because it belongs to the words in which the game is thought out: what a lesson can
/// switch, a report can tell, a sheet can hold or the player's state can be asked for. So the next feature finds it where it looks for it.
/// Whoever is the first to use it takes the mark away. What is no such word, and has no caller, is deleted.
/// </summary>
/// <remarks>On an event or a message: it is sent, but nobody listens. On a setter: the value is read, but always the same.</remarks>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Struct)]
public sealed class UnusedAttribute : Attribute;
