/// <summary>
/// Answers for the task list with nothing in it: Instance is null and the list comes back empty,
/// though IsEnabled says true. Callers therefore have to test Instance as well as the switch.
/// OpenMapMenuState is static and needs no instance: it pushes the map menu itself.
/// </summary>
public class MarzelTasksManager : Component
{
    public static MarzelTasksManager? Instance => null;

    public static new bool IsEnabled => true;

    public int ShouldShowBadge { get; set; }

    public List<MarzelTaskContainer> UpdateCurrentTasks(bool viewing, bool onStart) => [];

    public System.Collections.IEnumerator FocusOnSocketForTask(ProtoSocket? socket) => throw new NotImplementedException();

    public static void OpenMapMenuState(bool disableBackground, MapHUDMenuUIState.eMapHUDTabs defaultTab, MapHUDMenuUIState.TaskSorting sortingTask, string? toasterLocKey, bool waitForMapView)
    {
        // A missing JXUIManager gives null, which isn't true, so it doesn't block the menu; a
        // missing UIStateManager does.
        if (JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true || JXGlobals.GetManager<UIStateManager>() is not { } screens) return;
        screens._disableBackground = disableBackground;
        screens.PushUIState<MapHUDMenuUIState>();
    }

    public class MarzelTaskContainer
    {
        public bool IsComplete { get; private set; }
        public bool IsNew { get; private set; }
        public ProtoSocket? SocketData { get; private set; }
        public ProtoData? Data { get; private set; }
    }
}
