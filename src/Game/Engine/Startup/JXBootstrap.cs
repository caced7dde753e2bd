using System.Collections;
using MarzelMatch.DLC;

/// <summary>
/// The first thing in the game: shows the loading screen, sees to the content, and brings in the scene whose managers the
/// start-up manager then wakes. It leaves when the map is there.
/// </summary>
public class JXBootstrap : Component
{
    public const string GlobalScene = "Globals";

    private const double ShortTimeout = 10;
    private const double Timeout = 60;

    /// <summary>Dialogs that must open at once when they are needed for the first time.</summary>
    private static string[] _preloaded = ["UITemplateFolder/PreLevelDialog.prefab", "UITemplateFolder/PostLevelWinDialog.prefab"];

    private static JXBootstrap? instance;
    private static string previousErrorMessages = "";
    private static double loadStart;
    private static string? lastException;

    private LoadingScreenController _loadingScreen = null!;

    /// <summary>The scene with which the game begins.</summary>
    public static string Scene => "Bootstrap";

    public static JXBootstrap? Instance => instance.OrNull();

    /// <summary>What went wrong in this load.</summary>
    public static List<string> ErrorLists { get; private set; } = [];

    public static bool LoadComplete { get; private set; }

    public static void SetLoadComplete() => LoadComplete = true;

    public static void ShowErrorMessage(string text) => ErrorLists.Add(text);

    public static string GetErrorMessages() => string.Join("\n", ErrorLists);

    /// <summary>The game is loaded anew: the errors so far are remembered as earlier ones.</summary>
    public static void ClearErrorMessages()
    {
        previousErrorMessages += GetErrorMessages();
        ErrorLists.Clear();
    }

    /// <summary>Tells the log how far a load is that takes too long.</summary>
    public static void LogLoadStatus(string status) => JXDebugLog.SplunkLog(
        $"GameLoad&status={status}&time={StageClock.RealNow - loadStart}&reloads={JXGameManager.ReloadCount}&jxstartup={JXStartupManager.GetStatusString()}"
        + $"&jxbootstrap={previousErrorMessages}{GetErrorMessages()}{(lastException == null ? "" : "&exception=" + lastException)}", "GameLoad");

    /// <summary>The main menu stands; nobody needs the boot any more.</summary>
    public void KillBootStrap()
    {
        JXGlobals.LogBootTimeTaken("Bootstrap->Kill");
        instance = null;
        Object.Destroy();
    }

    protected override void OnCreated()
    {
        if (instance.Exists())
        {
            JXDebugLog.SplunkLog("JXBootstrap awake already present", "JXBootstrap");
            Object.Destroy();
            return;
        }

        instance = this;
        JXGlobals.MainThread = Thread.CurrentThread;
        JXGlobals.SetStartTime();
        StageLog.Written += Remember;
        JXStartupManager.Failed += ShowFailure;
        StartRoutine(LoadingTracker());
        JXCrashReportingManager.LeaveBreadcrumb("App Awake");
        JXTimers.SetMilestone("JXBootstrap");
        JXGlobals.LogBootTimeTaken("BootStrap");
    }

    protected override void OnFirstRun() => StartRoutine(Go());

    protected override void OnPause(bool isPaused)
    {
        if (isPaused && !LoadComplete) LogLoadStatus("AppBackgrounded");
    }

    protected override void OnDestroyed()
    {
        StageLog.Written -= Remember;
        JXStartupManager.Failed -= ShowFailure;
    }

    private static void Remember(LogKind kind, string message, Exception? error)
    {
        if (error != null) lastException = $"{error.Message}\n{error.StackTrace}";
    }

    private IEnumerator Go()
    {
        JXGlobals.LogBootTimeTaken("JXBootstrap->GoStart");
        _loadingScreen = LoadingScreenController.Create();
        _loadingScreen.TryAgainClicked += (_, _) => JXGameManager.Reload();

        JXGlobals.LogBootTimeTaken("DLC Begin");
        Exception? failure = null;
        yield return GuardedRoutine.Run(DLCCoordinatorBase.Startup, error => failure = error);
        JXGlobals.LogBootTimeTaken("DLC End");
        if (failure != null)
        {
            StageLog.Error("The game's content can't be used", failure);
            ShowErrorMessage(failure.Message);
            if (failure is UnauthorizedAccessException) _loadingScreen.ShowUnauthorizedAccess();
            else _loadingScreen.ShowFailure(failure.Message);
            yield break;
        }

        foreach (var dialog in _preloaded) JXAssetManager.LoadAsyncWithCallback<Template>(dialog, null, JXAssetManager.CachePolicy.EvictManually);
        if (Scenes.IsLoaded(GlobalScene)) Scenes.Unload(GlobalScene);
        yield return Scenes.LoadBeside(GlobalScene);
        JXTimers.SetMilestone("JXBootstrap Globals");
        JXGlobals.LogBootTimeTaken("Bootstrap->go");
        JXTimers.SetMilestone("JXBootstrap Done");
    }

    private void ShowFailure(string reason)
    {
        ShowErrorMessage(reason);
        if (_loadingScreen.Exists()) _loadingScreen.ShowFailure(reason);
    }

    /// <summary>A load that takes long is reported twice.</summary>
    private static IEnumerator LoadingTracker()
    {
        LoadComplete = false;
        loadStart = StageClock.RealNow;
        foreach (var (limit, status) in ((double, string)[])[(ShortTimeout, "TimeoutShort"), (Timeout, "Timeout")])
        {
            while (!LoadComplete && StageClock.RealNow - loadStart < limit) yield return null;
            if (LoadComplete) yield break;
            LogLoadStatus(status);
        }
    }
}
