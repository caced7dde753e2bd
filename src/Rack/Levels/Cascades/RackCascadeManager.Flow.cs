namespace CoreRack;

/// <summary>The flow as a table by flat index, for whoever follows it often: made anew whenever the cells are linked.</summary>
public sealed partial class RackCascadeManager
{
    /// <summary>What a fall must know of a cell. The links are flat indices.</summary>
    private struct CellFlow
    {
        public int In;
        public int Out;
        public int OutAlt1;
        public int OutAlt2;
        public bool IsEntry;
        public int SortIndex;
        public Vector3 PositionAndFlow;
    }

    private CellFlow[] _flow = [];
    private RackCell?[] _cellAt = [];

    /// <summary>Each cell with the one that it flows into, in the two cascade orders.</summary>
    private (int Cell, int Out)[] _orderLeft = [];
    private (int Cell, int Out)[] _orderRight = [];

    private int[] _all = [];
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
        if (_cellAt != _rack!._cellArray.List) BeginBoard(_rack._cellArray.List);
        _isPlain = _hasPlainEntries = HasPlainGravity;
        var isReached = new bool[_nowhere + 1];
        foreach (var cell in _cells)
        {
            var flow = new CellFlow
            {
                In = IndexOf(cell._in),
                Out = IndexOf(cell._out),
                OutAlt1 = IndexOf(cell._outAlt1),
                OutAlt2 = IndexOf(cell._outAlt2),
                IsEntry = cell._CanCreateNewPiece,
                SortIndex = SortBase - cell._ancestorCount,
                PositionAndFlow = cell.PositionAndFlow,
            };
            _flow[cell.PositionIndex] = flow;
            isReached[cell.PositionIndex] |= flow.IsEntry;
            isReached[flow.Out] = isReached[flow.OutAlt1] = isReached[flow.OutAlt2] = true;
            if (flow.IsEntry && cell._in != null) _hasPlainEntries = false;
        }

        _orderLeft = ListSteps(CascadeOrderedCellListLeft);
        _orderRight = ListSteps(CascadeOrderedCellListRight);
        _all = ListIndices(_cells);
        _entries = Array.FindAll(_all, cell => _flow[cell].IsEntry);
        _reachable = Array.FindAll(_all, cell => isReached[cell]);
    }

    private void BeginBoard(RackCell?[] cells)
    {
        _cellAt = cells;
        _nowhere = cells.Length;
        _flow = new CellFlow[_nowhere + 1];
        Array.Fill(_flow, new CellFlow { In = _nowhere, Out = _nowhere, OutAlt1 = _nowhere, OutAlt2 = _nowhere });
        (_pieceIn, _pieceBefore, _pathOf) = (new int[_nowhere + 1], new int[_nowhere + 1], new int[_nowhere + 1]);
        Array.Fill(_pieceIn, RackCell.kBlockedCellIndex);
        _wasFull = true;
    }

    private int IndexOf(RackCell? cell) => cell?.PositionIndex ?? _nowhere;

    private (int Cell, int Out)[] ListSteps(List<RackCell> cells)
    {
        var steps = new (int Cell, int Out)[cells.Count];
        for (var i = 0; i < steps.Length; i++) steps[i] = (cells[i].PositionIndex, IndexOf(cells[i]._out));
        return steps;
    }

    private static int[] ListIndices(List<RackCell> cells)
    {
        var indices = new int[cells.Count];
        for (var i = 0; i < indices.Length; i++) indices[i] = cells[i].PositionIndex;
        return indices;
    }
}
