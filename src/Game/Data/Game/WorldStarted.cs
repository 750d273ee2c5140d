namespace Qel.Data;

/// <summary>A world has shown itself, and the player takes over.</summary>
readonly record struct WorldStarted;
