namespace CoreRack;

/// <summary>A collection that may be changed while somebody walks it: what is added or removed meanwhile waits for the end of the walk.</summary>
public sealed class CollectionWithDeferredModifiers<TCollection, TItem>(TCollection collection) where TCollection : ICollection<TItem>
{
    private const int INITIAL_CAPACITY = 200;

    private enum AddOrRemove : byte
    {
        Add = 0,
        Remove = 1,
    }

    private readonly List<AddOrRemove> addOrRemoveOperations = new(INITIAL_CAPACITY);
    private readonly List<TItem> addOrRemoveItems = new(INITIAL_CAPACITY);
    private bool isLocked;

    public bool HasItemsOrPendingOperations => collection.Count > 0 || addOrRemoveOperations.Count > 0;

    public void Add(TItem item)
    {
        if (isLocked) Defer(AddOrRemove.Add, item);
        else if (!collection.Contains(item)) collection.Add(item);
    }

    public void Remove(TItem item)
    {
        if (isLocked) Defer(AddOrRemove.Remove, item);
        else if (collection.Contains(item)) collection.Remove(item);
    }

    /// <summary>The one on which the walk stands may leave at once.</summary>
    public void RemoveCurrent(TItem item) => collection.Remove(item);

    public TCollection LockList()
    {
        isLocked = true;
        return collection;
    }

    public void UnlockList()
    {
        isLocked = false;
        for (var i = 0; i < addOrRemoveOperations.Count; i++)
        {
            if (addOrRemoveOperations[i] == AddOrRemove.Add) Add(addOrRemoveItems[i]);
            else Remove(addOrRemoveItems[i]);
        }

        addOrRemoveOperations.Clear();
        addOrRemoveItems.Clear();
    }

    private void Defer(AddOrRemove operation, TItem item)
    {
        addOrRemoveOperations.Add(operation);
        addOrRemoveItems.Add(item);
    }
}
