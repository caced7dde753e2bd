using System.Collections;

namespace CoreRack;

/// <summary>Levels with an hourglass: who thinks too long loses a move, and quick moves win one back.</summary>
public partial class Rack
{
    public const float HOURGLASS_WAIT_ON_LOAD = 1;
    public const float HOURGLASS_MOVE_ADDED = 1;
    public const float HOURGLASS_MOVE_REMOVED = 0.5f;
    public const string ANIM_MOVE_ADDED = "MoveAdded";
    public const string ANIM_MOVE_SUBTRACTED = "MoveSubstract";
    public const string HOURGLASS_MOVE_ADDED_SFX = "HourglassAddMove";
    public const string HOURGLASS_MOVE_REMOVED_SFX = "HourglassRemoveMove";

    /// <summary>The player makes a move, or uses a power-up: the sand starts anew.</summary>
    public void HourglassValidMoveHandler()
    {
        if (!RackDef.isHourglassLevel) return;
        HourglassValue++;
        if (HourglassValue < RackDef.hourglass_moves) TimerPaused = false;
        else StartRoutine(HourglassFilled());
        HourglassPUState = HourglassPowerupState.None;
        HourglassTimer = RackDef.hourglass_time;
    }

    /// <summary>The move that a chosen power-up held back is taken after all, or what is left of the sand runs on.</summary>
    public void HourglassPowerupCancelledHandler()
    {
        if (HourglassPUState != HourglassPowerupState.InPowerupUse) return;
        HourglassPUState = HourglassPowerupState.None;
        if (HourglassTimer <= 0) StartRoutine(HourglassRemoveMoveRoutine());
    }

    private IEnumerator DoLevelBeginDelayForHourglass()
    {
        if (!RackDef.isHourglassLevel) yield break;
        while (IsHourglassHeldUp) yield return null;
        TimerPaused = true;
        yield return new WaitForSeconds(HOURGLASS_WAIT_ON_LOAD);
        TimerPaused = false;
    }

    private void UpdateHourglassTimer()
    {
        if (TimerPaused || IsHourglassHeldUp || WinLose.IsOver) return;
        HourglassTimer -= Time.deltaTime;
        if (HourglassTimer > 0) return;
        TimerPaused = true;
        if (HourglassPUState != HourglassPowerupState.InPowerupUse) StartRoutine(HourglassRemoveMoveRoutine());
    }

    private bool IsHourglassHeldUp => RackIsBusy(0) || !GamePlayable || Host.StopsClocks;

    /// <summary>Afterwards the sand waits for the next move.</summary>
    private IEnumerator HourglassRemoveMoveRoutine()
    {
        Notifications.RaiseHourglassAnimator(ANIM_MOVE_SUBTRACTED);
        Notifications.RaiseAudio(HOURGLASS_MOVE_REMOVED_SFX);
        yield return new WaitForSeconds(HOURGLASS_MOVE_REMOVED);
        while (IsHourglassHeldUp && !WinLose.IsOver) yield return null; // a move that has just begun may still win, and has its own end of turn
        if (WinLose.IsOver) yield break;
        AddMoves(-1);
        Notifications.RaiseMovesChanged(WinLose.GetMovesRemaining());
        HourglassTimer = RackDef.hourglass_time;
        HourglassValue = 0;
        EndOfTurn(false, false);
    }

    private IEnumerator HourglassFilled()
    {
        AddMoves(1);
        HourglassValue = 0; // whoever is quick begins the next one, and isn't paid twice for this
        Notifications.RaiseHourglassFilled();
        Notifications.RaiseHourglassAnimator(ANIM_MOVE_ADDED);
        Notifications.RaiseAudio(HOURGLASS_MOVE_ADDED_SFX);
        TimerPaused = true;
        yield return new WaitForSeconds(HOURGLASS_MOVE_ADDED);
        TimerPaused = false;
    }
}
