using System.Collections;
using MarzelMatch.DLC;
using MarzelMatch.DLC.Exceptions;

/// <summary>
/// The first thing in the game: shows the loading screen, sees to the content, and brings in the scene whose managers the
/// start-up manager then wakes. It leaves when the map is there.
/// </summary>
public class JXBootstrap : Component
{
    public const string GlobalScene = "Globals";

    private const double ShortTimeout = 10;
    private const double Timeout = 60;
    private const float ResolutionWait = .1f;

    /// <summary>Dialogs that must open at once when they are needed for the first time.</summary>
    private static string[] _preloaded = ["UITemplateFolder/PreLevelDialog.prefab", "UITemplateFolder/PostLevelWinDialog.prefab"];

    private const string FirstTimeKey = "JXBootstrapFirstTime";

    private static JXBootstrap? instance;
    private static string previousErrorMessages = "";
    private static double loadStart;
    private static string? lastException;

    /// <summary>Plays once, before the very first loading screen.</summary>
    public Template? FirstTimeLoadingTemplate;

    private LoadingScreenController _loadingScreen = null!;
    private bool _isOpeningLeft;
    private float resolutionRatio = 1;

    /// <summary>The scene with which the game begins.</summary>
    public static string Scene => "Bootstrap";

    public static JXBootstrap? Instance => instance.OrNull();

    /// <summary>What went wrong in this load.</summary>
    public static List<string> ErrorLists { get; private set; } = [];

    public static bool LoadComplete { get; private set; }

    /// <summary>Why there is not even a first screen.</summary>
    public static Exception? Fault { get; private set; }

    public static void SetLoadComplete() => LoadComplete = true;

    public static void ShowErrorMessage(string text) => ErrorLists.Add(text);

    public static string GetErrorMessages() => string.Join("\n", ErrorLists);

    /// <summary>What the player can tell whoever helps him: the version, who he is if that is known, and what went wrong.</summary>
    public static string GetNotes()
    {
        List<string> notes = ["Version: " + JXPlugin.GetBundleVersion()];
        if (JXGameManager.PlayerID != 0) notes.Add("Player Id: " + JXGameManager.PlayerID);
        notes.AddRange(ErrorLists.Select(static text => "CS: " + text));
        return string.Join('\n', notes);
    }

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
        JXStartupManager.Passed += Count;
        StartRoutine(LoadingTracker());
        PicturesAhead.BringTitle();
        Packages.Init();
        JXTimers.SetMilestone("JXBootstrap");
        _ = JXUIHelper.NativeResolution; // as the window is now
        resolutionRatio = JXUIHelper.SetOptimalResolutionForLocale(JXPlugin.GetDefaultLocale().ToLowerInvariant());
        JXGlobals.LogBootTimeTaken("BootStrap");
    }

    protected override void OnFirstRun()
    {
        JXGlobals.LogBootTimeTaken("JXBootstrap->Start");
        StartRoutine(GuardedRoutine.Run(Go(), End));
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused && !LoadComplete) LogLoadStatus("AppBackgrounded");
    }

    protected override void OnDestroyed()
    {
        StageLog.Written -= Remember;
        JXStartupManager.Failed -= ShowFailure;
        JXStartupManager.Passed -= Count;
    }

    private static void Count(string phase) => StatManager.TrackCount("performance", "mixing_choc", phase, JXPlugin.GetModel(),
        Environment.OSVersion.VersionString, JXPlugin.GetBundleVersion(), "", (int)(JXDateTime.Now - JXGlobals.GetStartTime()).TotalMilliseconds);

    private static void Remember(LogKind kind, string message, Exception? error)
    {
        if (error != null) lastException = $"{error.Message}\n{error.StackTrace}";
    }

    private IEnumerator Go()
    {
        JXGlobals.LogBootTimeTaken("JXBootstrap->GoStart");
        if (resolutionRatio != 1) yield return Wait.Seconds(ResolutionWait);
        JXGlobals.LogBootTimeTaken("JXBootstrap->FirstLoadStart");
        var isFirstTime = FirstTimeLoadingTemplate != null && Preferences.GetInt(FirstTimeKey) == 0;
        if (isFirstTime) yield return ShowFirstTime(FirstTimeLoadingTemplate!);
        JXGlobals.LogBootTimeTaken("JXBootstrap->FirstLoadEnd");
        // The opening ends in white, and out of white comes the title; who leaves it early sees the title's picture meanwhile.
        _loadingScreen = LoadingScreenController.Create(isFirstTime, isFirstTime && !_isOpeningLeft);
        _loadingScreen.TryAgainClicked += (_, _) => JXGameManager.Reload();
        _loadingScreen.TryLoadingAnywayClicked += static (_, _) => Begin(static content => content.RefuseNewerContent());
        _loadingScreen.TryDownloadingAFixClicked += static (_, _) => Begin(static content => content.FetchContentAnew());

        while (GameProtoDatabase.Loaded || QLocManager.Loaded) yield return null; // the game is loaded anew, and what it had read isn't gone yet
        JXGlobals.LogBootTimeTaken("DLC Begin");
        Exception? failure = null;
        yield return CoroutineExtension.RunCoroutine(DLCCoordinatorBase.Startup(_loadingScreen, BuildInfo.Current), (_, error) => failure = error);
        JXGlobals.LogBootTimeTaken("DLC End");
        if (failure != null)
        {
            StageLog.Error("The game's content can't be used", failure);
            ShowErrorMessage(failure.Message);
            // The content isn't to blame.
            if (failure is OutOfStorageException or UnauthorizedAccessException) DLCCoordinatorBase.Instance.OrNull()?.ClearCrashCount();
            switch (failure)
            {
                case OutOfStorageException:
                    _loadingScreen.ShowOutOfStorage();
                    break;
                case UnauthorizedAccessException:
                    _loadingScreen.ShowUnauthorizedAccess();
                    break;
                default:
                    ShowWayOut(failure.Message, failure is IOException);
                    break;
            }

            yield break;
        }

        if (Scenes.IsLoaded(GlobalScene)) Scenes.Unload(GlobalScene);
        JXGlobals.LogBootTimeTaken("JXBootstrap-> Globals Loaded");
        foreach (var dialog in _preloaded) JXAssetManager.LoadAsyncWithCallback<Template>(dialog, null, JXAssetManager.CachePolicy.EvictManually);
        JXGlobals.LogBootTimeTaken("JXBootstrap-> Async Loaded Templates");
        yield return Scenes.LoadBeside(GlobalScene);
        JXGlobals.LogBootTimeTaken("JXBootstrap-> Scene Load Done");
        JXTimers.SetMilestone("JXBootstrap Globals");
        JXGlobals.LogBootTimeTaken("Bootstrap->go");
        JXTimers.SetMilestone("JXBootstrap Done");
    }

    /// <summary>Goes on when everything in it that can end has ended.</summary>
    private IEnumerator ShowFirstTime(Template template)
    {
        Preferences.Set(FirstTimeKey, 1);
        PlayerPrefsUtils.Save("JXboot.Start");
        var stage = UiRoot.Create("FirstTime").Object;
        stage.GetBelow<Camera>()!.Background = Color.White; // as the next screen's
        var waiting = 0;
        foreach (var phase in template.Copy(stage).All<IBootstrapPhaseFinished>())
        {
            waiting++;
            phase.Finished += () =>
            {
                waiting--;
                _isOpeningLeft |= phase is FirstTimeIntroSequence { IsLeft: true };
            };
        }

        while (waiting > 0) yield return null;
        stage.Destroy();
    }

    /// <summary>An error that nobody had counted on. Without a screen that could say so, the game ends with it.</summary>
    private void End(Exception error)
    {
        StageLog.Error("The game can't start", error);
        ShowErrorMessage(error.Message);
        if (_loadingScreen.OrNull() is { } screen) screen.ShowFailure(error.Message);
        else (Fault, Screen.IsClosing) = (error, true);
    }

    private void ShowFailure(string reason)
    {
        ShowErrorMessage(reason);
        if (_loadingScreen.Exists()) ShowWayOut(reason);
    }

    /// <summary>What has happened stands among the notes at the window's edge, too.</summary>
    private void ShowWayOut(string reason, bool isDamaged = false)
    {
        if (DLCCoordinatorBase.Instance.OrNull() is { HasNewerContent: true }) _loadingScreen.ShowTechnicalDifficultiesElements(true, true, null);
        else _loadingScreen.ShowFailure(reason, isDamaged);
    }

    /// <summary>The game anew, with other content.</summary>
    private static void Begin(Action<DLCCoordinatorBase> change)
    {
        if (DLCCoordinatorBase.Instance.OrNull() is { } content) change(content);
        JXGameManager.Reload();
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
