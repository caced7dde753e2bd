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

    /// <summary>For short lists, and those that are nearly in order already. Equal items keep theirs.</summary>
    public static void SortInPlace<T, TOrder>(this List<T> list, TOrder order) where TOrder : IComparer<T>
    {
        for (var i = 1; i < list.Count; i++)
        {
            var item = list[i];
            var place = i;
            for (; place > 0 && order.Compare(list[place - 1], item) > 0; place--) list[place] = list[place - 1];
            list[place] = item;
        }
    }
}
