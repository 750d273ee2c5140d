using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;
using Engine.Files;
using MemoryPack;

namespace Qel.Data;

/// <summary>The player's small values by their names, each in the form in which it stands in the file.</summary>
sealed class KeptValues(Preferences preferences, Log log, FileStore? files = null)
{
    /// <summary>Ends the name of what is put aside.</summary>
    public const string Damaged = ".damaged";
    readonly Utf8JsonWriter json = new(Stream.Null, new() { Encoder = RecordText.Form.Encoder });
    readonly List<Func<(string, object, object?)?>> comparisons = [];
    readonly Dictionary<string, Action<string>> readings = [];
    Action forgetting = () => { };

    /// <summary>Nobody has played here before.</summary>
    public bool AreNew => preferences.Count == 0;

    /// <summary>The values with parts that are not as their texts say.</summary>
    public IEnumerable<(string Name, object Present, object? Stored)> CompareWithTexts() =>
        comparisons.Select(compare => compare()).OfType<(string, object, object?)>();

    public bool Has(ValueName key) => preferences.Has(key.Text);

    public int Get(ValueName key, int otherwise) => preferences.Get(key.Text, otherwise);
    public float Get(ValueName key, float otherwise) => preferences.Get(key.Text, otherwise);
    public string Get(ValueName key, string otherwise) => preferences.Get(key.Text, otherwise);
    public bool Get(ValueName key, bool otherwise) => Get(key, otherwise ? 1 : 0) != 0;
    /// <summary>Reads a point in time, which keeps its kind: local, universal or neither.</summary>
    public DateTime Get(ValueName key, DateTime otherwise) =>
        DateTime.TryParseExact(Get(key, ""), "o", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date) ? date : otherwise;
    /// <summary>Reads a number that may be too large for an int, such as ticks.</summary>
    public long Get(ValueName key, long otherwise)
    {
        if (!Has(key)) return otherwise;
        return long.TryParse(Get(key, ""), CultureInfo.InvariantCulture, out long ticks) ? ticks : 0;
    }

    /// <summary>Reads a number that may be too large for a float to be exact. What is missing from the float stands beside it.</summary>
    public double GetLarge(ValueName key, ValueName rest, float otherwise)
    {
        float rounded = Get(key, otherwise);
        double exact = rounded + (double)Get(rest, 0f);
        return (float)exact == rounded ? exact : rounded; // an older version knows no rest, and may have changed the number
    }

    public void SetLarge(ValueName key, ValueName rest, double value)
    {
        float rounded = (float)value, missing = (float)(value - rounded);
        Set(key, rounded);
        if (missing != Get(rest, 0f)) Set(rest, missing);
    }

    /// <param name="changed">Tells of it.</param>
    public void Set(ValueName key, int value, Subject<Unit>? changed = null)
    {
        preferences.Set(key.Text, value);
        changed?.OnNext(default);
    }

    public void Set(ValueName key, float value, Subject<Unit>? changed = null)
    {
        preferences.Set(key.Text, value);
        changed?.OnNext(default);
    }

    public void Set(ValueName key, string value, Subject<Unit>? changed = null)
    {
        preferences.Set(key.Text, value);
        changed?.OnNext(default);
    }

    public void Set(ValueName key, bool value, Subject<Unit>? changed = null) => Set(key, value ? 1 : 0, changed);
    public void Set(ValueName key, DateTime value, Subject<Unit>? changed = null) => Set(key, value.ToString("o", CultureInfo.InvariantCulture), changed);
    public void Set(ValueName key, long value, Subject<Unit>? changed = null) => Set(key, value.ToString(CultureInfo.InvariantCulture), changed);

    /// <summary>A value with parts, which is kept as JSON.</summary>
    public PreferenceProperty<T> Json<T>(ValueName key) where T : class, new() => Keep(key, ReadJson<T>, WriteJson);

    /// <summary>Reads a value with parts. It leaves out what is null in a list: that says nothing, and no owner of a list reckons with it.</summary>
    static T? ReadJson<T>(string text)
    {
        var value = RecordText.Read<T>(text);
        if (value is IList list)
            for (int i = list.Count - 1; i >= 0; i--)
                if (list[i] == null) list.RemoveAt(i);
        return value;
    }

    void WriteJson<T>(T value, IBufferWriter<byte> text)
    {
        json.Reset(text);
        JsonSerializer.Serialize(json, value, RecordText.Form);
    }

    /// <summary>A value with parts, which is kept as packed bytes in letters.</summary>
    public PreferenceProperty<T> Packed<T>(ValueName key) where T : class, new() => Keep<T>(key, PackedText.Read<T>, PackedText.Write);

    /// <summary>A <see cref="Packed"/> value for each world. Older versions had one for all, which goes to the main world where the player was last.</summary>
    public PreferenceProperty<Dictionary<int, T>> PackedByWorld<T>(ValueName key) where T : class, new() =>
        Keep(key, ReadByWorld<T>, PackedText.Write);

    Dictionary<int, T> ReadByWorld<T>(string text) where T : class, new()
    {
        byte[] packed = Convert.FromBase64String(text);
        Dictionary<int, T>? worlds = null;
        try
        {
            if (MemoryPackSerializer.Deserialize(packed, ref worlds) == packed.Length) return worlds ?? [];
        }
        catch (Exception) { } // it is of the older form, or of none
        var forAll = PackedText.Read<T>(text)!;
        return PackedText.Of(forAll) == text ? new() { [Get(PreferenceKey.LAST_WORLD, 0)] = forAll } : throw new InvalidDataException();
    }

    PreferenceProperty<T> Keep<T>(ValueName key, Func<string, T?> read, Action<T, IBufferWriter<byte>> write) where T : class, new()
    {
        PreferenceProperty<T> kept = null!;
        Action<IBufferWriter<byte>> writePresent = text => write(kept.Value, text);
        kept = new(() => Read(key, read), () => preferences.Set(key.Text, writePresent));
        forgetting += kept.Forget;
        readings.Add(key.Text, text => read(text));
        comparisons.Add(() => kept.IsRead && TextOf(writePresent) != Get(key, "") ? (key.Text, kept.Value, Read(key, read) ?? new()) : null);
        return kept;
    }

    /// <summary>The names of the values with parts whose texts make no sense.</summary>
    public List<string> FindUnreadable(Dictionary<string, object> all) =>
        [.. readings.Where(reading => all.TryGetValue(reading.Key, out object? value) && !IsReadable(value, reading.Value)).Select(reading => reading.Key)];

    static bool IsReadable(object value, Action<string> read)
    {
        if (value is not string text) return false;
        try { if (text != "") read(text); }
        catch (Exception) { return false; }
        return true;
    }

    static string TextOf(Action<IBufferWriter<byte>> write)
    {
        var text = new ArrayBufferWriter<byte>();
        write(text);
        return Encoding.UTF8.GetString(text.WrittenSpan);
    }

    T? Read<T>(ValueName key, Func<string, T?> read) where T : class
    {
        string text = Get(key, "");
        if (text == "") return null;
        try { return read(text); }
        catch (Exception problem)
        {
            PutAside(key, text, problem);
            preferences.Set(key.Text, ""); // else it would be found, and told, at each start until its owner changes
            return null;
        }
    }

    /// <summary>
    /// Keeps a text that makes no sense under another name and tells of it, so that its owner can begin anew and nothing is lost for good.
    /// </summary>
    /// <param name="problem">Only its kind is told, since it may quote the text.</param>
    public void PutAside(ValueName key, string text, Exception problem)
    {
        log.Error($"{key} cannot be read ({problem.GetType().Name}). It is kept as {key}{Damaged}, and begins anew.");
        preferences.Set($"{key}{Damaged}", text);
        files?.Tell(new(FileTroubleKind.Damaged, key.Text));
    }

    /// <summary>Lets everything be read anew, after a backup has taken the place of all values.</summary>
    public void Forget() => forgetting();
}
