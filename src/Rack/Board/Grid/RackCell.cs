namespace CoreRack;

/// <summary>
/// One square of the board: where it lies, what kind it is, and along which cells pieces come to it and leave it.
/// </summary>
public sealed partial class RackCell
{
    public enum FlowDirection
    {
        Up = 0,
        Left = 1,
        Down = 2,
        Right = 3,
        Teleport = 4,
        None = 5,
    }

    public const int kEmptyCellIndex = -1;
    public const int kBlockedCellIndex = -2;
    public const int kAnalyzeNeighborCount = 4;
    public const int RECURSIVE_LIMIT = 50;

    private static readonly Vector2[] _axisOffsets = [new(0, 0), new(1, 0), new(0, 1), new(1, 1)];

    private Rack _rack = null!;
    private RackArray<RackCell> _cellArray = null!;
    private RackArray<RackPiece> _pieceArray = null!;
    private RackTile? _tile;
    private readonly bool _flowAlternateEnabled;
    private readonly RackFeatureRope? _ropeFeature;

    /// <summary>Where pieces enter, and how far back the next one starts so that they come one behind the other.</summary>
    public bool _CanCreateNewPiece;
    public float newPositionOffset;

    /// <summary>Where the last cascade has ended: the flat index at which the piece stood that is here by then, or one of the constants.</summary>
    public int CascadeSimPieceIndex => _rack.CascadeManager.GetSimulatedPiece(this);

    public int _teleportIndex;

    private List<Vector2>[]? _analyzeTwoByTwoLists;
    private List<RackCell>? _adjacentNeighbors;
    private List<RackCell>? _all8Neighbors;

    public RackCell(Rack rack, Vector2 position, RackDefCellType type)
    {
        _flowAlternateEnabled = rack.CascadeManager.FlowAlternateEnabled;
        Position = position;
        PositionIndex = rack._cellArray.GetIndexFromCoord(position);
        _ropeFeature = rack.RackDef.GetFeature<RackFeatureRope>();
        Begin(rack, type);
    }

    /// <summary>Comes to a board of its level. What it knows of the cells around it stays.</summary>
    public void Begin(Rack rack, RackDefCellType type)
    {
        _rack = rack;
        _cellArray = rack._cellArray;
        _pieceArray = rack.PieceManager.PieceArray;
        _tile = null;
        CellType = type;
        SetFlow(FlowDirection.Down);
        (_teleportIndex, newPositionOffset, _CanCreateNewPiece, Hidden) = (-1, 0, false, false);
        (SeekerPriorityValue, SeekerSortType) = (-1, default);
    }

    public Vector2 Position { get; }

    /// <summary>The place and, as its third part, the direction of the flow.</summary>
    public Vector3 PositionAndFlow { get; private set; }

    /// <summary>Its flat index in every table of the board.</summary>
    public int PositionIndex { get; }

    public RackDefCellType CellType { get; set; }

    public FlowDirection _flowDirection { get; private set; }

    /// <summary>Covered by something that is to be revealed.</summary>
    public bool Hidden { get; set; }

    public RackTile Tile => _tile ??= new RackTile();

    public int SeekerPriorityValue { get; set; }
    public SeekerRackCellSorter.SeekerSortType SeekerSortType { get; set; }

    /// <summary>The move analysis' notes, one for each direction. It looks at one cell at a time, so all share them.</summary>
    public AnalyzeGroup[] AnalyzeGroups => _rack.AnalyzeGroups;

    /// <summary>The other three cells of each two by two square that holds this one, on the board or not.</summary>
    public List<Vector2>[] AnalyzeTwoByTwoLists => _analyzeTwoByTwoLists ??= Array.ConvertAll(_axisOffsets, offset => OthersOfSquare(Position - offset));

    public List<RackCell> AdjacentNeighbors => _adjacentNeighbors ??= _rack.ListNeighbors(this, false);

    /// <summary>The four straight ones first.</summary>
    public List<RackCell> All8Neighbors => _all8Neighbors ??= _rack.ListNeighbors(this, true);

    /// <summary>The board's cells aren't the same any more.</summary>
    public void ForgetNeighbors() => _adjacentNeighbors = _all8Neighbors = null;

    public void SetFlow(FlowDirection flow)
    {
        _flowDirection = flow;
        PositionAndFlow = new Vector3(Position, (int)flow);
    }

    public bool IsAdjacent(RackCell cell) =>
        MathF.Abs(cell.Position.X - Position.X) < 1.1f && MathF.Abs(cell.Position.Y - Position.Y) < 1.1f;

    public bool IsFallThroughOrOOB() => CellType is RackDefCellType.OutOfBounds or RackDefCellType.FallThrough;

    /// <summary>The path of the current panel starts or ends here.</summary>
    public bool IsEndOfPath()
    {
        var rackDef = _rack.RackDef;
        if (rackDef.GetFeature<RackFeaturePaths>() is not { IsEnabled: true } paths) return false;
        var ends = paths.StartToEndMappingBins;
        if (ends == null || rackDef.CurrentPanel >= ends.Count || ends[rackDef.CurrentPanel] is not { First: { } start, Second: { } end }) return false;
        return Position == end.Position || Position == start.Position;
    }

    public override string ToString() => $"({Position.X}, {Position.Y}) {CellType}";

    private List<Vector2> OthersOfSquare(Vector2 corner)
    {
        var others = new List<Vector2>(3);
        foreach (var offset in _axisOffsets)
            if (corner + offset != Position) others.Add(corner + offset);
        return others;
    }
}
