namespace CoreRack;

/// <summary>The flow as tables by flat index, for whoever follows it often: made anew whenever the cells are linked.</summary>
public sealed partial class RackCascadeManager
{
    private RackCell?[] _cellAt = [];
    private int[] _in = [];
    private int[] _out = [];
    private int[] _outAlt1 = [];
    private int[] _outAlt2 = [];
    private int[] _orderLeft = [];
    private int[] _orderRight = [];
    private int[] _entries = [];

    /// <summary>Where pieces can come to rest: the entries, and what others flow into.</summary>
    private int[] _reachable = [];

    /// <summary>Where a cell without a way out leads: a place behind the last cell, which is never open.</summary>
    private int _nowhere;

    /// <summary>Everything falls down, so nothing can turn in circles.</summary>
    private bool _isPlain;

    /// <summary>No piece of the board reaches a cell through which new ones enter.</summary>
    private bool _hasPlainEntries;

    private void TabulateFlow()
    {
        if (_cellAt != _rack!._cellArray.List) // another board
        {
            _cellAt = _rack._cellArray.List;
            _nowhere = _cellAt.Length;
            (_in, _out, _outAlt1, _outAlt2) = (new int[_nowhere + 1], new int[_nowhere + 1], new int[_nowhere + 1], new int[_nowhere + 1]);
            (_pieceIn, _pathOf, _isCascadable) = (new int[_nowhere + 1], new int[_nowhere + 1], new bool[_nowhere + 1]);
            Array.Fill(_pieceIn, RackCell.kBlockedCellIndex);
            _wasFull = true;
        }

        foreach (var table in (ReadOnlySpan<int[]>)[_in, _out, _outAlt1, _outAlt2]) Array.Fill(table, _nowhere);
        foreach (var cell in _cells)
        {
            _in[cell.PositionIndex] = IndexOf(cell._in);
            _out[cell.PositionIndex] = IndexOf(cell._out);
            _outAlt1[cell.PositionIndex] = IndexOf(cell._outAlt1);
            _outAlt2[cell.PositionIndex] = IndexOf(cell._outAlt2);
        }

        _orderLeft = ListIndices(CascadeOrderedCellListLeft);
        _orderRight = ListIndices(CascadeOrderedCellListRight);
        var isReached = new bool[_nowhere + 1];
        foreach (var cell in _cells)
        {
            var index = cell.PositionIndex;
            isReached[index] |= cell._CanCreateNewPiece;
            isReached[_out[index]] = isReached[_outAlt1[index]] = isReached[_outAlt2[index]] = true;
        }

        _reachable = ListIndices(_cells.FindAll(cell => isReached[cell.PositionIndex]));
        var entries = _cells.FindAll(static cell => cell._CanCreateNewPiece);
        _entries = ListIndices(entries);
        _isPlain = HasPlainGravity;
        _hasPlainEntries = _isPlain && entries.TrueForAll(static cell => cell._in == null);
    }

    private int IndexOf(RackCell? cell) => cell?.PositionIndex ?? _nowhere;

    private static int[] ListIndices(List<RackCell> cells) => [.. cells.Select(static cell => cell.PositionIndex)];
}
