/*
 * Gives the cells with visible fruit their first value in a ranking, before paths, movers, drops
 * and bones are added. RateCells reads the ground, lists the cells and rates them; plain fruit
 * goes through a cache keyed by colour and ground, while other pieces are rated one by one. It
 * also gathers the drop cells that ApplyDropItemPriorities walks down from later.
 */
namespace CoreRack;

/// <summary>Most of a board is plain fruit, and all of one colour and goal that lie on the same ground are worth the same.</summary>
public partial class SeekerRackCellSorter
{
    [Flags]
    private enum Ground : byte
    {
        Bare = 0,
        Muddy = 1,
        BesideRope = 2,
    }

    /// <summary>
    /// Covers all combinations of the two flags, 0 to 3; another flag would double it.
    /// </summary>
    private const int KindsOfGround = 4;

    /// <summary>What they were worth, for which goal, and in which ranking.</summary>
    private readonly (int Ranking, int Value, RackTarget? Goal)[] _plainFruit = new (int, int, RackTarget?)[RackColorSet.MostColors * KindsOfGround];
    /// <summary>
    /// Raised with each ranking, so older cache entries no longer match and needn't be cleared.
    /// </summary>
    private int _ranking;

    private readonly Ground[] _ground = new Ground[rack.Dimension.kMaxGridSize];
    private readonly CellSet _besideRopes = new(rack.Dimension);
    private readonly List<RackCell> _dropCells = [];

    private void RateCells(List<RackPiece>? piecesToExclude)
    {
        _stackRankedCellList.Clear();
        _dropCells.Clear();
        _ranking++;
        ReadGround();
        var (cells, pieces) = (_rack._cellArray.List, _rack.PieceManager.RackPiecesList);
        for (var i = 0; i < cells.Length; i++)
        {
            if (pieces[i] is not { IsVisibleFruit: true } piece || cells[i] is not { } cell) continue;
            _stackRankedCellList.Add(cell);
            if (piece is { IsPlainFruit: true, ClaimedBySuperLevel: 0 })
            {
                SetCellSeekerPriority(cell, GetPlainPriority(piece, _ground[i]));
                continue;
            }

            // The reset comes first because CalculateCellPriority leaves path pieces untouched.
            if (piecesToExclude == null || !Contains(piecesToExclude, cell.Position)) SetCellSeekerPriority(cell, kInvalidPriority);
            CalculateCellPriority(cell);
            if (piece.isPieceDrop) _dropCells.Add(cell);
        }
    }

    private int GetPlainPriority(RackPiece fruit, Ground ground)
    {
        // As an unsigned number a negative index becomes huge, so one comparison catches both
        // ends.
        if ((uint)fruit.FoodIndex >= RackColorSet.MostColors) return GetPriority(fruit);
        // Colour 2 on ground 3 has slot 2 * 4 + 3 = 11. The ref makes the assignment below write
        // into the array.
        ref var known = ref _plainFruit[fruit.FoodIndex * KindsOfGround + (int)ground];
        if (known.Ranking != _ranking || known.Goal != fruit.RackTarget) known = (_ranking, GetPriority(fruit), fruit.RackTarget);
        return known.Value;
    }

    private void ReadGround()
    {
        var ropes = _rack.RackDef.Ropes is { IsEnabled: true } enabled ? enabled : null;
        // Flags left from before can only split the cache here, since GetPriority reads the board
        // itself.
        if (_rack.RackModifiers.Count == 0 && ropes == null) return;
        Array.Clear(_ground);
        foreach (var coord in _rack.RackModifiers.Keys)
            if (_rack.GetMudLevel(coord) > 0) _ground[_rack._cellArray.GetIndexFromCoord(coord)] |= Ground.Muddy;
        if (ropes == null) return;
        _besideRopes.Clear();
        ropes.AddNeighbors(_besideRopes);
        foreach (var index in _besideRopes) _ground[index] |= Ground.BesideRope;
    }
}
