using System.Collections;

/// <summary>Runs a level: it opens a session for each attempt, has the board built, and gives its view a place on the stage.</summary>
public class GameFlow : RackBehaviour
{
    private const string StageName = "3DRoot";
    private const string ViewName = "View";

    private static GameFlow? _instance;

    /// <summary>What belongs to the running attempt and goes with it.</summary>
    private readonly List<SceneObject> _screens = [];

    private GameSession? _gameSession;
    private RackView? _rackView;

    /// <summary>The player can move for the first time since the last turn.</summary>
    public static event EventHandler? ReadyToMove;

    public static event EventHandler? NewLevel;
    public static event EventHandler? GameRestarted;

    public static GameFlow? Instance => _instance.OrNull();

    /// <summary>Sees the board and all around it. The scene sets it.</summary>
    public Camera? game3DCamera { get; set; }

    public Camera? Game3DCamera => game3DCamera.OrNull();

    /// <summary>Above the board's view; made anew for each attempt.</summary>
    public SceneObject? ViewRoot { get; private set; }

    public static GameFlow? GetGameFlow() => _instance.OrNull();

    public virtual void OnReadyToMove() => ReadyToMove?.Invoke(this, EventArgs.Empty);

    public void RestartLevel() => StartLevel(true, false);

    public void StartLevel(bool restart, bool forceTransitionToLevel)
    {
        if (restart || forceTransitionToLevel) StopAll();
        if (_gameSession.Exists()) _gameSession.Object.DestroyNow();
        _gameSession = Object.AddChild("GameSession").Add<GameSession>();
        GameSession.LevelRestarted = restart;
        GameSession.TransitionToLevel = restart || forceTransitionToLevel;
        CreateViewRoot();
        if (JXGlobals.GetManager<TransitionManager>()?.LevelLoadParameters is { } parameters) LoadLevelObjects(parameters);
        (restart ? GameRestarted : NewLevel)?.Invoke(this, EventArgs.Empty);
    }

    public void LoadLevelObjects(LevelLoadParameters parameters)
    {
        JXCrashReportingManager.LeaveBreadcrumb("LoadLevelObjects GameFlow");
        StartRoutine(WaitToLoadNewRack(parameters));
    }

    public void UnloadLevelObjects()
    {
        CreateViewRoot();
        StopAll();
    }

    /// <summary>Stands the view on the stage, in the size in which the board is shown.</summary>
    public void InitViewRootTransform(float scale)
    {
        if (!ViewRoot.Exists()) return;
        ViewRoot.SetParent(Object.Child(StageName) ?? Object.AddChild(StageName));
        ViewRoot.LocalPosition = CoreRackSettings.RotateAxis ? new Vector3(0, 3, 0) : Vector3.Zero;
        ViewRoot.LocalAngles = CoreRackSettings.RotateAxis ? new Vector3(90, 0, 0) : Vector3.Zero;
        ViewRoot.LocalScale = new Vector3(scale);
    }

    protected override void OnCreated() => _instance = this;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_instance == this) _instance = null;
    }

    private IEnumerator WaitToLoadNewRack(LevelLoadParameters parameters)
    {
        JXCrashReportingManager.LeaveBreadcrumb("WaitToLoadNewRack Begin");
        yield return DoWaitForDeferredObjectDestruction();
        RackNotifications.RaiseWillCreateRackDef(parameters);
        _gameSession!.CreateRackForLevel(parameters);
        _rackView = GameSession.RackView.OrNull();
        if (_rackView.Exists()) _screens.Add(_rackView.Object);
        RackNotifications.RaiseRackLoaded();
        JXCrashReportingManager.LeaveBreadcrumb("WaitToLoadNewRack End");
    }

    private void CreateViewRoot()
    {
        if (ViewRoot.Exists()) ViewRoot.Destroy();
        ViewRoot = Object.AddChild(ViewName);
    }

    private void StopAll()
    {
        foreach (var screen in _screens)
            if (screen.Exists()) screen.Destroy();
        _screens.Clear();
    }
}
