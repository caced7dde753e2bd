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

    private readonly int[] _linesOfSides = new int[deltaNESW.Length];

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
        var linesOf = _linesOfSides;
        for (var side = 0; side < linesOf.Length; side++)
        {
            linesOf[side] = (sides >> side & 1) != 0 && CanCome(target, side) ? FindLines(target, side) : 0;
            if (linesOf[side] == 0) sides &= ~(1 << side);
        }

        for (var line = 0; sides != 0; line++) // whose first line comes first is first, too
            for (var side = 0; side < linesOf.Length; side++)
            {
                if ((linesOf[side] >> line & 1) == 0) continue;
                AddLinesFrom(target, side, linesOf[side]);
                linesOf[side] = 0;
                sides &= ~(1 << side);
            }
    }

    private bool CanCome(int target, int side)
    {
        var mover = target + _steps[side];
        return GetPiece(mover) is { _isSpecialSingleSwappable: false } piece
            && piece.IsSwappable()
            && piece.FoodIndex != GetPiece(target)?.FoodIndex
            && !IsFlowBlocked(target, mover);
    }

    private int GetColor(int target, int side, int distance = 1) => _rackFoodArray[target + distance * _steps[side]];

    /// <summary>
    /// The lines that the piece of that side makes long enough, one bit for each. Those to its left and right can join; then the first stands for both.
    /// </summary>
    private int FindLines(int target, int side)
    {
        var (color, left, right) = (GetColor(target, side), (side + 1) % _steps.Length, (side + 3) % _steps.Length);
        var lines = GetLine(Opposite(side));
        return lines | (AreJoined(target, side) ? 1 << Math.Min(left, right) : GetLine(left) | GetLine(right));

        int GetLine(int line) => GetColor(target, line) == color && GetColor(target, line, 2) == color ? 1 << line : 0;
    }

    private bool AreJoined(int target, int side)
    {
        var color = GetColor(target, side);
        return GetColor(target, (side + 1) % _steps.Length) == color && GetColor(target, (side + 3) % _steps.Length) == color;
    }

    private void AddLinesFrom(int target, int side, int lines)
    {
        var (mover, areJoined) = (target + _steps[side], AreJoined(target, side));
        ref var move = ref Moves.Add(MoveKind.Swap, mover, target);
        for (; lines != 0; lines &= lines - 1)
        {
            var line = BitOperations.TrailingZeroCount(lines);
            var isFirst = move.CellCount == 0;
            AddRun(ref move, target, line);
            var isLong = move.CellCount > 1;
            if (isFirst && isLong) Moves.AddCell(ref move, mover);
            if (areJoined && line != Opposite(side)) AddRun(ref move, target, Opposite(line));
            if (isFirst && !isLong) Moves.AddCell(ref move, mover);
        }

        (move.IsOfOneColor, move.LargestGroup) = (true, move.CellCount);
    }

    private void AddRun(ref FoundMove move, int target, int side)
    {
        var color = GetColor(target, side);
        for (var distance = 1; distance <= LongestWalk && GetColor(target, side, distance) == color; distance++)
            Moves.AddCell(ref move, target + distance * _steps[side]);
    }

    /// <summary>Most lines that a search has found outlive the next turns: it is enough that the same cells still have one colour.</summary>
    private bool IsStillThere(in FoundMove move)
    {
        if (move.Type != MoveKind.Swap || move.Is2x2 || !move.IsOfOneColor || GetPiece(move.From) is not { } mover || !mover.IsSwappable()) return false;
        foreach (var cell in Moves.GetCells(move))
            if (GetPiece(cell) is not { IsPlainFruit: true } piece || piece.FoodIndex != mover.FoodIndex || !piece.IsMatchable() || !IsSeen(piece))
                return false;
        return GetPiece(move.To)?.FoodIndex != mover.FoodIndex
            && IsSeen(move.To, _rack.Panels[_panelIndex]!)
            && IsValidSwapTarget(move.To)
            && !IsFlowBlocked(move.From, move.To);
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
            if ((kind == PieceSuperType.SMBomb || other == PieceSuperType.SMBomb)
                && RackActionExecuteSwap.IsSpecialSinglePieceAndNonSwappablePiece(piece, neighbor))
                continue;
            if (other == PieceSuperType.None && !(firesWithFruit && neighbor is { isPieceFruit: true, FrostCount: 0 })) continue;
            ref var move = ref Moves.Add(MoveKind.Swap, GetIndex(piece.Position), GetIndex(coord));
            Moves.AddCell(ref move, move.From);
            Moves.AddCell(ref move, move.To);
        }
    }
}
