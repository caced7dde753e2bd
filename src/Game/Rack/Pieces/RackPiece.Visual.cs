namespace CoreRack;

/// <summary>Building and discarding what draws the piece.</summary>
public abstract partial class RackPiece
{
    public Template? customGraphicTemplate;
    public SceneObject? _frostObject;
    public float _sortingOffset;

    /// <summary>Its visual, from its making until the piece is destroyed.</summary>
    public Fruit? fruit { get; set; }

    /// <summary>The drawn thing inside the visual; none without graphics.</summary>
    public SceneObject? _rackItemObject { get; set; }

    /// <summary>The visual's own object.</summary>
    public SceneObject? _fruitObject { get; set; }

    public virtual Template? CustomGraphicTemplate => customGraphicTemplate;

    public float SortingOffset
    {
        get => _sortingOffset;
        set => throw new NotImplementedException();
    }

    public bool IsGravity => throw new NotImplementedException();

    public bool IsVisibleFruit => fruit.Exists() && fruit.GetVisibleState();

    /// <summary>Releases the visual; a special that was promised to the cell comes now.</summary>
    public virtual void Destroy(float delay) => throw new NotImplementedException();

    public virtual SceneObject? InstantiateGraphicObject() => throw new NotImplementedException();

    public virtual void AddCustomFruitParts() { }

    public virtual Fruit CreateFruit(SceneObject parent, float sortingOffset, bool skipVisuals) => throw new NotImplementedException();

    public virtual void PostFruitCreated() { }

    public void LoadCustomGraphicTemplate(string path, ref Template? template) => throw new NotImplementedException();

    public void SetupTicketData() => throw new NotImplementedException();

    public void SetSortingOffset(float offset) => SortingOffset = offset;

    public SceneObject? CloneFruitObject() => throw new NotImplementedException();

    private void PlaceVisual() => throw new NotImplementedException();
}
