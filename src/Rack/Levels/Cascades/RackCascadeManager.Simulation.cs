namespace CoreRack;

/// <summary>
/// The fall as a game of numbers: each cell knows which piece stands in it by now. In a direct pass every piece falls as far
/// as its flow leads, new ones follow; then one piece may slide diagonally, and all fall again.
/// </summary>
public sealed partial class RackCascadeManager
{
    private const int SortBase = 100;

    private readonly List<MovementPath> _paths = [];
    private readonly Dictionary<int, MovementPath> _pathsByPiece = [];
    private readonly List<RackCell> _cascadable = [];
    private readonly List<RackCell> _climbing = [];
    private readonly List<RackCell> _entries = [];

    /// <summary>Pieces of several cells: by the one that leads, where the others stand; those never move by themselves.</summary>
    private readonly Dictionary<int, List<Vector2>> _dependents = [];
    private readonly HashSet<int> _ignored = [];

    /// <summary>By flat index: whether the cell is in the list of this sweep.</summary>
    private bool[] _isCascadable = [];

    /// <summary>By flat index: whether the piece that stood there at first can fall.</summary>
    private bool[] _canFall = [];

    /// <summary>New pieces come from above and nothing joins their way: once the others have come to rest, only new ones still fall.</summary>
    private bool _onlyNewFollow;

    private bool _hasHoles;
    private bool _infiniteLoop;
    private bool _hasLeftEntry;

    private void StartSimulation()
    {
        if (_isCascadable.Length != _rack!.Dimension.kMaxGridSize)
        {
            _isCascadable = new bool[_rack.Dimension.kMaxGridSize];
            _canFall = new bool[_rack.Dimension.kMaxGridSize];
        }

        _entries.Clear();
        _onlyNewFollow = HasPlainGravity && !_rackDef.HasBigPieces;
        foreach (var cell in _cells)
        {
            cell.CascadeStart();
            if (cell._CanCreateNewPiece)
            {
                _entries.Add(cell);
                _onlyNewFollow &= cell._in == null;
            }

            _canFall[cell.PositionIndex] = cell.GetRackPiece()?.IsCascadable() == true;
        }

        _paths.Clear();
        _pathsByPiece.Clear();
    }

    /// <summary>One pass; says whether anything moved.</summary>
    private bool Simulate(bool isDiagonal)
    {
        _infiniteLoop = _hasLeftEntry = false;
        var hasMoved = false;
        ListCascadable();
        if (!_hasHoles) return false;
        do
        {
            if (_hasLeftEntry && _onlyNewFollow) _cascadable.Clear();
            else if (_hasLeftEntry) ListCascadable();
            _hasLeftEntry = false;
            if (_rackDef.HasBigPieces) ListDependents();
            EnterNewPieces();
            for (var i = 0; i < _cascadable.Count; i++)
            {
                var cell = _cascadable[isDiagonal ? _cascadable.Count - 1 - i : i];
                if (!(isDiagonal ? Slide(cell) : Fall(cell))) continue;
                if (_infiniteLoop) return false;
                if (isDiagonal) return true; // a slide may open a straight way for others
                hasMoved = true;
            }
        }
        while (_hasLeftEntry);

        return hasMoved;
    }

    /// <summary>From the right or from the left by turns, so that no side is favoured.</summary>
    private void ListCascadable()
    {
        _cascadable.Clear();
        Array.Clear(_isCascadable);
        _hasHoles = false;
        foreach (var cell in (_rack!._moves & 1) == 1 ? CascadeOrderedCellListRight : CascadeOrderedCellListLeft)
        {
            var piece = cell.CascadeSimPieceIndex;
            if (piece >= kNewPieceOffset || piece >= 0 && _canFall[piece]) AddCascadable(cell);
            else if (piece == RackCell.kEmptyCellIndex) _hasHoles = true;
        }
    }

    private void AddCascadable(RackCell cell)
    {
        _cascadable.Add(cell);
        _isCascadable[cell.PositionIndex] = true;
    }

    private void ListDependents()
    {
        _dependents.Clear();
        _ignored.Clear();
        foreach (var cell in _cascadable)
        {
            if (cell.GetCollapseRackPiece() is not { } master || !master.IsPieceMaster() || master.GetDependentPieces() is not { Count: > 0 } pieces) continue;
            var offsets = new List<Vector2>(pieces.Count);
            foreach (var piece in pieces)
            {
                if (piece.Position == master.Position) continue;
                offsets.Add(piece.Position - master.Position);
                _ignored.Add(piece.GetIndexFromPosition);
            }

            offsets.Sort(static (a, b) => a.LengthSquared().CompareTo(b.LengthSquared())); // each moves where the one before it stood
            _dependents[cell.CascadeSimPieceIndex] = offsets;
        }
    }

    private void EnterNewPieces()
    {
        foreach (var cell in _entries)
        {
            if (cell.CascadeSimPieceIndex != RackCell.kEmptyCellIndex) continue;
            cell.CascadeSimPieceIndex = kNewPieceOffset + _newPieces.Count;
            var add = new SequenceItem { _type = SequenceType.Add, _from = cell.Position, _to = cell.Position };
            _newPieces.Add(new NewPieceInfo { _entryPosition = cell.Position, _finalDestination = cell.Position, _sequenceAdd = add });
            AddCascadable(cell);
        }
    }

    private MovementPath GetPath(RackCell cell)
    {
        var piece = cell.CascadeSimPieceIndex;
        if (_pathsByPiece.TryGetValue(piece, out var path)) return path;
        path = new MovementPath { _cascadeSimPieceIndex = piece, _ancestorSortIndex = SortBase - cell._ancestorCount };
        if (piece >= kNewPieceOffset)
        {
            path._ancestorSortIndex = piece;
            path._addSequence = _newPieces[piece - kNewPieceOffset]._sequenceAdd;
        }

        path._path.Add(cell.PositionAndFlow);
        _pathsByPiece.Add(piece, path);
        _paths.Add(path);
        return path;
    }

    /// <summary>Lets the piece of a cell fall, then those that waited behind it.</summary>
    private bool Fall(RackCell first)
    {
        if (first.CascadeSimPieceIndex < kNewPieceOffset && !IsOpen(first._out)) return false; // most stand on others
        var hasMoved = false;
        _climbing.Clear();
        _climbing.Add(first);
        for (var i = 0; i < _climbing.Count; i++)
        {
            var start = _climbing[i];
            if (start.CascadeSimPieceIndex < 0 || _ignored.Contains(start.CascadeSimPieceIndex)) continue;
            if (start.CascadeSimPieceIndex >= kNewPieceOffset) GetPath(start);
            var isMaster = _dependents.TryGetValue(start.CascadeSimPieceIndex, out var offsets);
            var cell = start;
            while (isMaster ? FallTogether(cell, offsets!) : IsOpen(cell._out) && Move(cell, cell._out!))
            {
                if (_infiniteLoop) return true;
                cell = cell._out!;
            }

            if (cell == start) continue;
            hasMoved = true;
            ClimbTo(start._in);
            if (!isMaster) continue;
            foreach (var offset in offsets!) ClimbTo(_rack!.GetCell(start.Position + offset)?._in);
        }

        return hasMoved;
    }

    private void ClimbTo(RackCell? cell)
    {
        if (cell != null && _isCascadable[cell.PositionIndex]) _climbing.Add(cell);
    }

    private bool Slide(RackCell cell)
    {
        var beside = IsOpen(cell._outAlt1) ? cell._outAlt1 : cell._outAlt2;
        return IsOpen(beside) && cell.CascadeSimPieceIndex >= 0 && !_ignored.Contains(cell.CascadeSimPieceIndex)
            && !_dependents.ContainsKey(cell.CascadeSimPieceIndex) && Move(cell, beside!);
    }

    private static bool IsOpen(RackCell? cell) => cell is { CascadeSimPieceIndex: RackCell.kEmptyCellIndex };

    /// <summary>True also when the piece turns out to go round in circles; nothing has moved then.</summary>
    private bool Move(RackCell from, RackCell to)
    {
        var path = GetPath(from)._path;
        if (path.Contains(to.PositionAndFlow))
        {
            _infiniteLoop = true;
            return true;
        }

        path.Add(to.PositionAndFlow);
        to.CascadeSimPieceIndex = from.CascadeSimPieceIndex;
        from.CascadeSimPieceIndex = RackCell.kEmptyCellIndex;
        _hasLeftEntry |= from._CanCreateNewPiece;
        return true;
    }

    /// <summary>A piece of several cells falls only as a whole.</summary>
    private bool FallTogether(RackCell master, List<Vector2> offsets)
    {
        if (!IsOpen(master._out)) return false;
        foreach (var offset in offsets)
        {
            if (_rack!.GetCell(master.Position + offset) is not { CascadeSimPieceIndex: not RackCell.kEmptyCellIndex, _out: { } next }) return false;
            if (!IsOpen(next) && next != master && !offsets.Contains(next.Position - master.Position)) return false;
        }

        Move(master, master._out!);
        foreach (var offset in offsets)
        {
            if (_infiniteLoop) return true;
            var cell = _rack!.GetCell(master.Position + offset)!;
            Move(cell, cell._out!);
        }

        return true;
    }
}
