/*
 * Drops up to three sweets on cells chosen by need and passes the results on as one set of
 * matches. Shower works through the lists of PiecesByNeed in order, with _fallen as the shared
 * count of sweets used, while HazardBlows gathers the hits. WhileNobodyMoves keeps the lock and
 * the disabled pause button around it, and Count reports the use afterwards; with a win pending,
 * none of this happens.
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

    private int _fallen;

    protected override IEnumerator DoAction()
    {
        if (!rack.WinLose.IsWinPending())
        {
            rack.Notifications.RaiseEventTaffyShowerCreated();
            yield return WhileNobodyMoves(Shower());
            Count();
        }

        OnActionComplete();
    }

    private IEnumerator WhileNobodyMoves(IEnumerator work)
    {
        rack.Locks.Lock(GameBusyLockManager.LockType.LandBoostTaffyShower);
        rack.Host.TogglePauseButtonEnabled(false, true);
        // The finally part also runs when the iterator is disposed at the yield, so lock and
        // button don't stay behind.
        try
        {
            yield return work;
        }
        finally
        {
            rack.Host.TogglePauseButtonEnabled(true, true);
            rack.Locks.Unlock(GameBusyLockManager.LockType.LandBoostTaffyShower);
        }
    }

    private IEnumerator Shower()
    {
        JXCrashReportingManager.LeaveBreadcrumb("RATS.DoTaffyShower(): Started");
        var (pieces, blows) = (new PiecesByNeed(rack, IsTarget), new HazardBlows(this));
        foreach (var piece in pieces.InTheWay.Take(Sweets))
        {
            yield return Fall(piece);
            blows.Hit(piece);
        }

        // Take reads _fallen once, before the loop: after 1 hit in the way, 2 sweets are left
        // here; if 1 cell is muddy, 1 remains for fruit.
        foreach (var piece in pieces.Muddy.Take(Sweets - _fallen))
        {
            yield return Fall(piece);
            rack.PopCellMud(piece.Position);
        }

        foreach (var piece in pieces.Wanted.Take(Sweets - _fallen).Concat(pieces.Others).Take(Sweets - _fallen))
        {
            yield return Fall(piece);
            // The piece may have gone during the fall, and then the sweet is spent without
            // clearing it.
            if (piece.IsThere) blows.Clear(piece);
        }

        yield return blows.CrackBoulders();
        yield return WaitForAboveActionsToComplete(); // a pot that was hit is still throwing: nothing may fall meanwhile
        yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(rack, this, blows.Matches, true, false, false, true));
        JXCrashReportingManager.LeaveBreadcrumb("RATS.DoTaffyShower(): Completed");
    }

    private static bool IsTarget(RackPiece piece) => piece is { IsVisibleFruit: true, ClaimedBySuperLevel: < 1 };

    private WaitForFrames Fall(RackPiece piece)
    {
        // Not an iterator: the count rises at the call, before the wait begins.
        _fallen++;
        rack.Signs.RaiseThingShown(CoreRackSettings.BoostEffects + "MarzelTaffyShower", new Vector3(piece.Position, 0));
        return new WaitForSeconds(FallTime);
    }

    private void Count()
    {
        var level = rack.RackDef.LevelName;
        rack.Host.TrackCount("gameplay", level, "level_in_progress", "powerup_usage",
            rack.Host.GetPowerupStatsId(RackBonuses.BOOST_TAFFYSHOWER),
            (rack.Host.GetLevelPlayedCount(level)).ToString(CultureInfo.InvariantCulture), "", 1);
    }
}
