namespace Engine.Files;

public enum FileTroubleKind
{
    /// <summary>Nothing can be written, as when the disk is full. It is tried again every second; until then all is kept in memory.</summary>
    NotWritten,
    WrittenAgain,
    /// <summary>The file was damaged, and the version before it took its place.</summary>
    OlderVersion,
    /// <summary>No version could be read. The file is kept as NAME.damaged.</summary>
    Lost,
}

/// <summary>A message for whoever tells the player.</summary>
public readonly record struct FileTrouble(FileTroubleKind Kind, string Name);
