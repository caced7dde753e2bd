using System.Collections;
using System.Collections.ObjectModel;
using System.Diagnostics.CodeAnalysis;

namespace Orvane.Core.Util;

/// <summary>Help with sequences and maps; the other half reads the members of JSON objects.</summary>
public static partial class CollectionsUtil
{
    /// <summary>True for a missing sequence, too.</summary>
    public static bool IsEmpty([NotNullWhen(false)] IEnumerable? sequence)
    {
        switch (sequence)
        {
            case null: return true;
            case ICollection collection: return collection.Count == 0;
        }
        var items = sequence.GetEnumerator();
        try
        {
            return !items.MoveNext();
        }
        finally
        {
            (items as IDisposable)?.Dispose();
        }
    }

    public static int CountElements<T>(IEnumerable<T>? sequence) => sequence?.Count() ?? 0;

    public static List<T> GetRange<T>(IEnumerable<T> sequence, int start, int count) => [.. sequence.Skip(start).Take(count)];

    public static bool SequenceEqual<T>(IEnumerable<T> first, IEnumerable<T> second) => first.SequenceEqual(second);

    public static T[] ToArrayNoLinq<T>(IEnumerable<T> sequence) => [.. sequence];

    /// <summary>The smallest element; the earliest of several.</summary>
    public static Option<T> MinNoLinq<T>(IEnumerable<T> sequence, Comparison<T> comparison)
    {
        var smallest = Option<T>.None;
        foreach (var item in sequence)
        {
            if (smallest.IsEmpty || comparison(item, smallest.Value!) < 0) smallest = Option<T>.Some(item);
        }
        return smallest;
    }

    public static Dictionary<TKey, TOther> MapValues<TKey, TValue, TOther>(IEnumerable<KeyValuePair<TKey, TValue>> map, Func<TValue, TOther> function)
        where TKey : notnull =>
        map.ToDictionary(entry => entry.Key, entry => function(entry.Value));

    /// <summary>A view that follows the map but can't change it.</summary>
    public static ReadOnlyDictionary<TKey, TValue> AsReadOnly<TKey, TValue>(IDictionary<TKey, TValue> dictionary) where TKey : notnull => new(dictionary);

    /// <summary>Calls the action for each item that converts to its type, and skips the others.</summary>
    public static void SafeForEach<T>(IEnumerable? list, Action<T> action)
    {
        foreach (var value in list ?? Array.Empty<object>())
        {
            if (value != null && JsonValue.TryConvert<T>(value, out var item)) action(item);
        }
    }

    /// <summary>Calls the action for each member whose value converts to its type, and skips the others.</summary>
    public static void SafeForEach<T>(JsonMap? map, Action<string, T> action)
    {
        foreach (var (key, value) in map ?? [])
        {
            if (value != null && JsonValue.TryConvert<T>(value, out var item)) action(key, item);
        }
    }
}
