namespace Engine.Interface;

/// <summary>What a sign is there for. Where two have no room, the one that says less makes room.</summary>
public enum SignKind
{
    /// <summary>Belongs on its thing, such as somebody who runs. It lies over all others, and neither makes nor takes room.</summary>
    Mark,
    /// <summary>The player may answer it. It moves aside, and goes only where the HUD leaves it no room.</summary>
    Call,
    /// <summary>Says how something stands. It goes while it has no room.</summary>
    News,
    /// <summary>Said in passing. It goes first.</summary>
    Remark,
}
