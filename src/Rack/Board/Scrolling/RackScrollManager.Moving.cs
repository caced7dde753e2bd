/*
 * Moves the visible window over a board larger than the screen. ChooseWay sets a desired offset,
 * UpdateGameboardPosition starts a tween that carries the current offset there, and each step runs
 * OnGameBoardScrollUpdate until OnGameBoardScrollComplete ends the way. A tween in
 * _gameBoardScrollTween means that the window is moving. The ScrollingRack lock is taken by the
 * first update and given back on completion or by StopMoving, so each way out of a scroll must
 * release it.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The way of the window.</summary>
public sealed partial class RackScrollManager
{
    /// <summary>A window of another shape shows another board: there is no use in scrolling on.</summary>
    private const float AspectChange = 0.01f;

    /// <summary>Seconds; the level is played even if its greeting never ends.</summary>
    private const float LongestGreeting = 5;

    private readonly RackRoutineHandle _gameBoardScroller = new();
    private Tween? _gameBoardScrollTween;
    /// <summary>
    /// 0 means that no ratio has been noted yet, and the comparison is skipped.
    /// </summary>
    private float _currentAspectRatio;
    /// <summary>
    /// Lets a change of aspect start CompleteScrolling only once, also when that routine itself
    /// calls the update again.
    /// </summary>
    private bool _completingScroll;

    private bool IsMoving => _gameBoardScrollTween != null;

    /// <summary>
    /// Rows or columns still to go, on the scrolling axis only; the other axis is ignored.
    /// </summary>
    private float WayToGo =>
        ScrollVertical ? MathF.Abs(GameBoardYoffsetDesired - GameBoardYoffsetCurrent) : MathF.Abs(GameBoardXoffsetDesired - GameBoardXoffsetCurrent);

    /// <summary>Once a turn: sees whether the window can go on, and goes.</summary>
    public IEnumerator ScrollTheRack()
    {
        if (_rack.Host.IsTryingAMove) yield break; // the move is taken back, the window wouldn't be
        // ChooseWay comes last because it changes the desired offset; it must not run while an
        // earlier way is unfinished.
        if (!IsScrollingEnabled || WayToGo != 0 || !ChooseWay(GetRackScrollingBounds())) yield break;
        // ChooseWay can succeed without a way to go, when the window already stands at the board's
        // edge. The scrolling triggers are then left out, but the steps after the loop still run.
        if (WayToGo != 0 && !IsMoving)
        {
            yield return _rack.WaitWhileBusy();
            foreach (var trigger in ScrollTriggers) trigger.QueueScrollingActions();
            yield return _rack.WaitWhileBusy();
        }

        UpdateGameboardPosition(0);
        while (IsMoving)
        {
            UpdateGameboardPosition(0);
            yield return null;
        }

        foreach (var trigger in ScrollTriggers) trigger.QueuePostScrollingActions();
        yield return _rack.WaitWhileBusy();
        yield return _rack.ProcessAnyMatches();
    }

    /// <summary>Shows the level from its end to where play begins, once nothing stands before it.</summary>
    public IEnumerator StartScrollingPreview()
    {
        if (!NeedsToScroll()) yield break;
        // Takes the lock and switches off the pause button before the waits below, not just when
        // the tween starts.
        OnGameBoardScrollUpdate();
        // Without a Hud the comparison with false fails and the wait ends at once. Dialogs, in the
        // next loop, are waited for without a limit.
        for (var patience = LongestGreeting; patience > 0 && _rack.Host.Hud?.ToasterCompleted() == false; patience -= Time.deltaTime) yield return null;
        while (_rack.Locks.isSpecificTypeLocked(GameBusyLockManager.CountLockType.Dialog)) yield return null;
        UpdateGameboardPosition(_overrideScrollPreviewTime);
    }

    /// <summary>Sets the window going, unless it is or has arrived. 0 takes the usual time for a row.</summary>
    public void UpdateGameboardPosition(float secondsPerRow)
    {
        // The cast drops fractions, so less than one whole row counts as arrived: 0.6 becomes 0.
        var way = (int)WayToGo;
        if (IsMoving || way == 0) return;
        _currentAspectRatio = Screen.Aspect;
        IsScrolling = true;
        _rack.Notifications.RaiseScrollingStarted();
        OnGameBoardScrollUpdate();
        // Only the time is limited, not the distance. With a minimum of 3 and a maximum of 6, ways
        // of 1, 4 and 9 rows take the time of 3, 4 and 6, so long ways run faster.
        var rows = way < _gameBoardScrollTimeRowsMin ? _gameBoardScrollTimeRowsMin : Math.Min(way, _gameBoardScrollTimeRowsMax);
        var duration = (secondsPerRow == 0 ? _scrollTimePerRow : secondsPerRow) * rows;
        _gameBoardScrollTween = MakeTween(duration).With(CoreRackSettings.RackScrollEaseType).Each(OnGameBoardScrollUpdate).Then(OnGameBoardScrollComplete);
    }

    public void OnGameBoardScrollUpdate()
    {
        ShowMovingWindow();
        UpdateVisibleFruit();
        _rack.Signs.RaiseWindowMoved(false);
        // This runs at every step, so the lock is taken only if it isn't held yet.
        if (!_rack.Locks.isSpecificTypeLocked(GameBusyLockManager.LockType.ScrollingRack))
        {
            _rack.Locks.Lock(GameBusyLockManager.LockType.ScrollingRack);
            _rack.Host.TogglePauseButtonEnabled(false, true);
        }

        // The ratio is compared with that of the previous call, so a jump such as 1.78 to 1.33
        // ends the scroll early, while tiny changes pass.
        if (!_completingScroll && _currentAspectRatio != 0 && MathF.Abs(Screen.Aspect - _currentAspectRatio) > AspectChange)
        {
            _completingScroll = true;
            _rack.StartRoutine(CompleteScrolling());
        }

        _currentAspectRatio = Screen.Aspect;
        _rack.Notifications.RaiseScrollingUpdate(GameBoardYoffsetCurrent);
    }

    public void OnGameBoardScrollComplete()
    {
        ShowRestingWindow();
        _gameBoardScroller.Stop();
        _gameBoardScrollTween?.Stop();
        // Cleared before the notifications, so listeners find no tween. IsScrolling is still true
        // while RaiseScrollingCompleted runs.
        _gameBoardScrollTween = null;
        UpdateVisibleFruit();
        _rack.Signs.RaiseWindowMoved(true);
        _rack.Locks.Unlock(GameBusyLockManager.LockType.ScrollingRack);
        _rack.Host.TogglePauseButtonEnabled(true, true);
        _rack.Notifications.RaiseScrollingCompleted();
        IsScrolling = false;
        _completingScroll = false;
    }

    /// <summary>Ends the way at once, at its end.</summary>
    public IEnumerator CompleteScrolling()
    {
        if (!IsMoving) yield break;
        _gameBoardScroller.Stop();
        _gameBoardScrollTween?.Stop();
        (GameBoardYoffsetCurrent, GameBoardXoffsetCurrent) = (GameBoardYoffsetDesired, GameBoardXoffsetDesired);
        // Called by hand in the tween's own order: the update works with the final offset, then
        // completion trims the window and unlocks.
        OnGameBoardScrollUpdate();
        OnGameBoardScrollComplete();
        yield return null;
    }

    /// <summary>A board that goes while its window moves mustn't hold up the next one.</summary>
    private void StopMoving()
    {
        // Leaves the offsets where they are and raises no notification.
        if (!IsMoving) return;
        _gameBoardScroller.Stop();
        _gameBoardScrollTween?.Stop();
        _gameBoardScrollTween = null;
        IsScrolling = _completingScroll = false;
        _rack.Locks.Unlock(GameBusyLockManager.LockType.ScrollingRack);
    }

    /// <summary>False while too little of the window is free. Where nothing at all is left to do, it stays.</summary>
    private bool ChooseWay(in ScrollingBounds bounds)
    {
        if (bounds.Equals(ScrollingBounds.Empty)) return false;
        // Counts the free rows or columns at the edge that the window leaves behind. Going Down
        // with top row 20 and rowMax 14 gives 6. The long casts keep extreme bounds from
        // overflowing.
        var free = _scrollingDirection switch
        {
            ScrollingDirection.Down => RackVisibleTopRowIndex - (long)bounds.rowMax,
            ScrollingDirection.Up => (long)bounds.rowMin - RackVisibleBottomRowIndex,
            ScrollingDirection.Left => RackVisibleRightColumnIndex - (long)bounds.colMax,
            _ => (long)bounds.colMin - RackVisibleLeftColumnIndex,
        };
        if (free < (ScrollVertical ? _scrollHeightDelta : _scrollWidthDelta)) return false;
        // The padding stays in view: 6 free rows with a padding of 1 move the window by 5, so a
        // desired offset of 12 becomes 7. The switch then keeps it within the board.
        var way = free - _scrollPadding;
        switch (_scrollingDirection)
        {
            case ScrollingDirection.Down: GameBoardYoffsetDesired = Math.Max(0, GameBoardYoffsetDesired - way); break;
            case ScrollingDirection.Up: GameBoardYoffsetDesired = Math.Min(LastRowOffset, GameBoardYoffsetDesired + way); break;
            case ScrollingDirection.Left: GameBoardXoffsetDesired = Math.Max(0, GameBoardXoffsetDesired - way); break;
            case ScrollingDirection.Right: GameBoardXoffsetDesired = Math.Min(LastColumnOffset, GameBoardXoffsetDesired + way); break;
        }

        return true;
    }

    private void ShowRestingWindow()
    {
        ShowMovingWindow();
        // The extra row is dropped at rest: with 9 visible rows and offset 4, the window covers
        // rows 4 to 13 while moving and 4 to 12 afterwards.
        if (ScrollVertical) RackVisibleTopRowIndex--;
        else RackVisibleRightColumnIndex--;
    }

    /// <summary>Parts of one row, or column, more are seen.</summary>
    private void ShowMovingWindow()
    {
        if (ScrollVertical)
        {
            // Rounding down includes the row that is partly gone: offset 3.4 begins at row 3.
            RackVisibleBottomRowIndex = (int)MathF.Floor(GameBoardYoffsetCurrent);
            RackVisibleTopRowIndex = RackVisibleBottomRowIndex + RackDimension.kVisibleTilesHigh;
        }
        else
        {
            RackVisibleLeftColumnIndex = (int)MathF.Floor(GameBoardXoffsetCurrent);
            RackVisibleRightColumnIndex = RackVisibleLeftColumnIndex + _rack.Dimension.kVisibleTilesWide;
        }
    }

    /// <summary>
    /// The goal is read once, when the tween is made; it doesn't follow a later change of the
    /// desired offset.
    /// </summary>
    private Tween MakeTween(float duration) => ScrollVertical
        ? this.To(GameBoardYoffsetDesired, duration, static scroll =>
            scroll.GameBoardYoffsetCurrent, static (scroll, value) => scroll.GameBoardYoffsetCurrent = value)
        : this.To(GameBoardXoffsetDesired, duration, static scroll =>
            scroll.GameBoardXoffsetCurrent, static (scroll, value) => scroll.GameBoardXoffsetCurrent = value);
}
