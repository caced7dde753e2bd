/*
 * Draws a piece: its picture, frost, dim tile, sorting order, colour and the numbers written on
 * it. PreStart marks the numbers dirty and hands the drawn item to BindItem, which sorts it into
 * sprite or mesh and reads the piece's colour, so Piece has to be set by then. After that
 * FrameUpdate runs UpdateOverlaySprites, which turns the dirty marks on the piece and its
 * modifiers into two timers and writes each number when its timer runs out. Methods called from
 * elsewhere change the look in between, and those that need the piece do without it once it is
 * null.
 */
namespace CoreRack;

/// <summary>How the piece looks.</summary>
public sealed partial class Fruit
{
    private const string kDimTileSpriteFilename = "RackArt/dimTile";
    private const float kDimTileAlphaValue = 0.33f;

    /// <summary>A number that has changed waits for the pen that writes it.</summary>
    private const float kPlumperSwitchTime = 0.5f;
    private const float kCountdownSwitchTime = 0.5f;

    /// <summary>
    /// What SetDim was last asked for, which holds even when no tile could be made to show it.
    /// </summary>
    private bool _dimEnabled;
    /// <summary>
    /// Made the first time the piece is dimmed, then only switched on and off. SetVisibleState
    /// passes over it, so hiding or showing the piece leaves the dimming as SetDim set it.
    /// </summary>
    private SceneObject? _dimTile;
    /// <summary>
    /// The picture of the second renderer at the time of BindItem; null when there were fewer than
    /// two.
    /// </summary>
    private Picture? originalSprite;
    private SceneObject? _selectionObject;
    private bool _selectionObjectIsStandardGlow;
    /// <summary>
    /// Seconds until the multiplier is rewritten; -1 means nothing waits. It starts at 0, which
    /// counts as due, so the first frame without a dirty mark writes it once.
    /// </summary>
    private float _changePlumperTimer;
    /// <summary>
    /// Seconds until the countdown is rewritten; here 0 or less means nothing waits.
    /// </summary>
    private float _changeCountdownTimer;

    /// <summary>The drawn item when it is made of sprites, and its first sprite.</summary>
    public SceneObject? SpriteChild { get; set; }
    public SpriteRenderer? RootSpriteRenderer { get; set; }

    /// <summary>The drawn item when it is made of something else.</summary>
    public SceneObject? MeshChild { get; set; }
    public Renderer? RootMeshRenderer { get; set; }

    public List<SpriteRenderer> ChildrenSpriteRenderers { get; private set; } = [];
    public FrostSprites? FrostSprites { get; private set; }

    /// <summary>What effects take their colour from.</summary>
    public Color _color { get; set; } = new(0, 0, 1);

    /// <summary>
    /// A sprite that has been destroyed counts as none, so the mesh is given instead.
    /// </summary>
    public SceneObject? GetGraphicsChild() => SpriteChild.OrNull() ?? MeshChild;

    public SceneObject? GetSplitterMarker() => GetChildObject(Object, "SplitterMarker(Clone)");
    public SceneObject? GetBasketFront() => GetChildObject(Object, "RackItem_Basket_Front");
    public SceneObject? GetBasketBack() => GetChildObject(Object, "RackItem_Dragger");
    public SceneObject? GetBlueRibbon() => GetChildObject(Object, "blue_ribbon");

    /// <summary>The first below, depth first, whose name contains the given one.</summary>
    public static SceneObject? GetChildObject(SceneObject parent, string name)
    {
        // The parent's own name isn't tested, and a child is tested before what lies below it.
        // Case matters, and a part of the name is enough: "blue_ribbon" also finds
        // "blue_ribbon(Clone)".
        foreach (var child in parent.Children)
        {
            if (child.Name.Contains(name, StringComparison.Ordinal)) return child;
            if (GetChildObject(child, name) is { } found) return found;
        }

        return null;
    }

    /// <summary>Another picture in place of its own.</summary>
    public void SetGraphicsChild(SceneObject child)
    {
        if (SpriteChild.Exists()) SpriteChild.Destroy();
        child.SetParent(Object);
        Xform.Reset(child);
        SpriteChild = child;
        RootSpriteRenderer = child.Get<SpriteRenderer>();
        MeshChild = null;
        // The effect list pulls only its leaf and its own nodes into a new effect. Without this
        // the new picture would stay outside effects added later.
        if (ChildFxList.Exists()) ChildFxList.ChildLeaf = child;
        SetupFruitColor();
    }

    public void InitFrostSprite(SceneObject frostObject)
    {
        frostObject.SetParent(Object);
        Xform.Reset(frostObject);
        // Lies between the picture at 0 and the dim tile at -0.1, so keep the three depths in this
        // order.
        frostObject.LocalPosition = new Vector3(0, 0, -0.025f);
        FrostSprites = frostObject.Get<FrostSprites>();
    }

    public void InitCustomSprite(SceneObject? newObject, SceneObject? parent, Vector3 localPosition, Vector3 localAngles, Vector3 localScale)
    {
        if (!newObject.Exists() || !parent.Exists()) return;
        newObject.SetParent(parent);
        newObject.LocalPosition = localPosition;
        newObject.LocalAngles = localAngles;
        newObject.LocalScale = localScale;
    }

    /// <summary>The piece has lost a layer already.</summary>
    public void BreakFrostLayer()
    {
        // Raised before the checks, so listeners hear of it even where frost isn't drawn or the
        // piece is gone.
        RackNotifications.RaiseFrostBroken();
        if (!CoreRackSettings.UseFrostSprites || Piece is not { } piece) return;
        View.OrNull()?.Particle.OrNull()?.BreakFrost(piece.Position);
        if (!FrostSprites.Exists()) return;
        // The count is what remains after the loss: with 2 left the picture for 2 is set, with 0
        // the frost object goes.
        if (piece._frostCount > 0) FrostSprites.SetSprite(piece._frostCount);
        else FrostSprites.Object.Destroy();
    }

    /// <summary>Darker while the player chooses among others.</summary>
    public void SetDim(bool dim)
    {
        if (_dimEnabled == dim) return;
        _dimEnabled = dim;
        // If no tile can be made the flag has changed all the same, and the next switch from
        // bright to dim tries again.
        if (dim && !_dimTile.Exists()) CreateDimTile();
        if (_dimTile.Exists()) _dimTile.IsActive = dim;
    }

    public SceneObject? GetDimTile() => _dimTile;

    /// <summary>Another face for a piece that has one; the picture behind it stays.</summary>
    public void SetSprite(Picture? sprite)
    {
        // Index 1 is the face and index 0 the picture behind it. A piece with fewer than two
        // renderers is left as it is.
        if (ChildrenSpriteRenderers.Count > 1) ChildrenSpriteRenderers[1].Picture = sprite;
    }

    public void RestoreOriginalSprite() => SetSprite(originalSprite);

    public void SetSelectionObject(SceneObject? thing, bool isStandardGlow)
    {
        _selectionObject = thing;
        _selectionObjectIsStandardGlow = isStandardGlow;
    }

    public SceneObject? GetSelectionObject(out bool isStandardGlow)
    {
        isStandardGlow = _selectionObjectIsStandardGlow;
        return _selectionObject;
    }

    /// <summary>The numbers on the piece go with its picture.</summary>
    public void SetSortingOrder(int order, SpriteRenderer? fruitSprite = null)
    {
        // Without a given sprite the first one found below the visual takes the order.
        if (!fruitSprite.Exists()) fruitSprite = Object.GetBelow<SpriteRenderer>(true);
        if (fruitSprite.Exists()) fruitSprite.SortingOrder = order;
        // Once the piece is released only the sprite is reordered; the numbers and the basket
        // front are left.
        if (Piece is not { } piece) return;
        if (piece.PlumperScript.Exists()) piece.PlumperScript.SetSortingOrder(order);
        if (piece.CounterScript.Exists()) piece.CounterScript.SetSortingOrder(order);
        SetBasketFrontSortingOrder(order);
    }

    public SpriteRenderer? SetChildSortOrder(string name, int value)
    {
        var sprite = GetChildObject(Object, name).OrNull()?.Get<SpriteRenderer>();
        if (sprite.Exists()) sprite.SortingOrder = value;
        return sprite;
    }

    public void SetBasketFrontSortingOrder(int value) => SetChildSortOrder("RackItem_Basket_Front", value);

    public void SetBasketBackSortingOrder(int value) => SetChildSortOrder("RackItem_Dragger", value);

    public void SetupFruitColor()
    {
        if (Piece == null) return;
        // White when there is no view or fruit manager. Alpha is forced to 1, so effects get an
        // opaque colour.
        _color = (View.OrNull()?.FruitMan.OrNull()?.GetFruitColor(Piece.FoodIndex) ?? Color.White) with { A = 1 };
    }

    /// <summary>The pieces keep their size when the board is made larger.</summary>
    public void UpdateRackItemScale(Vector2 rackScale)
    {
        // A board that isn't enlarged in height counts as scale 1, so pieces never grow to make up
        // for a smaller one.
        if (rackScale.Y <= 1) rackScale = Vector2.One;
        if (_applyRackScale) Object.LocalScale = new Vector3(1 / rackScale.X, 1 / rackScale.Y, 1);
        // The tile hangs below the visual and undoes its shrinking: on a board scaled (2, 2) the
        // visual gets 0.5 and the tile 2, which makes 1 together.
        if (_dimTile.Exists()) _dimTile.LocalScale = new Vector3(rackScale, 1);
    }

    /// <summary>
    /// Only values above 1 are marked. The mark has to be on both the piece and the modifier,
    /// because UpdateOverlaySprites looks at the piece first and then asks each modifier.
    /// </summary>
    private static void MarkNumbersDirty(RackPiece piece)
    {
        if (piece.GetModifier<PlumperModifier>() is { Multiplier: > 1 } plumper) piece.DisplayDirty = plumper.DisplayDirty = true;
        if (piece.GetCountdownModifier is { Value: > 1 } countdown) piece.DisplayDirty = countdown.DisplayDirty = true;
    }

    private void BindItem(SceneObject item)
    {
        ChildrenSpriteRenderers = Object.AllBelow<SpriteRenderer>(true);
        if (ChildrenSpriteRenderers.Count > 1) originalSprite = ChildrenSpriteRenderers[1].Picture;
        // One sprite anywhere in the item makes it a sprite item; only without any is it treated
        // as a mesh.
        if (item.GetBelow<SpriteRenderer>(true) is { } sprite)
        {
            SpriteChild = item;
            RootSpriteRenderer = sprite;
        }
        else
        {
            MeshChild = item;
            RootMeshRenderer = item.Get<Renderer>();
        }

        SetupFruitColor();
        _mainRackItemObject = GetChildObject(Object, ItemName);
    }

    private void CreateDimTile()
    {
        if (TesselSimulator.DisableGraphics || PictureAtlas.Look(kDimTileSpriteFilename) is not { } picture) return;
        _dimTile = Object.AddChild("DimTile", tile =>
        {
            var sprite = tile.Add<SpriteRenderer>();
            sprite.Picture = picture;
            sprite.Color = new Color(0, 0, 0, kDimTileAlphaValue);
            tile.LocalPosition = new Vector3(0, 0, -0.1f);
        });
    }

    /// <summary>A pen writes over a number that has changed; the number itself follows half a second later.</summary>
    private void UpdateOverlaySprites()
    {
        var piece = Piece!;
        if (piece.DisplayDirty)
        {
            piece.DisplayDirty = false;
            if (piece.GetModifier<PlumperModifier>() is { DisplayDirty: true } plumper) _changePlumperTimer = Write(plumper, kPlumperSwitchTime);
            if (piece.GetCountdownModifier is { DisplayDirty: true } countdown) _changeCountdownTimer = Write(countdown, kCountdownSwitchTime);
            // The frame that starts a timer doesn't count it down. A number that changes again
            // while waiting starts its half second anew.
            return;
        }

        if (_changePlumperTimer >= 0 && (_changePlumperTimer -= RackTime.deltaTime) <= 0)
        {
            // Set to -1 because 0 would pass the test above and write again on the next frame.
            _changePlumperTimer = -1;
            ChangePlumperSprite(piece);
        }

        // The time is taken off before the modifier and the counter are looked at, so a countdown
        // that has gone meanwhile just runs out and writes nothing.
        if (_changeCountdownTimer > 0 && (_changeCountdownTimer -= RackTime.deltaTime) <= 0 && piece.GetCountdownModifier is { } left && piece.CounterScript.Exists())
            piece.CounterScript.SetValue(left.Value);
    }

    /// <summary>
    /// Clears the modifier's mark, so that one change starts one wait, and hands back the time for
    /// the caller's timer.
    /// </summary>
    private static float Write(RackPieceModifier modifier, float time)
    {
        modifier.DisplayDirty = false;
        modifier.DisplayComplete = true;
        return time;
    }

    /// <summary>A multiplier of one is none.</summary>
    private static void ChangePlumperSprite(RackPiece piece)
    {
        if (piece.GetModifier<PlumperModifier>() is not { } plumper) return;
        // The modifier is taken off the piece, but its value is still passed on below: 3 stays and
        // shows 3, while 1 is removed and SetPlumper gets 1.
        if (plumper.Multiplier <= 1) piece.RemoveModifier(plumper);
        piece.SetPlumper(plumper.Multiplier);
    }
}
