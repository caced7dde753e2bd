/*
 * Moves the frogs at their turn: each one climbs a cell by swapping with the piece above, those in
 * the top row escape, and spawners turn pieces below into new frogs. MoveFrog and CreateFrogs
 * change the rack at once and leave the visible slides in _slides, which DoAction waits for. Frogs
 * that escaped are gathered in _frogsReachedTop; CloseRanks then lets them steal pieces and has
 * the rack collapse into the gaps.
 */
using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>Each frog climbs by one cell; at the top it gets away, and takes something along. New ones come in below.</summary>
public sealed class RackActionMoveFrogs : RackActionBaseFruitUtil
{
    private const string MOVE_TRIGGER = "Move";
    private const string FINAL_MOVE_TRIGGER = "FinalMove";
    private const float FROG_ANIM_LENGTH = 0.3f;
    private const float FROG_JUMP_DELAY = 0.3f;
    private const float EscapeDelay = 1;

    private readonly List<CustomRoutine?> _slides = [];
    private readonly List<RackPieceFrog> _frogsReachedTop = [];
    private List<RackPieceFrog> _frogs = [];

    public static RackActionMoveFrogs? QueueAction(Rack rack, RackAction? parent, List<RackPieceFrog> frogs) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionMoveFrogs>(parent, frogs);

    /// <summary>
    /// A copy, because CreateFrogs adds to it and the caller's list must stay as it is.
    /// </summary>
    public override void InitParams(object?[] args) => _frogs = [.. (List<RackPieceFrog>)args[0]!];

    protected override IEnumerator DoAction()
    {
        while (rack.Locks.isSpecificTypeLocked(GameBusyLockManager.LockType.BoostPlacement)) yield return null;
        var feature = rack.RackDef.GetFeature<RackFeatureFrogs>()!;
        // On a panel without spawners the frogs neither climb nor escape.
        if (feature.GetFrogSpawners(rack.RackDef.CurrentPanel) is { Count: > 0 } spawners)
        {
            yield return new WaitForSeconds(FROG_JUMP_DELAY);
            var climbing = _frogs.ToList();
            // The sort below is stable, so this shuffle decides the order within a row.
            rack.Shuffle(climbing);
            // Upper frogs go first because a frog can't swap with a frog. With frogs at heights 3
            // and 4, the one at 4 climbs to 5 and brings a piece down to 4, with which the other
            // can swap. The other way round the lower one would be stuck.
            foreach (var frog in climbing.OrderByDescending(static frog => frog.Position.Y)) yield return MoveFrog(frog);
            // After the climbing, so that new frogs don't climb in the turn they appear.
            foreach (var spawner in spawners)
                if (spawner.StartingTurn <= rack.EndOfTurnCount) CreateFrogs(feature, spawner);
            foreach (var slide in _slides) yield return slide;
            if (_frogsReachedTop.Count > 0) yield return CloseRanks();
        }

        OnActionComplete();
    }

    private IEnumerator CloseRanks()
    {
        // The largest number counts, not the sum: frogs that would steal 1, 2 and 0 take 2 pieces
        // together.
        var supers = _frogsReachedTop.Max(static frog => frog.GetNumOfSupersToSteal());
        if (supers > 0) yield return WaitForActionToComplete(RackActionStealSupers.QueueAction(rack, null, supers));
        // As long as the delay with which MoveFrog destroys frogs that steal no moves, so these
        // are gone before the pieces fall.
        yield return new WaitForSeconds(EscapeDelay);
        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, false));
    }

    private IEnumerator MoveFrog(RackPieceFrog frog)
    {
        if (!frog.IsThere || !frog.IsConsumeable()) yield break;
        var from = frog.Position;
        if (from.Y == rack.GetTopRow((int)from.X))
        {
            // Frees the cell for the collapse. The frog keeps its picture and gets a position one
            // above the rack, to which it hops.
            rack.PieceManager.RemovePiece(frog, "");
            frog.Position = from + Vector2.UnitY;
            yield return Hop(FINAL_MOVE_TRIGGER, frog, from);
            _frogsReachedTop.Add(frog);
            var isThief = frog.GetNumMovesToSteal() > 0;
            // Waited for before the frog is destroyed, since its picture is what flies to the
            // counter.
            if (isThief) yield return WaitForActionToComplete(RackActionStealMoves.QueueAction(rack, this, frog.GetNumMovesToSteal(), frog));
            frog.Destroy(isThief ? 0 : EscapeDelay); // the others are seen to leap away
            yield break;
        }

        // A frog that can't climb stays where it is and tries again at its next move.
        if (FindPieceAbove(frog) is not { } other || !IsValidFrogTarget(other) || frog.BlockedByDivider(Vector2.UnitY)) yield break;
        // Both cells are noted before the swap, because the slides start from the old ones.
        var to = other.Position;
        rack.PieceManager.SwapPieces(from, to);
        if (rack.IsScrollingEnabled)
            // One comes into the window, the other leaves it.
            foreach (var piece in (ReadOnlySpan<RackPiece>)[frog, other]) piece.SetInWindow(rack.RackDef.ScrollManager.IsInWindow(piece.Position));
        _slides.Add(StartRoutine(Hop(MOVE_TRIGGER, frog, from, (other, to))));
        // A frog that leaves a spread tile for one without it carries the spread along.
        if (rack._cellArray.Get(from) is { Tile.CurrOwner: RackTile.Owner.Spread } && rack._cellArray.Get(to) is { Tile.CurrOwner: not RackTile.Owner.Spread })
            RackFeatureSpread.DoSpread(rack, to, null);
        yield return new WaitForSeconds(FROG_JUMP_DELAY);
    }

    /// <summary>
    /// Each pair is a piece and the cell it slides from; the pieces must already have their new
    /// positions.
    /// </summary>
    private static IEnumerator Hop(string trigger, RackPieceFrog frog, Vector2 from, params (RackPiece, Vector2)[] others)
    {
        frog.SetAnimationTrigger(trigger);
        frog._rack.Notifications.RaiseAudio("MonkeyMoveStart");
        yield return CoreRackUtilityLibrary.SlidePieces([(frog, from), .. others], FROG_ANIM_LENGTH);
        frog._rack.Notifications.RaiseAudio("MonkeyMoveEnd");
    }

    /// <summary>Over gaps, but not over an empty cell.</summary>
    private RackPiece? FindPieceAbove(RackPieceFrog frog)
    {
        for (var (cell, top) = (frog.Position + Vector2.UnitY, rack.GetTopRow((int)frog.Position.X)); cell.Y <= top; cell += Vector2.UnitY)
        {
            if (rack.GetPiece(cell) is { } piece) return piece;
            if (rack.GetCell(cell) is { } space && !space.IsFallThroughOrOOB()) return null;
        }

        return null;
    }

    private static bool IsValidFrogTarget(RackPiece? piece)
    {
        if (piece is not { FrostCount: 0, isPieceFrog: false, isPiecePaintFruit: false, IsVisibleFruit: true } || !piece.IsOnCurrentPanel()) return false;
        // The divider is checked on the lower side, where the frog comes in.
        if (piece.BlockedByDivider(-Vector2.UnitY) || piece.BlockedBySmoke(Vector2.Zero)) return false;
        return piece.isPieceClear || piece.Has(HitBy.Frogs);
    }

    private void CreateFrogs(RackFeatureFrogs feature, RackFeatureFrogs.RackDefFrogSpawner spawner)
    {
        var count = _frogs.Count(frog => frog.GetParentSpawnerId() == spawner.SpawnerId);
        // With a Total of 10, 4 frogs in the list and 6 cleared, nothing is left and no frog
        // comes.
        if (count >= spawner.MaxCount || spawner.Total - _frogs.Count - feature.EndCondition!.Cleared < 1) return;
        var left = rack.RackVisibleLeftColumnIndex;
        var columns = Enumerable.Range(left, Math.Min(rack.Dimension.kVisibleTilesWide, rack.Width)).ToArray();
        // Mixes the columns, so that MaxCount isn't used up from the left each time.
        for (var i = 0; i < columns.Length; i++)
        {
            var other = rack.RandomInt(columns.Length);
            (columns[i], columns[other]) = (columns[other], columns[i]);
        }

        foreach (var column in columns)
        {
            if (!spawner.CanSpawnInColumn(column)
                || rack.GetPiece(new Vector2(column, rack.GetBottomCellOfColumn(column, rack.RackVisibleBottomRowIndex))) is not { } piece
                || !CanBecomeFrog(piece))
                continue;
            // A Chance of 30 succeeds for draws 0 to 29. Below MinCount a frog comes whatever the
            // draw.
            var isWanted = rack.RandomInt(100) < spawner.Chance || count < spawner.MinCount;
            if (!isWanted || count >= spawner.MaxCount) continue;
            // Without a table of colours the frog takes the colour of the piece it replaces.
            var color = spawner.ColorTable.IsEmpty ? piece.FoodIndex : spawner.ColorTable.PickOne(rack);
            if (RackFeatureFrogs.MakeFrog(rack, spawner, piece.Position, color) is not { } frog) continue;
            rack.Show(frog);
            // Slides in from one cell below its own.
            _slides.Add(StartRoutine(Hop(MOVE_TRIGGER, frog, frog.Position - Vector2.UnitY)));
            _frogs.Add(frog);
            count++;
        }
    }

    /// <summary>
    /// Stricter than for climbing, since the piece is replaced and not just moved. Hay and blockers
    /// are spared only while they still count towards winning.
    /// </summary>
    private static bool CanBecomeFrog(RackPiece piece) => IsValidFrogTarget(piece) && !(piece.isPieceCurtain || piece.HasSplitter || piece.isPieceRover)
        && !piece.isPieceDrop && !(piece.isPiecePrizedFruit || piece.isPieceSeeker)
        && !((piece.isPieceHay || piece.isPieceBlocker) && piece.IsAnIncompleteWinCondition());
}
