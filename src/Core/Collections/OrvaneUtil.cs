using Orvane.Core.Util;
#nullable disable // so that maps with and without nullable values both fit
using Map = System.Collections.Generic.IReadOnlyDictionary<string, object>;
#nullable restore

/// <summary>
/// The readers of saved sections: what is missing or can't be converted gives the default, never an error, unless the
/// name says so.
/// </summary>
public static partial class OrvaneUtil
{
    private const int MostOfAnything = 1_000_000_000;

    public static bool GetOrDefault(Map map, string key, bool defaultValue) => JsonValue.TryToBool(Find(map, key), out var value) ? value : defaultValue;
    public static int GetOrDefault(Map map, string key, int defaultValue) => JsonValue.TryToInt(Find(map, key), out var value) ? value : defaultValue;
    public static uint GetOrDefault(Map map, string key, uint defaultValue) => GetNullableUInt32(map, key) ?? defaultValue;
    public static long GetOrDefault(Map map, string key, long defaultValue) => JsonValue.TryToLong(Find(map, key), out var value) ? value : defaultValue;
    public static float GetOrDefault(Map map, string key, float defaultValue) =>
        JsonValue.TryToDouble(Find(map, key), out var value) ? (float)value : defaultValue;
    public static double GetOrDefault(Map map, string key, double defaultValue) => JsonValue.TryToDouble(Find(map, key), out var value) ? value : defaultValue;

    /// <summary>How many there are of something: never less than none, and never so many that one more would be less.</summary>
    public static int GetCount(Map map, string key) => Math.Clamp(GetOrDefault(map, key, 0), 0, MostOfAnything);

    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(defaultValue))]
    public static string? GetOrDefault(Map map, string key, string? defaultValue) =>
        Find(map, key) is { } value ? JsonValue.ToText(value) ?? defaultValue : defaultValue;

    public static T GetOrDefault<T>(IReadOnlyDictionary<string, T> map, string key, T defaultValue) =>
        map.TryGetValue(key, out var value) ? value : defaultValue;

    public static bool? GetNullableBoolean(Map map, string key) => JsonValue.TryToBool(Find(map, key), out var value) ? value : null;
    public static float? GetNullableSingle(Map map, string key) => JsonValue.TryToDouble(Find(map, key), out var value) ? (float)value : null;
    public static double? GetNullableDouble(Map map, string key) => JsonValue.TryToDouble(Find(map, key), out var value) ? value : null;
    public static int? GetNullableInt32(Map map, string key) => JsonValue.TryToInt(Find(map, key), out var value) ? value : null;
    public static long? GetNullableInt64(Map map, string key) => JsonValue.TryToLong(Find(map, key), out var value) ? value : null;

    public static uint? GetNullableUInt32(Map map, string key) =>
        JsonValue.TryToLong(Find(map, key), out var value) && value is >= 0 and <= uint.MaxValue ? (uint)value : null;

    /// <summary>Null when missing. A value of another kind reads as an empty map: an empty one may have been saved as a list.</summary>
    public static JsonMap? GetDictionary(Map map, string key) => Find(map, key) switch
    {
        null => null,
        JsonMap found => found,
        _ => [],
    };

    /// <summary>Null when missing. A value of another kind reads as an empty list, and items that can't be converted are skipped.</summary>
    public static List<T>? GetList<T>(Map map, string key) => Find(map, key) == null ? null : CollectionsUtil.GetListOrDefault<T>(map, key);

    public static T GetOrThrow<T>(Map map, string key) => Find(map, key) switch
    {
        T value => value,
        null => throw new KeyNotFoundException($"There is no value for {key}."),
        var other => throw new InvalidCastException($"The value for {key} is not a {typeof(T)} but a {other.GetType()}."),
    };

    public static long GetOrParseLongOrThrow(Map map, string key)
    {
        var value = GetOrThrow<object>(map, key);
        return JsonValue.TryToLong(value, out var number) ? number : throw new FormatException($"The value for {key} is not a number: {value}");
    }

    private static object? Find(Map map, string key) => key != null && map.TryGetValue(key, out var value) ? value : null;
}
