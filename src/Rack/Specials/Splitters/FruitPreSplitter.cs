/*
 * Lifts the sprite of its parent object to sorting order 100 and later puts the stored order back.
 * InitRenderer has to run first, since it finds the renderer and the fruit on which
 * ResetSortingOrder and SetOrder work.
 */
namespace CoreRack;

/// <summary>Marks the piece at which a chain earns a special one, and lifts it above its neighbours.</summary>
public sealed class FruitPreSplitter : RackPicture
{
    private const int kParentSortingOrder = 100;

    private int _origSortingOrder;
    private SpriteRenderer? _parentSpriteRenderer;
    private Fruit? _fruit;

    public void InitRenderer()
    {
        _origSortingOrder = 0;
        if (Object.Parent.OrNull() is not { } parent) return;
        _parentSpriteRenderer = parent.Get<SpriteRenderer>();
        _fruit = parent.Parent.OrNull()?.Get<Fruit>();
        if (!_parentSpriteRenderer.Exists() || _parentSpriteRenderer.SortingOrder == kParentSortingOrder) return;
        _origSortingOrder = _parentSpriteRenderer.SortingOrder;
        SetOrder(kParentSortingOrder);
    }

    public void ResetSortingOrder()
    {
        // A fruit above the veil stays raised for now, and without a renderer there is nothing to
        // reset.
        if (_fruit.Exists() && FruitSelectedGlow.IsAboveVeil(rack, _fruit) || !_parentSpriteRenderer.Exists()) return;
        SetOrder(_origSortingOrder);
    }

    private void SetOrder(int order)
    {
        // Callers have made sure that the renderer exists.
        if (_fruit.Exists()) _fruit.SetSortingOrder(order, _parentSpriteRenderer);
        else _parentSpriteRenderer!.SortingOrder = order;
    }
}
