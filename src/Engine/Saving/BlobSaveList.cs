using System.Collections;

/// <summary>A row of values in a section of the saved game; see <see cref="BlobSaveDictionary"/>.</summary>
public sealed class BlobSaveList : IList
{
    private readonly List<object?> internalList = [];

    public BlobSaveList() { }

    /// <param name="deepCopy">Turns maps, lists and objects that save themselves into containers of their own.</param>
    public BlobSaveList(IEnumerator values, bool deepCopy)
    {
        while (values.MoveNext()) AddObject(values.Current, deepCopy);
    }

    public int Count => internalList.Count;

    public void Add(BlobSaveDictionary? value) => internalList.Add(value);
    public void Add(BlobSaveList? value) => internalList.Add(value);
    public void Add(string? value) => internalList.Add(value);
    public void Add(bool value) => internalList.Add(value);
    public void Add(sbyte value) => internalList.Add(value);
    public void Add(byte value) => internalList.Add(value);
    public void Add(short value) => internalList.Add(value);
    public void Add(ushort value) => internalList.Add(value);
    public void Add(int value) => internalList.Add(value);
    public void Add(uint value) => internalList.Add(value);
    public void Add(long value) => internalList.Add(value);
    public void Add(ulong value) => internalList.Add(value);
    public void Add(float value) => internalList.Add(value);
    public void Add(double value) => internalList.Add(value);

    private void AddObject(object? value, bool deepCopy)
    {
        if (!BlobSaveCollectionsUtil.TryConvert(value, deepCopy, out var converted))
        {
            throw new NotSupportedException($"{BlobSaveCollectionsUtil.Refusal} deepCopy={deepCopy} object={value}");
        }
        internalList.Add(converted);
    }

    // What the JSON writer reads. Nothing can be changed through it.

    bool IList.IsFixedSize => true;
    bool IList.IsReadOnly => true;
    bool ICollection.IsSynchronized => ((ICollection)internalList).IsSynchronized;
    object ICollection.SyncRoot => ((ICollection)internalList).SyncRoot;

    object? IList.this[int index]
    {
        get => internalList[index];
        set => throw BlobSaveCollectionsUtil.ReadOnly();
    }

    bool IList.Contains(object? value) => internalList.Contains(value);
    int IList.IndexOf(object? value) => internalList.IndexOf(value);
    void ICollection.CopyTo(Array array, int index) => ((ICollection)internalList).CopyTo(array, index);
    IEnumerator IEnumerable.GetEnumerator() => internalList.GetEnumerator();

    int IList.Add(object? value) => throw BlobSaveCollectionsUtil.ReadOnly();
    void IList.Clear() => throw BlobSaveCollectionsUtil.ReadOnly();
    void IList.Insert(int index, object? value) => throw BlobSaveCollectionsUtil.ReadOnly();
    void IList.Remove(object? value) => throw BlobSaveCollectionsUtil.ReadOnly();
    void IList.RemoveAt(int index) => throw BlobSaveCollectionsUtil.ReadOnly();
}
