/*
 * Picks the cell on which each boost will land, before any piece is made. ChooseCells gathers and
 * shuffles the plain fruit cells, then goes through the boost lists by kind, and ChooseCell takes
 * a cell out of the pool for each boost that has none. The lists in _boosts are trimmed and filled
 * in place, so ProcessBoosts later reads the positions and colours from the same objects.
 */
using System.Text;

namespace CoreRack;

public sealed partial class RackActionTossLevelLoadBoosts
{
    private static readonly Vector2 NotChosen = new(-1, -1);

    /// <summary>
    /// Every boost gets a plain fruit to land on: first the cells that the level has painted for that, then any. The order of the
    /// draws is part of a recorded game.
    /// </summary>
    private void ChooseCells()
    {
        var cells = new List<Vector2>();
        foreach (var piece in _pieceMgr.RackPiecesList)
            if (IsDestination(piece) && !cells.Contains(piece!.Position)) cells.Add(piece.Position);
        for (var i = 0; i < cells.Count; i++)
        {
            // Shuffles by swapping with a cell at or after i. The last round has one cell to
            // choose from but still draws, so the number of draws equals the number of cells.
            var j = i + rack.RandomInt(cells.Count - i);
            (cells[i], cells[j]) = (cells[j], cells[i]);
        }

        // Leaves without trimming the lists: boosts without a cell keep their unset position, and
        // Make decides about them.
        if (cells.Count == 0) return;
        var painted = rack.RackDef.GetFeature<RackFeatureBombs>()?.GetVisibleCoords() ?? [];
        var log = new StringBuilder();
        foreach (var list in InOrderOfKind())
        {
            // The test has a side effect: it gives the boost its cell. Boosts that came with a
            // position use up no draw.
            list.RemoveAll(boost => !IsChosen(boost) && !ChooseCell(boost, cells, painted));
            foreach (var boost in list)
            {
                log.Append(boost.ProtoId).Append(',');
                if (!boost.ProtoId.Contains("moves", StringComparison.OrdinalIgnoreCase)) boost.FoodIndex = rack.GetPiece(boost.Position)?.FoodIndex ?? -1;
            }
        }

        rack.InputLog.OrNull()?.InputLevelLoadBoost(log.ToString());
    }

    /// <summary>False when the board has no room left for it.</summary>
    private bool ChooseCell(RackBonuses.LevelLoadBoost boost, List<Vector2> cells, List<Vector2> painted)
    {
        // One painted cell is tried per boost and is used up even if it doesn't suit. If (2,2) is
        // drawn but isn't in the pool, the boost gets cells[0].
        if (painted.Count > 0)
        {
            var index = rack.RandomInt(painted.Count);
            var cell = painted[index];
            painted.RemoveAt(index);
            if (cells.Remove(cell))
            {
                boost.Position = cell;
                return true;
            }
        }

        if (cells.Count == 0) return false;
        boost.Position = cells[0];
        cells.RemoveAt(0);
        return true;
    }

    /// <summary>
    /// Both coordinates must differ from -1, so (-1, 4) counts as not chosen too.
    /// </summary>
    private static bool IsChosen(RackBonuses.LevelLoadBoost boost) => boost.Position.X != NotChosen.X && boost.Position.Y != NotChosen.Y;

    private static bool IsDestination(RackPiece? piece) =>
        piece is { isPieceFruitOnly: true, FrostCount: 0, HasSplitter: false, ClaimedBySuperLevel: < 1, isPieceMiningReward: false, isPieceClear: false }
        && RackFeatureBombs.IsVisible(piece) && piece.IsOnCurrentPanel();
}
