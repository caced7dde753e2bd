namespace CoreRack;

/// <summary>How the piece is shown: dimmed, hidden, in which order, with which picture.</summary>
public sealed partial class Fruit
{
    /// <summary>Around a piece that carries the burst of a prized fruit.</summary>
    public const string Bubble = "blue_ribbon";

    private const string kDimTileSpriteFilename = "dimTile";
    private const float kDimTileAlphaValue = 0.33f;

    /// <summary>The face that <see cref="SetSprite"/> replaces.</summary>
    private Picture? originalSprite;

    private SceneObject? _dimTile;
    private bool _dimEnabled;
    private bool _visibleState = true;
    private SceneObject? _selectionObject;
    private bool _selectionObjectIsStandardGlow;
    private bool _isPassingThroughCustomSpawner;
    private Vector2 _customSpawnerIndicatorLoc;

    public Animator? FrostController { get; set; }
    public FrostSprites? FrostSprites { get; set; }

    /// <summary>It falls out of a spawner, which hides it down to a height.</summary>
    public bool IsCascadingFromCustomSpawner { get; set; }
    public float spawnerClip { get; set; }

    public void SetDim(bool dim)
    {
        if (dim == _dimEnabled) return;
        _dimEnabled = dim;
        if (dim && !_dimTile.Exists()) CreateDimTile();
        if (_dimTile.Exists()) _dimTile.IsActive = dim;
    }

    public SceneObject? GetDimTile() => _dimTile;

    public bool GetVisibleState() => _visibleState;

    public void SetVisibleState(bool show)
    {
        if (show == _visibleState) return;
        _visibleState = show;
        foreach (var child in Object.Children)
            if (child != _dimTile) child.IsActive = show;
    }

    /// <summary>After a cascade on a board larger than the screen.</summary>
    public void RackCascadeComplete()
    {
        if (_piece is { _rack.IsScrollingEnabled: true } piece && FindView() is { } view)
            SetVisibleState(view.CoordIsOnScreen((int)piece.Position.X, (int)piece.Position.Y));
    }

    /// <summary>What a spawner's mask can't cut off is hidden until the piece has left it.</summary>
    public void ShowUnmaskableArt(bool show, Vector2 indicatorLoc)
    {
        if (GetSplitterMarker() is { } marker) marker.IsActive = show;
        else if (_piece is { isPieceSeeker: true })
            foreach (var renderer in Object.AllBelow<Renderer>(true)) renderer.IsEnabled = show;
        else return;
        _isPassingThroughCustomSpawner = !show;
        _customSpawnerIndicatorLoc = indicatorLoc;
    }

    public void HideUnmaskableArt(Vector2 indicatorLoc) => ShowUnmaskableArt(false, indicatorLoc);

    /// <summary>The board's scale alone must not change the size of its pieces: only larger cells do.</summary>
    public void UpdateRackItemScale(Vector2 rackScale)
    {
        var scale = ScaleToUndo(rackScale);
        if (_applyRackScale) Object.LocalScale = new Vector3(1 / scale.X, 1 / scale.Y, 1);
        if (_dimTile.Exists()) _dimTile.LocalScale = new Vector3(scale, 1);
    }

    /// <summary>As large as it belongs to the board.</summary>
    public void FitScale() => UpdateRackItemScale(View.OrNull()?.RackScale ?? Vector2.One);

    /// <summary>So many times as large.</summary>
    public void SetSize(float size)
    {
        var scale = ScaleToUndo(View.OrNull()?.RackScale ?? Vector2.One);
        Object.LocalScale = new Vector3(size / scale.X, size / scale.Y, 1);
    }

    public void Swell(bool isLanding)
    {
        if (!ChildFxList.Exists()) return;
        if (isLanding) ChildFxList.Add<RackItem_OrbLanded>();
        else if (ChildFxList.Find<RackItem_Plump>() == null) ChildFxList.Add<RackItem_Plump>();
    }

    public void SwingBack() => Effects.DeSelect(Object);

    /// <summary>It looks like a fruit of that colour, a plain one if nothing else is said.</summary>
    public void WearColor(int foodIndex, RackPiece.SpecialType type = RackPiece.SpecialType.NA)
    {
        if (RootSpriteRenderer.Exists()
            && View.OrNull()?.FruitMan.OrNull()?.GetFruitTemplate(foodIndex, type)?.Sample.GetBelow<SpriteRenderer>(true) is { } sprite)
            RootSpriteRenderer.Picture = sprite.Picture;
    }

    /// <summary>What flies off it has the colour of such fruit.</summary>
    public void TakeColorOf(int foodIndex) => _color = (View.OrNull()?.FruitMan.OrNull()?.GetFruitColor(foodIndex) ?? _color).WithAlpha(1);

    /// <summary>A fruit that looks out of it.</summary>
    public SceneObject? AddContents(int foodIndex) => View.OrNull()?.FruitMan.OrNull()?.CreateFruitAndGraphicsOnly("TempFruit", 0, 0, Object, foodIndex).Object;

    public void SetSortingOrder(int order, SpriteRenderer? fruitSprite = null)
    {
        var sprite = fruitSprite.OrNull() ?? Object.GetBelow<SpriteRenderer>(true);
        if (sprite.Exists())
        {
            sprite.SortingOrder = order;
            if (sprite.Get<SpriteRendererArray>() is { } others)
                foreach (var other in others.SpriteRenderers) other.SortingOrder = order;
        }

        if (_piece is { HasSplitter: true })
            foreach (var marker in Object.AllBelow<SplitterMarker>(true))
                if (marker.Object.GetBelow<SetChildSortingOrder>(true) is { } children) children.sortingOrder = order;
        if (_piece is { isPieceDragger: true }) SetBasketFrontSortingOrder(order);
        SetCounterSortingOrder(order);
    }

    /// <summary>The lesson no longer names its cell.</summary>
    public void StepBehindVeil()
    {
        foreach (var sprite in ChildrenSpriteRenderers)
            if (sprite.Exists()) sprite.SortingOrder = 0;
    }

    public void SetMeshSortingOrder(int order, Renderer? fruitMesh = null)
    {
        if (FirstOf(fruitMesh) is { } mesh) mesh.SortingOrder = order;
        if (_piece is { isPieceDragger: true } && GetBasketFront()?.Get<Renderer>() is { } front) front.SortingOrder = order;
        SetCounterSortingOrder(order);
    }

    /// <summary>The first thing below whose name contains the text, and its sprite if it has one.</summary>
    public SpriteRenderer? SetChildSortOrder(string name, int value)
    {
        if (GetChildObject(Object, name)?.Get<SpriteRenderer>() is not { } sprite) return null;
        sprite.SortingOrder = value;
        return sprite;
    }

    public SpriteRenderer? SetBasketFrontSortingOrder(int value) => SetChildSortOrder("RackItem_Basket_Front", value);

    public SpriteRenderer? SetBasketBackSortingOrder(int value) => SetChildSortOrder("RackItem_Dragger", value);

    public void SetSelectionObject(SceneObject? thing, bool isStandardGlow)
    {
        _selectionObject = thing;
        _selectionObjectIsStandardGlow = isStandardGlow;
    }

    public SceneObject? GetSelectionObject(out bool isStandardGlow)
    {
        isStandardGlow = _selectionObjectIsStandardGlow;
        return _selectionObject.OrNull();
    }

    public void SetSprite(Picture? sprite)
    {
        if (ChildrenSpriteRenderers.Count > 1 && ChildrenSpriteRenderers[1].Exists()) ChildrenSpriteRenderers[1].Picture = sprite;
    }

    public void RestoreOriginalSprite() => SetSprite(originalSprite);

    public void InitFrostSprite(SceneObject frostObject)
    {
        InitCustomSprite(frostObject, Object, new Vector3(0, 0, -0.025f), Vector3.Zero, Vector3.One);
        FrostSprites = frostObject.Get<FrostSprites>();
        FrostController = frostObject.Get<Animator>();
    }

    public void InitCustomSprite(SceneObject? newObject, SceneObject? parentSpriteObject, Vector3 localPosition, Vector3 localEulerAngles, Vector3 localScale)
    {
        if (!newObject.Exists() || !parentSpriteObject.Exists()) return;
        newObject.SetParent(parentSpriteObject);
        newObject.LocalPosition = localPosition;
        newObject.LocalAngles = localEulerAngles;
        newObject.LocalScale = localScale;
    }

    /// <summary>Its piece stands in this cell now.</summary>
    public void StandAt(Vector2 cell)
    {
        SetLocalPosition(cell.X, cell.Y);
        SpriteUtil.SetPositionWithSortingOrder(Object, _sortingOffset);
    }

    public void SetLocalPosition(float x, float y) => Object.LocalPosition = new Vector3(x, y, 0);

    public void SetTwisterPosition(float x, float y, float z) => Object.LocalPosition = new Vector3(x, y, z);

    public SceneObject? GetGraphicsChild() => SpriteChild.OrNull() ?? MeshChild.OrNull();
    public SceneObject? GetSplitterMarker() => GetChildObject(Object, "SplitterMarker(Clone)");
    public SceneObject? GetBasketFront() => GetChildObject(Object, "RackItem_Basket_Front");
    public SceneObject? GetBasketBack() => GetChildObject(Object, "RackItem_Dragger");
    public SceneObject? GetBlueRibbon() => GetChildObject(Object, Bubble);

    /// <summary>The first below whose name contains the text, depth first.</summary>
    public static SceneObject? GetChildObject(SceneObject parent, string name)
    {
        foreach (var child in parent.Children)
        {
            if (child.Name.Contains(name, StringComparison.Ordinal)) return child;
            if (GetChildObject(child, name) is { } found) return found;
        }

        return null;
    }

    /// <summary>Where a window's shape leaves room for larger cells, what lies in them is larger, too.</summary>
    private static Vector2 ScaleToUndo(Vector2 rackScale) =>
        BoardRoom.IsNeeded || CoreRackSettings.ShouldResetFruitScale(rackScale) ? Vector2.One : rackScale;

    private void CreateDimTile()
    {
        if (DisableGraphics || PictureAtlas.Look(kDimTileSpriteFilename) is not { } picture) return;
        _dimTile = Object.AddChild("DimTile");
        _dimTile.LocalPosition = new Vector3(0, 0, -0.1f);
        if (FindView() is { } view) UpdateRackItemScale(view.RackScale);
        Darken(_dimTile, picture);
        foreach (var cell in _piece?.OtherCells ?? [])
        {
            var another = _dimTile.AddChild("DimTile");
            another.LocalPosition = new Vector3(cell - Position, 0);
            Darken(another, picture);
        }
    }

    private static void Darken(SceneObject tile, Picture picture)
    {
        var sprite = tile.Add<SpriteRenderer>();
        sprite.Picture = picture;
        sprite.Color = Color.Black.WithAlpha(kDimTileAlphaValue);
    }

    private Renderer? FirstOf(Renderer? fruitMesh) => fruitMesh.OrNull() ?? Object.GetBelow<Renderer>(true);

    private void SetCounterSortingOrder(int order)
    {
        if (_piece == null) return;
        if (Plumper.Exists() && _piece.GetModifier<PlumperModifier>() != null) Plumper.SetSortingOrder(order);
        if (Counter.Exists() && _piece.GetCountdownModifier != null) Counter.SetSortingOrder(order);
        SetTicketSortingOrder(order == 0 ? 0 : order + 1);
    }
}
