namespace LinkedListAllocFree;

/// <summary>Base of what can stand in a <see cref="LinkedList{T}"/>: the item is its own node, in one list at a time.</summary>
public abstract class LinkedListNode
{
    internal object? Owner;
    internal LinkedListNode? Next;
    internal LinkedListNode? Previous;
}
