namespace CoreRack;

/// <summary>
/// Scrolls a board that is larger than what shows of it. Nine rows (or as many columns as fit) are seen; when nothing is left to do in some of
/// them, the window goes on. While it moves nobody can play.
/// </summary>
public sealed partial class RackScrollManager(RackDef rackDef) : RackRoutineHelper
{
    private const int UsualWidth = 9;

    /// <summary>The way on which the window goes during play.</summary>
    public enum ScrollingDirection
    {
        Down = 0,
        Up = 1,
        Left = 2,
        Right = 3,
    }

    private readonly RackDef _rackDef = rackDef;
    private Rack _rack = null!;
    private ScrollingDirection _scrollingDirection;
    private float _scrollTimePerRow;
    private int _gameBoardScrollTimeRowsMin;
    private int _gameBoardScrollTimeRowsMax;
    private int _scrollHeightDelta;
    private int _scrollWidthDelta;
    private int _scrollPadding;
    private bool dropScrollTrigger;
    private bool panelScrollTrigger;
    private bool _wantsPreview = true;
    private float _overrideScrollTime;
    private float _overrideScrollPreviewTime;

    /// <summary>The first row, or column, that shows.</summary>
    public float GameBoardYoffsetCurrent;

    public float GameBoardXoffsetCurrent;

    /// <summary>...and the one that is to be first.</summary>
    public float GameBoardYoffsetDesired { get; private set; }

    public float GameBoardXoffsetDesired { get; private set; }

    public int RackVisibleBottomRowIndex { get; private set; }
    public int RackVisibleTopRowIndex { get; private set; } = RackDimension.kVisibleTilesHigh - 1;
    public int RackVisibleLeftColumnIndex { get; private set; }
    public int RackVisibleRightColumnIndex { get; private set; } = UsualWidth - 1;

    /// <summary>What shows begins here.</summary>
    public (int Row, int Column) Window => (RackVisibleBottomRowIndex, RackVisibleLeftColumnIndex);

    /// <summary>It jumps where it would scroll: nobody looks.</summary>
    public bool SkipScrolling { get; set; }

    public bool ScrollVertical { get; private set; } = true;

    /// <summary>Features whose pieces say where something is left to do.</summary>
    public List<RackFeature> ScrollTriggers { get; private set; } = [];

    /// <summary>The level begins with a look at all that is to come. A board that flies in does so where play begins.</summary>
    public bool ScrollPreviewEnabled => _wantsPreview && !(_rack.Exists() && _rack.HasIntro);

    /// <summary>Without that look, the window stands where play begins.</summary>
    public bool BeginsAtOnce => !ScrollPreviewEnabled || SkipScrolling;

    public int ScrollOffset { get; private set; }

    /// <summary>The board is larger than the window.</summary>
    public bool IsScrollingEnabled { get; private set; }

    public bool IsScrolling { get; private set; }

    /// <summary>How far the window is on its way to the last column and row: from 0 to 1.</summary>
    public Vector2 ShareOfWay => new(GameBoardXoffsetCurrent / Math.Max(1, LastColumnOffset), GameBoardYoffsetCurrent / Math.Max(1, LastRowOffset));

    private int LastRowOffset => _rack.Height - RackDimension.kVisibleTilesHigh;

    private int LastColumnOffset => _rack.Width - _rack.Dimension.kVisibleTilesWide;

    public ScrollingDirection GetScrollDirection() => _scrollingDirection;

    public bool RowIsOnScreen(int row) => row >= RackVisibleBottomRowIndex && row <= RackVisibleTopRowIndex;

    public bool ColumnIsOnScreen(int column) => column >= RackVisibleLeftColumnIndex && column <= RackVisibleRightColumnIndex;

    public bool IsInWindow(Vector2 place) =>
        place.Y >= RackVisibleBottomRowIndex
            && place.Y <= RackVisibleTopRowIndex
            && place.X >= RackVisibleLeftColumnIndex
            && place.X <= RackVisibleRightColumnIndex;

    public bool NeedsToScroll() => GameBoardYoffsetDesired != GameBoardYoffsetCurrent || GameBoardXoffsetDesired != GameBoardXoffsetCurrent;

    /// <summary>Its row will show once the window has arrived.</summary>
    public bool WillCoordBeVisible(Vector2 coord) =>
        coord.Y >= GameBoardYoffsetDesired && coord.Y <= GameBoardYoffsetDesired + RackDimension.kVisibleTilesHigh - 1;

    /// <summary>It won't come back to that cell.</summary>
    public bool HasPassed(Vector2 coord) => _scrollingDirection switch
    {
        ScrollingDirection.Down => coord.Y > RackVisibleTopRowIndex,
        ScrollingDirection.Up => coord.Y < RackVisibleBottomRowIndex,
        ScrollingDirection.Left => coord.X > RackVisibleRightColumnIndex,
        _ => coord.X < RackVisibleLeftColumnIndex,
    };

    /// <summary>What the level's script says of scrolling.</summary>
    public void GetScrollingRules(RackScript script)
    {
        ScrollTriggers = [];
        foreach (var word in script.Env.GetList("scroll_trigger").Select(static word => word.ToLowerInvariant()))
        {
            if (word == "drop") dropScrollTrigger = true;
            if (word == "panel") panelScrollTrigger = true;
            foreach (var feature in _rackDef.Features)
                if (feature.GetScrollingTrigger() == word) ScrollTriggers.Add(feature);
        }

        var direction = script.Env.Get("scroll_direction", "down");
        if (!Enum.TryParse(direction, true, out _scrollingDirection) || !Enum.IsDefined(_scrollingDirection))
            throw new LevelScriptException("scroll_direction", direction, "down, up, left or right");
        ScrollVertical = _scrollingDirection is ScrollingDirection.Down or ScrollingDirection.Up;
        _wantsPreview = script.Env.GetBool("scroll_preview", true);
        ScrollOffset = script.Env.GetInt("scroll_offset");
        _overrideScrollTime = script.Env.GetFloat("scroll_time");
        _overrideScrollPreviewTime = script.Env.GetFloat("scroll_preview_time");
        if (RackPlay.LevelRestarted && CoreRackSettings.GetSetting("Scroll_NoPreviewOnReplayLevel")) _wantsPreview = false;
    }

    public void Initialize(Rack rack, bool skipScrolling)
    {
        IsScrollingEnabled = rack.Height > RackDimension.kVisibleTilesHigh || rack.Width > rack.Dimension.kVisibleTilesWide;
        if (!IsScrollingEnabled) return;
        _rack = rack;
        InitializeDatabaseVars();
        InitScrollingTriggers();
        _currentAspectRatio = 0;
        PlaceWindow();
        SkipScrolling = skipScrolling;
        if (skipScrolling) (GameBoardYoffsetCurrent, GameBoardXoffsetCurrent) = (GameBoardYoffsetDesired, GameBoardXoffsetDesired);
        ShowRestingWindow();
        _rack.Signs.RaiseWindowMoved(true);
        if (BeginsAtOnce) OnGameBoardScrollComplete();
        _rack.Notifications.CascadeComplete += UpdateVisibleFruit;
        _rack.Notifications.ScrollCompleted += OnScrollCompleted;
    }

    /// <summary>While the next board is put together, it doesn't show yet.</summary>
    public void Unload()
    {
        StopMoving();
        IsScrollingEnabled = false;
        _rack.Notifications.CascadeComplete -= UpdateVisibleFruit;
        _rack.Notifications.ScrollCompleted -= OnScrollCompleted;
    }

    /// <summary>Where something is left to do.</summary>
    public ScrollingBounds GetRackScrollingBounds()
    {
        var bounds = ScrollingBounds.Empty;
        foreach (var trigger in ScrollTriggers) trigger.ProcessScrollingBounds(ref bounds);
        if (dropScrollTrigger && _rack.Progress.GetTargetsPiecesOnRack() is { } pieces)
            foreach (var piece in pieces.Values.SelectMany(static list => list)) bounds.Add(piece.Position);
        if (panelScrollTrigger) LimitToPanel(ref bounds);
        return bounds;
    }

    /// <summary>Each piece knows whether it lies in the window.</summary>
    private void UpdateVisibleFruit()
    {
        foreach (var piece in _rack.PieceManager.RackPiecesList)
            if (piece is { IsThere: true }) piece.SetInWindow(IsInWindow(piece.Position));
    }

    private void InitializeDatabaseVars()
    {
        _scrollHeightDelta = _scrollWidthDelta = CoreRackSettings.GetSetting("Scroll_Height_Delta");
        _scrollPadding = CoreRackSettings.GetSetting("Scroll_Padding");
        _scrollTimePerRow = _overrideScrollTime > 0 ? _overrideScrollTime : CoreRackSettings.GetSetting("Scroll_TimePerRow");
        _gameBoardScrollTimeRowsMin = CoreRackSettings.GetSetting("Scroll_TimeRowsMin");
        _gameBoardScrollTimeRowsMax = CoreRackSettings.GetSetting("Scroll_TimeRowsMax");
    }

    private void InitScrollingTriggers()
    {
        if (panelScrollTrigger) return;
        foreach (var feature in _rackDef.Features)
            if (feature is { AutoScrollTrigger: true, HasWinCondition: true } && !ScrollTriggers.Contains(feature)) ScrollTriggers.Add(feature);
        if (!ScrollTriggers.Exists(static trigger => trigger is RackFeatureMining)) return;
        // A mine shows whole new screens.
        (_scrollPadding, _scrollHeightDelta, _scrollWidthDelta) = (0, RackDimension.kVisibleTilesHigh, _rack.Dimension.kVisibleTilesWide);
    }

    /// <summary>Play begins at one end. With a preview, the window starts at the other.</summary>
    private void PlaceWindow()
    {
        var last = ScrollVertical ? LastRowOffset : LastColumnOffset;
        var begin = _scrollingDirection is ScrollingDirection.Down or ScrollingDirection.Left ? last : 0;
        var shown = ScrollPreviewEnabled ? last - begin : begin;
        if (ScrollVertical) (GameBoardYoffsetDesired, GameBoardYoffsetCurrent) = (begin, shown);
        else (GameBoardXoffsetDesired, GameBoardXoffsetCurrent) = (begin, shown);
    }

    /// <summary>A level of several screens goes on when the conditions of one are met.</summary>
    private void LimitToPanel(ref ScrollingBounds bounds)
    {
        if (!_rack.WinConditionsUpdated && !_rack.PanelTransitionRequested)
        {
            bounds = new ScrollingBounds(RackVisibleTopRowIndex, RackVisibleBottomRowIndex, RackVisibleRightColumnIndex, RackVisibleLeftColumnIndex);
            return;
        }

        var rest = _scrollPadding + ScrollOffset;
        switch (_scrollingDirection)
        {
            case ScrollingDirection.Down: bounds.rowMax = RackVisibleTopRowIndex - rest; break;
            case ScrollingDirection.Up: bounds.rowMin = RackVisibleBottomRowIndex + rest; break;
            case ScrollingDirection.Left: bounds.colMax = RackVisibleRightColumnIndex - rest; break;
            case ScrollingDirection.Right: bounds.colMin = RackVisibleLeftColumnIndex + rest; break;
        }

        _rack.PanelTransitionRequested = false;
    }

    private void OnScrollCompleted()
    {
        if (_rack.Exists()) _rack.TestWindow();
    }
}
