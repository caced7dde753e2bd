namespace CoreRack;

/// <summary>Building and discarding what draws the piece.</summary>
public abstract partial class RackPiece
{
    private float _popDelay;
    private float _minimumPopDelay;

    /// <summary>Its visual, as long as it is there. Where nobody looks, it is made only for who asks for it.</summary>
    public Fruit? fruit => _standsUnseen ? MakeVisual() : _drawn?.Visual;

    /// <summary>The same, but none where nobody looks.</summary>
    public Fruit? SeenFruit => _drawn?.Visual;

    /// <summary>From its coming until it is destroyed.</summary>
    public bool IsThere => _standsUnseen || SeenFruit.Exists();

    /// <summary>Seconds until it pops; whoever clears it decides. None once it has gone.</summary>
    public float PopDelay
    {
        get => IsThere ? _popDelay : 0;
        set
        {
            _popDelay = value;
            if (value != 0) ListAsTouched();
        }
    }

    /// <summary>Some ways of clearing never pop at once.</summary>
    public float MinimumPopDelay
    {
        get => IsThere ? _minimumPopDelay : 0;
        set => _minimumPopDelay = value;
    }

    /// <summary>On its way to a goal, a basket or another cell.</summary>
    public bool IsFlying { get => IsThere && Has(Marks.Flying); set => Mark(Marks.Flying, value); }

    /// <summary>It is seen to fall, or still bounces where it has landed.</summary>
    public bool IsFalling { get => IsThere && Has(Marks.Falling); set => Mark(Marks.Falling, value); }

    public virtual Template? CustomGraphicTemplate => customGraphicTemplate;

    /// <summary>Nearer or farther than its row.</summary>
    public float SortingOffset
    {
        get => _sortingOffset;
        set
        {
            if (!_fruitObject.Exists()) return;
            _sortingOffset = value;
            SpriteUtil.SetSortingOrder(_fruitObject, 0, value);
        }
    }

    /// <summary>There, and within the part of a large board that shows.</summary>
    public bool IsVisibleFruit => _standsUnseen ? !_isBeyondWindow : SeenFruit.OrNull() is { } visual && visual.GetVisibleState();

    /// <summary>Of a board that is larger than the window, only what lies in it is played.</summary>
    public void SetInWindow(bool isInWindow)
    {
        _isBeyondWindow = !isInWindow;
        SeenFruit.OrNull()?.SetVisibleState(isInWindow);
    }

    /// <summary>It is there, and not to be seen any more.</summary>
    public void Hide() => SetInWindow(false);

    /// <summary>It throbs, about to burst, also if it has burst before.</summary>
    public void StartDetonationEffect()
    {
        if (!IsThere) return;
        Mark(Marks.AboutToBurst, true);
        SeenFruit.OrNull()?.StartExplodeEffect();
    }

    public void EndDetonationEffect()
    {
        Mark(Marks.AboutToBurst, false);
        SeenFruit.OrNull()?.DestroyExplodeEffect();
    }

    /// <summary>False when it doesn't throb, or has burst already.</summary>
    public bool TryBurst()
    {
        var bursts = Has(Marks.AboutToBurst);
        Mark(Marks.AboutToBurst, false);
        return bursts;
    }

    /// <summary>Releases the visual; a special that was promised to the cell comes now.</summary>
    public virtual void Destroy(float delay)
    {
        if (_rack.Exists() && _rack.FlyToTargets.Count > 0) _rack.FlyToTargets.Remove(this);
        _standsUnseen = false;
        ListAsTouched();
        if (_drawn is { } drawn)
        {
            if (drawn.Visual.Exists()) drawn.Visual.Destroy(delay);
            (drawn.Visual, drawn.Object, drawn.Item) = (null, null, null);
        }

        if (RewardIOU == null) return;
        RewardIOU.Position = Position;
        RackActionAwards.QueueBlockingAction(_rack, null, RewardIOU, true, false);
    }

    /// <summary>A visual that goes first takes its piece along.</summary>
    public void LoseVisual(Fruit visual)
    {
        if (SeenFruit != visual) return;
        SetPlumper(-1);
        Destroy(0);
    }

    /// <summary>It leaves for its goal.</summary>
    public void FlyOff()
    {
        IsFlying = true;
        SeenFruit.OrNull()?.OnFlyTo();
    }

    public virtual SceneObject? InstantiateGraphicObject() => Copy(CustomGraphicTemplate);

    public virtual void AddCustomFruitParts() { }

    /// <summary>The piece comes. Without graphics its visual has no picture; on a board that nobody sees there is none.</summary>
    public virtual Fruit? CreateFruit(SceneObject parent, float sortingOffset, bool skipVisuals)
    {
        if (IsThere) Destroy(0);
        (_popDelay, _minimumPopDelay, _isBeyondWindow) = (0, 0, false);
        Mark(Marks.AboutToBurst | Marks.Flying | Marks.Falling, false);
        if (_rare != null) _splitterMark = null;
        if (_rack.IsUnseen) _standsUnseen = true;
        else Draw(parent, sortingOffset, skipVisuals);
        if (DisplayDirty && _rack.DisableGraphics) WriteNumbers();
        if (NumberToDrop > 0) SetupTicketData();
        AddCustomFruitParts();
        ShowChange();
        if (_rackItemObject.Exists() && Copy(GetOverlay(GetSpecialTypeForPieceType(ClassName))) is { } overlay)
            SeenFruit!.InitCustomSprite(overlay, _rackItemObject, new Vector3(0, 0, -0.001f), Vector3.Zero, Vector3.One);
        if (_frostCount > 0) ShowFrost();
        if (GetSplitter is { } splitter) MarkSplitter(splitter.Direction, _showSplitterMarkerOnPiece);
        _rack.Notifications.RaisePieceCreated(this);
        if (HasSugar && _rackItemObject.Exists()) SeenFruit!.InitCustomSprite(Copy(Templates.Find(SugarSprite.Template)), _rackItemObject, SugarSprite.Place, Vector3.Zero, Vector3.One);
        PostFruitCreated();
        return SeenFruit;
    }

    public virtual void PostFruitCreated() { }

    /// <summary>What a piece of that name is drawn with.</summary>
    public static string GetLookPath(string name) => "RackArt/RackItem_" + name;

    /// <summary>The same for a kind that is always drawn with it.</summary>
    protected void LoadLook(string name, ref Template? template) => LoadCustomGraphicTemplate(GetLookPath(name), ref template);

    /// <summary>A kind keeps its template, which all its pieces share.</summary>
    public void LoadCustomGraphicTemplate(string path, ref Template? template)
    {
        if (!_rack.DisableGraphics) customGraphicTemplate = template ??= Templates.Find(path);
    }

    /// <summary>The note and the number on a medal that brings something along.</summary>
    public void SetupTicketData()
    {
        if (!_rackItemObject.Exists() || Copy(Templates.Find("RackArt/" + RackTarget!.BalloonDropNotif)) is not { } note) return;
        _ticketNotifObject = note;
        note.SetParent(_rackItemObject);
        Xform.Reset(note);
        note.LocalPosition = new Vector3(0.39f, -0.42f, -0.027f);
        AddCounter("TicketCounters");
        if (!CounterScript.Exists()) return;
        CounterScript.SetValue(NumberToDrop);
        _ticketOverlayObject = CounterScript.Object;
    }

    /// <summary>Changes its picture to that of a state, counted from 0: NAME_1 is the first. Where nobody looks, nothing happens.</summary>
    protected void ShowState(int state) => _rackItemObject.OrNull()?.GetBelow<SpriteArray>(true)?.SetSprite(state);

    /// <summary>Its state is another: what is drawn of it looks at it again (<see cref="IShowsPiece"/>).</summary>
    protected void ShowChange() => SeenFruit.OrNull()?.ShowChange();

    /// <summary>The first animation in the visual.</summary>
    protected Animator? FindAnimator() => _fruitObject.Exists() ? _fruitObject.GetBelow<Animator>() : null;

    public void SetAnimationTrigger(string trigger)
    {
        var animator = FindAnimator();
        if (animator.Exists()) animator.SetTrigger(trigger);
    }

    public void SetSortingOffset(float offset) => SortingOffset = offset;

    private void Draw(SceneObject parent, float sortingOffset, bool skipVisuals)
    {
        var drawn = _drawn ??= new Drawn();
        drawn.Object = new SceneObject("Fruit", parent) { LocalPosition = new Vector3(Position, 0) };
        var visual = drawn.Object.Add<Fruit>();
        SceneObject? cache = null;
        drawn.Item = !skipVisuals && !_rack.DisableGraphics ? MakeItem(visual, GetSpecialTypeForPieceType(ClassName), out cache) : null;
        if (drawn.Item.Exists())
        {
            drawn.Item.SetParent(drawn.Object);
            drawn.Item.LocalPosition = Vector3.Zero;
        }

        SortingOffset = sortingOffset;
        drawn.Visual = visual;
        visual.PreStart(this, drawn.Item, cache);
    }

    /// <summary>Somebody needs it although nobody looks: something flies, or hangs on it.</summary>
    private Fruit MakeVisual()
    {
        _standsUnseen = false;
        Draw(_rack.PieceRoot!, 0, true);
        if (_isBeyondWindow) SeenFruit!.SetVisibleState(false);
        return SeenFruit!;
    }

    private SceneObject? MakeItem(Fruit visual, SpecialType type, out SceneObject? cache)
    {
        cache = null;
        if (_rack.Host.Legends is { AreLegendItemsCollectable: true } && RackTarget is { IsLumaraTarget: true } target)
        {
            var sprite = target.SpriteName.Length > 0 ? target.SpriteName : "Wildcard";
            customGraphicTemplate = Templates.Find(GetLookPath(FruitMan.GetSpecialTypeName(type) + sprite));
            return InstantiateGraphicObject();
        }

        var item = visual.TakeItem(FoodIndex, type, out cache);
        if (!item.Exists()) item = InstantiateGraphicObject();
        if (item.Exists()) return item;
        // A colour that names a picture which nobody has painted must be seen, or the player touches pieces that aren't there.
        return _rack.ColorSet.GetColorHintName(FoodIndex) is { Length: > 0 } hint
            ? Templates.Copy(GetLookPath(FruitMan.GetSpecialTypeName(type) + hint))
            : Templates.Build("Sprite", static sprite => sprite.Add<SpriteRenderer>());
    }

    private static Template? GetOverlay(SpecialType type) => type switch
    {
        SpecialType.PrizedFruit => Templates.Find("RackArt/RackItem_PrizedFruit"),
        SpecialType.PaintFruit => Templates.Find("RackArt/RackItem_PaintFruit"),
        SpecialType.Seeker or SpecialType.MarzelSurprise => Templates.Find("RackArt/RackItem_Seeker"),
        SpecialType.Frog => Templates.Find("RackArt/RackItem_Frog"),
        SpecialType.Horseshoe => Templates.Find("RackArt/RackItem_Horseshoe"),
        _ => null,
    };

    private void ShowFrost()
    {
        if (!_rack.DisableGraphics && Copy(Templates.Find("RackArt/Hazard_Ice")) is { } frost)
        {
            _frostObject = frost;
            var visual = SeenFruit!;
            visual.InitFrostSprite(frost);
            if (visual.FrostSprites.Exists()) visual.FrostSprites.SetSprite(_frostCount);
        }

        if (_frostCount == CoreRackSettings.FrostLevels) TryEnablePopAdjacent();
    }

    private void PlaceVisual()
    {
        if (SeenFruit.OrNull() is not { } visual) return;
        visual.SetLocalPosition(Position.X, Position.Y);
        SpriteUtil.SetPositionWithSortingOrder(visual.Object, 0);
    }

    private static SceneObject? Copy(Template? template)
    {
        if (template == null) return null;
        var copy = template.Copy();
        copy.Name = template.Name;
        return copy;
    }
}
