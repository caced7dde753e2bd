using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Orvane.Core.Util;

/// <summary>Values of one type under text keys, kept as plain objects in the order in which they were added.</summary>
public sealed class SODictionary<T> : IEnumerable<KeyValuePair<string, object?>>
{
    private readonly OrderedDictionary<string, object?> _values = [];

    public int Count => _values.Count;
    public IEnumerable<string> Keys => _values.Keys;

    public T this[string key]
    {
        get => (T)_values[key]!;
        set => _values[key] = value;
    }

    public void Add(string key, T value) => _values.Add(key, value);
    public bool ContainsKey(string key) => _values.ContainsKey(key);
    public bool Remove(string key) => _values.Remove(key);
    public void Clear() => _values.Clear();

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out T value)
    {
        var isFound = _values.TryGetValue(key, out var found);
        value = isFound ? (T)found! : default;
        return isFound;
    }

    public IEnumerator<KeyValuePair<string, object?>> GetEnumerator() => _values.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
