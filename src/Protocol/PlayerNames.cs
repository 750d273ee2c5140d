using System.Text.RegularExpressions;

namespace Protocol;

/// <summary>Which names players may have. The game asks it of its own player, and the server of everybody.</summary>
public static partial class PlayerNames
{
    public const int Longest = 32;

    public static bool Allow(string name) => Allowed().IsMatch(name);

    // $ would let a line break at the end pass.
    [GeneratedRegex(@"\A[a-zA-Z0-9._\- ]{1,32}\z")]
    private static partial Regex Allowed();
}
