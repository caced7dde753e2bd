using MoveKind = CoreRack.AnalyzePotentialMoveInfo.MoveType;

namespace CoreRack;

/// <summary>A move as plain numbers; cells are flat indices.</summary>
public struct FoundMove
{
    public MoveKind Type;

    /// <summary>For a swap: the two cells that change places.</summary>
    public int From;
    public int To;

    /// <summary>Where its cells begin among those of all moves.</summary>
    public int FirstCell;
    public int CellCount;

    /// <summary>The most cells of one colour that it clears; 0 as long as nobody has counted.</summary>
    public int LargestGroup;
    public bool IsOfOneColor;

    /// <summary>It completes a two by two square.</summary>
    public bool Is2x2;

    public float Score;
}

/// <summary>The moves of a search. Most are weighed and dropped, so only who wants to keep one makes an object of it.</summary>
public sealed class FoundMoves
{
    private FoundMove[] _moves = new FoundMove[16];

    /// <summary>What each move clears, one behind the other.</summary>
    private short[] _cells = new short[64];

    private int _cellCount;

    public int Count { get; private set; }

    public ref FoundMove this[int index] => ref _moves[index];

    public ReadOnlySpan<short> GetCells(in FoundMove move) => _cells.AsSpan(move.FirstCell, move.CellCount);

    public void Clear() => Count = _cellCount = 0;

    /// <summary>Forgets those that follow.</summary>
    public void Keep(int count) => Count = count;

    /// <summary>The cells that are added next belong to it.</summary>
    public ref FoundMove Add(MoveKind type, int from, int to)
    {
        if (Count == _moves.Length) Array.Resize(ref _moves, 2 * Count);
        ref var move = ref _moves[Count++];
        move = new FoundMove { Type = type, From = from, To = to, FirstCell = _cellCount };
        return ref move;
    }

    public void AddCell(ref FoundMove move, int cell)
    {
        if (_cellCount == _cells.Length) Array.Resize(ref _cells, 2 * _cellCount);
        _cells[_cellCount++] = (short)cell;
        move.CellCount++;
    }

    /// <summary>The move clears what others clear, too. Its own cells come first.</summary>
    public void Unite(ref FoundMove move, ReadOnlySpan<int> others)
    {
        var first = _cellCount;
        var own = (move.FirstCell, move.CellCount);
        (move.FirstCell, move.CellCount) = (first, 0);
        AddNewCells(ref move, own.FirstCell, own.CellCount);
        foreach (var other in others) AddNewCells(ref move, _moves[other].FirstCell, _moves[other].CellCount);
    }

    private void AddNewCells(ref FoundMove move, int first, int count)
    {
        for (var i = first; i < first + count; i++)
            if (!GetCells(move).Contains(_cells[i])) AddCell(ref move, _cells[i]);
    }
}
