namespace CoreRack;

/// <summary>What few pieces ever have. A board holds hundreds in a game, so the others do without the room for it.</summary>
public abstract partial class RackPiece
{
    private Rare? _rare;

    private sealed class Rare
    {
        public RackFeature? Feature;
        public RackAddon[] Addons = [];
        public RackMatchAwards.PendingAward? Promised;
        public RackPiece? ComboPiece;
        public Template? Look;
        public ECombo Combo = ECombo.EC_None;
        public SplitterModifier.DirectionEnum? SplitterMark;
        public int SelectionCount = 1;
        public int Value = 1;
        public int ScoreMultiplier = 1;
        public int NumberToDrop;
        public int DraggedSize;
    }

    private Rare HasRare => _rare ??= new Rare();

    /// <summary>The level feature that owns pieces of this kind.</summary>
    public RackFeature? Feature { get => _rare?.Feature; set => HasRare.Feature = value; }

    public RackAddon[] PieceAddons { get => _rare?.Addons ?? []; private set => HasRare.Addons = value; }

    /// <summary>A special that was promised to its cell and comes when it is gone.</summary>
    public RackMatchAwards.PendingAward? RewardIOU { get => _rare?.Promised; set => HasRare.Promised = value; }

    public RackPiece? ComboPiece { get => _rare?.ComboPiece; set => HasRare.ComboPiece = value; }
    public ECombo Combo { get => _rare?.Combo ?? ECombo.EC_None; set => HasRare.Combo = value; }

    private SplitterModifier.DirectionEnum? _splitterMark { get => _rare?.SplitterMark; set => HasRare.SplitterMark = value; }

    /// <summary>What it adds to the length of a drag.</summary>
    public int _selectionCount { get => _rare?.SelectionCount ?? 1; set => HasRare.SelectionCount = value; }

    public int _defaultModifier { get => _rare?.Value ?? 1; set => HasRare.Value = value; }
    public int _scoreMultiplier { get => _rare?.ScoreMultiplier ?? 1; set => HasRare.ScoreMultiplier = value; }

    /// <summary>What a medal brings along; 0 when it doesn't say.</summary>
    public int NumberToDrop { get => _rare?.NumberToDrop ?? 0; protected set => HasRare.NumberToDrop = value; }

    /// <summary>The size of the burst that a drag ending here hands to a fruit; 0 without one.</summary>
    public int DraggedPrizedFruitSize { get => _rare?.DraggedSize ?? 0; set => HasRare.DraggedSize = value; }
}
