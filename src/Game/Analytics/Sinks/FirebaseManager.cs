using System.Text.Json;
using Engine.Files;
using Qel.Data;

namespace Qel.Analytics;

/// <summary>Takes the few reports that tell how far players get, and knows the settings that can be changed without a new version.</summary>
sealed class FirebaseManager : Component
{
    public const string HeaderPrefix = "fb";
    /// <summary>In the data folder, until a server offers it. By name, as in {"normal_iv_config":[{"SafeTime":60}]}.</summary>
    const string RemoteFile = "remote.json";

    [Inject] readonly UserData userData = null!;
    [Inject] readonly ReportConfig config = null!;
    Dictionary<string, InterstitialAdsConfigData[]> remote = [];
    ReportFile file = null!;

    /// <summary>The settings from outside are there.</summary>
    public Subject<Unit> OnRemoteConfigFetchedSuccessfully { get; } = new();

    /// <summary>When ads come by themselves, if that is set from outside.</summary>
    public InterstitialAdsConfigData[]? GetIVConfig() => Find("normal_iv_config");
    /// <summary>When ads come by themselves in a player's first session, if that is set from outside.</summary>
    public InterstitialAdsConfigData[]? GetFirstSessionIVConfig() => Find("first_session_iv_config");

    public void Send(string report, params ReadOnlySpan<(string Name, Fact Value)> facts)
    {
        if (config.KeepsReports && userData.HasAgreedToPolicy) file.Write(file.Line(report, facts));
    }

    protected override void Wake() => file = new(Game, "firebase");

    protected override void Start() => Run(ReadRemote(Game.Files));

    /// <summary>People write this file by hand: a slip in it is no damaged save, and leaves what the game comes with.</summary>
    async Task ReadRemote(FileStore files)
    {
        if (await Game.InBackground(() => files.Read(RemoteFile, json => json)) is not { } json) return;
        try { remote = JsonSerializer.Deserialize<Dictionary<string, InterstitialAdsConfigData[]>>(json) ?? []; }
        catch (JsonException problem)
        {
            Game.Log.Warning($"{RemoteFile} cannot be read: {problem.Message}");
            return;
        }
        OnRemoteConfigFetchedSuccessfully.OnNext(default);
    }

    /// <summary>An empty list would leave nothing to go by, so it counts as none.</summary>
    InterstitialAdsConfigData[]? Find(string name) => remote.GetValueOrDefault(name) is { Length: > 0 } found ? found : null;
}
