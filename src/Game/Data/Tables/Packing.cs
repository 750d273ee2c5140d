/*
 * Writes and reads object trees by reflection, with no names or types in the bytes. Write and Read
 * therefore have to treat each type alike and see the same fields in the same order; a changed
 * field needs newly packed data. Both recurse through fields and elements. An object met twice is
 * written twice, and a cycle would never end.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Qel.Data;

/// <summary>
/// Objects as bytes, field by field, by the same classes on both sides. Reading parses nothing and compiles nothing,
/// since the game reads its tables once: a serializer with code for each class would spend most of the time on compiling it.
/// </summary>
static class Packing
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> known = [];

    /// <summary>
    /// DeclaredOnly takes the fields class by class: Find climbs to the base types itself, which
    /// also reaches their private fields and lists none twice.
    /// </summary>
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static void Write(BinaryWriter to, Type type, object? value)
    {
        // Null and empty text become the same, so a null string comes back as "".
        if (type == typeof(string)) to.Write((string?)value ?? "");
        else if (type == typeof(bool)) to.Write((bool)value!);
        else if (type == typeof(long)) to.Write7BitEncodedInt64((long)value!);
        else if (type == typeof(float)) to.Write((float)value!);
        else if (type == typeof(double)) to.Write((double)value!);
        else if (type == typeof(byte)) to.Write((byte)value!);
        else if (type == typeof(int) || type.IsEnum) to.Write7BitEncodedInt((int)value!);
        else if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            to.Write(value != null);
            if (value != null) Write(to, inner, value);
        }
        else if (!type.IsValueType && value == null) to.Write7BitEncodedInt(0);
        else if (value is Array list)
        {
            // One more than the length, as 0 stands for null: an empty array gives 1, three items
            // give 4.
            to.Write7BitEncodedInt(list.Length + 1);
            foreach (object? item in list) Write(to, type.GetElementType()!, item);
        }
        else
        {
            if (!type.IsValueType) to.Write7BitEncodedInt(1);
            // The declared type of the field counts, not that of its value, because Read knows no
            // other.
            foreach (var field in FieldsOf(type)) Write(to, field.FieldType, field.GetValue(value));
        }
    }

    public static object? Read(BinaryReader from, Type type)
    {
        if (type == typeof(string)) return from.ReadString();
        if (type == typeof(bool)) return from.ReadBoolean();
        if (type == typeof(long)) return from.Read7BitEncodedInt64();
        if (type == typeof(float)) return from.ReadSingle();
        if (type == typeof(double)) return from.ReadDouble();
        if (type == typeof(byte)) return from.ReadByte();
        if (type == typeof(int)) return from.Read7BitEncodedInt();
        if (type.IsEnum) return Enum.ToObject(type, from.Read7BitEncodedInt());
        if (Nullable.GetUnderlyingType(type) is { } inner) return from.ReadBoolean() ? Read(from, inner) : null;
        // Structs carry no mark, since they cannot be null. For arrays this is the length plus 1,
        // for other objects 1.
        int count = type.IsValueType ? 1 : from.Read7BitEncodedInt();
        if (count == 0) return null;
        if (type.IsArray) return ReadList(from, type.GetElementType()!, count - 1);
        // No constructor or initializer runs, so all fields get their values from the bytes. A
        // struct stays in its box here, which lets SetValue change it.
        object value = RuntimeHelpers.GetUninitializedObject(type);
        foreach (var field in FieldsOf(type)) field.SetValue(value, Read(from, field.FieldType));
        return value;
    }

    static Array ReadList(BinaryReader from, Type type, int count)
    {
        var list = Array.CreateInstance(type, count);
        for (int i = 0; i < count; i++) list.SetValue(Read(from, type), i);
        return list;
    }

    static FieldInfo[] FieldsOf(Type type) => known.TryGetValue(type, out var fields) ? fields : known[type] = [.. Find(type)];

    static IEnumerable<FieldInfo> Find(Type? type) => type == null ? [] : type.GetFields(Own).Concat(Find(type.BaseType));
}
