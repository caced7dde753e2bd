namespace CoreRack;

/// <summary>Gives one order to all pictures and particles below it.</summary>
public sealed class SetChildSortingOrder : RackBehaviour
{
    private int _sortingOrder;

    public int sortingOrder
    {
        get => _sortingOrder;
        set
        {
            _sortingOrder = value;
            foreach (var renderer in Object.AllBelow<Renderer>())
                if (renderer is SpriteRenderer or ParticleSystem) renderer.SortingOrder = value;
        }
    }
}
