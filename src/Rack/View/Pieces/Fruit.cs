namespace CoreRack;

/// <summary>
/// What the player sees of a piece. The piece is data; the board's actions move, flash, fly and pop this. Without graphics
/// it is an empty object that still knows where it is and what is happening to it.
/// </summary>
public sealed partial class Fruit : RackPicture
{
    private const string ItemName = "RackItem_";

    private RackPiece? _piece;

    /// <summary>Where the drawn item waits for its next piece when this one is gone.</summary>
    private SceneObject? _fruitCacheTransform;

    private SceneObject? _mainRackItemObject;
    private bool _applyRackScale = true;
    private bool initialized;
    private bool wasDestroyed;

    /// <summary>A special has come to its place.</summary>
    public event Action<Fruit>? Present;

    /// <summary>The piece has popped; what that does to the board has been done.</summary>
    public event Action<Fruit>? Pop;

    public RackPiece? Piece => _piece;

    public SpriteRenderer? RootSpriteRenderer { get; set; }
    public Renderer? RootMeshRenderer { get; set; }

    /// <summary>All that was drawn when the visual was bound.</summary>
    public IReadOnlyList<SpriteRenderer> ChildrenSpriteRenderers { get; private set; } = [];

    public IReadOnlyList<Renderer> ChildrenMeshRenderers { get; private set; } = [];

    /// <summary>None while levels are simulated.</summary>
    public ChildFxList? ChildFxList { get; set; }

    public Animator? MyAnimator { get; set; }

    /// <summary>The drawn item: one of the two is set, unless there are no graphics.</summary>
    public SceneObject? SpriteChild { get; set; }
    public SceneObject? MeshChild { get; set; }

    public SceneObject? MainRackItem => _mainRackItemObject;

    /// <summary>The colour of its points and of its juice.</summary>
    public Color _color { get; set; }

    /// <summary>The cell of its piece.</summary>
    public Vector2 Position => _piece?.Position ?? Vector2.Zero;

    private RackView? FindView() => View;

    /// <summary>Off while something has taken it in.</summary>
    public bool IsLookedAfter
    {
        set
        {
            if (View.OrNull()?.FruitMan.OrNull() is not { } keeper) return;
            if (value) keeper.RegisterFruit(this);
            else keeper.UnRegisterFruit(this);
        }
    }

    /// <summary>What such a piece is drawn with: one from the stock, or a copy of its template.</summary>
    public SceneObject? TakeItem(int foodIndex, RackPiece.SpecialType type, out SceneObject? cache)
    {
        cache = null;
        if (View.OrNull()?.FruitMan.OrNull() is not { } stock) return null;
        if (stock.GetCachedFruitObject(foodIndex, type, out cache) is { } item) return item;
        if (stock.GetFruitTemplate(foodIndex, type) is not { } template) return null;
        var copy = template.Copy();
        copy.Name = template.Name;
        return copy;
    }

    public void PreStart(RackPiece? piece, SceneObject? rackItemObject, SceneObject? fruitCacheTransform)
    {
        _piece = piece;
        _applyRackScale = piece is not { isPieceSludge: true };
        _fruitCacheTransform = fruitCacheTransform;
        if (FindView() is { } view) UpdateRackItemScale(view.RackScale);
        if (piece?.GetModifier<PlumperModifier>() is { } plumper && plumper.GetMultiplier() > 1) piece.DisplayDirty = plumper.DisplayDirty = true;
        if (piece?.GetCountdownModifier is { Value: > 1 } countdown) piece.DisplayDirty = countdown.DisplayDirty = true;
        if (rackItemObject.Exists()) Bind(rackItemObject);
        if (!IsSimulating)
        {
            ChildFxList = Object.Add<ChildFxList>();
            ChildFxList.PreStart(rackItemObject);
        }

        if (piece is { isPiecePaintFruit: true }) InitFruitRotation();
        UpdateOverlaySprites();
        if (!DisableGraphics) InitSprings();
        initialized = true;
        wasDestroyed = false;
    }

    /// <summary>Draws the piece with something else.</summary>
    public void SetGraphicsChild(SceneObject child)
    {
        RootSpriteRenderer = null;
        if (SpriteChild.Exists()) SpriteChild.Destroy();
        child.SetParent(Object);
        Xform.Reset(child);
        SpriteChild = child;
        RootSpriteRenderer = child.Get<SpriteRenderer>();
        MyAnimator = child.Get<Animator>();
        MeshChild = null;
        if (ChildFxList.Exists()) ChildFxList.ChildLeaf = child;
        SetupFruitColor();
    }

    /// <summary>Takes the visual away, with whatever it does; only the first call counts.</summary>
    public void Destroy(float delay)
    {
        if (wasDestroyed) return;
        wasDestroyed = true;
        if (_piece != null) rack.OrNull()?.FlyToTargets.Remove(_piece);
        DestroyAllEffects();
        if (delay > 0)
        {
            Object.DestroyAfter(delay);
            return;
        }

        RecycleRackItem();
        Object.Destroy();
    }

    /// <summary>Puts the drawn item back where the next piece finds it, unless something still hangs on it.</summary>
    public void RecycleRackItem()
    {
        var item = _mainRackItemObject;
        if (!_fruitCacheTransform.Exists() || !item.Exists() || item.Children.Count > 0) return;
        _mainRackItemObject = SpriteChild = MeshChild = null;
        RootSpriteRenderer = null;
        item.IsActive = false;
        item.SetParent(_fruitCacheTransform);
        item.Layer = _fruitCacheTransform.Layer;
        Xform.Reset(item);
    }

    public void RefreshName() { }

    /// <summary>The state of its piece is another.</summary>
    public void ShowChange()
    {
        if (_piece != null) Object.GetBelow<IShowsPiece>(true)?.Show(_piece);
    }

    public void OnPresent() => Present?.Invoke(this);

    protected override void OnCreated() => FindView()?.FruitMan.OrNull()?.RegisterFruit(this);

    /// <summary>An orphan takes its piece along.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Object.Name = "fruit_destroyed";
        var piece = _piece;
        _piece = null;
        piece?.LoseVisual(this);

        FindView()?.FruitMan.OrNull()?.UnRegisterFruit(this);
    }

    private void Bind(SceneObject item)
    {
        ChildrenSpriteRenderers = Object.AllBelow<SpriteRenderer>(true);
        ChildrenMeshRenderers = Object.AllBelow<Renderer>(true);
        if (ChildrenSpriteRenderers.Count > 1) originalSprite = ChildrenSpriteRenderers[1].Picture;
        MyAnimator = item.Get<Animator>();
        if (item.GetBelow<SpriteRenderer>(true) is { } sprite)
        {
            SpriteChild = item;
            RootSpriteRenderer = sprite;
            SetupFruitColor();
        }
        else
        {
            MeshChild = item;
            RootMeshRenderer = item.Get<Renderer>();
            if (RootMeshRenderer.Exists()) SetupFruitColor();
        }

        if (_piece is RackPieceRock rock) rock.UpdateRockSprite();
        if (item.Get<SeekerAnimate>() is { } seeker) seeker.IsEnabled = true;
        if (_piece is RackPieceDraggerCrate crate && MyAnimator.Exists()) MyAnimator.SetInteger("Counter", 3 - crate.Level);
        _mainRackItemObject = GetChildObject(Object, ItemName);
    }

    private void SetupFruitColor() => _color = _piece switch
    {
        null => new Color(0, 0, 1),
        { FoodIndex: < 0 } => FruitMan.PlainColor,
        _ => (FindView()?.FruitMan.OrNull()?.GetFruitColor(_piece.FoodIndex) ?? Color.White).WithAlpha(1),
    };
}
