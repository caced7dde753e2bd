namespace CoreRack;

/// <summary>How a piece that has come gets what is seen of it.</summary>
public sealed partial class Fruit
{
    private static readonly Vector3 _onItem = new(0, 0, -0.001f);
    private static readonly Vector3 _ticketPlace = new(0.39f, -0.42f, -0.027f);

    private float _sortingOffset;

    /// <summary>The drawn thing; none without graphics.</summary>
    public SceneObject? Item { get; private set; }

    public SceneObject? _frostObject { get; private set; }

    /// <summary>The number on a medal, and the note below it.</summary>
    public SceneObject? _ticketOverlayObject { get; private set; }
    public SceneObject? _ticketNotifObject { get; private set; }

    /// <summary>Nearer or farther than its row.</summary>
    public float SortingOffset
    {
        get => _sortingOffset;
        set
        {
            _sortingOffset = value;
            SpriteUtil.SetSortingOrder(Object, 0, value);
        }
    }

    /// <summary>Without graphics, or if it is bare, it has no picture.</summary>
    public static void Make(RackPiece piece, SceneObject parent, float sortingOffset, bool isBare)
    {
        var visual = new SceneObject("Fruit", parent) { LocalPosition = new Vector3(piece.Position, 0) }.Add<Fruit>();
        SceneObject? cache = null;
        if (!isBare && !piece._rack.DisableGraphics) visual.Item = visual.MakeItem(piece, out cache);
        if (visual.Item.Exists())
        {
            visual.Item.SetParent(visual.Object);
            visual.Item.LocalPosition = Vector3.Zero;
        }

        visual.SortingOffset = sortingOffset;
        piece.fruit = visual;
        visual.PreStart(piece, visual.Item, cache);
    }

    /// <summary>What lies over the drawn thing: a bubble, a note, ice.</summary>
    public void Dress()
    {
        ShowChange();
        if (_piece == null || DisableGraphics) return;
        if (Item.Exists()) InitCustomSprite(Copy(GetOverlay(RackPiece.GetSpecialTypeForPieceType(_piece.ClassName))), Item, _onItem, Vector3.Zero, Vector3.One);
        if (_piece.RawFrostCount <= 0 || Copy(Templates.Find("RackArt/Hazard_Ice")) is not { } frost) return;
        _frostObject = frost;
        InitFrostSprite(frost);
        if (FrostSprites.Exists()) FrostSprites.SetSprite(_piece.RawFrostCount);
    }

    /// <summary>The note and the number on a medal that brings something along.</summary>
    public void AddTicket(string note, int number)
    {
        if (!Item.Exists() || Copy(Templates.Find("RackArt/" + note)) is not { } paper) return;
        _ticketNotifObject = paper;
        InitCustomSprite(paper, Item, _ticketPlace, Vector3.Zero, Vector3.One);
        AddCounter("TicketCounters", null);
        if (!Counter.Exists()) return;
        Counter.SetValue(number);
        _ticketOverlayObject = Counter.Object;
    }

    public void AddTornadoMark()
    {
        if (Item.Exists()) Item.AddMark(TornadoMark, TornadoMark, z: -.01f);
    }

    public void AddSugar()
    {
        if (Item.Exists()) InitCustomSprite(Copy(Templates.Find(SugarSprite.Template)), Item, SugarSprite.Place, Vector3.Zero, Vector3.One);
    }

    public void RemoveSugar() => Object.GetBelow<SugarSprite>(true)?.Object.Destroy();

    /// <summary>Changes its picture to that of a state, counted from 0: NAME_1 is the first.</summary>
    public void ShowState(int state) => Item.OrNull()?.GetBelow<SpriteArray>(true)?.SetSprite(state);

    private SceneObject MakeItem(RackPiece piece, out SceneObject? cache)
    {
        cache = null;
        var type = RackPiece.GetSpecialTypeForPieceType(piece.ClassName);
        if (Host.Legends is { AreLegendItemsCollectable: true } && piece.RackTarget is { IsLumaraTarget: true } target)
        {
            var sprite = target.SpriteName.Length > 0 ? target.SpriteName : "Wildcard";
            piece.customGraphicTemplate = Templates.Find(RackPiece.GetLookPath(FruitMan.GetSpecialTypeName(type) + sprite));
        }
        else if (TakeItem(piece.FoodIndex, type, out cache).OrNull() is { } item)
        {
            return item;
        }

        if (piece.InstantiateGraphicObject().OrNull() is { } own) return own;
        // A colour that names a picture which nobody has painted must be seen, or the player touches pieces that aren't there.
        return piece._rack.ColorSet.GetColorHintName(piece.FoodIndex) is { Length: > 0 } hint
            ? Templates.Copy(RackPiece.GetLookPath(FruitMan.GetSpecialTypeName(type) + hint))
            : Templates.Build("Sprite", static sprite => sprite.Add<SpriteRenderer>());
    }

    private static Template? GetOverlay(RackPiece.SpecialType type) => type switch
    {
        RackPiece.SpecialType.PrizedFruit => Templates.Find("RackArt/RackItem_PrizedFruit"),
        RackPiece.SpecialType.PaintFruit => Templates.Find("RackArt/RackItem_PaintFruit"),
        RackPiece.SpecialType.Seeker or RackPiece.SpecialType.MarzelSurprise => Templates.Find("RackArt/RackItem_Seeker"),
        RackPiece.SpecialType.Frog => Templates.Find("RackArt/RackItem_Frog"),
        RackPiece.SpecialType.Horseshoe => Templates.Find("RackArt/RackItem_Horseshoe"),
        _ => null,
    };

    /// <summary>It is called like its template.</summary>
    private static SceneObject? Copy(Template? template)
    {
        if (template == null) return null;
        var copy = template.Copy();
        copy.Name = template.Name;
        return copy;
    }
}
