using System.Text.Json;
using Engine.Files;
using Qel.Data;

namespace Qel.Analytics;

/// <summary>Takes the few reports that tell how far players get, and knows the settings that can be changed without a new version.</summary>
sealed class FirebaseManager : Component
{
    public const string HeaderPrefix = "fb";
    /// <summary>
    /// The file in the data folder with settings from outside, as long as no server offers them. They stand there by name, as in
    /// {"normal_iv_config":[{"SafeTime":60}]}.
    /// </summary>
    const string RemoteFile = "remote.json";

    [Inject] readonly UserData userData = null!;
    [Inject] readonly ReportConfig config = null!;
    Dictionary<string, JsonElement> remote = [];
    ReportFile file = null!;

    /// <summary>The settings from outside are there.</summary>
    public Subject<Unit> OnRemoteConfigFetchedSuccessfully { get; } = new();

    /// <summary>What is set from outside under a name, if anything is that can be read.</summary>
    public T? Find<T>(string name) where T : class => remote.TryGetValue(name, out var setting) ? Read(() => setting.Deserialize<T>()) : null;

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
        if (Read(() => JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(json)) is not { } settings) return;
        remote = settings;
        OnRemoteConfigFetchedSuccessfully.OnNext(default);
    }

    T? Read<T>(Func<T?> parse) where T : class
    {
        try { return parse(); }
        catch (JsonException problem)
        {
            Game.Log.Warning($"{RemoteFile} cannot be read: {problem.Message}");
            return null;
        }
    }
}
