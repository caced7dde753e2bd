using MoveKind = CoreRack.AnalyzePotentialMoveInfo.MoveType;

namespace CoreRack;

/// <summary>Moves as objects in lists, for who wants to keep them, and the steps of a search one by one.</summary>
public sealed partial class RackAnalyze
{
    private List<AnalyzePotentialMoveInfo>? _potentialMoves;

    /// <summary>Somebody has asked for the list since the last search.</summary>
    private bool _isListed = true;

    /// <summary>Those of the last search; null before the first.</summary>
    public List<AnalyzePotentialMoveInfo>? PotentialMoves
    {
        get
        {
            if (!_isListed) _potentialMoves = List(0);
            _isListed = true;
            return _potentialMoves;
        }
        set => (_potentialMoves, _isListed) = (value, true);
    }

    /// <summary>The moves that would bring a piece here and complete a line; null when there are none.</summary>
    public List<AnalyzePotentialMoveInfo>? FindPotentialMatches(Vector2 target) =>
        IsValidSwapTarget(target) && FindMatch3Neighbors(target) is { } groups ? FindNearMatchesFromNeighbors(target, groups) : null;

    /// <summary>For each direction the pieces of one colour that begin beside the cell; null where there is no cell.</summary>
    public AnalyzeGroup[]? FindMatch3Neighbors(Vector2 target)
    {
        if (GetCell(target) is not { } cell) return null;
        for (var side = 0; side < _steps.Length; side++)
        {
            var group = cell.AnalyzeGroups[side];
            var color = GetColor(cell.PositionIndex, side);
            group._color = Math.Max(color, NoColor);
            group._coords.Clear();
            for (var i = 1; color >= 0 && i <= LongestWalk && GetColor(cell.PositionIndex, side, i) == color; i++)
                group._coords.Add(target + i * deltaNESW[side]);
        }

        return cell.AnalyzeGroups;
    }

    /// <summary>One move for each piece that can come: it clears all lines that it completes.</summary>
    public List<AnalyzePotentialMoveInfo>? FindNearMatchesFromNeighbors(Vector2 target, AnalyzeGroup[] groups)
    {
        var (first, sides) = (Moves.Count, 0);
        for (var side = 0; side < groups.Length; side++)
            if (groups[side].CoordCount > 0) sides |= 1 << side;
        AddLines(GetIndex(target), sides);
        return TakeOff(first) is { Count: > 0 } moves ? moves : null;
    }

    /// <summary>The moves that would complete a two by two square with a piece that comes here; null when there are none.</summary>
    public List<AnalyzePotentialMoveInfo>? FindPotential2x2s(Vector2 target)
    {
        if (!IsValidSwapTarget(target)) return null;
        var first = Moves.Count;
        AddSquares(GetIndex(target));
        return TakeOff(first) is { Count: > 0 } moves ? moves : null;
    }

    /// <summary>The swaps that fire a special piece; null for one that isn't special.</summary>
    public List<AnalyzePotentialMoveInfo>? FindPotentialSupers(RackPiece piece)
    {
        if (FindPieceSuperType(piece) == PieceSuperType.None || !piece.IsSwappable()) return null;
        var first = Moves.Count;
        AddSupers(piece);
        return TakeOff(first);
    }

    /// <summary>The same swap is found from several sides: makes one move of each.</summary>
    public List<AnalyzePotentialMoveInfo> CombineDuplicateMoves(List<AnalyzePotentialMoveInfo> moves)
    {
        var first = Moves.Count;
        Take(moves);
        CombineDuplicates(first);
        return TakeOff(first);
    }

    /// <summary>An object for one of <see cref="Moves"/>.</summary>
    public AnalyzePotentialMoveInfo MakeMove(int index)
    {
        ref var move = ref Moves[index];
        var included = new List<Vector2>(move.CellCount);
        foreach (var cell in Moves.GetCells(move)) included.Add(GetCoord(cell));
        var made = new AnalyzePotentialMoveInfo(move.Type, included)
        {
            From = GetCoord(move.From), To = GetCoord(move.To), IsOfOneColor = move.IsOfOneColor, _hintIs2x2 = move.Is2x2, _predictiveScore = move.Score,
        };
        if (move.Type == MoveKind.Drag) made._motion.AddRange(included);
        if (move.LargestGroup > 0 && !move.IsOfOneColor)
            made._groups.AddRange(included.GroupBy(coord => _rackFoodArray[GetIndex(coord)]).Select(static group => group.ToList()));
        return made;
    }

    private List<AnalyzePotentialMoveInfo> List(int first)
    {
        var moves = new List<AnalyzePotentialMoveInfo>(Moves.Count - first);
        for (var i = first; i < Moves.Count; i++) moves.Add(MakeMove(i));
        return moves;
    }

    private List<AnalyzePotentialMoveInfo> TakeOff(int first)
    {
        var moves = List(first);
        Moves.Keep(first);
        return moves;
    }

    private void Take(List<AnalyzePotentialMoveInfo>? moves)
    {
        foreach (var taken in moves ?? [])
        {
            ref var move = ref Moves.Add(taken._moveType, GetIndex(taken.From), GetIndex(taken.To));
            foreach (var coord in taken._included) Moves.AddCell(ref move, GetIndex(coord));
            (move.IsOfOneColor, move.Is2x2, move.LargestGroup) = (taken.IsOfOneColor, taken._hintIs2x2, taken.LargestGroup);
        }
    }
}
