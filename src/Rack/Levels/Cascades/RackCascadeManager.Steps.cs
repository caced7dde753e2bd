namespace CoreRack;

/// <summary>
/// Falls on boards where the flow bends, joins or may lead round in a ring, or where pieces take several cells. Who is followed first matters there, so
/// the pieces go cell by cell, in the cascade order.
/// </summary>
public sealed partial class RackCascadeManager
{
    private readonly List<int> _climbing = [];

    /// <summary>The pieces as this sweep began, with those that have just entered: each is followed once.</summary>
    private int[] _pieceBefore = [];

    private bool _infiniteLoop;
    private bool _hasLeftEntry;

    private int[] CascadeOrder =>
        IsRightsTurn ? _orderRight ??= ListIndices(CascadeOrderedCellListRight) : _orderLeft ??= ListIndices(CascadeOrderedCellListLeft);

    private void FallInSteps()
    {
        _infiniteLoop = false;
        do
        {
            _hasLeftEntry = false;
            var firstNew = kNewPieceOffset + _newPieces.Count;
            EnterNewPieces();
            _pieceIn.CopyTo(_pieceBefore, 0);
            foreach (var cell in CascadeOrder)
                if (IsOpen(_flow[cell].Out) && (uint)_pieceBefore[cell] < (uint)firstNew && !Follow(cell)) return; // most stand on others
            foreach (var cell in _entries)
                if (_pieceBefore[cell] >= firstNew && !Follow(cell)) return;
        }
        while (_hasLeftEntry);
    }

    /// <summary>Lets the piece of a cell fall, then those that waited behind it. False when one would fall for ever.</summary>
    private bool Follow(int first)
    {
        _climbing.Clear();
        _climbing.Add(first);
        for (var i = 0; i < _climbing.Count; i++)
        {
            var start = _climbing[i];
            if (!CanFall(start) || HasBigPieces && _ignored.Contains(_pieceIn[start])) continue;
            var offsets = HasBigPieces ? _dependents.GetValueOrDefault(_pieceIn[start]) : null; // of a piece of several cells
            var cell = start;
            while (offsets != null ? FallTogether(cell, offsets) : IsOpen(_flow[cell].Out) && Step(cell, _flow[cell].Out)) cell = _flow[cell].Out;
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

    /// <summary>False when the piece turns out to go round in circles.</summary>
    private bool Step(int from, int to)
    {
        _infiniteLoop = HasPassed(from, to);
        if (_infiniteLoop) return false;
        Put(from, to);
        _hasLeftEntry |= _flow[from].IsEntry;
        return true;
    }

    /// <summary>Whether the piece that stands in a cell has come through another one.</summary>
    private bool HasPassed(int cell, int other)
    {
        for (var i = _moves.Count - 1; i >= 0; i--)
        {
            if (_moves[i].To != cell) continue;
            cell = _moves[i].From;
            if (cell == other) return true;
        }

        return false;
    }
}
