namespace Qel.Online;

/// <summary>Where the game's servers are, and what they must agree on with it.</summary>
sealed class GNetworkInfo
{
    /// <summary>Goes into the hash of every request.</summary>
    public int HASH_KEY_COMMAND { get; init; } = 1000;
    public string SERVER_LOGIC_DEV { get; init; } = "";
    public string SERVER_LOGIC_BETA { get; init; } = "";
    public string SERVER_LOGIC_UAT { get; init; } = "";
    /// <summary>The one that players use. As long as there is none, each game has its own built in.</summary>
    public string SERVER_LOGIC_LIVE { get; init; } = "";

    /// <summary>Null for the built-in one.</summary>
    /// <param name="wanted">An address, or dev, beta or uat. Without it, the live one.</param>
    public Uri? AddressOf(string? wanted)
    {
        string address = wanted switch
        {
            null => SERVER_LOGIC_LIVE,
            "dev" => SERVER_LOGIC_DEV,
            "beta" => SERVER_LOGIC_BETA,
            "uat" => SERVER_LOGIC_UAT,
            _ => wanted,
        };
        if (wanted == null && address == "") return null;
        return Uri.TryCreate(address, UriKind.Absolute, out var found) && found.Scheme is "http" or "https"
            ? found
            : throw new ArgumentException($"'{address}' is no address of a server, such as https://example.org/.");
    }
}
