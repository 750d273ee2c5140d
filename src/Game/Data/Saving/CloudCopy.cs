using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What this machine knows of the copy on the server. It says nothing of the player, so no backup holds it.</summary>
sealed record CloudCopy
{
    /// <summary>The fingerprint of the backup with which this game goes on. Earlier versions did not keep it.</summary>
    public string Held { get; init; } = "";
    /// <summary>The fingerprint of a backup that may be there in place of <see cref="Held"/>: it was sent, and nobody has answered.</summary>
    public string Sent { get; init; } = "";
    /// <summary>
    /// All backups that were sent since the last one is known to have arrived, the latest first. Any of them may land after the game has given up on
    /// it.
    /// </summary>
    public string[] SentLately { get; init; } = [];
    /// <summary>When the last backup arrived, in universal time.</summary>
    public DateTime ArrivedAt { get; init; }
}

partial class UserData
{
    readonly PreferenceProperty<CloudCopy> cloudCopy = values.Json<CloudCopy>(CLOUD_COPY);

    public CloudCopy CloudCopy { get => cloudCopy.Value; set => cloudCopy.Value = value; }
}
