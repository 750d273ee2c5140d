namespace Qel.Data;

/// <summary>A world has shown itself, and the player takes over.</summary>
readonly record struct WorldStarted;

/// <summary>This world is begun anew, or its event may be over before the player comes back. Whoever still owes him something here pays it now.</summary>
readonly record struct WorldEnds;
