/*
 * Drops up to three sweets one after another and then clears what they hit. Shower goes through
 * the groups of PiecesByNeed in order, and each group gets only the sweets that those before it
 * left. Each hit comes after the fall's wait; the fruit that is to be cleared gathers in _matches
 * and is handed over in one go at the end. DoAction holds the board locked and the pause button
 * off meanwhile, and skips the shower when a win is pending.
 */
using System.Collections;
using System.Globalization;

namespace CoreRack;

/// <summary>
/// Sweets fall on three places where they help most: on what lies in the way, then on mud, then on fruit that is wanted, and on any other
/// fruit if there is nothing else.
/// </summary>
public sealed class RackActionTaffyShower : RackAction
{
    private const int Sweets = 3;
    private const float FallTime = 0.5f;

    private readonly List<PieceMatch> _matches = [];
    private Template? _look;
    /// <summary>
    /// Sweets used so far, which sets the share of the next group: with one hazard and one muddy
    /// piece, one sweet is left for fruit.
    /// </summary>
    private int _fallen;

    protected override IEnumerator DoAction()
    {
        if (!rack.WinLose.IsWinPending())
        {
            RackNotifications.RaiseEventTaffyShowerCreated();
            yield return WhileNobodyMoves(Shower());
            Count();
        }

        OnActionComplete();
    }

    private static IEnumerator WhileNobodyMoves(IEnumerator work)
    {
        GameBusyLockManager.Lock(GameBusyLockManager.LockType.LandBoostTaffyShower);
        GameProtoActions.TogglePauseButtonEnabled(false, true);
        // The finally gives back the button and the lock even if the routine is disposed of before
        // the shower ends.
        try
        {
            yield return work;
        }
        finally
        {
            GameProtoActions.TogglePauseButtonEnabled(true, true);
            GameBusyLockManager.Unlock(GameBusyLockManager.LockType.LandBoostTaffyShower);
        }
    }

    private IEnumerator Shower()
    {
        _look = JXAssetManager.LoadPrefab(CoreRackSettings.BoostEffects + "MarzelTaffyShower");
        var view = GameSession.RackView!;
        var pieces = new PiecesByNeed(rack, view, IsTarget);
        foreach (var piece in pieces.InTheWay.Take(Sweets))
        {
            yield return Fall(piece);
            HitHazard(piece, view);
        }

        foreach (var piece in pieces.Muddy.Take(Sweets - _fallen))
        {
            yield return Fall(piece);
            view.PopCellMud((int)piece.Position.X, (int)piece.Position.Y);
        }

        // Others only fill up what Wanted leaves: with two sweets left and one wanted piece, one
        // falls on each group. With none left the loop doesn't run.
        foreach (var piece in pieces.Wanted.Take(Sweets - _fallen).Concat(pieces.Others).Take(Sweets - _fallen))
        {
            yield return Fall(piece);
            Clear(piece, view);
        }

        // Waits for the matches to be processed, so the lock is held until then.
        yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(this, _matches, true, false, false, true));
    }

    /// <summary>
    /// Leaves out pieces that another special has claimed, and the kinds listed, which a sweet may
    /// not fall on.
    /// </summary>
    private static bool IsTarget(RackPiece piece) =>
        piece.fruit.Exists() && piece.IsVisibleFruit && piece.ClaimedBySuperLevel < 1
        && !(piece.isPieceDrop || piece.isPieceDropMedallion || piece.isPieceDropFlowBased || piece.isPiecePath || piece.isPieceBigMover || piece.isPieceBoulder);

    /// <summary>
    /// Counts the sweet and hands back the wait, which the caller has to yield before it hits the
    /// piece. Nothing is drawn without graphics, but the half second stays.
    /// </summary>
    private WaitForFrames Fall(RackPiece piece)
    {
        _fallen++;
        if (piece.fruit.Exists() && !TesselSimulator.DisableGraphics) _look?.Copy(piece.fruit.Object);
        return new WaitForSeconds(FallTime);
    }

    private void HitHazard(RackPiece piece, RackView view)
    {
        // The piece may have lost its visual while the sweet was falling; that sweet is spent.
        if (!piece.fruit.Exists()) return;
        view.FruitEffects.OrNull()?.RackSpringShake(piece.Position, FruitEffects.ShakeStyle.Selection);
        // Frost takes the whole hit: of 2 layers one breaks, at 1 the piece plumps and the layer
        // breaks, and only at 0 is the piece itself triggered.
        if (piece.FrostCount <= 1) piece.fruit.ChildFxList.OrNull()?.Add<RackItem_Plump>();
        if (piece.FrostCount > 0)
        {
            piece.BreakFrostLayer();
            return;
        }

        // Mining pieces are triggered but kept out of the matches.
        if (!piece.isPieceMining) _matches.Add(new PieceMatch(piece));
        piece.Trigger(this, false);
        // Makes IsTarget refuse this piece from now on.
        piece.ClaimedBySuperLevel = 1;
    }

    private void Clear(RackPiece piece, RackView view)
    {
        if (!piece.fruit.Exists()) return;
        view.FruitEffects.OrNull()?.RackSpringShake(piece.Position, FruitEffects.ShakeStyle.Selection);
        _matches.Add(new PieceMatch(piece));
        piece.Trigger(this, false);
    }

    /// <summary>
    /// Managers that are absent give an empty id and a count of 0, so the use is still tracked.
    /// </summary>
    private void Count()
    {
        var level = rack.RackDef.LevelName;
        StatManager.TrackCount("gameplay", level, "level_in_progress", "powerup_usage",
            GamePowerupManager.Instance.OrNull()?.GetPowerupDef(RackBonuses.BOOST_TAFFYSHOWER)?.StatsId ?? "",
            (GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level) ?? 0).ToString(CultureInfo.InvariantCulture), "", 1);
    }
}
