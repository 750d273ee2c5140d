namespace Qel.Progression;

/// <summary>Hears of everything a player does that a goal can count.</summary>
sealed class QuestManager : Component
{
    static readonly QuestDataTransfer nothing = new();

    /// <summary>To be called after the action has taken effect, since some goals look at the player's state.</summary>
    public void InvokeEventTrigger(QuestKey key, QuestDataTransfer? data = null) => Publish(new PlayerDid(key, data ?? nothing));
}

readonly record struct PlayerDid(QuestKey Key, QuestDataTransfer Data);
