/*
 * Plays a line that starts at a crate. OnConsumePiece first sums up in _targetCollected what each
 * goal is owed, then FindAllDraggers groups the pieces by crate, FruitFlyToDraggers lets them jump
 * in, and FruitFlyToTargets sends copies of the crates to the goals before the board collapses.
 * The order matters, since the jumps need the groups and the copies need the sums. Two counters,
 * _fruitToBasketCount and _busyDraggerCount, tell how many flights are still in the air, and
 * waiting for them is limited in time. Sums that no copy takes stay in _targetCollected for
 * BringTheRest.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Fruit jumps into crates, and copies of the crates carry it to its goals.</summary>
public sealed partial class RackActionPlayDrag
{
    private const float PaintTime = 0.6f;
    /// <summary>
    /// Used both for the shrinking of a crate and for the wait after it, so the collapse does not
    /// start while one is still shrinking.
    /// </summary>
    private const float CrateLeaves = 0.3f;

    /// <summary>In the order in which they stand in the line.</summary>
    private readonly List<FilledCrate> draggerFruit = [];

    /// <summary>
    /// Jumps begun but not yet landed. LetJumpIn raises it, and the callback of the flight lowers
    /// it.
    /// </summary>
    private int _fruitToBasketCount;

    private IEnumerator OnConsumePiece(RackPieceDragger crate)
    {
        // The colour of the last piece that has one, or -1. Colorize pieces that were not coloured
        // look for a goal with it.
        var color = _fruitsList.FindLast(static piece => piece.FoodIndex >= 0)?.FoodIndex ?? -1;
        foreach (var piece in _fruitsList)
        {
            if (!piece.IsThere) continue;
            // Stands before the exceptions below, so ropes and dividers are also consumed around
            // crates and specials.
            RackActionConsumeRope.QueueAction(rack, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, piece.Position, -Vector2.One, false, 0);
            if (piece.isPieceDragger
                || piece.isPieceSeeker
                || piece.isPiecePrizedFruit
                || piece == _fruitsList[^1] && piece is { HasSplitter: true, isPieceDrop: false })
                continue;
            var goal = rack.FindTargetForScoring(piece) ?? (piece is RackPieceDropMedallion ? piece.RackTarget : null);
            if (goal == null && piece is RackPieceColorize { WasColorized: false }) goal = rack.HintFindTarget(color);
            // Only added up here: two pieces worth 1 and 2 for the same goal make 3, which is
            // counted when a copy lands or at the end of the move.
            if (goal != null) Gather(goal, piece.GetFinalCollectableValue());
        }

        // Goes over the cells and not _fruitsList, because frozen fruit that stays on the board is
        // missing from that list. It has to happen before the jumps take pieces off the board.
        foreach (var cell in _dragCoords)
            if (rack.GetPiece(cell) is { isPieceFruit: true } or { isPieceColorize: true })
                rack.GetPiece(cell)!.GetModifier<PlumperModifier>()?.DecrementDraggerMultiplier();
        FindAllDraggers();
        yield return FruitFlyToDraggers(crate);
        yield return FruitFlyToTargets();
        yield return Collapse();
    }

    /// <summary>Each piece goes into the crate before it. Specials go off instead.</summary>
    private void FindAllDraggers()
    {
        foreach (var piece in _fruitsList)
        {
            if (piece is RackPieceDragger crate)
            {
                draggerFruit.Add(new FilledCrate(crate, []));
                rack.Signs.RaiseCrateOpened(crate);
                continue;
            }

            // A piece before any crate ends the search, and nothing is grouped. Otherwise crate,
            // fruit, fruit, crate, fruit gives two pieces to the first crate and one to the
            // second.
            if (draggerFruit.Count == 0) return;
            // Drops go in whatever else they are; fruit and colorize pieces only if they are not
            // special.
            if (piece.IsThere && (piece.isPieceDrop || (piece.isPieceFruit || piece.isPieceColorize) && !IsSpecial(piece))) draggerFruit[^1].Inside.Add(piece);
        }

        static bool IsSpecial(RackPiece piece) =>
            piece.isPiecePrizedFruit || piece.isPieceFrog || piece.isPiecePaintFruit || piece.isPieceSeeker || piece.HasSplitter;
    }

    private IEnumerator FruitFlyToDraggers(RackPieceDragger first)
    {
        // Settings are in ticks, 60 to the second: a value of 6 lets a piece jump every 0.1
        // seconds.
        var pause = Ticks("Pop_DragPopTicks");
        var flights = new List<RackAction?>();
        var withAddons = new List<RackPiece>();
        RackPieceDragger? crate = null;
        rack.Signs.RaiseFirstChoiceDone();
        foreach (var piece in _fruitsList)
        {
            if (!piece.IsThere) continue;
            piece.ClaimedByDrag = true;
            // These are triggered where they lie and do not jump. Only paint fruit holds up the
            // line, for PaintTime.
            if (piece.isPiecePaintFruit || piece.isPieceSeeker)
            {
                TriggerSuper(piece);
                if (piece.isPiecePaintFruit) yield return new WaitForSeconds(PaintTime);
                continue;
            }

            rack.Signs.RaisePieceReleased(piece, false);
            if (piece is RackPieceDragger next)
            {
                // From here on, pieces jump into this crate, until the line reaches another one.
                crate = next;
                rack.Notifications.RaisePieceTriggered(this, piece);
                continue;
            }

            if (piece.WasSplitterTriggered || !crate!.IsThere) continue;
            piece.ClaimedBySuperLevel = 1;
            if (piece.HasSplitter && rack.FindTargetForScoring(piece) is { } goal)
            {
                goal.Collect(1);
                rack.Signs.RaiseGoalCounted(goal, 1);
            }

            // Prized fruit, barrels and what cannot be consumed stay on the board here, and so
            // their addons are not collected.
            if (ConditionalRemovePieceFromRack(piece, false) && piece.GetAddon<RackAddon>() != null) withAddons.Add(piece);
            flights.Add(LetJumpIn(piece, crate));
            if (pause > 0) yield return new WaitForSeconds(pause);
        }

        yield return WaitForActionsToComplete(flights);
        ScoreAt(first.Position);
        if (withAddons.Count > 0) rack.Notifications.RaiseCollectAddons(withAddons.Count, withAddons.ConvertAll(static piece => piece.Position), withAddons, 0);
        rack.Notifications.RaiseProcessRackPieceBucket([.. _fruitsList]);
        var delay = DoLightningSplitterRewards(_lastPiece.Position);
        // Without rewards there is still a pause, taken from the settings.
        yield return new WaitForSeconds(delay > 0 ? delay : Ticks("FlyDelay_Dragging_ticks"));
        yield return WaitForAboveActionsToComplete();
        // The queued actions may be over before each landing is reported, so the counter is waited
        // for too, up to LongestFlight.
        yield return WaitForFlights(() => _fruitToBasketCount > 0);
        rack.Notifications.RaiseAudio("CrateFilled");
        foreach (var filled in draggerFruit) rack.Signs.RaiseCrateFilled(filled.Crate, filled.Last);
    }

    /// <summary>The last one looks out of its crate, unless that stays and nobody wants the piece.</summary>
    private RackAction? LetJumpIn(RackPiece piece, RackPieceDragger crate)
    {
        var isCounted = !piece.isPiecePrizedFruit;
        // The last piece of a crate stays, with one exception: it has no target of its own and the
        // crate has more than one line left. At level 1 the last one stays even without a target.
        var staysInside = piece == draggerFruit.Find(filled => filled.Crate == crate)?.Last && !(piece.RackTarget == null && crate.Level > 1);
        var flight = _actionMgr.Queue(
            new RackActionFruitToContainer(piece, crate, isDrag: true, !staysInside, isCounted ? _ => _fruitToBasketCount-- : null),
            this);
        // Counted only if there is a flight. Without one no callback would lower the number again,
        // and the wait would run to its limit.
        if (flight != null && isCounted) _fruitToBasketCount++;
        return flight;
    }

    private IEnumerator FruitFlyToTargets()
    {
        foreach (var filled in draggerFruit)
        {
            // Remove hands over the whole sum of a goal, so the first crate with a piece for it
            // carries everything. If two crates hold 2 and 3 single fruits for one goal, the first
            // copy takes 5 and the second crate sends none. Goals without an avatar name keep
            // their sum for BringTheRest.
            foreach (var goal in filled.Inside.Select(FindWish).OfType<RackTarget>().Distinct())
                if (goal.AvatarName.Length > 0 && _targetCollected.Remove(goal, out var amount)) FlyCopy(filled.Crate, goal, amount);
            yield return null;
            // Comes after the wishes were read, because it may destroy the last piece inside.
            Finish(filled);
        }

        yield return new WaitForSeconds(CrateLeaves);
    }

    /// <summary>
    /// A piece's own target goes first, except for pieces of changing colour, which are matched
    /// anew.
    /// </summary>
    private RackTarget? FindWish(RackPiece piece) =>
        !piece.IsThere ? null : piece.RackTarget is { } own && !piece.isPieceDynamicColor ? own : rack.FindTargetForScoring(piece);

    /// <summary>What it carries counts when it arrives.</summary>
    private void FlyCopy(RackPieceDragger crate, RackTarget goal, int amount)
    {
        // The real crate stays where it is. A negative level marks a super crate, as in
        // RackFeatureDraggers.
        var copy = RackPieceDragger.CreatePiece(rack, (int)crate.Position.X, (int)crate.Position.Y, crate.IsSuperCrate ? -1 : 1, null, true);
        copy.WasFinalCollectableValueTaken = true;
        rack.Show(copy);
        rack.Signs.RaiseCrateCarries(copy);
        // Raised before the flight starts. DoAction waits for zero before it counts the rest and
        // ends the turn.
        _busyDraggerCount++;
        FlyToSequenceCoroutine(copy, goal, 0, 0, 0, 0, 100, _ =>
        {
            _busyDraggerCount--;
            Count(goal, amount);
            rack.Signs.RaiseGoalCounted(goal, amount - 1);
            if (goal.IsLegendTarget() && rack.RackDef.GetFeature<RackFeatureBalloonDrops>() is { IsEnabled: true } drops)
                drops.AddBalloonDropAction(goal, copy, (int)copy.Position.X, amount);
        });
    }

    /// <summary>It takes one line less, or is gone.</summary>
    private void Finish(FilledCrate filled)
    {
        var crate = filled.Crate;
        // On its last line the crate shrinks away. Otherwise it stays, its cell is dealt with
        // here, and the piece left inside is destroyed.
        if (crate.Level < 2)
        {
            rack.Notifications.RaiseWillDestroyAddon(crate);
            StartRoutine(ShrinkAndDestroyFruit(crate, CrateLeaves, true, false));
        }
        else
        {
            rack.PopCellMud(crate.Position);
            RackActionCaptureTile.QueueAction(rack, null, crate.Position);
            RackActionUpdatePathTiles.QueueAction(rack, null, crate);
            if (filled.Last is { IsThere: true } last) last.Destroy(0);
        }

        // After the choice above, which so rests on the level that the crate had during the line.
        crate.Trigger(this, true);
        rack.Signs.RaiseCrateClosed(crate);
    }

    private void TriggerSuper(RackPiece piece)
    {
        // One tick, about 0.017 seconds.
        piece.PopDelay = 1 / TicksPerSecond;
        piece.ClaimedBySuperLevel = 0;
        piece.Trigger(this, true);
    }

    private sealed record FilledCrate(RackPieceDragger Crate, List<RackPiece> Inside)
    {
        /// <summary>
        /// Null for a crate that nothing jumped into, as when two crates follow each other.
        /// </summary>
        public RackPiece? Last => Inside.Count > 0 ? Inside[^1] : null;
    }
}
