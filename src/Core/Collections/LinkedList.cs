using System.Collections;

namespace LinkedListAllocFree;

/// <summary>A list whose items are their own nodes: adding, removing and walking allocate nothing.</summary>
public sealed class LinkedList<T> : ICollection<T> where T : LinkedListNode
{
    private LinkedListNode? _head;
    private LinkedListNode? _tail;

    public int Count { get; private set; }
    public bool IsReadOnly => false;

    /// <summary>Appends at the tail.</summary>
    public void Add(T item)
    {
        if (item.Owner != null) throw new InvalidOperationException("The item already stands in a list.");
        item.Owner = this;
        item.Previous = _tail;
        if (_tail == null) _head = item;
        else _tail.Next = item;
        _tail = item;
        Count++;
    }

    public bool Remove(T item)
    {
        if (!Contains(item)) return false;
        if (item.Previous == null) _head = item.Next;
        else item.Previous.Next = item.Next;
        if (item.Next == null) _tail = item.Previous;
        else item.Next.Previous = item.Previous;
        item.Owner = null;
        item.Next = null;
        item.Previous = null;
        Count--;
        return true;
    }

    public bool Contains(T item) => item.Owner == this;

    public void Clear()
    {
        while (_head != null) Remove((T)_head);
    }

    public void CopyTo(T[] array, int arrayIndex)
    {
        foreach (var item in this) array[arrayIndex++] = item;
    }

    public Enumerator GetEnumerator() => new(_head);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Walks from head to tail. The item it stands on may be removed meanwhile, others not.</summary>
    public struct Enumerator : IEnumerator<T>
    {
        private LinkedListNode? _next;

        internal Enumerator(LinkedListNode? head) => _next = head;

        public T Current { get; private set; } = null!;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_next == null) return false;
            Current = (T)_next;
            _next = _next.Next;
            return true;
        }

        public readonly void Reset() => throw new NotSupportedException();

        public readonly void Dispose()
        {
        }
    }
}
