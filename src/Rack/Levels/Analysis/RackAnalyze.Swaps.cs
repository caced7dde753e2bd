using System.Numerics;
using MoveKind = CoreRack.AnalyzePotentialMoveInfo.MoveType;

namespace CoreRack;

/// <summary>Swaps: those that complete a line or a square, and those that fire a special piece.</summary>
public sealed partial class RackAnalyze
{
    private const int NoColor = -1;
    private const int LongestWalk = 5;

    /// <summary>The other three cells of each two by two square, seen from one of its cells.</summary>
    private readonly int[][] _squares = FindSquares(rack.Dimension.kMaxGridWidth);

    private static int[][] FindSquares(int row)
    {
        int[] cells = [0, 1, row, row + 1];
        return Array.ConvertAll(cells, own => Array.ConvertAll(Array.FindAll(cells, cell => cell != own), cell => cell - own));
    }

    /// <summary>Those from which a piece can come and complete a line, one bit for each.</summary>
    private int FindSides(int target)
    {
        var sides = 0;
        for (var side = 0; side < _gapsInLines.Length; side++)
            if (_gapsInLines[side].Contains(target)) sides |= 1 << side;
        return sides;
    }

    /// <summary>One move for each piece that can come from beside: it clears all lines that it completes.</summary>
    private void AddLines(int target, int sides)
    {
        for (var rest = sides; rest != 0; rest &= rest - 1)
            if (!CanCome(target, BitOperations.TrailingZeroCount(rest))) sides ^= rest & -rest;
        for (var line = 0; line < _steps.Length && sides != 0; line++)
            for (var rest = sides; rest != 0; rest &= rest - 1)
            {
                var side = BitOperations.TrailingZeroCount(rest);
                if (!Completes(target, side, line)) continue;
                AddLinesFrom(target, side, line);
                sides ^= 1 << side;
            }
    }

    private bool CanCome(int target, int side)
    {
        var mover = target + _steps[side];
        return GetPiece(mover) is { _isSpecialSingleSwappable: false } piece && piece.IsSwappable() && piece.FoodIndex != GetPiece(target)?.FoodIndex && !IsFlowBlocked(target, mover);
    }

    private int GetColor(int target, int side, int distance = 1) => _rackFoodArray[target + distance * _steps[side]];

    /// <summary>The piece of that side makes the line long enough, or joins it with the one opposite; then both are found from the first.</summary>
    private bool Completes(int target, int side, int line)
    {
        var color = GetColor(target, side);
        if (side == line || GetColor(target, line) != color) return false;
        return Joins(target, side, line) ? line < Opposite(line) : GetColor(target, line, 2) == color;
    }

    private bool Joins(int target, int side, int line) => Opposite(line) != side && GetColor(target, Opposite(line)) == GetColor(target, side);

    private void AddLinesFrom(int target, int side, int firstLine)
    {
        var mover = target + _steps[side];
        ref var move = ref Moves.Add(MoveKind.Swap, mover, target);
        for (var line = firstLine; line < _steps.Length; line++)
        {
            if (!Completes(target, side, line)) continue;
            var isMoverLast = line == firstLine && GetColor(target, line, 2) != GetColor(target, side);
            AddRun(ref move, target, line);
            if (line == firstLine && !isMoverLast) Moves.AddCell(ref move, mover);
            if (Joins(target, side, line)) AddRun(ref move, target, Opposite(line));
            if (isMoverLast) Moves.AddCell(ref move, mover);
        }

        (move.IsOfOneColor, move.LargestGroup) = (true, move.CellCount);
    }

    private void AddRun(ref FoundMove move, int target, int side)
    {
        var color = GetColor(target, side);
        for (var distance = 1; distance <= LongestWalk && GetColor(target, side, distance) == color; distance++) Moves.AddCell(ref move, target + distance * _steps[side]);
    }

    /// <summary>Most lines that a search has found outlive the next turns: it is enough that the same cells still have one colour.</summary>
    private bool IsStillThere(in FoundMove move)
    {
        if (move.Type != MoveKind.Swap || move.Is2x2 || !move.IsOfOneColor || GetPiece(move.From) is not { } mover || !mover.IsSwappable()) return false;
        foreach (var cell in Moves.GetCells(move))
            if (GetPiece(cell) is not { IsPlainFruit: true } piece || piece.FoodIndex != mover.FoodIndex || !piece.IsMatchableFast()) return false;
        return GetPiece(move.To)?.FoodIndex != mover.FoodIndex && IsValidSwapTarget(move.To) && !IsFlowBlocked(move.From, move.To);
    }

    /// <summary>The moves that complete a two by two square with a piece that comes here.</summary>
    private void AddSquares(int target)
    {
        foreach (var others in _squares)
        {
            var color = _rackFoodArray[target + others[0]];
            if (color < 0 || _rackFoodArray[target + others[1]] != color || _rackFoodArray[target + others[2]] != color) continue;
            foreach (var step in _steps)
            {
                var mover = target + step;
                if (Array.IndexOf(others, step) >= 0 || GetPiece(mover) is not { } piece || piece.FoodIndex != color || !piece.IsSwappable()) continue;
                if (!IsSeen(piece) || IsFlowBlocked(target, mover)) continue;
                // A move begins on a piece, never on an empty cell.
                var (from, to) = GetPiece(target) == null ? (mover, target) : (target, mover);
                ref var move = ref Moves.Add(MoveKind.Swap, from, to);
                foreach (var other in others) Moves.AddCell(ref move, target + other);
                Moves.AddCell(ref move, mover);
                move.Is2x2 = true;
            }
        }
    }

    /// <summary>The swaps that fire a special piece.</summary>
    private void AddSupers(RackPiece piece)
    {
        var kind = FindPieceSuperType(piece);
        if (kind == PieceSuperType.None || !piece.IsSwappable()) return;
        var firesWithFruit = kind is PieceSuperType.Barrel or PieceSuperType.Paint or PieceSuperType.Bomb or PieceSuperType.SMBomb;
        foreach (var direction in deltaNESW)
        {
            var coord = piece.Position + direction;
            if (GetPiece(coord) is not { } neighbor || !neighbor.IsSwappable() || IsFlowBlocked(piece.Position, coord) || !IsSeen(neighbor)) continue;
            if (RackActionExecuteSwap.FindHiddenBesidePaint(piece, neighbor) != null) continue; // only a match makes them a move
            var other = FindPieceSuperType(neighbor);
            if ((kind == PieceSuperType.SMBomb || other == PieceSuperType.SMBomb) && RackActionExecuteSwap.IsSpecialSinglePieceAndNonSwappablePiece(piece, neighbor)) continue;
            if (other == PieceSuperType.None && !(firesWithFruit && neighbor is { isPieceFruit: true, FrostCount: 0 })) continue;
            ref var move = ref Moves.Add(MoveKind.Swap, GetIndex(piece.Position), GetIndex(coord));
            Moves.AddCell(ref move, move.From);
            Moves.AddCell(ref move, move.To);
        }
    }
}
