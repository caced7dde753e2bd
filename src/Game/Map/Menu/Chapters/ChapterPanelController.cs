using static Stage.Ui;

/// <summary>The journey beside the map: chapter above chapter, with the way through all of them. A tap on one leads there.</summary>
public sealed class ChapterPanelController : Component, ITabbedPanelController
{
    public const float Width = 392;

    private const float Height = 590;
    private const int LeastCards = 6;

    private List<RegionCellInfo> _cards = [];
    private SceneObject? _view;
    private int _previousPlayerLevel = -1;

    private static int PlayerLevel => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0;

    public void ActivatePanel()
    {
        if (_view.Exists()) _view.IsActive = true;
    }

    public void DeActivatePanel()
    {
        if (_view.Exists()) _view.IsActive = false;
    }

    public void RepositionPanels() { }

    /// <summary>Built anew only when the player has come farther.</summary>
    public void SetupChapterPanel(Label? title)
    {
        if (title.Exists()) title.Text = QLoc.T("Dialogs", "TabbedHUD_ChapterTitle");
        if (!_view.Exists() || PlayerLevel != _previousPlayerLevel) Build();
        ScrollToPlayer();
    }

    public void OnClickChangeRegion(RegionCellInfo chapter)
    {
        Get<TabbedPanel>()!.ResetTabsAndSlideTabOut();
        StatManager.TrackCount("ui_nav", "map", "Chapter_Tab", "click", chapter.regionName, GameProgressManager.GetLastUnlockedLevelName(), "", 1);
        if (MapRegionManager.Instance.OrNull() is { } map && map.GetCurrentRegion() != chapter.regionID) map.TransitionToDesiredRegion(chapter.regionID);
    }

    private void Build()
    {
        _view.OrNull()?.Destroy();
        _previousPlayerLevel = PlayerLevel;
        _cards = MapHUDMenuUIState.InitChapterMapData();
        while (_cards.Count < LeastCards)
            _cards.Add(new() { regionCount = _cards.Count, isRegionLocked = true, isFutureRegion = true, regionName = "REGION_NAME_OOC" });
        _cards.Reverse(); // the way leads upwards
        _view = Rows(Width, Height, ChapterCell.Height, _cards.Count, ChapterCell.Layout, (row, index) =>
            row.GetBelow<ChapterCell>(true)!.Setup(_cards[index], this)).Named("Chapters").Build(Object);
        _view.LocalPosition = new(16, -30, 0);
    }

    /// <summary>His chapter stands in the middle, if there is enough above and below it.</summary>
    private void ScrollToPlayer()
    {
        var own = Math.Max(0, _cards.FindIndex(static card => card.firstLevelOfRegion <= PlayerLevel && PlayerLevel <= card.lastLevelOfRegion));
        var seen = Height / ChapterCell.Height;
        if (_cards.Count > seen) _view!.GetBelow<ScrollView>(true)!.SetDragAmount(0, Math.Clamp((own + .5f - seen / 2) / (_cards.Count - seen), 0, 1), true);
    }
}
