using System.Collections;
using static Stage.Ui;

/// <summary>
/// The levels in a row, as far as the player has come and a little further. Wherever the row comes to rest, the level in its middle is chosen.
/// Only as many nodes are made as fit on the screen; they change places while the row moves.
/// </summary>
[Dialog(Results = ["PLAY", "BACK"])]
public partial class LevelNodesBarDialog : ModalDialog, IHasLayout
{
    private const float StripHeight = 176;
    private const float StripPlace = -258;
    private const float Margin = 36;
    private const float NodeDistance = 132;
    private const float Wave = 11;

    /// <summary>Units a second: slower than this the row has made up its mind.</summary>
    private const float Slow = 320;

    private readonly List<LevelNode> _levelNodeCells = [];
    private readonly List<SceneObject> _steps = [];
    private List<ProtoArcadeLevel> _levelsToUse = [];
    private LevelNodesBarState? _levelNodesBarState;
    private ProtoArcadeLevel? _selectedLevel;
    private Box _strip = null!;
    private Panel _panel = null!;
    private ScrollView _view = null!;
    private SceneObject _row = null!;
    private Label _region = null!;
    private int _firstShown = -1;
    private bool _scrolling;
    private bool _isClosing;
    private bool _isReady;

    private int MiddleIndex => Math.Clamp((int)MathF.Round(-_view.Object.LocalPosition.X / NodeDistance), 0, Math.Max(0, _levelsToUse.Count - 1));

    public Element Layout() => new Element("Levels", null).Loose().Do(root =>
    {
        Frame("panel-large", 0, 0, Space(0)).Named("Strip").Shape(box => (box.FixedHeight, _strip) = (StripHeight, box)).Add<HitArea>()
            .Do(strip => strip.AddChild("View", view =>
            {
                view.Add<Panel>(panel => (panel.Clips, panel.ClipSoftness, _panel) = (true, new(30, 0), panel));
                view.Add<HitArea>();
                view.Add<ScrollView>(scroll => (scroll.Directions, _view) = (ScrollDirections.Horizontal, scroll));
                _row = view.AddChild("Row");
            }))
            .Over(0, .5f, Arrow("arrow-left", -1))
            .Over(1, .5f, Arrow("arrow-right", 1))
            .Over(0, 0, Ribbon("teal", "", 36).With<Label>(label => _region = label), 150, 6)
            .Over(1, 0, Close(50).Answers("BACK", true), -26, 4)
            .Do(strip => strip.LocalPosition = new(0, StripPlace, 0)).Build(root);
        PreLevelDialog.Build(root);
    });

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        HUDTween.RaiseTween(HUDTweenType.UILevelNodes);
        if (!ManagerSetup(null))
        {
            JXUIManager.Instance.OrNull()?.CloseDialog(Object);
            return;
        }

        UIGameNotifications.LevelNodePressed += OnLevelNodePressed;
        GameNotifications.HudElementPressed += OnHudElementPressed;
        Screen.Resized += Fit;
        _view.DragStarted += OnDragStarted;
        _view.DragEnded += OnDragFinished;
        _levelsToUse = _levelNodesBarState!.ProtoArcadeLevels;
        Fit();
        StartRoutine(delayedSetup());
    }

    /// <summary>Binds the dialog to the state that it belongs to; false if there is none.</summary>
    public bool ManagerSetup(LevelNodesBarState? overrideState)
    {
        _levelNodesBarState = overrideState.OrNull() ?? JXGlobals.GetManager<JXGameStateManager>()?.GetStateFromStack<LevelNodesBarState>();
        if (_levelNodesBarState.Exists()) return true;
        JXDebugLog.SplunkLog("LevelNodesBarDialog - Could not find LevelNodesBarState, something is very wrong!", JXDebugLog.ErrorType.NullReference);
        return false;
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
        if (index < 0 || _isClosing || !_isReady || !_levelNodesBarState.Exists()) return;
        if (level.IsEndOfContent) UIGameNotifications.RaiseEndOfContentNodePressed();
        if (_selectedLevel != level) _levelNodesBarState.ClosePreLevelDialog();
        _selectedLevel = level;
        _scrolling = false;
        SpringMover.Begin(_view.Object, new(-index * NodeDistance, 0, 0), 9);
        ShowRegion(level);
        _levelNodesBarState.LevelNodePressed(level, level.IsEndOfContent || GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(level) != true);
    }

    public override void OnClose()
    {
        _isClosing = true;
        base.OnClose();
    }

    protected override void OnFrame()
    {
        if (!_isReady) return;
        ShowNodes();
        if (!_scrolling || MathF.Abs(_view.Speed.X) > Slow) return;
        _scrolling = false;
        OnLevelNodePressed(_levelsToUse[MiddleIndex], false);
    }

    protected override void OnDestroyed()
    {
        HUDTween.RaiseReset(HUDTweenType.UILevelNodes);
        RestoreEventMask();
        UIGameNotifications.LevelNodePressed -= OnLevelNodePressed;
        GameNotifications.HudElementPressed -= OnHudElementPressed;
        Screen.Resized -= Fit;
    }

    private Element Arrow(string mark, int way) => Press("round-white", Mark(mark, 30, TextStyle.Ink), 60).Named(way < 0 ? "Left" : "Right").OnClick(() =>
    {
        var index = _levelsToUse.IndexOf(_selectedLevel!) + way;
        if (index >= 0 && index < _levelsToUse.Count) OnLevelNodePressed(_levelsToUse[index], false);
    });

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
        else OnLevelNodePressed(_levelsToUse[index], false);
    }

    private void ShowRegion(ProtoArcadeLevel level)
    {
        _region.Text = level.Region?.nameLocKey is { } key ? QLoc.T("Regions", key) : "";
        _region.Object.GetAbove<Box>()!.Object.Parent!.IsActive = _region.Text != "";
    }

    private void OnDragStarted()
    {
        _scrolling = false;
        ClosePreLevelDialog();
    }

    private void OnDragFinished() => _scrolling = true;

    private void OnHudElementPressed() => JXUIManager.Instance.OrNull()?.CloseDialog(Object);

    /// <summary>The strip is as wide as the window lets it be.</summary>
    private void Fit()
    {
        var width = UiRoot.ScreenSize.X - 2 * Margin;
        _strip.FixedWidth = width;
        _strip.Change();
        var clip = Rect.Around(default, new(width - 60, StripHeight + 20));
        _panel.BaseClip = clip;
        _view.FixedContent = new Rect(clip.Left, clip.Bottom, clip.Width + Math.Max(0, _levelsToUse.Count - 1) * NodeDistance, clip.Height);
        _firstShown = -1;
    }

    /// <summary>Gives each node the level at its place.</summary>
    private void ShowNodes()
    {
        var count = (int)(_panel.BaseClip.Width / NodeDistance) + 3;
        var first = Math.Max(0, MiddleIndex - count / 2);
        if (first == _firstShown) return;
        _firstShown = first;
        while (_levelNodeCells.Count < count)
        {
            _steps.Add(Row(7, [.. Enumerable.Repeat(0, 3).Select(_ => Icon("dot", 9))]).Build(_row));
            _levelNodeCells.Add(LevelNode.Build(_row).Get<LevelNode>()!);
        }

        var current = GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0;
        for (var i = 0; i < _levelNodeCells.Count; i++)
        {
            // Each index keeps its node for as long as it is seen.
            var index = first + ((i - first % _levelNodeCells.Count + _levelNodeCells.Count) % _levelNodeCells.Count);
            var (node, step) = (_levelNodeCells[i], _steps[i]);
            node.Object.IsActive = index < _levelsToUse.Count;
            step.IsActive = index < _levelsToUse.Count - 1;
            if (!node.Object.IsActive) continue;
            node.Object.LocalPosition = PlaceOf(index);
            step.LocalPosition = (PlaceOf(index) + PlaceOf(index + 1)) / 2;
            var level = _levelsToUse[index];
            if (node.Level == level) continue;
            node.Object.Name = "Level " + level.name;
            node.Setup(level, false, level.levelNum == current && !level.IsEndOfContent);
            if (node == _nextLevelNode) node.SetLockedOverride(true);
            if (level.levelNum == current) node.Bouncer.StartBounce();
            else node.Bouncer.StopBounce();
        }
    }

    private LevelNode? NodeOf(int index) => _levelNodeCells.Find(node => node.Object.IsActive && index < _levelsToUse.Count && node.Level == _levelsToUse[index]);

    private static Vector3 PlaceOf(int index) => new(index * NodeDistance, index % 2 == 0 ? Wave : -Wave, 0);
}
