namespace Qel.Data;

/// <summary>
/// The player has done something that goals may count. To be published after the action has taken effect, since some goals look at how things stand.
/// </summary>
readonly record struct PlayerDid(QuestKey Key, QuestDataTransfer Data)
{
    static readonly QuestDataTransfer nothing = new();

    public PlayerDid(QuestKey key) : this(key, nothing) { }
}
