namespace Protocol;

/// <summary>The retCode of the commands that store, load and delete a backup.</summary>
public static class SaveLoadResultCode
{
    public const int SUCCESS = 1, EXCEPTION = -2, FAILED = -3;
    /// <summary>There is no backup. No other answer may be taken to mean that.</summary>
    public const int EMPTY = -1;
}
