using System.Collections;

/// <summary>
/// The levels in a row, as far as the player has come and a little further. Wherever the row comes to rest, the level in its middle is chosen.
/// It is moved with the pointer, the wheel, the arrows at its ends and those of the keyboard.
/// </summary>
[Dialog(Results = ["PLAY", "BACK"])]
public partial class LevelNodesBarDialog : ModalDialog, IHasLayout, IWidgetEvents
{
    /// <summary>Units a second: slower than this the row has made up its mind.</summary>
    private const float Slow = 320;

    /// <summary>Whoever flicks again while the row still runs gets ahead faster each time, but not faster than this.</summary>
    private const float MomentumMultiplier = 2;
    private const float MaxMomentum = 4.3f;

    private List<ProtoArcadeLevel> _levelsToUse = [];
    private LevelNodesBarState? _levelNodesBarState;
    private ProtoArcadeLevel? _selectedLevel;
    private float _momentum = 1;
    private float _notches;
    private bool _scrolling;
    /// <summary>It is on its way out, and doesn't answer any more.</summary>
    public bool IsLeaving => Get<JXDialog>() is not { IsClosing: false };
    private bool _isReady;
    private bool _isHudAway;

    public ProtoArcadeLevel? SelectedLevel => _selectedLevel;

    bool IWidgetEvents.TakesWheel => true;

    /// <summary>Nothing lies over it, and it isn't busy showing how the player gets on.</summary>
    private bool CanChoose => _isReady && !IsLeaving && !_isInputOff && JXUIManager.Instance.OrNull()?.AnyOpenDialogsExcept<LevelNodesBarDialog>() == false;

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        _isHudAway = true;
        HUDTween.RaiseTween(HUDTweenType.UILevelNodes);
        if (!ManagerSetup(null))
        {
            Dialogs.Close(this);
            return;
        }

        UIGameNotifications.LevelNodePressed += OnLevelNodePressed;
        GameNotifications.HudElementPressed += OnHudElementPressed;
        Screen.Resized += Fit;
        _view.DragStarted += OnDragStarted;
        _view.DragEnded += OnDragFinished;
        _levelsToUse = setupArgs is [true, ProtoRegion { levels: { } levels }, ..] ? [.. levels] : _levelNodesBarState!.ProtoArcadeLevels;
        if (setupArgs is [true, ..] && FactoryRevealManager.GetFactoryRevealFromLevelName(_levelsToUse[0].name) is { } reveal) ShowReveal(reveal);
        Fit();
        StartRoutine(delayedSetup());
    }

    /// <summary>Binds the dialog to the state that it belongs to; false if there is none.</summary>
    public bool ManagerSetup(LevelNodesBarState? overrideState)
    {
        _levelNodesBarState = overrideState.OrNull() ?? JXGameStateManager.Instance.OrNull()?.GetStateFromStack<LevelNodesBarState>();
        if (_levelNodesBarState.Exists()) return true;
        JXDebugLog.SplunkLog("LevelNodesBarDialog - Could not find LevelNodesBarState, something is very wrong!", JXDebugLog.ErrorType.NullReference);
        return false;
    }

    /// <summary>The player may be pressing already what stands there.</summary>
    public override void OnClose()
    {
        base.OnClose();
        BringHudBack();
    }

    /// <summary>The chosen level is played.</summary>
    public void OnStartLevel()
    {
        StatManager.TrackCount("dialog", "pre_level_dialog", "play_button", "", "", SelectedLevel?.name, 1);
        (Result, Clicked) = ("PLAY", true);
    }

    public void JumpToCurrentNode()
    {
        var level = GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel();
        if (level != null) OnLevelNodePressed(level, false);
    }

    public void ClosePreLevelDialog() => _levelNodesBarState.OrNull()?.ClosePreLevelDialog();

    /// <summary>Chooses a level: it glides into the middle, and what it asks for is shown.</summary>
    public void OnLevelNodePressed(ProtoArcadeLevel level, bool isLocked)
    {
        var index = _levelsToUse.FindIndex(other => other.name == level.name);
        if (index < 0 || IsLeaving || !_isReady || !_levelNodesBarState.Exists()) return;
        if (level.IsEndOfContent)
        {
            UIGameNotifications.RaiseEndOfContentNodePressed();
            AfterLastLevel.CountStone();
        }

        if (_selectedLevel != level) _levelNodesBarState.ClosePreLevelDialog();
        _selectedLevel = level;
        _scrolling = false;
        _momentum = 1;
        SpringMover.Begin(_view.Object, new(-index * NodeDistance, 0, 0), 9);
        (_arrows[0].IsUsable, _arrows[1].IsUsable) = (index > 0, index < _levelsToUse.Count - 1);
        ShowRegion(level);
        ShowEnd(level.IsPlaceholder ? level : null);
        UiKeys.Select(null); // the arrows go on from here
        _levelNodesBarState.LevelNodePressed(level, level.IsPlaceholder || GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(level) != true);
    }

    /// <summary>One notch, one level.</summary>
    public void OnScroll(float notches)
    {
        _notches += notches;
        var whole = (int)_notches;
        _notches -= whole;
        if (whole != 0 && CanChoose) Step(-whole);
    }

    public bool OnKey(Key key)
    {
        if (key is not (Key.Left or Key.Right) || !CanChoose) return false;
        Step(key == Key.Left ? -1 : 1);
        return true;
    }

    protected override void OnFrame()
    {
        if (!_isReady) return;
        ShowNodes();
        if (!UiKeys.Selected.Exists() && CanChoose) UiKeys.Select(Object); // the arrows are for the row until the player points at something else
        if (!_scrolling || MathF.Abs(_view.Speed.X) > Slow) return;
        _scrolling = false;
        OnLevelNodePressed(_levelsToUse[MiddleIndex], false);
    }

    protected override void OnDestroyed()
    {
        BringHudBack();
        RestoreEventMask();
        UIGameNotifications.LevelNodePressed -= OnLevelNodePressed;
        GameNotifications.HudElementPressed -= OnHudElementPressed;
        Screen.Resized -= Fit;
    }

    /// <summary>What the levels are good for stands in the place of what each of them asks for.</summary>
    private void ShowReveal(ProtoFactoryReveal reveal)
    {
        Object.GetBelow<PreLevelDialog>(true)?.Object.Destroy();
        FactoryRevealDialog.BuildInto(_strip.Object.Parent!, reveal.id);
    }

    private void BringHudBack()
    {
        if (_isHudAway) HUDTween.RaiseReset(HUDTweenType.UILevelNodes);
        _isHudAway = false;
    }

    private void Step(int by)
    {
        var index = Math.Clamp(_levelsToUse.IndexOf(_selectedLevel!) + by, 0, _levelsToUse.Count - 1);
        if (_levelsToUse[index] != _selectedLevel) OnLevelNodePressed(_levelsToUse[index], false);
    }

    private IEnumerator delayedSetup()
    {
        yield return null;
        var state = _levelNodesBarState!;
        var index = Math.Clamp(state.CurrentProtoArcadeLevelIndex, 0, Math.Max(0, _levelsToUse.Count - 1));
        _view.MoveRelative(new(-index * NodeDistance - _view.Object.LocalPosition.X, 0));
        _isReady = true;
        ShowNodes();
        ShowRegion(_levelsToUse[index]);
        if (state.DoDelayedProgress) yield return doDelayedProgress(state, index);
        else OnLevelNodePressed(FindNews(state) ?? _levelsToUse[index], false);
    }

    /// <summary>What soon begins behind the last level is shown once by itself: a button leads back from there.</summary>
    private ProtoArcadeLevel? FindNews(LevelNodesBarState state) =>
        state.IsRevealRegion || state.StartingLevel != null || !AfterLastLevel.IsSoonNew ? null : _levelsToUse.Find(static level => level.IsEndOfContent);

    private void OnDragStarted()
    {
        _momentum = _scrolling ? MathF.Min(_momentum * MomentumMultiplier, MaxMomentum) : 1;
        _scrolling = false;
        ShowEnd(null);
        ClosePreLevelDialog();
    }

    private void OnDragFinished()
    {
        _view.Speed *= _momentum;
        _scrolling = true;
    }

    private void OnHudElementPressed() => Dialogs.Close(this);
}
