using System.Collections;

/// <summary>
/// The menu over the map and the rooms: a sheet with tabs. It knows which tab is open and what waits in them, and leads the player on when it
/// closes. A tab needs its own managers only, so one that is missing takes nothing away from the others.
/// </summary>
public partial class MapHUDMenuUIState : UIState
{
    public enum eMapHUDTabs
    {
        eATMenu = 0,
        eATSocial = 1,
        eATSettings = 2,
        eAtTasks = 3,
        eAtCollections = 4,
        eATChapters = 5,
    }

    public enum TaskSorting
    {
        sortingTaskDefault = 0,
        sortingTaskReveal = 1,
        sortingTaskLostNote = 2,
    }

    private const string Template = "MapHUDMenu";

    public eMapHUDTabs ActiveTab = eMapHUDTabs.eATMenu;

    /// <summary>The opener named a tab, or the menu was open before: it comes back with the tab it had.</summary>
    public bool OverrideDefaultActiveTab;

    public TaskSorting SortingTask;

    /// <summary>Why it opened by itself: Marzel says so. Empty when the player has opened it.</summary>
    public string ToasterLocKey = "";

    /// <summary>What stands above the player's screen while it is open.</summary>
    public MapHUDMenuView? View => _dialog.OrNull()?.Object.GetBelow<MapHUDMenuView>();

    public override void OnEnterState()
    {
        if (!OverrideDefaultActiveTab)
        {
            ActiveTab = MarzelTasksManager.IsEnabled ? eMapHUDTabs.eAtTasks : eMapHUDTabs.eATChapters;
            OverrideDefaultActiveTab = true;
        }

        _scrimType = UIStateManager.eSpecialScrimType.eSST_MapHUDMenu;
        HUDTween.RaiseTween(HUDTweenType.disperse);
        if (MapHUDMenuTemplates.HasTurned) Manager.OrNull()?.RecreateScrimOnNextShow();
        base.OnEnterState();
        Listen(true);
        HousePictures.PaintAhead();
        StartRoutine(MapHUDMenuRoutine());
    }

    public override void OnExitState()
    {
        base.OnExitState();
        Listen(false);
        StopRoutines();
        HUDTween.RaiseReset(HUDTweenType.disperse);
        _dialog.OrNull()?.Object.Destroy();
        _dialog = null;
    }

    public override void CloseDialog(string result)
    {
        if (!_dialog.Exists()) return;
        _dialog._result = result;
        _dialog.CloseDialog();
    }

    public override void Leave()
    {
        if (Manager.OrNull() is not { } screens) return;
        if (_dialog.OrNull()?._result == "CLOSE") screens.ResetStackToDefault();
        else screens.PopUIState(this);
    }

    /// <summary>What friends have sent.</summary>
    public static int GetSocialNotifsCount() =>
        Math.Min(
            MapHUDNotifBadge.kMaxNotifCount,
            (InboxManager.Instance.OrNull()?.GetUnprocessedCount(false) ?? 0) + (SquadsManager.Instance.OrNull()?.CountNews() ?? 0));

    protected override void OnDestroyed() => Listen(false);

    private IEnumerator MapHUDMenuRoutine()
    {
        if (!OpenMenu())
        {
            Manager.OrNull()?.PopUIState(this); // else nothing would lead out of it
            yield break;
        }

        while (_dialog.OrNull() is { _isOpen: true }) yield return null;
        Leave();
    }

    private bool OpenMenu()
    {
        if (Manager.OrNull() is not { } screens || JXProtoDatabase.GetDataByTypeAndId<ProtoTemplate>(Template) is not { templatePath: { } path }) return false;
        if (JXAssetManager.LoadPrefab(path) is not { } template) return false;
        _dialog = template.Copy(screens.GetUIStateRoot()).Get<UIStateOrientationController>();
        return _dialog.Exists();
    }

    private void Listen(bool isOpen)
    {
        UIGameNotifications.OnSocialTabPressed -= OpenSocialTab;
        UIGameNotifications.OnSettingsTabPressed -= OpenSettingsTab;
        UIGameNotifications.OnTasksTabPressed -= OpenTasksTab;
        UIGameNotifications.OnChapterTabPressed -= OpenChapterTab;
        Screen.Resized -= TurnWithWindow;
        if (!isOpen) return;
        Screen.Resized += TurnWithWindow;
        UIGameNotifications.OnSocialTabPressed += OpenSocialTab;
        UIGameNotifications.OnSettingsTabPressed += OpenSettingsTab;
        UIGameNotifications.OnTasksTabPressed += OpenTasksTab;
        UIGameNotifications.OnChapterTabPressed += OpenChapterTab;
    }

    private void TurnWithWindow()
    {
        if (!MapHUDMenuTemplates.HasTurned) return;
        Manager.OrNull()?.RecreateScrim();
        (_dialog as UIStateOrientationController).OrNull()?.MakeAnew();
    }

    private void OpenSocialTab() => Open(eMapHUDTabs.eATSocial);

    private void OpenSettingsTab() => Open(eMapHUDTabs.eATSettings);

    private void OpenChapterTab() => Open(eMapHUDTabs.eATChapters);

    private void OpenTasksTab()
    {
        if (MarzelTasksManager.IsEnabled) Open(eMapHUDTabs.eAtTasks);
    }

    private void Open(eMapHUDTabs tab)
    {
        if (View.OrNull() is not { } view) return;
        ActiveTab = tab;
        view.SetActiveTab(tab);
    }
}
