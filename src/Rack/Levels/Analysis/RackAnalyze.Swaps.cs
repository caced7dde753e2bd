using System.Numerics;
using MoveKind = CoreRack.AnalyzePotentialMoveInfo.MoveType;

namespace CoreRack;

/// <summary>Swaps: those that complete a line or a square, and those that fire a special piece.</summary>
public sealed partial class RackAnalyze
{
    private const int NoColor = -1;
    private const int LongestWalk = 5;
    private const int ShortestRun = 2;

    /// <summary>On each side of the cell that is looked at, the pieces of one colour that begin beside it.</summary>
    private readonly int[] _runColors = new int[deltaNESW.Length];
    private readonly int[] _runLengths = new int[deltaNESW.Length];

    /// <summary>For each of these runs the sides from which a piece makes a line of it, one bit for each.</summary>
    private readonly int[] _completing = new int[deltaNESW.Length];

    /// <summary>The other three cells of each two by two square, seen from one of its cells.</summary>
    private readonly int[][] _squares = FindSquares(rack.Dimension.kMaxGridWidth);

    private static int[][] FindSquares(int row)
    {
        int[] cells = [0, 1, row, row + 1];
        return Array.ConvertAll(cells, own => Array.ConvertAll(Array.FindAll(cells, cell => cell != own), cell => cell - own));
    }

    private void ReadRuns(int target)
    {
        for (var side = 0; side < _steps.Length; side++)
        {
            var (color, length) = (_rackFoodArray[target + _steps[side]], 0);
            if (color >= 0)
                for (length = 1; length < LongestWalk && _rackFoodArray[target + (length + 1) * _steps[side]] == color;) length++;
            (_runColors[side], _runLengths[side]) = (Math.Max(color, NoColor), length);
        }
    }

    /// <summary>One move for each piece that can come from beside: it clears all lines that it completes.</summary>
    private void AddLines(int target)
    {
        for (var line = 0; line < _completing.Length; line++) _completing[line] = FindCompleting(line);
        var ownColor = GetPiece(target)?.FoodIndex ?? NoColor;
        var known = 0;
        for (var line = 0; line < _completing.Length; line++)
        {
            if (_runColors[line] == ownColor) continue;
            for (var sides = _completing[line] & ~known; sides != 0; sides &= sides - 1)
            {
                var side = BitOperations.TrailingZeroCount(sides);
                var mover = target + _steps[side];
                if (GetPiece(mover) is { _isSpecialSingleSwappable: false } piece && piece.IsSwappable() && !IsFlowBlocked(target, mover)) AddLinesFrom(side, line, target);
            }

            known |= _completing[line];
        }
    }

    /// <summary>The piece makes the run long enough, or joins it with the one opposite; then both are found from the first.</summary>
    private int FindCompleting(int line)
    {
        var color = _runColors[line];
        if (color < 0) return 0;
        var sides = 0;
        for (var side = 0; side < _runColors.Length; side++)
            if (side != line && _runColors[side] == color) sides |= 1 << side;
        var opposite = sides & 1 << Opposite(line);
        if (_runLengths[line] < ShortestRun) return opposite != 0 && line < Opposite(line) ? sides & ~opposite : 0;
        return opposite != 0 && line > Opposite(line) ? opposite : sides;
    }

    private bool Joins(int side, int line) => Opposite(line) != side && _runColors[Opposite(line)] == _runColors[line];

    private void AddLinesFrom(int side, int firstLine, int target)
    {
        var mover = target + _steps[side];
        ref var move = ref Moves.Add(MoveKind.Swap, mover, target);
        for (var line = firstLine; line < _steps.Length; line++)
        {
            if ((_completing[line] >> side & 1) == 0) continue;
            var isMoverLast = line == firstLine && _runLengths[line] < ShortestRun;
            AddRun(ref move, target, line);
            if (line == firstLine && !isMoverLast) Moves.AddCell(ref move, mover);
            if (Joins(side, line)) AddRun(ref move, target, Opposite(line));
            if (isMoverLast) Moves.AddCell(ref move, mover);
        }

        (move.IsOfOneColor, move.LargestGroup) = (true, move.CellCount);
    }

    /// <summary>Most lines that a search has found outlive the next turns: it is enough that the same cells still have one colour.</summary>
    private bool IsStillThere(in FoundMove move)
    {
        if (move.Type != MoveKind.Swap || move.Is2x2 || !move.IsOfOneColor || GetPiece(move.From) is not { } mover || !mover.IsSwappable()) return false;
        foreach (var cell in Moves.GetCells(move))
            if (GetPiece(cell) is not { IsPlainFruit: true } piece || piece.FoodIndex != mover.FoodIndex || !piece.IsMatchableFast()) return false;
        return GetPiece(move.To)?.FoodIndex != mover.FoodIndex && IsValidSwapTarget(GetCoord(move.To)) && !IsFlowBlocked(move.From, move.To);
    }

    private void AddRun(ref FoundMove move, int target, int side)
    {
        for (var i = 1; i <= _runLengths[side]; i++) Moves.AddCell(ref move, target + i * _steps[side]);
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
