namespace CoreRack;

/// <summary>What the view does in each step of the board: it finds out whether the player may move.</summary>
public partial class RackView
{
    private int _inputBlockingCount;
    private int _currentPathLength;

    /// <summary>The player can move again, and the game around the board hasn't been told yet.</summary>
    private bool _turnEnded;

    public bool IsInputBlocked => _inputBlockingCount > 0;

    /// <summary>Whoever blocks also unblocks.</summary>
    public void BlockInput(bool block) => _inputBlockingCount += block ? 1 : -1;

    public void FrameUpdate()
    {
        if (!IsInitialized) return;
        UpdateTouch();
        UpdateGameplayState();
        FingerIsDownPrevFrame = FingerIsDown;
    }

    public void HandleSwiping(object? sender, SwipingPingEventArgs args)
    {
        if (args.Type == SwipingPingType.Selection) UpdateSelection();
    }

    private void UpdateTouch()
    {
        if (IsInputBlocked)
        {
            ResetIdleTimer();
            return;
        }

        UpdateCanMove();
        if (_turnEnded && Rack.PieceManager.AllPiecesSettled())
        {
            GameFlow.GetGameFlow().OrNull()?.OnReadyToMove();
            _turnEnded = false;
        }
    }

    private void UpdateCanMove()
    {
        var couldMove = CanMove;
        var isQuiet = Rack.ActionManager.activeActions.Count == 0 && !Rack.ActionManager.HasQueueActions() && Rack.GamePlayable;
        CanMove = isQuiet && !Rack.WinLose.IsOver;
        if (!_turnEnded && isQuiet) _turnEnded = !couldMove;
    }

    private void UpdateGameplayState()
    {
        if (GameplayState == GameplayStateEnum.Pregame) GameplayState = GameplayStateEnum.InGame;
        if (GameplayState == GameplayStateEnum.InGame && Rack.WinLose.IsOver && !IsInputBlocked) GameplayState = GameplayStateEnum.GameOver;
    }

    /// <summary>The drag has grown or shrunk.</summary>
    private void UpdateSelection()
    {
        var length = Rack.GetSelectionPoints()?.Count ?? 0;
        if (length == _currentPathLength) return;
        if (length > _currentPathLength) ResetIdleTimer();
        _currentPathLength = length;
        RackNotifications.RaisePathLengthChanged(length);
    }
}
