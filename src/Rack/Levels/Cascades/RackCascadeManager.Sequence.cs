namespace CoreRack;

/// <summary>What the board does to settle, as the collapse plays it.</summary>
public sealed partial class RackCascadeManager
{
    /// <summary>The n-th new piece of a cascade is known as this number plus n.</summary>
    public const int kNewPieceOffset = 10000;

    public enum SequenceType
    {
        Move = 0,
        Add = 1,
    }

    public sealed class SequenceItem
    {
        public SequenceType _type;
        public Vector2 _from;
        public Vector2 _to;
        public MovementPath? _movementPath;
    }

    /// <summary>The way of one piece, from where it stands or enters to where it comes to rest.</summary>
    public sealed class MovementPath
    {
        public int _cascadeSimPieceIndex;
        public int _ancestorSortIndex;
        public int _finalSettledPositionIndex;

        /// <summary>Column, row and flow direction of each cell on the way.</summary>
        public readonly List<Vector3> _path = [];

        /// <summary>Null for a piece that was already there.</summary>
        public SequenceItem? _addSequence;

        public RackPiece? Piece;

        internal void Begin(int piece, int sortIndex, SequenceItem? add)
        {
            (_cascadeSimPieceIndex, _ancestorSortIndex, _addSequence, Piece) = (piece, sortIndex, add, null);
            _path.Clear();
        }
    }

    public sealed class NewPieceInfo
    {
        public Vector2 _entryPosition;
        public Vector2 _finalDestination;
        public readonly SequenceItem _sequenceAdd = new() { _type = SequenceType.Add };

        internal void Begin(Vector2 entry) => _entryPosition = _finalDestination = _sequenceAdd._from = _sequenceAdd._to = entry;
    }

    private readonly Dictionary<Vector2, int> _resultFruits = [];
    private readonly Dictionary<Vector2, int> _frozenFruits = [];
    private readonly List<MovementPath> _keptPaths = [];
    private readonly List<NewPieceInfo> _newPieces = [];
    private readonly ReusedList<NewPieceInfo> _newPieceInfos = new(static () => new NewPieceInfo());

    /// <summary>
    /// Works out how the pieces of the running board fall, without moving them, and lists it step by step. All that it tells
    /// holds until the next time, which uses the same objects again.
    /// </summary>
    public List<SequenceItem> BuildCascadeSequence(out bool infiniteLoop)
    {
        BuildPaths(out infiniteLoop);
        return GetCascadeSequence();
    }

    /// <summary>The same without the list. False when all pieces stay where they are.</summary>
    public bool BuildPaths(out bool infiniteLoop)
    {
        Simulate();
        infiniteLoop = _infiniteLoop;
        foreach (var cell in _entries)
            if (!_wasFull && _pieceIn[cell] >= kNewPieceOffset) GetPath(cell); // one that has only just entered has none yet

        _keptPaths.Clear();
        _resultFruits.Clear();
        for (var i = 0; i < _paths.Count; i++) Keep(_paths[i]);
        return _keptPaths.Count > 0;
    }

    /// <summary>Something stands above a hole.</summary>
    public bool CanAnythingFall() => BuildPaths(out var isEndless) && !isEndless;

    public List<SequenceItem> GetCascadeSequence() => [.. _keptPaths.SelectMany(ListSteps)];
    public List<MovementPath> GetMovementPaths() => _keptPaths;

    /// <summary>One for each piece that enters.</summary>
    public List<NewPieceInfo> GetResultHoles() => _newPieces;

    /// <summary>Where each fruit that moved ends, with its colour.</summary>
    public Dictionary<Vector2, int> GetResultFruits() => _resultFruits;

    /// <summary>The frozen fruit of the board, with their colours. Nothing in this game asks for them yet.</summary>
    public Dictionary<Vector2, int> GetResultFrozenFruits()
    {
        _frozenFruits.Clear();
        foreach (var piece in _rack!.PieceManager.RackPiecesList)
        {
            if (piece is { FrostCount: > 0, isPieceFruit: true, FoodIndex: >= 0 }) _frozenFruits[piece.Position] = piece.FoodIndex;
        }

        return _frozenFruits;
    }

    private static IEnumerable<SequenceItem> ListSteps(MovementPath path)
    {
        if (path._addSequence != null) yield return path._addSequence;
        for (var i = 1; i < path._path.Count; i++)
        {
            Vector3 from = path._path[i - 1], to = path._path[i];
            yield return new SequenceItem { _type = SequenceType.Move, _from = new Vector2(from.X, from.Y), _to = new Vector2(to.X, to.Y), _movementPath = path };
        }
    }

    private void Keep(MovementPath path)
    {
        if (path._addSequence == null && path._path.Count <= 1) return;
        var end = new Vector2(path._path[^1].X, path._path[^1].Y);
        path._finalSettledPositionIndex = ((int)end.Y << _rack!.Dimension.kColumnSizeShift) + (int)end.X;
        _keptPaths.Add(path);
        if (path._addSequence is { } add)
        {
            add._movementPath = path;
            add._to = _newPieces[path._cascadeSimPieceIndex - kNewPieceOffset]._finalDestination = end;
        }
        else if (_rack.PieceManager.GetPiece(path._cascadeSimPieceIndex) is { isPieceFruit: true, FoodIndex: >= 0 } piece)
        {
            _resultFruits[end] = piece.FoodIndex;
        }
    }
}
