namespace CoreRack;

/// <summary>Something that a piece carries and that changes what it does, but not what it is.</summary>
public abstract class RackPieceModifier
{
    public bool MarkedForRemoval;

    /// <summary>The visual shows the present state.</summary>
    public bool DisplayComplete;

    /// <summary>The visual has something to catch up with.</summary>
    public bool DisplayDirty;

    private RackPiece? _rackPieceParent;
    private int _lastValidFoodIndex = -1;

    protected RackPieceModifier(RackPiece? parent) => RackPieceParent = parent;

    protected RackPieceModifier(RackPieceModifier source) : this(source.RackPieceParent)
    {
        MarkedForRemoval = source.MarkedForRemoval;
        DisplayComplete = source.DisplayComplete;
        DisplayDirty = source.DisplayDirty;
    }

    public RackPiece? RackPieceParent
    {
        get => _rackPieceParent;
        set
        {
            if (value != null) LastValidFoodIndex = value.FoodIndex;
            _rackPieceParent = value;
        }
    }

    protected Rack rack => _rackPieceParent!._rack;

    /// <summary>The last colour that its piece had; the first of the colour set is never remembered.</summary>
    public int LastValidFoodIndex
    {
        get => _lastValidFoodIndex;
        set { if (value >= 1) _lastValidFoodIndex = value; }
    }

    /// <summary>Its piece drops it at the end of the turn.</summary>
    public bool shouldRemove => MarkedForRemoval && DisplayComplete;

    public abstract RackPieceModifier Clone();

    public virtual void Serialize(Dictionary<string, object?> dict) => dict["DisplayComplete"] = DisplayComplete;

    public virtual void Deserialize(Dictionary<string, object?> dict) => DisplayComplete = (bool)dict["DisplayComplete"]!;

    public virtual void EndOfRackUpdate() { }

    public virtual void EndOfTurn(bool didMove) { }
}
