namespace Qel.Data;

/// <summary>What stands on a map and is no stage, but can be tapped.</summary>
enum Landmark { Hotel, BoosterCamp, Temple }
