namespace Engine.Files;

/// <summary>Whatever was found damaged is kept as NAME.damaged.</summary>
public enum FileTroubleKind
{
    /// <summary>Nothing can be written, as into a folder that is read-only. All is kept in memory, and tried again every second.</summary>
    NotWritten,
    /// <summary>The same, for want of room on the disk.</summary>
    DiskFull,
    WrittenAgain,
    /// <summary>The file was damaged or missing, and the files of the write before took the place of all.</summary>
    OlderVersion,
    /// <summary>No copy is as it was written, but one can be read, and is used.</summary>
    Damaged,
    /// <summary>No copy can be read, or none is there.</summary>
    Lost,
}

/// <summary>A message for whoever tells the player.</summary>
public readonly record struct FileTrouble(FileTroubleKind Kind, string Name);
