namespace CoreRack;

/// <summary>
/// The fall as a game of numbers: for each cell, which piece stands in it by now. In a direct pass every piece falls as far
/// as its flow leads, new ones follow; then one piece may slide diagonally, and all fall again.
/// </summary>
public sealed partial class RackCascadeManager
{
    private const int SortBase = 100;
    private const int NoPath = -1;

    private readonly ReusedList<MovementPath> _paths = new(static () => new MovementPath());
    private readonly List<int> _climbing = [];

    /// <summary>By cell: the number of the piece that stands there by now, as <see cref="RackCell.CascadeSimPieceIndex"/> tells it.</summary>
    private int[] _pieceIn = [];

    /// <summary>The same as this sweep began, with the pieces that have just entered: only those are followed.</summary>
    private int[] _pieceBefore = [];

    /// <summary>By cell: the way that the piece which stands there by now has gone.</summary>
    private int[] _pathOf = [];

    /// <summary>Empty cells that pieces can reach; nothing falls without one, and nothing is worked out then.</summary>
    private int _holes;
    private bool _wasFull = true;

    private bool _infiniteLoop;
    private bool _hasLeftEntry;

    /// <summary>From the right or from the left by turns, so that no side is favoured.</summary>
    private (int Cell, int Out)[] CascadeOrder => (_rack!._moves & 1) == 1 ? _orderRight : _orderLeft;

    /// <summary>The number of the piece that the last cascade has brought into a cell.</summary>
    public int GetSimulatedPiece(RackCell cell) => _wasFull ? RackCell.GetNumberInCascade(cell.GetRackPiece(), cell.PositionIndex) : _pieceIn[cell.PositionIndex];

    private void Simulate()
    {
        _infiniteLoop = false;
        _paths.Clear();
        _newPieces.Clear();
        _newPieceInfos.Clear();
        CountHoles();
        _wasFull = _holes == 0;
        if (_wasFull) return;
        var pieces = _rack!.PieceManager.RackPiecesList;
        foreach (var cell in _all) _pieceIn[cell] = RackCell.GetNumberInCascade(pieces[cell], cell);
        foreach (var cell in _entries) _cellAt[cell]!.CascadeStart();
        Array.Fill(_pathOf, NoPath);
        do FallStraight(); while (SlideOne());
    }

    private void CountHoles()
    {
        var pieces = _rack!.PieceManager.RackPiecesList;
        _holes = 0;
        foreach (var cell in _reachable)
            if (pieces[cell] == null) _holes++;
    }

    /// <summary>Until nothing is left that could, and no new piece can enter.</summary>
    private void FallStraight()
    {
        _infiniteLoop = _hasLeftEntry = false;
        if (_holes == 0) return;
        do
        {
            // New pieces come from above and nothing joins their way: once the others have come to rest, only new ones still fall.
            var onlyNewFall = _hasLeftEntry && _hasPlainEntries && !HasBigPieces;
            var firstNew = kNewPieceOffset + _newPieces.Count;
            _hasLeftEntry = false;
            if (!onlyNewFall) _pieceIn.CopyTo(_pieceBefore, 0);
            if (HasBigPieces) ListDependents();
            EnterNewPieces();
            if (!onlyNewFall)
            {
                foreach (var (cell, next) in CascadeOrder)
                    if (IsOpen(next) && (uint)_pieceBefore[cell] < (uint)firstNew && !Follow(cell)) return; // most stand on others
            }

            foreach (var cell in _entries)
                if (_pieceBefore[cell] >= firstNew && !Follow(cell)) return;
        }
        while (_hasLeftEntry);
    }

    /// <summary>Only one, since it may open a straight way for others; false when none can.</summary>
    private bool SlideOne()
    {
        _infiniteLoop = _hasLeftEntry = false;
        if (_holes == 0) return false;
        EnterNewPieces();
        var order = CascadeOrder;
        for (var i = order.Length - 1; i >= 0; i--)
        {
            var cell = order[i].Cell;
            var beside = IsOpen(_flow[cell].OutAlt1) ? _flow[cell].OutAlt1 : _flow[cell].OutAlt2;
            if (_pieceIn[cell] < 0 || !IsOpen(beside) || HasBigPieces && IsPartOfBigPiece(cell)) continue;
            return Move(cell, beside);
        }

        return false;
    }

    private void EnterNewPieces()
    {
        foreach (var cell in _entries)
        {
            if (!IsOpen(cell)) continue;
            _pieceIn[cell] = _pieceBefore[cell] = kNewPieceOffset + _newPieces.Count;
            var info = _newPieceInfos.Next();
            info.Begin(_cellAt[cell]!.Position);
            _newPieces.Add(info);
            _holes--;
        }
    }

    private MovementPath GetPath(int cell)
    {
        if (_pathOf[cell] != NoPath) return _paths[_pathOf[cell]];
        _pathOf[cell] = _paths.Count;
        var piece = _pieceIn[cell];
        var path = _paths.Next();
        if (piece >= kNewPieceOffset) path.Begin(piece, piece, _newPieces[piece - kNewPieceOffset]._sequenceAdd);
        else path.Begin(piece, _flow[cell].SortIndex, null);
        path._path.Add(_flow[cell].PositionAndFlow);
        return path;
    }

    /// <summary>Lets the piece of a cell fall, then those that waited behind it. False when one would fall for ever.</summary>
    private bool Follow(int first)
    {
        _climbing.Clear();
        _climbing.Add(first);
        for (var i = 0; i < _climbing.Count; i++)
        {
            var start = _climbing[i];
            var piece = _pieceIn[start];
            if (piece < 0 || HasBigPieces && _ignored.Contains(piece)) continue;
            if (piece >= kNewPieceOffset) GetPath(start);
            var offsets = HasBigPieces ? _dependents.GetValueOrDefault(piece) : null; // of a piece of several cells
            var cell = start;
            while (offsets != null ? FallTogether(cell, offsets) : IsOpen(_flow[cell].Out) && Move(cell, _flow[cell].Out)) cell = _flow[cell].Out;
            if (_infiniteLoop) return false;
            if (cell == start) continue;
            ClimbTo(_flow[start].In);
            if (offsets == null) continue;
            foreach (var offset in offsets) ClimbTo(_flow[Beside(start, offset)].In);
        }

        return true;
    }

    private void ClimbTo(int cell)
    {
        if (_pieceBefore[cell] >= 0) _climbing.Add(cell);
    }

    private bool IsOpen(int cell) => _pieceIn[cell] == RackCell.kEmptyCellIndex;

    /// <summary>False when the piece turns out to go round in circles.</summary>
    private bool Move(int from, int to)
    {
        var path = GetPath(from)._path;
        var point = _flow[to].PositionAndFlow;
        if (!_isPlain && path.Contains(point))
        {
            _infiniteLoop = true;
            return false;
        }

        path.Add(point);
        (_pieceIn[to], _pieceIn[from]) = (_pieceIn[from], RackCell.kEmptyCellIndex);
        (_pathOf[to], _pathOf[from]) = (_pathOf[from], NoPath);
        _hasLeftEntry |= _flow[from].IsEntry;
        return true;
    }
}
