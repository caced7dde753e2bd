/*
 * Plays the falls of a cascade and enters the pieces in the grid afterwards. DoCollapseVisuals
 * first settles which piece each path carries, then starts one routine for each piece that is
 * there. The routines raise and lower rack.GravityFruitDropsRemaining; DoAction waits until that
 * is zero and only then lets Commit put the pieces into their final cells. With rack.FallsAtOnce
 * no routine starts, and Commit follows directly.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The falls of one cascade: pieces leave the grid, travel, and are entered where they come to rest.</summary>
public sealed partial class RackActionCollapse
{
    /// <summary>Begins all falls; where nobody looks, <see cref="Commit"/> ends them at once.</summary>
    private void DoCollapseVisuals(List<RackCascadeManager.MovementPath> paths)
    {
        if (!rack.FallsAtOnce)
        {
            rack.CascadeManager.TraceWays();
            paths.SortInPlace(new NearestToGround());
        }

        var hasStarted = false;
        foreach (var path in paths)
        {
            // This loop ends before any routine starts, so the old cells are already empty when
            // the first piece moves. A null result marks a path without a usable piece, and the
            // later loops pass over it.
            path.Piece = path.NewPiece is { } added ? BringIn(added, path._path) : LiftOff(path);
            hasStarted |= path.Piece != null;
        }

        // Fall has set this flag just before; it is taken back when no path has yielded a piece.
        if (!hasStarted) rack.LastCollapseActionCausedMove = false;
        if (rack.FallsAtOnce) return;
        foreach (var path in paths)
            if (path.Piece is { IsThere: true } piece) StartRoutine(GravityFallThroughPoints(piece, path._path));
    }

    /// <summary>Where a fall starts; new pieces come last.</summary>
    private readonly struct NearestToGround : IComparer<RackCascadeManager.MovementPath>
    {
        /// <summary>
        /// The smaller index comes first: 2 against 5 gives -3. Neither path may be null.
        /// </summary>
        public int Compare(RackCascadeManager.MovementPath? a, RackCascadeManager.MovementPath? b) => a!._ancestorSortIndex - b!._ancestorSortIndex;
    }

    /// <summary>A new piece, above the board.</summary>
    private RackPiece? BringIn(RackCascadeManager.NewPieceInfo added, List<Vector3> path)
    {
        if (GetAddPiece(added._entryPosition, added._finalDestination) is not { } piece) return null;
        var start = CreateFruit(piece, added._entryPosition);
        if (!piece.IsThere) return null;
        rack.FruitCreatedThisTurn++;
        if (rack.IsScrollingEnabled) piece.SetInWindow(false);
        // The way [a, b] becomes [start, a, b]; the landing stays the last point, which
        // GravityFallThroughPoints relies on.
        if (!rack.FallsAtOnce) path.Insert(0, start);
        return piece;
    }

    private RackPiece? GetAddPiece(Vector2 entry, Vector2 destination)
    {
        if (rack.Progress.GetNewTopRowPiece(entry, destination) is not { } piece) return null;
        if (!rack.HeroModeActive) rack.Host.CountCascadeItem();
        piece.PreventMatch(rack.PreventAddedPieceMatchesDuringCollapse);
        // A visible piece stands in its entry cell while it falls; Commit takes it out of there
        // before it is put down.
        if (!rack.FallsAtOnce) _pieceMgr.AddRackPiece(entry, piece);
        return piece;
    }

    /// <summary>Says where its fall starts.</summary>
    private Vector3 CreateFruit(RackPiece piece, Vector2 entry)
    {
        if (!piece.IsThere) rack.Show(piece);
        return !rack.FallsAtOnce && piece.IsThere && rack.GetCell(entry) is { } cell ? cell.GetNewPiecePosition(piece) : new Vector3(entry, 0);
    }

    /// <summary>
    /// Empties the cell the piece leaves; Commit enters it again at its settled index. If the piece
    /// has gone, the cell is left untouched and the path drops out.
    /// </summary>
    private RackPiece? LiftOff(RackCascadeManager.MovementPath path)
    {
        if (path.Piece is not { IsThere: true } piece) return null;
        _pieceMgr.PieceArray.Set(path._cascadeSimPieceIndex, null);
        return piece;
    }

    /// <summary>Where somebody looks, the pieces have been seen to fall there already.</summary>
    private void Commit(List<RackCascadeManager.MovementPath> paths)
    {
        RackPiece.PositionOnly = !rack.FallsAtOnce;
        // Entry cells are emptied in a pass of their own, before PutDown gives any piece its final
        // cell. The comparison spares a cell that meanwhile holds another piece.
        if (!rack.FallsAtOnce)
            foreach (var path in paths)
                if (path is { NewPiece: not null, Piece: { IsThere: true } piece } && _pieceMgr.GetPiece(piece.Position) == piece)
                    _pieceMgr.ClaimPiece(null, piece.Position);

        foreach (var path in paths)
        {
            if (path.Piece is not { IsThere: true } piece) continue;
            _pieceMgr.PutDown(piece, path._finalSettledPositionIndex);
            if (rack.FallsAtOnce) SetInWindow(piece, piece.Position); // it counts only once it has come there
        }

        RackPiece.PositionOnly = false;
    }

    /// <summary>
    /// DoAction looks at the counter right after the falls have started, so it has to rise before
    /// the first yield. The way needs at least one point, as the last one is read as the landing.
    /// </summary>
    private IEnumerator GravityFallThroughPoints(RackPiece piece, List<Vector3> points)
    {
        rack.GravityFruitDropsRemaining++;
        SetInWindow(piece, new Vector2(points[^1].X, points[^1].Y));
        try
        {
            yield return rack.Signs.Play(new PieceFall(piece, points));
        }
        finally
        {
            rack.GravityFruitDropsRemaining--; // the board waits for it, whatever has happened
        }
    }

    /// <summary>
    /// Fractions are cut off, so 3.9 counts as column 3. Without scrolling the piece keeps its
    /// state.
    /// </summary>
    private void SetInWindow(RackPiece piece, Vector2 landing)
    {
        if (rack.IsScrollingEnabled) piece.SetInWindow(rack.CoordIsOnScreen((int)landing.X, (int)landing.Y));
    }

    /// <summary>Pieces that still bounce don't hold the board for ever.</summary>
    private IEnumerator WaitForFalls()
    {
        for (var waited = 0f; rack.ActiveFalls > 0;)
        {
            waited += Time.deltaTime;
            if (waited > COLLAPSE_TIMEOUT)
            {
                // Setting the count to zero is what ends the loop, so the action goes on to the
                // explosions and its completion even if some falls never reported their end.
                rack.ActiveFalls = 0;
                JXDebugLog.SplunkLog($"RackActionCollapse timeout level={rack.RackDef.LevelName}", JXDebugLog.ErrorType.GameEngine);
            }

            yield return null;
        }
    }
}
