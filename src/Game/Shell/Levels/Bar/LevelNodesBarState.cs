using System.Collections;
using MarzelMatch.DLC;

/// <summary>
/// The player chooses a level: a row of all levels up to the last that can be played, and before the chosen one what it asks for. This is also
/// the one road by which every level is started; see the static calls.
/// </summary>
public partial class LevelNodesBarState : JXGameState
{
    /// <summary>The level in whose place the bar begins; without one, that whose turn it is.</summary>
    public ProtoArcadeLevel? StartingLevel;

    /// <summary>The bar shows one region only.</summary>
    public bool IsRevealRegion;

    public ProtoRegion? RevealRegionData;

    private static ProtoArcadeLevel? _selectedLevel;

    private GameProgressManager? _gamePM;
    private LevelNodesBarDialog? _levelNodesBarDialog;
    private PreLevelDialog? PLD;
    private Routine? _barRoutine;
    private bool _isSelectedLevelLocked;
    private string _changedPowerupID = "";

    /// <summary>The dialog before the chosen level is being prepared.</summary>
    private bool OpeningDialog;

    /// <summary>A level was won: the bar moves on from there before the player's eyes.</summary>
    public bool DoDelayedProgress { get; set; }

    /// <summary>By how many nodes it then moves.</summary>
    public int DelayedVelocity { get; set; }

    /// <summary>In their order, with what stands behind the last.</summary>
    public List<ProtoArcadeLevel> ProtoArcadeLevels { get; private set; } = [];

    public int CurrentProtoArcadeLevelIndex { get; private set; }

    /// <summary>What the chosen level asks for is shown.</summary>
    public bool PreLevelActive { get; private set; }

    /// <summary>Opens the bar.</summary>
    public static void PushState() => PushState(null);

    public static void PushState(Action<LevelNodesBarState>? fill)
    {
        if (JXGameStateManager.Instance.OrNull() is not { } states) return;
        // Marzel waits there to lead the player into the house.
        if (GameProgressManager.IsInvitedHome && TransitionManager.Instance.OrNull() is { IsMapState: true }) return;
        var state = states.Object.Add<LevelNodesBarState>();
        fill?.Invoke(state);
        states.PushGameState(state);
    }

    public override void OnEnterState()
    {
        base.OnEnterState();
        _gamePM = GameProgressManager.Instance;
        if (!DoDelayedProgress) TransitionManager.postLevelDialogButtonHitTime = 0; // he was elsewhere meanwhile: that is no loading time
        StartState();
    }

    public override void OnExitState()
    {
        base.OnExitState();
        StartingLevel = _selectedLevel;
        var states = JXGameStateManager.Instance;
        if (!JXUIManager.HasLoaded || !states.Exists() || states.IsTypeInStack<LevelNodesBarState>()) return;
        JXUIManager.Instance!.CloseDialogByType<LevelNodesBarDialog>(true);
    }

    /// <summary>Makes the row, and opens the bar or goes on with the one that is open.</summary>
    public virtual void StartState()
    {
        MakeRow();
        _barRoutine?.Stop();
        _barRoutine = StartRoutine(LevelNodesBarRoutine());
    }

    public void ApplyDelayedVelocity() => CurrentProtoArcadeLevelIndex += DelayedVelocity;

    public void JumpToCurrentNode() => _levelNodesBarDialog.OrNull()?.JumpToCurrentNode();

    /// <summary>The bar has come to rest on a node.</summary>
    public void LevelNodePressed(ProtoArcadeLevel level, bool isLocked)
    {
        if (level.IsPlaceholder)
        {
            ClosePreLevelDialog();
            _selectedLevel = null;
            if (level.IsEndOfContent) EndOfContentNodePressed();
            return;
        }

        if (!_levelNodesBarDialog.Exists() || (level == _selectedLevel && PreLevelActive)) return;
        _selectedLevel = level;
        _isSelectedLevelLocked = isLocked;
        OnPlayLevel();
    }

    /// <summary>
    /// Behind the last level there is nothing to play yet, and the bar says so; but if more can be had, they are fetched, and the row goes on.
    /// </summary>
    public void EndOfContentNodePressed()
    {
        if (!IsRevealRegion && EndContentManager.Instance.OrNull() is { } end && _lastLevel < end.MaxLevelPossible)
            StartRoutine(FetchMoreLevels(end.MaxLevelPossible));
    }

    /// <summary>Shows what the chosen level asks for.</summary>
    public void OnPlayLevel()
    {
        StatManager.TrackCount("ui_nav", "map", "level", "click", 1);
        if (_selectedLevel == null) return;
        var isHard = ProtoArcadeLevel.IsHardLevel(_selectedLevel.GetOrDecompressScript());
        JXEngineNotifications.RaiseAudio((isHard, _isSelectedLevelLocked) switch
        {
            (true, true) => "HardLockedLevelNodePressed",
            (true, false) => "HardLevelNodePressed",
            (false, true) => "LevelLocked",
            _ => "LevelNodePressed",
        });
        OpenPreLevelDialog(_selectedLevel);
    }

    public void OpenPreLevelDialog(ProtoArcadeLevel? level)
    {
        if (level == null) return;
        RackNotifications.Shown.PowerupInventoryChanged -= OnPowerupInventoryChanged;
        RackNotifications.Shown.PowerupInventoryChanged += OnPowerupInventoryChanged;
        StartRoutine(PreLevel(level));
    }

    public void ClosePreLevelDialog()
    {
        if (!PreLevelActive) return;
        JXCrashReportingManager.LeaveBreadcrumb("PLS::Prelevel() Close/Cancel");
        StatManager.TrackCount("dialog", "pre_level_dialog", "close_button", "", "", _selectedLevel?.name ?? "", 1);
        RackNotifications.Shown.PowerupInventoryChanged -= OnPowerupInventoryChanged;
        AnimatePreLevel(PreLevelMotion.Outro);
        PreLevelActive = false;
    }

    /// <summary>The player wants to play the chosen level.</summary>
    public void OnStartLevel()
    {
        JXCrashReportingManager.LeaveBreadcrumb("PLS::Prelevel() OK");
        if (_selectedLevel == null) JXCrashReportingManager.LeaveBreadcrumb("PLS::OnStartLevel() _selectedLevel is null");
        else TryLevelStart(_selectedLevel);
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.PowerupInventoryChanged -= OnPowerupInventoryChanged;
        if (!_waitForLoadingTransitionClosed) ForgetStart();
    }

    /// <summary>A helper that comes while the player looks elsewhere is pointed out to him later; one that he buys here he has seen.</summary>
    private void OnPowerupInventoryChanged(string powerupId)
    {
        if (JXGameStateManager.Instance.OrNull()?.CurrentState is not PurchasePowerupState) _changedPowerupID = powerupId;
    }

    private IEnumerator LevelNodesBarRoutine()
    {
        var ui = JXUIManager.Instance;
        if (!ui.Exists()) yield break;
        while (ui.Exists() && ui.GetOpenDialog<LevelNodesBarDialog>().OrNull() is { IsLeaving: true }) yield return null; // it can't be filled any more
        if (!ui.Exists()) yield break;
        _levelNodesBarDialog = ui.GetOpenDialog<LevelNodesBarDialog>();
        if (!_levelNodesBarDialog.Exists())
        {
            while (ui.Exists() && ui.AnyOpenDialogsExcept<PostLevelWinDialog>()) yield return null;
            if (TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == true) yield return null;
            _levelNodesBarDialog = ModalDialog.DoModal<LevelNodesBarDialog>(IsRevealRegion, RevealRegionData);
        }
        else
        {
            _levelNodesBarDialog.ManagerSetup(this);
        }

        if (!_levelNodesBarDialog.Exists())
        {
            Leave(); // nobody could choose anything here
            yield break;
        }

        PLD = _levelNodesBarDialog.Object.GetBelow<PreLevelDialog>(true);
        string?[] answer = [""];
        // The doors close while the bar still goes; another dialog only comes when it has gone.
        yield return ModalDialog.WaitOnClickExitOnResult(_levelNodesBarDialog, answer, "PLAY", true);
        while (!HasRequiredResourceToPlayLevel(false) && _levelNodesBarDialog.Exists() && _levelNodesBarDialog.IsOpen) yield return null;
        PreLevelActive = false;
        while (Journeys.IsUnderWay) yield return null; // the map behind it was just changing its region
        HandleAnswer(answer[0]);
    }

    private void HandleAnswer(string? answer)
    {
        switch (answer)
        {
            case "PLAY" or "PlayNoCloseAction" when HasRequiredResourceToPlayLevel(false):
                OnStartLevel();
                Leave();
                return;
            case "PLAY" or "PlayNoCloseAction":
                PushGetLivesState(_selectedLevel);
                return;
            case "FriendLevelNode" or "CHAPTER" or "Event":
                return;
        }

        Leave();
        if (TransitionManager.Instance.OrNull() is not { } transitions) return;
        transitions.LoadLevels = true;
        if (JXGameStateManager.Instance.OrNull()?.CurrentState is GameState) transitions.ToggleBetweenGameAndOtherStates(null);
    }

    private IEnumerator PreLevel(ProtoArcadeLevel level)
    {
        if (OpeningDialog || !PLD.Exists()) yield break;
        OpeningDialog = true;
        try
        {
            while (JXUIManager.HasLoaded && JXUIManager.Instance!.AnyOpenDialogsExcept<LevelNodesBarDialog>()) yield return null;
            ReportLoadingTime();
            yield return null;
            do
            {
                level = _selectedLevel ?? level; // the player may have moved on meanwhile
                var isHere = true;
                if (_gamePM.OrNull()?.GetLevelUnlocked(level) == true) yield return FetchContent(level.levelNum, error => isHere = error == null);
                if (!isHere) yield break;
            }
            while (_selectedLevel != null && _selectedLevel != level);

            if (!PLD.Exists() || _selectedLevel == null) yield break; // the player has left meanwhile, or looks at what is no level
            PreLevelActive = true;
            PLD.Setup(level, _changedPowerupID, !_gamePM.Exists() || !_gamePM.GetLevelUnlocked(level));
            _changedPowerupID = "";
            AnimatePreLevel(PreLevelMotion.Intro);
        }
        finally
        {
            OpeningDialog = false;
        }
    }

    /// <summary>What the level needs and isn't here yet comes first; if it can't, the player hears why.</summary>
    private static IEnumerator FetchContent(int level, Action<Exception?> whenDone)
    {
        if (DLCCoordinatorBase.Instance.OrNull() is not { } content) return Enumerable.Empty<object>().GetEnumerator();
        return CoroutineExtension.RunCoroutine(content.DoDlcCheckpoint(DlcGameStateFactory.BuildDlcGameStateForLevel(level)), (_, error) =>
        {
            if (error != null) content.UICoordinator?.HandleException(error, false);
            whenDone(error);
        });
    }

    private IEnumerator FetchMoreLevels(int last)
    {
        yield return FetchContent(_lastLevel + 1, static _ => { });
        if (!DevLoadingManager.GetAllLevels().Any(level => level.levelNum > _lastLevel && level.levelNum <= last)) yield break;
        Leave();
        PushState();
    }

    private void AnimatePreLevel(string trigger)
    {
        if (PLD.Exists()) PLD.Object.Get<Animator>()?.SetTrigger(trigger);
    }

    private static void ReportLoadingTime()
    {
        if (TransitionManager.postLevelDialogButtonHitTime > 0)
            StatManager.TrackLoadingTime(
                "screen_loading", TransitionManager.postLeveLScreen, StageClock.UnscaledNow - TransitionManager.postLevelDialogButtonHitTime);
        TransitionManager.postLevelDialogButtonHitTime = 0;
    }
}
