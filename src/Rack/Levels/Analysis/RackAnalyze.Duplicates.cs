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

    private readonly List<int> _same = [];
    private readonly CellSet _counted = new(rack.Dimension);

    /// <summary>Makes one move of all that are the same, among those from the given one on.</summary>
    private void CombineDuplicates(int first)
    {
        _swapsUp.Clear();
        _swapsRight.Clear();
        var hasDuplicates = false;
        for (var i = first; i < Moves.Count; i++)
        {
            ref var move = ref Moves[i];
            if (move.Type != MoveKind.Swap) continue;
            var swaps = Math.Abs(move.From - move.To) == 1 ? _swapsRight : _swapsUp;
            hasDuplicates |= !swaps.Add(Math.Min(move.From, move.To));
        }

        if (hasDuplicates) CombineFoundTwice(first);
        for (var i = first; i < Moves.Count; i++)
            if (Moves[i].LargestGroup == 0) CountLargestGroup(ref Moves[i]);
    }

    private void CombineFoundTwice(int first)
    {
        var kept = first;
        for (var i = first; i < Moves.Count; i++)
        {
            if (Moves[i].Type == MoveKind.None) continue; // has gone into another
            _same.Clear();
            _same.Add(i);
            for (var j = i + 1; j < Moves.Count; j++)
                if (IsSameMove(Moves[i], Moves[j])) _same.Add(j);
            Moves[kept++] = CombineSame();
            for (var j = 1; j < _same.Count; j++) Moves[_same[j]].Type = MoveKind.None;
        }

        Moves.Keep(kept);
    }

    /// <summary>The same for both directions.</summary>
    private static bool IsSameMove(in FoundMove a, in FoundMove b) =>
        a.Type == MoveKind.Swap && b.Type == MoveKind.Swap && (a.From == b.From && a.To == b.To || a.From == b.To && a.To == b.From);

    /// <summary>Of the moves in <see cref="_same"/>.</summary>
    private FoundMove CombineSame()
    {
        if (_same.Count == 1) return Moves[_same[0]];
        var squares = 0;
        foreach (var move in _same)
        {
            if (Moves[move].CellCount == CellsOfSuper) return Moves[move];
            if (Moves[move].Is2x2) squares++;
        }

        var taken = squares == 0 || squares == _same.Count ? _same : WithoutLargeSquares();
        var united = Moves[taken[0]];
        united.LargestGroup = 0;
        united.IsOfOneColor = false;
        Moves.Unite(ref united, CollectionsMarshal.AsSpan(taken)[1..]);
        return united;
    }

    private List<int> WithoutLargeSquares() =>
        _same.FindAll(move => !Moves[move].Is2x2 || CountColor(GetPiece(Moves.GetCells(Moves[move])[0])?.FoodIndex ?? NoColor) <= LargestSquareUnion);

    /// <summary>How many pieces of a colour the same moves clear together.</summary>
    private int CountColor(int color)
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
