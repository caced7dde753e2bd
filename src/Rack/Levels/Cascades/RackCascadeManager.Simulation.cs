namespace CoreRack;

/// <summary>
/// The fall as a game of numbers: for each cell, which piece stands in it by now. In a direct pass every piece falls as far
/// as its flow leads, new ones follow; then one piece may slide diagonally, and all fall again.
/// </summary>
public sealed partial class RackCascadeManager
{
    /// <summary>A piece falls to a cell or slides there, or a new one enters: then it comes from its own number.</summary>
    private readonly record struct Move(int From, int To);

    private readonly List<Move> _moves = [];

    /// <summary>
    /// By cell: the number of the piece that stands there by now, as <see cref="RackCell.CascadeSimPieceIndex"/> tells it, also for one that can't fall.
    /// </summary>
    private int[] _pieceIn = [];

    private CellSet _openAtFirst = null!;

    /// <summary>What may have nothing below it.</summary>
    private readonly List<int> _loose = [];

    private RackPiece?[] _pieces = [];

    /// <summary>Empty cells that pieces can reach; nothing falls without one, and nothing is worked out then.</summary>
    private int _holes;
    private bool _wasFull = true;

    /// <summary>From the right or from the left by turns, so that no side is favoured.</summary>
    private bool IsRightsTurn => (_rack!._moves & 1) == 1;

    /// <summary>The number of the piece that the last cascade has brought into a cell.</summary>
    public int GetSimulatedPiece(RackCell cell)
    {
        if (_wasFull) return RackCell.GetNumberInCascade(cell.GetRackPiece(), cell.PositionIndex);
        var piece = _pieceIn[cell.PositionIndex];
        return piece == cell.PositionIndex && cell.GetRackPiece()?.IsCascadable() == false ? RackCell.kBlockedCellIndex : piece;
    }

    private void Simulate()
    {
        UpdateLinks();
        _infiniteLoop = false;
        _moves.Clear();
        _newPieces.Clear();
        _newPieceInfos.Clear();
        var taken = _rack!.PieceManager.PieceArray.Taken;
        _wasFull = !_openAtFirst.SetToMissing(_reachable, taken);
        if (_wasFull) return;
        _holes = _openAtFirst.Count;
        _openAtFirst.SetToMissing(_all, taken);
        ListDependents();
        _isPlain = HasPlainGravity && !HasBigPieces;
        _standing.CopyTo(_pieceIn, 0);
        _loose.Clear();
        foreach (var cell in _openAtFirst)
        {
            _pieceIn[cell] = RackCell.kEmptyCellIndex;
            _loose.Add(_flow[cell].In);
        }

        do FallStraight(); while (_holes > 0 && SlideOne());
    }

    /// <summary>Until nothing is left that could, and no new piece can enter.</summary>
    private void FallStraight()
    {
        if (!_isPlain)
        {
            FallInSteps();
            return;
        }

        EnterNewPieces();
        foreach (var cell in _loose) Fall(cell);
        foreach (var cell in _entries) Fall(cell);
        _loose.Clear();
        for (var count = -1; count != _newPieces.Count;)
        {
            count = _newPieces.Count;
            foreach (var cell in _entries)
                if (TryEnter(cell)) Fall(cell);
        }
    }

    /// <summary>Only the one that is the furthest upstream, since it may open a straight way for others; false when none can.</summary>
    private bool SlideOne()
    {
        _infiniteLoop = false;
        if (!_isPlain) EnterNewPieces();
        CountAncestors();
        var order = IsRightsTurn ? _fromRight : _fromLeft;
        var from = _nowhere;
        foreach (var cell in _all)
        {
            if (!IsOpen(_flow[cell].OutAlt1) && !IsOpen(_flow[cell].OutAlt2) || !CanFall(cell) || HasBigPieces && IsPartOfBigPiece(cell)) continue;
            if (from == _nowhere || order.Compare(_cellAt[cell], _cellAt[from]) > 0) from = cell;
        }

        if (from == _nowhere) return false;
        var to = IsOpen(_flow[from].OutAlt1) ? _flow[from].OutAlt1 : _flow[from].OutAlt2;
        if (!_isPlain) return Step(from, to);
        Put(from, to);
        _loose.Add(to);
        _loose.Add(_flow[from].In);
        return true;
    }

    /// <summary>One into each entry that is open.</summary>
    private void EnterNewPieces()
    {
        foreach (var cell in _entries) TryEnter(cell);
    }

    private bool TryEnter(int cell)
    {
        if (!IsOpen(cell)) return false;
        var piece = kNewPieceOffset + _newPieces.Count;
        _pieceIn[cell] = piece;
        _moves.Add(new Move(piece, cell));
        var info = _newPieceInfos.Next();
        info._entryPosition = GetPlace(cell);
        _newPieces.Add(info);
        _holes--;
        return true;
    }

    /// <summary>A piece falls as far as it can, and then those that stood on it.</summary>
    private void Fall(int start)
    {
        while (IsOpen(_flow[start].Out) && CanFall(start))
        {
            var end = _flow[start].Out;
            while (IsOpen(_flow[end].Out)) end = _flow[end].Out;
            Put(start, end);
            start = _flow[start].In;
        }
    }

    private void Put(int from, int to)
    {
        _moves.Add(new Move(from, to));
        (_pieceIn[to], _pieceIn[from]) = (_pieceIn[from], RackCell.kEmptyCellIndex);
    }

    private bool IsOpen(int cell) => _pieceIn[cell] == RackCell.kEmptyCellIndex;

    private bool CanFall(int cell)
    {
        var piece = _pieceIn[cell];
        return piece >= kNewPieceOffset || piece >= 0 && _pieces[piece]!.IsCascadable();
    }
}
