using Qel.Data;

namespace Qel.Events;

/// <summary>Shows an event's rewards with the pictures of the map that they are for.</summary>
sealed class EventRewardCells(SpriteUtil sprites, DataFlow dataFlow)
{
    /// <param name="map">The kind of map whose pictures are shown. Without it, they are those of the map where the player is.</param>
    public Reward Of(RewardData reward, MapType? map)
    {
        if (map == null) return sprites.GetReward(reward);
        using var purse = dataFlow.ForceRewardsTo(map.Value);
        return sprites.GetReward(reward);
    }

    public Reward OfTrack(RewardData reward) => Of(reward, EventTrack.MapOf(reward));

    /// <summary>The rewards of a rank, side by side.</summary>
    public Columns OfRank(RewardData[] rewards, float size) => Row(12, [.. rewards.Select(reward => new RewardCell(Of(reward, MapType.Normal), size))]);
}
