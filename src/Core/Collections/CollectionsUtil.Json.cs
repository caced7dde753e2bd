using System.Diagnostics.CodeAnalysis;
#nullable disable // so that maps with and without nullable values both fit
using Map = System.Collections.Generic.IReadOnlyDictionary<string, object>;
#nullable restore

namespace Orvane.Core.Util;

public static partial class CollectionsUtil
{
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static string? GetString(Map map, string key, string? defaultValue = null) =>
        Find(map, key) is { } value ? JsonValue.ToText(value) ?? defaultValue : defaultValue;

    public static int GetInt(Map map, string key, int defaultValue = 0) => JsonValue.TryToInt(Find(map, key), out var value) ? value : defaultValue;
    public static long GetLong(Map map, string key, long defaultValue = 0) => JsonValue.TryToLong(Find(map, key), out var value) ? value : defaultValue;
    public static double GetDouble(Map map, string key, double defaultValue = 0) => JsonValue.TryToDouble(Find(map, key), out var value) ? value : defaultValue;
    public static float GetFloat(Map map, string key, float defaultValue = 0) =>
        JsonValue.TryToDouble(Find(map, key), out var value) ? (float)value : defaultValue;
    public static decimal GetDecimal(Map map, string key, decimal defaultValue = 0) =>
        JsonValue.TryConvert<decimal>(Find(map, key), out var value) ? value : defaultValue;
    public static bool GetBool(Map map, string key, bool defaultValue = false) => JsonValue.TryToBool(Find(map, key), out var value) ? value : defaultValue;

    public static int? GetNullableInt(Map map, string key, int? defaultValue = null) =>
        JsonValue.TryToInt(Find(map, key), out var value) ? value : defaultValue;
    public static long? GetNullableLong(Map map, string key, long? defaultValue = null) =>
        JsonValue.TryToLong(Find(map, key), out var value) ? value : defaultValue;
    public static bool? GetNullableBool(Map map, string key, bool? defaultValue = null) =>
        JsonValue.TryToBool(Find(map, key), out var value) ? value : defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static object? GetObject(Map map, string key, object? defaultValue = null) => Find(map, key) ?? defaultValue;

    public static T GetOrDefault<T>(Map map, string key, T defaultValue) =>
        Find(map, key) is { } found && JsonValue.TryConvert<T>(found, out var value) ? value : defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static JsonMap? GetDictionary(Map map, string key, JsonMap? defaultValue = null) => Find(map, key) as JsonMap ?? defaultValue;

    public static JsonMap GetDictionaryOrDefault(Map map, string key) => Find(map, key) as JsonMap ?? [];

    /// <summary>The map with every value converted; a value that can't be is an error.</summary>
    public static Dictionary<string, T> GetDictionaryOrDefault<T>(Map map, string key)
    {
        if (Find(map, key) is Dictionary<string, T> same) return same;
        var members = GetDictionaryOrDefault(map, key);
        var converted = new Dictionary<string, T>(members.Count);
        foreach (var name in members.Keys) converted[name] = Demand<T>(members, name);
        return converted;
    }

    /// <summary>The items that convert to the type; the others are skipped.</summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static List<T>? GetList<T>(Map map, string key, List<T>? defaultValue = null)
    {
        var value = Find(map, key);
        if (value is List<T> same) return same;
        if (value is not JsonList values) return defaultValue;
        var list = new List<T>(values.Count);
        SafeForEach<T>(values, list.Add);
        return list;
    }

    public static List<T> GetListOrDefault<T>(Map map, string key) => GetList<T>(map, key, []);

    public static string GetStringOrThrow(Map map, string key) => Demand<string>(map, key);
    public static int GetIntOrThrow(Map map, string key) => Demand<int>(map, key);
    public static long GetLongOrThrow(Map map, string key) => Demand<long>(map, key);
    public static bool GetBoolOrThrow(Map map, string key) => Demand<bool>(map, key);
    public static JsonMap GetDictionaryOrThrow(Map map, string key) => Demand<JsonMap>(map, key);
    public static T GetObjectOrThrow<T>(Map map, string key) => Demand<T>(map, key);

    public static List<T> GetListOrThrow<T>(Map map, string key)
    {
        if (Find(map, key) is List<T> same) return same;
        var list = new List<T>();
        foreach (var value in Demand<JsonList>(map, key)) list.Add(JsonValue.TryConvert<T>(value, out var item) ? item : throw WrongType<T>(key, value));
        return list;
    }

    private static object? Find(Map map, string key) => key != null && map.TryGetValue(key, out var value) ? value : null;

    private static T Demand<T>(Map map, string key)
    {
        if (!map.TryGetValue(key, out var value)) throw new KeyNotFoundException("The given dictionary does not have an entry for " + key);
        if (value == null) throw new InvalidDataException("The value for " + key + " in the dictionary was null.");
        if (JsonValue.TryConvert<T>(value, out var converted)) return converted;
        throw WrongType<T>(key, value);
    }

    private static InvalidCastException WrongType<T>(string key, object? value) =>
        new("The value for " + key + " is not of type " + typeof(T) + ": " + value + ", actual type: " + value?.GetType());
}
