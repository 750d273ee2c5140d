using Qel.Data;

namespace Qel.Features;

/// <summary>A boat's record has changed, or a berth has another one.</summary>
readonly record struct BoatChanged(int Berth);

/// <summary>What the player can ask and do at the pier. What he may not do just now is left undone.</summary>
interface ITrade
{
    TradingDockConfig Config { get; }

    /// <summary>Null for an empty berth.</summary>
    TradingBoatData? GetBoatDataByIndex(int berth);

    /// <summary>Seconds until the boat comes into sight, for the first time or again.</summary>
    double SecondsLeft(int berth);

    /// <summary>How far it is on its way to the berth or from it, from 0 to 1.</summary>
    float WayDone(int berth);

    /// <summary>What lies on the piles and is not set aside.</summary>
    int Available(ResourceType product);

    /// <summary>Whether more of what boats bring fits on the pier.</summary>
    bool HasRoomFor(ResourceType reward);

    /// <summary>Sets aside what a cabin asks for, and lets the carriers fetch it.</summary>
    void Load(int berth, int cabin);

    /// <summary>Fills a cabin for gems.</summary>
    void BuyItemByGem(int berth, int cabin);

    void ChooseReward(int berth, ResourceType reward);

    /// <summary>Lets the carriers unload a cabin.</summary>
    void ClaimRewardItem(int berth, int cabin);

    /// <summary>Brings a boat back for gems.</summary>
    void SkipBoatReturn(int berth);
}
