using System.Globalization;
using Engine.Files;
using MemoryPack;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Qel.Data;

/// <summary>The player's small values by their keys, each in the form in which it stands in the file.</summary>
sealed class KeptValues(Preferences preferences, Log log)
{
    static readonly string[] names = Enum.GetNames<PreferenceKey>();
    static readonly JsonSerializerSettings withNames = new() { Converters = { new StringEnumConverter() } };
    readonly List<Func<(string, object, object?)?>> comparisons = [];
    Action forgetting = () => { };

    /// <summary>Nobody has played here before.</summary>
    public bool AreNew => preferences.Count == 0;

    /// <summary>The values with parts that are not as their texts say.</summary>
    public IEnumerable<(string Name, object Present, object? Stored)> CompareWithTexts() =>
        comparisons.Select(compare => compare()).OfType<(string, object, object?)>();

    public bool Has(PreferenceKey key) => preferences.Has(NameOf(key));

    public int Get(PreferenceKey key, int otherwise) => preferences.Get(NameOf(key), otherwise);
    public float Get(PreferenceKey key, float otherwise) => preferences.Get(NameOf(key), otherwise);
    public string Get(PreferenceKey key, string otherwise) => preferences.Get(NameOf(key), otherwise);
    public bool Get(PreferenceKey key, bool otherwise) => Get(key, otherwise ? 1 : 0) != 0;
    /// <summary>As a point in time it keeps its kind: local, universal or neither.</summary>
    public DateTime Get(PreferenceKey key, DateTime otherwise) =>
        DateTime.TryParseExact(Get(key, ""), "o", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date) ? date : otherwise;
    /// <summary>For ticks, which are too many for an int.</summary>
    public long Get(PreferenceKey key, long otherwise)
    {
        if (!Has(key)) return otherwise;
        return long.TryParse(Get(key, ""), CultureInfo.InvariantCulture, out long ticks) ? ticks : 0;
    }

    /// <param name="changed">Tells of it.</param>
    public void Set(PreferenceKey key, int value, Subject<Unit>? changed = null)
    {
        preferences.Set(NameOf(key), value);
        changed?.OnNext(default);
    }

    public void Set(PreferenceKey key, float value, Subject<Unit>? changed = null)
    {
        preferences.Set(NameOf(key), value);
        changed?.OnNext(default);
    }

    public void Set(PreferenceKey key, string value, Subject<Unit>? changed = null)
    {
        preferences.Set(NameOf(key), value);
        changed?.OnNext(default);
    }

    public void Set(PreferenceKey key, bool value, Subject<Unit>? changed = null) => Set(key, value ? 1 : 0, changed);
    public void Set(PreferenceKey key, DateTime value, Subject<Unit>? changed = null) => Set(key, value.ToString("o", CultureInfo.InvariantCulture), changed);
    public void Set(PreferenceKey key, long value, Subject<Unit>? changed = null) => Set(key, value.ToString(CultureInfo.InvariantCulture), changed);

    /// <summary>What has parts, as JSON.</summary>
    public PreferenceProperty<T> Json<T>(PreferenceKey key) where T : class, new() =>
        Keep<T>(key, JsonConvert.DeserializeObject<T>, JsonConvert.SerializeObject);

    /// <summary>As JSON with the names of enumerations instead of their numbers.</summary>
    public PreferenceProperty<T> NamedJson<T>(PreferenceKey key) where T : class, new() =>
        Keep(key, JsonConvert.DeserializeObject<T>, value => JsonConvert.SerializeObject(value, withNames));

    /// <summary>What has parts, as packed bytes in letters.</summary>
    public PreferenceProperty<T> Packed<T>(PreferenceKey key) where T : class, new() =>
        Keep(key, text => MemoryPackSerializer.Deserialize<T>(Convert.FromBase64String(text)), Pack);

    /// <summary>The same for each world. Older versions had one for all, which goes to the main world where the player was last.</summary>
    public PreferenceProperty<Dictionary<int, T>> PackedByWorld<T>(PreferenceKey key) where T : class, new() => Keep(key, ReadByWorld<T>, Pack);

    Dictionary<int, T> ReadByWorld<T>(string text) where T : class, new()
    {
        byte[] packed = Convert.FromBase64String(text);
        Dictionary<int, T>? worlds = null;
        try
        {
            if (MemoryPackSerializer.Deserialize(packed, ref worlds) == packed.Length) return worlds ?? [];
        }
        catch (Exception) { } // it is of the older form, or of none
        var forAll = MemoryPackSerializer.Deserialize<T>(packed)!;
        return Pack(forAll) == text ? new() { [Get(PreferenceKey.LAST_WORLD, 0)] = forAll } : throw new InvalidDataException();
    }

    static string Pack<T>(T value) => Convert.ToBase64String(MemoryPackSerializer.Serialize(value));

    PreferenceProperty<T> Keep<T>(PreferenceKey key, Func<string, T?> read, Func<T, string> write) where T : class, new()
    {
        var kept = new PreferenceProperty<T>(() => Read(key, read), value => preferences.Set(NameOf(key), () => write(value)));
        forgetting += kept.Forget;
        comparisons.Add(() => kept.IsRead && write(kept.Value) != Get(key, "") ? (NameOf(key), kept.Value, Read(key, read) ?? new()) : null);
        return kept;
    }

    /// <summary>A text that makes no sense is put aside, so that its owner can begin anew and nothing is lost for good.</summary>
    T? Read<T>(PreferenceKey key, Func<string, T?> read) where T : class
    {
        string text = Get(key, "");
        if (text == "") return null;
        try { return read(text); }
        catch (Exception problem)
        {
            // The problem itself would tell what the text says.
            log.Error($"{key} cannot be read ({problem.GetType().Name}). It is kept as {key}.damaged, and begins anew.");
            preferences.Set($"{key}.damaged", text);
            return null;
        }
    }

    /// <summary>Lets everything be read anew, after a backup has taken the place of all values.</summary>
    public void Forget() => forgetting();

    static string NameOf(PreferenceKey key) => names[(int)key];
}
