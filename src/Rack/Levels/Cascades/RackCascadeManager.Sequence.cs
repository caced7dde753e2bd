namespace CoreRack;

/// <summary>What the board does to settle, as the collapse plays it.</summary>
public sealed partial class RackCascadeManager
{
    /// <summary>The n-th new piece of a cascade is known as this number plus n. No cell has so large a number, not even on the largest board.</summary>
    public const int kNewPieceOffset = 100_000;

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

        /// <summary>Column, row and flow direction of each cell on the way; told by <see cref="TraceWays"/>.</summary>
        public readonly List<Vector3> _path = [];

        public SequenceItem? _addSequence => NewPiece?._sequenceAdd;

        public RackPiece? Piece;

        /// <summary>Null for a piece that was already there.</summary>
        public NewPieceInfo? NewPiece;
    }

    public sealed class NewPieceInfo
    {
        public Vector2 _entryPosition;
        public Vector2 _finalDestination;
        public readonly SequenceItem _sequenceAdd = new() { _type = SequenceType.Add };

        /// <summary>The flat index of its destination.</summary>
        internal int Cell;
    }

    private const int SortBase = 100;

    private readonly List<(Vector2 Cell, int Color)> _resultFruits = [];
    private readonly Dictionary<Vector2, int> _frozenFruits = [];
    private readonly ReusedList<MovementPath> _paths = new(static () => new MovementPath());
    private readonly List<MovementPath> _keptPaths = [];
    private CellSet _landed = null!;
    private readonly List<NewPieceInfo> _newPieces = [];
    private readonly ReusedList<NewPieceInfo> _newPieceInfos = new(static () => new NewPieceInfo());

    /// <summary>
    /// Works out how the pieces of the running board fall, without moving them, and lists it step by step. All that it tells
    /// holds until the next time, which uses the same objects again.
    /// </summary>
    public List<SequenceItem> BuildCascadeSequence(out bool infiniteLoop)
    {
        FindLandings(out infiniteLoop);
        TraceWays();
        return GetCascadeSequence();
    }

    /// <summary>Only where each piece comes to rest; <see cref="TraceWays"/> tells more. False when all stay where they are.</summary>
    public bool FindLandings(out bool infiniteLoop)
    {
        Simulate();
        infiniteLoop = _infiniteLoop;
        _paths.Clear();
        _keptPaths.Clear();
        _resultFruits.Clear();
        if (_wasFull) return false;
        ListLandings();
        return _keptPaths.Count > 0;
    }

    /// <summary>Adds the cells on the way of each piece, for a board on which somebody sees it fall.</summary>
    public void TraceWays()
    {
        CountAncestors();
        foreach (var cell in _entries) _cellAt[cell]!.CascadeStart();
        foreach (var path in _keptPaths) TraceWay(path);
    }

    /// <summary>Something stands above a hole.</summary>
    public bool CanAnythingFall() => FindLandings(out var isEndless) && !isEndless;

    public List<SequenceItem> GetCascadeSequence() => [.. _keptPaths.SelectMany(ListSteps)];
    public List<MovementPath> GetMovementPaths() => _keptPaths;

    /// <summary>One for each piece that enters.</summary>
    public List<NewPieceInfo> GetResultHoles() => _newPieces;

    /// <summary>Where each fruit that moved ends, with its colour.</summary>
    public List<(Vector2 Cell, int Color)> GetResultFruits() => _resultFruits;

    /// <summary>The frozen fruit of the board, with their colours. Nothing in this game asks for them.</summary>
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
            yield return new SequenceItem
            {
                _type = SequenceType.Move,
                _from = new Vector2(from.X, from.Y),
                _to = new Vector2(to.X, to.Y),
                _movementPath = path
            };
        }
    }

    /// <summary>New pieces come last, in the order in which they enter.</summary>
    private void ListLandings()
    {
        _landed.Clear();
        for (var i = _moves.Count - 1; i >= 0; i--)
        {
            var cell = _moves[i].To;
            var number = _pieceIn[cell];
            if (number < 0 || !_landed.Add(cell)) continue; // it has fallen on from there
            if (number >= kNewPieceOffset)
            {
                _newPieceInfos[number - kNewPieceOffset].Cell = cell;
                continue;
            }

            var piece = _pieces[number]!;
            AddPath(number, cell, piece, null);
            if (piece is { isPieceFruit: true, FoodIndex: >= 0 }) _resultFruits.Add((GetPlace(cell), piece.FoodIndex));
        }

        for (var i = 0; i < _newPieces.Count; i++)
        {
            var info = _newPieces[i];
            info._finalDestination = GetPlace(info.Cell);
            AddPath(kNewPieceOffset + i, info.Cell, null, info);
        }
    }

    private void AddPath(int number, int end, RackPiece? piece, NewPieceInfo? added)
    {
        var path = _paths.Next();
        (path._cascadeSimPieceIndex, path._finalSettledPositionIndex, path.Piece, path.NewPiece) = (number, end, piece, added);
        _keptPaths.Add(path);
    }

    /// <summary>From the end to the cell after the first.</summary>
    private void AddWayBack(List<Vector3> way, Move move)
    {
        way.Add(_cellAt[move.To]!.PositionAndFlow);
        if (!_isPlain || move.From >= kNewPieceOffset || _flow[move.From].OutAlt1 == move.To || _flow[move.From].OutAlt2 == move.To) return;
        for (var cell = _flow[move.To].In; cell != move.From; cell = _flow[cell].In) way.Add(_cellAt[cell]!.PositionAndFlow);
    }

    private void TraceWay(MovementPath path)
    {
        path._path.Clear();
        var cell = path._finalSettledPositionIndex;
        for (var i = _moves.Count - 1; i >= 0; i--)
        {
            if (_moves[i].To != cell) continue;
            AddWayBack(path._path, _moves[i]);
            cell = _moves[i].From;
        }

        path._ancestorSortIndex = path._cascadeSimPieceIndex;
        if (path.NewPiece is { } added)
        {
            (path._addSequence!._from, path._addSequence._to, path._addSequence._movementPath) = (added._entryPosition, added._finalDestination, path);
        }
        else
        {
            path._path.Add(_cellAt[cell]!.PositionAndFlow);
            path._ancestorSortIndex = SortBase - _cellAt[cell]!._ancestorCount;
        }

        path._path.Reverse();
    }
}
