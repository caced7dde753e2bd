namespace CoreRack;

/// <summary>
/// The fall as a game of numbers: for each cell, which piece stands in it by now. In a direct pass every piece falls as far
/// as its flow leads, new ones follow; then one piece may slide diagonally, and all fall again.
/// </summary>
public sealed partial class RackCascadeManager
{
    /// <summary>One piece goes on by one cell, or a new one enters: then it comes from its own number.</summary>
    private readonly record struct Step(int From, int To);

    private readonly List<Step> _steps = [];

    /// <summary>By cell: the number of the piece that stands there by now, as <see cref="RackCell.CascadeSimPieceIndex"/> tells it, also for one that can't fall.</summary>
    private int[] _pieceIn = [];

    /// <summary>The same as this sweep began, with the pieces that have just entered: each is followed once.</summary>
    private int[] _pieceBefore = [];

    private CellSet _openAtFirst = null!;

    /// <summary>What may have nothing below it.</summary>
    private readonly List<int> _loose = [];

    private RackPiece?[] _pieces = [];

    /// <summary>Empty cells that pieces can reach; nothing falls without one, and nothing is worked out then.</summary>
    private int _holes;
    private bool _wasFull = true;

    private bool _infiniteLoop;
    private bool _hasLeftEntry;

    /// <summary>From the right or from the left by turns, so that no side is favoured.</summary>
    private int[] CascadeOrder => (_rack!._moves & 1) == 1 ? _orderRight : _orderLeft;

    /// <summary>The number of the piece that the last cascade has brought into a cell.</summary>
    public int GetSimulatedPiece(RackCell cell)
    {
        if (_wasFull) return RackCell.GetNumberInCascade(cell.GetRackPiece(), cell.PositionIndex);
        var piece = _pieceIn[cell.PositionIndex];
        return piece == cell.PositionIndex && cell.GetRackPiece()?.IsCascadable() == false ? RackCell.kBlockedCellIndex : piece;
    }

    private void Simulate()
    {
        _infiniteLoop = false;
        _steps.Clear();
        _newPieces.Clear();
        _newPieceInfos.Clear();
        var taken = _rack!.PieceManager.PieceArray.Taken;
        _wasFull = !_openAtFirst.SetToMissing(_reachable, taken);
        if (_wasFull) return;
        _holes = _openAtFirst.Count;
        _openAtFirst.SetToMissing(_all, taken);
        _standing.CopyTo(_pieceIn, 0);
        _loose.Clear();
        foreach (var cell in _openAtFirst)
        {
            _pieceIn[cell] = RackCell.kEmptyCellIndex;
            if (_isPlain) _loose.Add(_flow[cell].In);
        }

        do FallStraight(); while (SlideOne());
    }

    /// <summary>Until nothing is left that could, and no new piece can enter.</summary>
    private void FallStraight()
    {
        _infiniteLoop = false;
        if (_holes == 0) return;
        do _hasLeftEntry = false;
        while ((_isPlain ? FollowLoose() : FollowAll()) && _hasLeftEntry);
    }

    /// <summary>
    /// Where everything falls down and nothing joins on the way, only what stands on nothing must be looked at. False when one would fall for ever, which
    /// can't happen here.
    /// </summary>
    private bool FollowLoose()
    {
        EnterNewPieces();
        foreach (var cell in _loose) Follow(cell);
        foreach (var cell in _entries) Follow(cell);
        _loose.Clear();
        return true;
    }

    /// <summary>One piece after the other, the new ones last. False when one would fall for ever.</summary>
    private bool FollowAll()
    {
        var firstNew = kNewPieceOffset + _newPieces.Count;
        _pieceIn.CopyTo(_pieceBefore, 0);
        if (HasBigPieces) ListDependents();
        EnterNewPieces();
        foreach (var cell in CascadeOrder)
            if (IsOpen(_flow[cell].Out) && (uint)_pieceBefore[cell] < (uint)firstNew && !Follow(cell)) return false; // most stand on others
        foreach (var cell in _entries)
            if (_pieceBefore[cell] >= firstNew && !Follow(cell)) return false;
        return true;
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
            var cell = order[i];
            var beside = IsOpen(_flow[cell].OutAlt1) ? _flow[cell].OutAlt1 : _flow[cell].OutAlt2;
            if (!IsOpen(beside) || !CanFall(cell) || HasBigPieces && IsPartOfBigPiece(cell)) continue;
            if (_isPlain)
            {
                _loose.Add(beside);
                _loose.Add(_flow[cell].In);
            }

            return Move(cell, beside);
        }

        return false;
    }

    private void EnterNewPieces()
    {
        foreach (var cell in _entries)
        {
            if (!IsOpen(cell)) continue;
            var piece = kNewPieceOffset + _newPieces.Count;
            _pieceIn[cell] = _pieceBefore[cell] = piece;
            _steps.Add(new Step(piece, cell));
            var info = _newPieceInfos.Next();
            info._entryPosition = _cellAt[cell]!.Position;
            _newPieces.Add(info);
            _holes--;
        }
    }

    /// <summary>Lets the piece of a cell fall, then those that waited behind it. False when one would fall for ever.</summary>
    private bool Follow(int start)
    {
        if (!_isPlain && HasBigPieces) return FollowTogether(start);
        while (CanFall(start))
        {
            var cell = start;
            while (IsOpen(_flow[cell].Out) && Move(cell, _flow[cell].Out)) cell = _flow[cell].Out;
            if (_infiniteLoop) return false;
            if (cell == start) break;
            start = _flow[start].In;
            if (!_isPlain && _pieceBefore[start] < 0) break; // it has only just come there
        }

        return true;
    }

    private bool IsOpen(int cell) => _pieceIn[cell] == RackCell.kEmptyCellIndex;

    private bool CanFall(int cell)
    {
        var piece = _pieceIn[cell];
        return piece >= kNewPieceOffset || piece >= 0 && _pieces[piece]!.IsCascadable();
    }

    /// <summary>False when the piece turns out to go round in circles.</summary>
    private bool Move(int from, int to)
    {
        if (!_isPlain && HasPassed(from, to))
        {
            _infiniteLoop = true;
            return false;
        }

        _steps.Add(new Step(from, to));
        (_pieceIn[to], _pieceIn[from]) = (_pieceIn[from], RackCell.kEmptyCellIndex);
        _hasLeftEntry |= _flow[from].IsEntry;
        return true;
    }

    /// <summary>Whether the piece that stands in a cell has come through another one.</summary>
    private bool HasPassed(int cell, int other)
    {
        for (var i = _steps.Count - 1; i >= 0; i--)
        {
            if (_steps[i].To != cell) continue;
            cell = _steps[i].From;
            if (cell == other) return true;
        }

        return false;
    }
}
