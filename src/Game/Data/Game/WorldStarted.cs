namespace Qel.Data;

/// <summary>A world has shown itself, and the player takes over.</summary>
readonly record struct WorldStarted;

/// <summary>This world is about to be wiped: it is begun anew, or its event is over. Whoever still owes the player something here pays it now.</summary>
readonly record struct WorldEnds;
