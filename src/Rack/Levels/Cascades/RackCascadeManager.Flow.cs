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
    }

    private CellFlow[] _flow = [];
    private RackCell?[] _cellAt = [];

    /// <summary>All cells in the two cascade orders; sorted when somebody asks, since most boards do without.</summary>
    private int[]? _orderLeft;
    private int[]? _orderRight;

    private CellSet _all = null!;
    private int[] _entries = [];

    /// <summary>Where pieces can come to rest: the entries, and what others flow into.</summary>
    private CellSet _reachable = null!;

    /// <summary>By cell: the number of the piece that stands there while nothing has fallen. What is no cell holds none, and is never open.</summary>
    private int[] _standing = [];

    /// <summary>Where a cell without a way out leads: a place behind the last cell, which is never open.</summary>
    private int _nowhere;

    private int _rowShift;
    private int _columnMask;

    /// <summary>Everything falls down, each piece by itself: nothing joins on the way or turns in circles.</summary>
    private bool _isPlain;

    /// <summary>By what the cells were linked last.</summary>
    private (RackCell Cell, RackDefCellType Type, RackCell.FlowDirection Flow, int Teleport)[] _linked = [];
    private readonly HashSet<Vector2> _linkedIns = [];

    private void BeginFlow()
    {
        if (_cellAt != _rack!._cellArray.List) BeginBoard(_rack._cellArray.List);
    }

    /// <summary>The same cells with the same flow have the same links, unless there are dividers or teleports.</summary>
    private bool HasFlowChanged()
    {
        if (TeleportInCells != null || _rackDef.Ropes is { IsEnabled: true }) return true;
        var isSame = _linked.Length == _cells.Count && _linkedIns.SetEquals(RackIns);
        for (var i = 0; isSame && i < _linked.Length; i++)
        {
            var (cell, linked) = (_cells[i], _linked[i]);
            isSame = cell == linked.Cell && cell.CellType == linked.Type && cell._flowDirection == linked.Flow && cell._teleportIndex == linked.Teleport;
        }

        if (isSame) return false;
        _linked = [.. _cells.Select(static cell => (cell, cell.CellType, cell._flowDirection, cell._teleportIndex))];
        _linkedIns.Clear();
        _linkedIns.UnionWith(RackIns);
        return true;
    }

    private void TabulateFlow()
    {
        _all.Clear();
        _reachable.Clear();
        Array.Fill(_flow, new CellFlow { In = _nowhere, Out = _nowhere, OutAlt1 = _nowhere, OutAlt2 = _nowhere });
        Array.Fill(_standing, RackCell.kBlockedCellIndex);
        foreach (var cell in _cells)
        {
            var flow = new CellFlow
            {
                In = IndexOf(cell._in),
                Out = IndexOf(cell._out),
                OutAlt1 = IndexOf(cell._outAlt1),
                OutAlt2 = IndexOf(cell._outAlt2),
                IsEntry = cell._CanCreateNewPiece,
            };
            _flow[cell.PositionIndex] = flow;
            _standing[cell.PositionIndex] = cell.PositionIndex;
            _all.Add(cell.PositionIndex);
            if (flow.IsEntry) _reachable.Add(cell.PositionIndex);
            foreach (var next in (ReadOnlySpan<int>)[flow.Out, flow.OutAlt1, flow.OutAlt2])
                if (next != _nowhere) _reachable.Add(next);
        }

        _orderLeft = _orderRight = null;
        _entries = ListIndices(_cells.FindAll(static cell => cell._CanCreateNewPiece));
    }

    private void BeginBoard(RackCell?[] cells)
    {
        _cellAt = cells;
        _pieces = _rack!.PieceManager.RackPiecesList;
        _wasFull = true;
        if (_nowhere == cells.Length) return;
        (_rowShift, _columnMask) = (_rack.Dimension.kColumnSizeShift, _rack.Dimension.kXMask);
        _nowhere = cells.Length;
        _flow = new CellFlow[_nowhere + 1];
        (_pieceIn, _pieceBefore, _standing) = (new int[_nowhere + 1], new int[_nowhere + 1], new int[_nowhere + 1]);
        (_all, _reachable, _openAtFirst, _landed) =
            (new CellSet(_rack.Dimension), new CellSet(_rack.Dimension), new CellSet(_rack.Dimension), new CellSet(_rack.Dimension));
    }

    private Vector2 GetPlace(int cell) => new(cell & _columnMask, cell >> _rowShift);

    private int IndexOf(RackCell? cell) => cell?.PositionIndex ?? _nowhere;

    private static int[] ListIndices(List<RackCell> cells)
    {
        var indices = new int[cells.Count];
        for (var i = 0; i < indices.Length; i++) indices[i] = cells[i].PositionIndex;
        return indices;
    }
}
