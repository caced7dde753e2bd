using System.Runtime.InteropServices;
using MoveKind = CoreRack.AnalyzePotentialMoveInfo.MoveType;

namespace CoreRack;

/// <summary>The same swap is found from several sides.</summary>
public sealed partial class RackAnalyze
{
    private const int LargestSquareUnion = 5;
    private const int CellsOfSuper = 2;

    /// <summary>Swaps by their lower cell, upwards and to the right.</summary>
    private readonly CellSet _swapsUp = new(rack.Dimension);
    private readonly CellSet _swapsRight = new(rack.Dimension);

    /// <summary>Moves that are the same as an earlier one.</summary>
    private readonly List<int> _again = [];

    private readonly List<int> _same = [];
    private readonly CellSet _counted = new(rack.Dimension);

    /// <summary>Makes one move of all that are the same, among those from the given one on.</summary>
    private void CombineDuplicates(int first)
    {
        _swapsUp.Clear();
        _swapsRight.Clear();
        _again.Clear();
        for (var i = first; i < Moves.Count; i++)
        {
            ref var move = ref Moves[i];
            if (move.Type != MoveKind.Swap) continue;
            var swaps = Math.Abs(move.From - move.To) == 1 ? _swapsRight : _swapsUp;
            if (!swaps.Add(Math.Min(move.From, move.To))) _again.Add(i);
        }

        if (_again.Count > 0) CombineFoundAgain(first);
        for (var i = first; i < Moves.Count; i++)
            if (Moves[i].LargestGroup == 0) CountLargestGroup(ref Moves[i]);
    }

    private void CombineFoundAgain(int first)
    {
        foreach (var again in _again)
        {
            if (Moves[again].Type == MoveKind.None) continue; // has gone into another
            _same.Clear();
            for (var i = first; i < Moves.Count; i++)
                if (IsSameMove(Moves[i], Moves[again])) _same.Add(i);
            Moves[_same[0]] = CombineSameMoves();
            for (var i = 1; i < _same.Count; i++) Moves[_same[i]].Type = MoveKind.None;
        }

        var kept = first;
        for (var i = first; i < Moves.Count; i++)
            if (Moves[i].Type != MoveKind.None) Moves[kept++] = Moves[i];
        Moves.Keep(kept);
    }

    /// <summary>The same for both directions.</summary>
    private static bool IsSameMove(in FoundMove a, in FoundMove b) =>
        a.Type == MoveKind.Swap && b.Type == MoveKind.Swap && (a.From == b.From && a.To == b.To || a.From == b.To && a.To == b.From);

    /// <summary>Of the moves in <see cref="_same"/>.</summary>
    private FoundMove CombineSameMoves()
    {
        if (_same.Count == 1) return Moves[_same[0]];
        var squares = 0;
        foreach (var move in _same)
        {
            if (Moves[move].CellCount == CellsOfSuper) return Moves[move];
            if (Moves[move].Is2x2) squares++;
        }

        return CombineMovesSimple(squares == 0 || squares == _same.Count ? _same : WithoutLargeSquares());
    }

    /// <summary>The first move clears what all of them clear.</summary>
    private FoundMove CombineMovesSimple(List<int> moves)
    {
        var united = Moves[moves[0]];
        united.LargestGroup = 0;
        united.IsOfOneColor = false;
        Moves.Unite(ref united, CollectionsMarshal.AsSpan(moves)[1..]);
        return united;
    }

    private List<int> WithoutLargeSquares() =>
        _same.FindAll(move => !Moves[move].Is2x2 || CountThisColor(GetPiece(Moves.GetCells(Moves[move])[0])?.FoodIndex ?? NoColor) <= LargestSquareUnion);

    /// <summary>How many pieces of a colour the same moves clear together.</summary>
    private int CountThisColor(int color)
    {
        _counted.Clear();
        var count = 0;
        foreach (var move in _same)
            foreach (var cell in Moves.GetCells(Moves[move]))
                if (_counted.Add(cell) && GetPiece(cell)?.FoodIndex == color) count++;
        return count;
    }

    private void CountLargestGroup(ref FoundMove move)
    {
        var cells = Moves.GetCells(move);
        foreach (var cell in cells)
        {
            var (color, count) = (_rackFoodArray[cell], 0);
            foreach (var other in cells)
                if (_rackFoodArray[other] == color) count++;
            move.LargestGroup = Math.Max(move.LargestGroup, count);
            move.IsOfOneColor = color >= 0 && count == cells.Length;
            if (count == cells.Length) return;
        }
    }
}
