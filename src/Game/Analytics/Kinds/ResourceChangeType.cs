namespace Qel.Analytics;

/// <summary>Whether the player has more of something now, or less. The names go out in reports.</summary>
enum ResourceChangeType
{
    EARN, SPEND,
}
