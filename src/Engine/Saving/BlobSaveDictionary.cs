using System.Collections;

/// <summary>
/// A section of the saved game, made anew for each save: names and values in the order in which they were added. It takes
/// only what the save's JSON can carry, and refuses the rest by name.
/// </summary>
public sealed class BlobSaveDictionary : IDictionary
{
    private readonly Dictionary<string, object?> internalDictionary = [];

    public BlobSaveDictionary() { }

    /// <param name="deepCopy">Turns maps, lists and objects that save themselves into containers of their own.</param>
    public BlobSaveDictionary(IDictionaryEnumerator entries, bool deepCopy)
    {
        while (entries.MoveNext()) AddObject((string)entries.Key, entries.Value, deepCopy);
    }

    public int Count => internalDictionary.Count;

    public void Add(string key, BlobSaveDictionary? value) => internalDictionary.Add(key, value);
    public void Add(string key, BlobSaveList? value) => internalDictionary.Add(key, value);
    public void Add(string key, string? value) => internalDictionary.Add(key, value);
    public void Add(string key, bool value) => internalDictionary.Add(key, value);
    public void Add(string key, sbyte value) => internalDictionary.Add(key, value);
    public void Add(string key, byte value) => internalDictionary.Add(key, value);
    public void Add(string key, short value) => internalDictionary.Add(key, value);
    public void Add(string key, ushort value) => internalDictionary.Add(key, value);
    public void Add(string key, int value) => internalDictionary.Add(key, value);
    public void Add(string key, uint value) => internalDictionary.Add(key, value);
    public void Add(string key, long value) => internalDictionary.Add(key, value);
    public void Add(string key, ulong value) => internalDictionary.Add(key, value);
    public void Add(string key, float value) => internalDictionary.Add(key, value);
    public void Add(string key, double value) => internalDictionary.Add(key, value);

    /// <summary>Adds a value whose type is only known while running.</summary>
    public void AddObject(string key, object? value, bool deepCopy = false)
    {
        if (!BlobSaveCollectionsUtil.TryConvert(value, deepCopy, out var converted))
        {
            throw new NotSupportedException($"{BlobSaveCollectionsUtil.Refusal} key={key} deepCopy={deepCopy} object={value}");
        }
        internalDictionary.Add(key, converted);
    }

    // What the JSON writer reads. Nothing can be changed through it.

    bool IDictionary.IsFixedSize => true;
    bool IDictionary.IsReadOnly => true;
    bool ICollection.IsSynchronized => ((ICollection)internalDictionary).IsSynchronized;
    object ICollection.SyncRoot => ((ICollection)internalDictionary).SyncRoot;
    ICollection IDictionary.Keys => internalDictionary.Keys;
    ICollection IDictionary.Values => internalDictionary.Values;

    object? IDictionary.this[object key]
    {
        get => internalDictionary[(key as string)!];
        set => throw BlobSaveCollectionsUtil.ReadOnly();
    }

    bool IDictionary.Contains(object key) => internalDictionary.ContainsKey((key as string)!);
    void ICollection.CopyTo(Array array, int index) => ((ICollection)internalDictionary).CopyTo(array, index);
    IDictionaryEnumerator IDictionary.GetEnumerator() => internalDictionary.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => internalDictionary.GetEnumerator();

    void IDictionary.Add(object key, object? value) => throw BlobSaveCollectionsUtil.ReadOnly();
    void IDictionary.Clear() => throw BlobSaveCollectionsUtil.ReadOnly();
    void IDictionary.Remove(object key) => throw BlobSaveCollectionsUtil.ReadOnly();
}
