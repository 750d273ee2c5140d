using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Engine.Geometry;

namespace Importer.Reading;

/// <summary>Reads what stands in a cell. What it throws tells what would be right.</summary>
static partial class CellReader
{
    const int FewNames = 20;

    [GeneratedRegex(@"^[1-9]\d{0,2}\.\d\d0$")]
    private static partial Regex Thousands { get; }

    /// <param name="isPart">Whether more stands in the same cell. There, names may also be written as their numbers.</param>
    /// <param name="mayBeNegative">Else numbers begin at 0: a price below it would pay the buyer, and a time would never pass.</param>
    public static object? Read(Type type, string text, bool isPart = false, bool mayBeNegative = false)
    {
        if (type.IsArray) return ReadList(type.GetElementType()!, text, mayBeNegative);
        if (Nullable.GetUnderlyingType(type) is { } inner) return text == "" ? null : Read(inner, text, mayBeNegative: mayBeNegative);
        if (type == typeof(string)) return text;
        if (type.IsEnum) return ReadName(type, text, isPart);
        if (type == typeof(bool)) return bool.TryParse(text, out bool yes) ? yes : throw Wrong(text, "true or false");
        if (type.IsPrimitive && text.StartsWith('-') && !mayBeNegative) throw Wrong(text, "0 or more");
        if (type == typeof(int)) return (int)ReadWhole(text, int.MinValue, int.MaxValue);
        if (type == typeof(long)) return (long)ReadWhole(text, long.MinValue, long.MaxValue);
        if (type == typeof(float)) return (float)ReadNumber(text);
        if (type == typeof(double)) return ReadNumber(text);
        if (type == typeof(Vector3)) return ReadPlace(text);
        if (type == typeof(Color)) return ReadColor(text);
        if (type == typeof(RewardData)) return ReadReward(text);
        return ReadParts(type, text);
    }

    /// <summary>Names and numbers are separated by ; and what has parts itself by |.</summary>
    static Array ReadList(Type type, string text, bool mayBeNegative = false)
    {
        bool isPlain = type.IsPrimitive || type.IsEnum || type == typeof(string);
        if (type == typeof(RewardData) && text == "") return new[] { ReadReward(text) };
        string[] pieces = text == "" ? [] : text.Split(isPlain ? ';' : '|');
        var list = Array.CreateInstance(type, pieces.Length);
        for (int i = 0; i < pieces.Length; i++) list.SetValue(Read(type, pieces[i].Trim(), mayBeNegative: mayBeNegative), i);
        return list;
    }

    /// <summary>An empty cell is None, where there is such a name.</summary>
    static object ReadName(Type type, string text, bool mayBeNumber = true)
    {
        bool isKnown = Enum.TryParse(type, text == "" ? "None" : text, out object? value) && Enum.IsDefined(type, value);
        if (isKnown && (mayBeNumber || !int.TryParse(text, out _))) return value!;
        if (FeatureWords.Find(type, text) is { } ofFeature) return ofFeature;
        string[] names = Enum.GetNames(type);
        if (names.Length <= FewNames) throw Wrong(text, $"a {type.Name}: {string.Join(", ", names)}");
        throw Wrong(text, $"a {type.Name} such as {names.MinBy(name => Difference(name, text))}");
    }

    /// <summary>How many letters must be changed, added or left out to make one word of the other.</summary>
    static int Difference(string one, string other)
    {
        int[] row = [.. Enumerable.Range(0, other.Length + 1)];
        foreach (char letter in one)
            for (int i = 0, diagonal = row[0]++; i < other.Length; i++)
            {
                int changed = diagonal + (letter == other[i] ? 0 : 1);
                int addedOrLeftOut = Math.Min(row[i], row[i + 1]) + 1;
                diagonal = row[i + 1];
                row[i + 1] = Math.Min(changed, addedOrLeftOut);
            }
        return row[^1];
    }

    static decimal ReadWhole(string text, decimal least, decimal most)
    {
        ExpectNoThousands(text);
        bool isNumber = decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out decimal number);
        bool isWhole = isNumber && number == decimal.Truncate(number);
        return isWhole && number >= least && number <= most ? number : throw Wrong(text, "a whole number");
    }

    static double ReadNumber(string text)
    {
        ExpectNoThousands(text);
        bool isNumber = double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number);
        return isNumber && double.IsFinite(number) ? number : throw Wrong(text, "a number like 1.5");
    }

    /// <summary>Some programs write sixteen thousand as 16.000, and nobody writes sixteen like that.</summary>
    static void ExpectNoThousands(string text)
    {
        if (Thousands.IsMatch(text)) throw Wrong(text, $"{text.Replace(".", "")}, or else {text.TrimEnd('0').TrimEnd('.')}");
    }

    /// <summary>Two numbers are a place on the ground, east and north of the middle; the world's Z points south.</summary>
    static Vector3 ReadPlace(string text) => (float[])ReadList(typeof(float), text, mayBeNegative: true) switch
    {
        [var east, var north] => new(east, 0, -north),
        [var x, var y, var z] => new(x, y, z),
        _ => throw Wrong(text, "a place like -12;7, so far east and north of the middle"),
    };

    static Color ReadColor(string text)
    {
        string digits = text.StartsWith('#') ? text[1..] : "";
        bool isHex = int.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out int color);
        return isHex && digits.Length == 6 ? color : throw Wrong(text, "a colour like #9DB07A");
    }

    static RewardData ReadReward(string text)
    {
        var type = (QuestRewardType)ReadName(typeof(QuestRewardType), text.Split(':')[0]);
        return text.Split(':') switch
        {
            [_, var stage, var amount] when type == QuestRewardType.Token =>
                new(type, (int)Read(typeof(int), amount)!, (StageType)ReadName(typeof(StageType), stage)),
            [_, var amount] when type != QuestRewardType.Token => new(type, (int)Read(typeof(int), amount)!),
            _ => throw Wrong(text, type == QuestRewardType.Token ? "cards like Token:Wheat:3" : "a reward like Gold:100"),
        };
    }

    /// <summary>A small record, its parts separated by colons.</summary>
    static object ReadParts(Type type, string text)
    {
        var constructor = type.GetConstructors().Single();
        var wanted = constructor.GetParameters();
        string[] parts = text.Split(':');
        if (parts.Length > wanted.Length) throw Wrong(text, Form());
        return constructor.Invoke([.. wanted.Select(ReadPart)]);

        object? ReadPart(ParameterInfo part, int place)
        {
            if (place < parts.Length) return Read(part.ParameterType, parts[place], isPart: true);
            if (part.HasDefaultValue) return part.DefaultValue;
            return part.ParameterType == typeof(string) ? "" : throw Wrong(text, Form());
        }

        string Form() => string.Join(':', wanted.Select(part => part.Name));
    }

    static FormatException Wrong(string text, string right) => new($"'{text}' should be {right}.");
}
