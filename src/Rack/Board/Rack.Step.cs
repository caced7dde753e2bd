namespace CoreRack;

/// <summary>What the board does in each step of its clock, its chance, and its counters.</summary>
public partial class Rack
{
    private int _initialRandomSeed;
    private float _checkGameStateTimer;
    private int _powerUpsUsedThisLevel;
    private int _boostsUsedThisLevel;
    private int _powerupMovesBoughtThisLevel;
    private int _collapseSoftLimitCount = -1;
    private bool _collapseSoftLimit;
    private bool _isStuck;

    public event EventHandler<SwipingPingEventArgs>? SwipingPing;
    public event EventHandler<GamePingEventArgs>? GamePing;
    public event EventHandler<ResultMoveEventArgs>? MovePiece;

    public int InitialRandomSeed => _initialRandomSeed;
    public int PowerUpsUsed => _powerUpsUsedThisLevel;
    public int BoostsUsed => _boostsUsedThisLevel;
    public int ExtraMovesConsumed => _powerupMovesBoughtThisLevel;

    /// <summary>The turn has seen more collapses than the game's data wants.</summary>
    public bool CollapseSoftLimitReached
    {
        get
        {
            if (_collapseSoftLimitCount < 0)
            {
                _collapseSoftLimitCount = CoreRackSettings.GetSetting("CollapseSoftLimitCount");
                _collapseSoftLimit = CoreRackSettings.GetSetting("CollapseSoftLimitOn") > 0;
            }

            return _collapseSoftLimit && CollapseCountThisTurn > _collapseSoftLimitCount;
        }
    }

    public void OnSwipingPing(SwipingPingEventArgs args) => SwipingPing.Tell(this, args);

    /// <summary>That the game is over is said once.</summary>
    public void OnGamePing(GamePingEventArgs args)
    {
        if (args.Type == GamePingType.GameOver)
        {
            if (HasPingedGameOver) return;
            HasPingedGameOver = true;
        }

        GamePing.Tell(this, args);
    }

    public void OnMovePiece(ResultMoveEventArgs args) => MovePiece.Tell(this, args);

    public void FrameUpdate()
    {
        if (!IsInitialized || !Object.IsActive) return; // another board may stand before it
        if (IsLevelLoaded && !GameStarted && GamePlayable)
        {
            Notifications.RaiseGameStartedAndPlayable();
            GameStarted = true;
        }

        if (!IsSimulating && ActionManager.Exists()) Host.TrackActionManagerLockup(ActionManager.activeActions.Count);
        if (this.Exists() && PieceManager.Exists()) Signs.RaiseStepped();
        UpdateSecondsTimer();
        if (RackDef.isHourglassLevel) UpdateHourglassTimer();
        UpdateVOCallout();
        CheckGameOverState();
    }

    /// <summary>Somebody has left cells behind, and waits with the collapse until the matches have cleared: the turn must not end in between.</summary>
    public int CollapsesToCome { get; set; }

    /// <summary>More actions are active than the asker knows of, or pieces are still on their way to a goal, or will fall in a moment.</summary>
    public bool RackIsBusy(int minActions) =>
        (ActionManager.Exists() && ActionManager.activeActions.Count > minActions) || FlyToTargets.Count > 0 || CollapsesToCome > 0;

    /// <summary>Declares the game over, saves what was reached and tells everybody.</summary>
    public void PingGameOverSafe()
    {
        if (HasPingedGameOver) return;
        OnGamePing(new GamePingEventArgs(GamePingType.GameOver));
        if (IsBonusRack) return;
        if (WinLose.IsWin && RackDef.Level is { name: { } levelName }) Host.SaveProgress(levelName, Score, Stars);
        Notifications.RaiseGameEnded(WinLose.IsWin);
    }

    public void CalculateWinLoseAndScore()
    {
        WinLose.Recalculate();
        _score.Recalculate();
    }

    /// <summary>A number below the range, from the level's own chance: the same seed gives the same level.</summary>
    public int RandomInt(int range) => _rand.Range(0, range);

    public float RandomFloat(float min, float max) => _rand.Range(min, max);

    public void AddMoves(int moves) => RackDef.WinLose.AddMoves(moves);

    public void AddPowerupUsed(int value) => _powerUpsUsedThisLevel += value;

    public void AddBoostsUsed(int value) => _boostsUsedThisLevel += value;

    public void AddExtraMovesConsumed(int value) => _powerupMovesBoughtThisLevel += value;

    /// <summary>Until the hourglass takes a move, or the level's time is up; -1 where no clock runs.</summary>
    public int SecondsLeft =>
        (int)MathF.Ceiling(RackDef.isHourglassLevel ? Math.Max(0, HourglassTimer) : RackDef.TimerInSeconds > 0 ? TimerSecondsRemaining : -1);

    private void UpdateSecondsTimer()
    {
        if (TimerSecondsRemaining == 0 || !GamePlayable || Host.StopsClocks || WinLose.IsOver) return;
        TimerSecondsRemaining -= Time.deltaTime;
        if (TimerSecondsRemaining > 0) return;
        TimerSecondsRemaining = 0;
        if (ActionManager.Exists() && ActionManager.activeActions.Count > 0) return; // what still happens decides the game
        CalculateWinLoseAndScore();
        if (WinLose.IsOver) PingGameOverSafe();
    }

    private void UpdateVOCallout()
    {
        if (RackDef.voCallout is not { } callout || !GameStarted || WinLose.IsOver) return;
        VOTimer += Time.deltaTime;
        if (VOTimer <= VOEndTime) return;
        Notifications.RaiseAudio(callout.soundID);
        VOTimer = 0;
        DrawVOEndTime();
    }

    /// <summary>The pause until the voice speaks again; it isn't part of the level's chance.</summary>
    private void DrawVOEndTime()
    {
        if (RackDef.voCallout is { } callout) VOEndTime = float.Lerp(callout.randomRange.X, callout.randomRange.Y, Random.Shared.NextSingle());
    }

    /// <summary>The game is over only when the board has rested for a second, so that nothing can still turn it.</summary>
    private void CheckGameOverState()
    {
        if (GameStarted && !HasPingedGameOver && !IsSimulating) WinLose.TellWhenGoalsAreMet();
        if (HasPingedGameOver || !WinLose.IsForceCompleted && (!GamePlayable || RackIsBusy(0)))
        {
            _checkGameStateTimer = 0;
            return;
        }

        _checkGameStateTimer += Time.deltaTime;
        if (_checkGameStateTimer <= CHECK_GAME_STATE_TIME_INTERVAL) return;
        _checkGameStateTimer = 0;
        WinLose.Recalculate();
        _isStuck = !WinLose.IsOver && IsDeadEnd();
        if (_isStuck) WinLose.SetLoseState(RackWinLose.LossReasonStateEnum.Forced);
        if (WinLose.IsOver) PingGameOverSafe();
    }

    /// <summary>It was lost since nothing could be moved any more: whoever got more moves couldn't make them.</summary>
    public bool IsStuck => _isStuck && WinLose is { IsLose: true, LossReasonState: RackWinLose.LossReasonStateEnum.Forced };

    /// <summary>It was lost to the clock, which more moves don't turn back.</summary>
    public bool IsOutOfTime => WinLose is { IsLose: true } && TimerSecondsRemaining == 0 && WinLose.HasLoseCondition(RackWinLose.EndCondition.Timer);

    /// <summary>There is no move, no shuffle has found one, and nothing that the player has could open the board.</summary>
    private bool IsDeadEnd() =>
        _openingsLeft == 0 && CurrentPanel is { NoMoreMoves: true } panel && !Host.IsTryingAMove
        && !CanOpenBoard(panel) && panel.TestRackShuffle();

    private bool CanOpenBoard(RackPanel panel)
    {
        var hasShovel = Host.HasTool(RackEnums.InputMode.Shovel, RackEnums.InputMode.RowClear);
        return panel.PieceCoords.Exists(coord => GetVisiblePiece(coord) is { _isSpecialDoubleTappable: true } || hasShovel && isValidShovelPiece(coord));
    }
}
