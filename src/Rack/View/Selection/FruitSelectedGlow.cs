namespace CoreRack;

/// <summary>The glow of a chosen piece: a brighter copy of the piece's own picture behind it. Meanwhile the piece lies above its neighbours.</summary>
public sealed class FruitSelectedGlow : RackPart
{
    private const int kThisSortingOrder = 99;
    private const int kParentSortingOrder = 100;
    private const int Generations = 5;

    public SpriteRenderer? ChildSpriteRenderer;
    public MeshRenderer? ChildMeshRenderer;

    private bool _completed;
    private int _origSortingOrder;
    private Renderer? _parentRenderer;
    private Fruit? _fruit;
    private Animator? _cachedAnimator;

    /// <summary>It has faded.</summary>
    public bool IsCompleted => _completed;

    /// <summary>Takes the look of the thing below which it was put.</summary>
    public void InitRenderer()
    {
        (_origSortingOrder, _completed, _parentRenderer) = (0, false, null);
        Show(false, false);
        if (Object.Parent.OrNull() is not { } parent) return;
        _fruit = GetParentFruit();
        if (parent.Get<SpriteRenderer>() is { } sprite && ChildSpriteRenderer.Exists())
        {
            (ChildSpriteRenderer.Picture, ChildSpriteRenderer.PerUnit, ChildSpriteRenderer.SortingOrder) = (sprite.Picture, sprite.PerUnit, kThisSortingOrder);
            Lift(sprite);
            Show(true, false);
        }
        else if (parent.Get<MeshRenderer>() is { } mesh && ChildMeshRenderer.Exists())
        {
            (ChildMeshRenderer.Mesh, ChildMeshRenderer.SortingOrder) = (mesh.Mesh, kThisSortingOrder);
            if (ChildMeshRenderer.Material is { } material) material.Picture = mesh.Material?.Picture;
            Lift(mesh);
            Show(false, true);
        }
    }

    public void SetAnimationTrigger(string trigger) => (_cachedAnimator ??= Get<Animator>()).OrNull()?.SetTrigger(trigger);

    /// <summary>The end of its animation calls this, too.</summary>
    public void ResetSortingOrder()
    {
        Show(false, false);
        if (!_completed
            && _fruit.Exists()
            && !_fruit.IsInFlyingState
            && !IsAboveVeil(rack, _fruit)
            && _fruit.Piece is not { ClaimedByDrag: true }
            && _parentRenderer.Exists())
            SetParentOrder(_origSortingOrder);
        _completed = true;
    }

    public Fruit? GetParentFruit()
    {
        var ancestor = Object.Parent.OrNull();
        for (var i = 0; i < Generations && ancestor.Exists(); i++, ancestor = ancestor.Parent.OrNull())
            if (ancestor.Get<Fruit>() is { } fruit) return fruit;
        return null;
    }

    /// <summary>While a tutorial shows the piece in the light, it stays above the veil.</summary>
    internal static bool IsAboveVeil(Rack rack, Fruit fruit) =>
        fruit.Piece is { isPieceFruit: true } && rack.Host.Lessons is { ScrimList: { } lit } && lit.Contains(fruit.Position);

    protected override void OnEnabled()
    {
        if (_cachedAnimator.Exists()) _cachedAnimator.IsEnabled = true;
    }

    protected override void OnFirstRun() => StartUpdateRoutine(DoUpdate, 1);

    private void DoUpdate()
    {
        if (!_completed && _fruit.Exists() && !_fruit.IsInFlyingState && _parentRenderer.Exists() && _fruit.Piece is not { isPieceDragger: true })
            SetParentOrder(kParentSortingOrder);
    }

    private void Lift(Renderer renderer)
    {
        _parentRenderer = renderer;
        if (renderer.SortingOrder == kParentSortingOrder) return;
        _origSortingOrder = renderer.SortingOrder;
        SetParentOrder(kParentSortingOrder);
    }

    private void SetParentOrder(int order)
    {
        if (!_fruit.Exists()) _parentRenderer!.SortingOrder = order;
        else if (_parentRenderer is SpriteRenderer sprite) _fruit.SetSortingOrder(order, sprite);
        else _fruit.SetMeshSortingOrder(order, _parentRenderer);
    }

    private void Show(bool sprite, bool mesh)
    {
        if (ChildSpriteRenderer.Exists()) ChildSpriteRenderer.Object.IsActive = sprite;
        if (ChildMeshRenderer.Exists()) ChildMeshRenderer.Object.IsActive = mesh;
    }
}
