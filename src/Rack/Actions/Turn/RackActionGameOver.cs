/*
 * Closes a level: statistics are tracked, a win gets its bonus, results and outro, and then the
 * end of the game is raised. The bonus runs as child actions that DoAction waits for, so the score
 * is reported only after they have ended. A skip request can break in through OnSkipHeroMode,
 * which raises the end itself and completes the action. _raisedEndOfGame keeps the two ways from
 * raising it twice.
 */
using System.Collections;
using System.Globalization;

namespace CoreRack;

/// <summary>The last action of a level: the bonus after a win, the closing of the board, and the word that it is over.</summary>
public sealed class RackActionGameOver : RackAction
{
    private bool _raisedEndOfGame;

    public override void OnActionComplete()
    {
        base.OnActionComplete();
        // Taken off here and in Destroy, so the notifications don't keep calling an action that
        // has ended. Removing a handler that is no longer there does nothing.
        rack.Notifications.SkipHeroMode -= OnSkipHeroMode;
    }

    public override void Destroy()
    {
        rack.Notifications.SkipHeroMode -= OnSkipHeroMode;
        base.Destroy();
    }

    protected override IEnumerator DoAction()
    {
        rack.Notifications.SkipHeroMode += OnSkipHeroMode;
        rack._rackStats.TrackStats();
        rack.Progress.RackAi?.Track();
        if (rack.WinLose.IsWin)
        {
            var level = rack.RackDef.LevelName;
            var played = rack.Host.GetLevelPlayedCount(level).ToString(CultureInfo.InvariantCulture);
            // Must come before the bonus, as it stores the moves remaining right after the win.
            // TrackResult waits until the bonus is over, so that its score and stars include it.
            TrackWin(level, played);
            yield return PlayBonus();
            TrackResult(level, played);
            ExecuteRackOutro();
        }

        RaiseEndOfGame();
        OnActionComplete();
    }

    private IEnumerator PlayBonus()
    {
        if (rack.HeroModeEnabled)
        {
            rack.Notifications.RaiseRackCollectSuperRewards();
            _actionMgr.QueueAction<RackActionHeroMode>(this);
            // Waits until no action of this type is active on the whole manager, not just the one
            // queued here.
            yield return WaitUntil(() => _actionMgr.GetCountActiveActions<RackActionHeroMode>() == 0);
        }
        else if (rack.GrantForSupersOnWin)
        {
            rack.Notifications.RaiseRackCollectSuperRewards();
            // Stays set while the supers go off and is taken back only after the last of them.
            rack.HeroModeActive = true;
            _actionMgr.QueueAction<RackActionTriggerSupers>(this);
            yield return WaitUntil(() => _actionMgr.GetCountActiveActions<RackActionTriggerSupers>() == 0);
            rack.HeroModeActive = false;
        }
    }

    /// <summary>It plays on by itself. The board can't be touched until it is over, or gone.</summary>
    private void ExecuteRackOutro()
    {
        if (!rack.HasOutro) return;
        // Lock and handlers are in place before the outro starts, so even one that ends at once
        // finds its release.
        rack.Locks.Lock(GameBusyLockManager.LockType.RackOutro);
        rack.Notifications.RackTransitionOutCompleted += ReleaseOutro;
        rack.Notifications.RackUnload += ReleaseOutro;
        rack.Signs.RaiseLeft(rack.RackDef.rackTransitionOutro!);
    }

    private void ReleaseOutro()
    {
        // Whichever event comes first removes both handlers, so the lock is released once only.
        rack.Notifications.RackTransitionOutCompleted -= ReleaseOutro;
        rack.Notifications.RackUnload -= ReleaseOutro;
        rack.Locks.Unlock(GameBusyLockManager.LockType.RackOutro);
    }

    private void OnSkipHeroMode()
    {
        // The end is raised before the routines stop, as DoAction will not get there any more. The
        // result tracking and the outro after the bonus are then left out too.
        RaiseEndOfGame();
        StopAllRoutines();
        OnActionComplete();
    }

    private void RaiseEndOfGame()
    {
        if (_raisedEndOfGame) return;
        _raisedEndOfGame = true;
        rack.Notifications.RaiseEndOfGame(rack.WinLose.IsWin);
    }

    private void TrackWin(string level, string played)
    {
        var ai = rack.Progress.RackAi;
        // Percentage of assist checks that were applied: 3 of 12 gives 25. No checks give 0, which
        // avoids a division by zero, and no AI gives an empty text.
        var assisted = ai == null ? ""
            : (ai.NumTimesCpuAssistChecked == 0 ? 0 : 100f * ai.NumTimesCpuAssistApplied / ai.NumTimesCpuAssistChecked).ToString(CultureInfo.InvariantCulture);
        var movesLeft = rack.WinLose.GetMovesRemaining();
        Track(level, "win", played, assisted, rack.Host.TargetedAssistanceApplied ? 1 : 0);
        Track(level, "win_remaining_moves", played, "", movesLeft);
        rack.Host.Flush();
        rack.WinLose.RemainingMovesRightAfterWin = movesLeft;
    }

    private void TrackResult(string level, string played)
    {
        Track(level, "win_points_total", played, "", rack.Score);
        Track(level, "win_stars_earned", played, "", (int)rack.Stars);
    }

    private void Track(string level, string what, string played, string milestone, int value)
    {
        // Three counts joined by underscores: 5 extra moves, 2 power-ups and 1 boost give "5_2_1".
        var powerups = $"{rack.ExtraMovesConsumed}_{rack.PowerUpsUsed}";
        powerups += $"_{rack.BoostsUsed}";
        rack.Host.TrackCount("gameplay", level, "how_level_ended", what, powerups, played, milestone, value);
    }
}
