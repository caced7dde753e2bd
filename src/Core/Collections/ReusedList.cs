namespace Orvane.Core.Util;

/// <summary>A list that is emptied and filled over and over: its items are made once, and whoever takes the next one sets it up anew.</summary>
public sealed class ReusedList<T>(Func<T> make)
{
    private readonly List<T> _items = [];

    public int Count { get; private set; }
    public T this[int index] => _items[index];

    public T Next()
    {
        if (Count == _items.Count) _items.Add(make());
        return _items[Count++];
    }

    /// <summary>What was taken so far will be given out again.</summary>
    public void Clear() => Count = 0;
}
