using System.Collections;
using Orvane.Core.OstelScriptHelper;
using Orvane.Core.OstelUtil;

public partial class JXGameManager
{
    private const int kMapStateTimeout = 300;
    private const string MapScene = "Map";

    /// <summary>Scenes that come beside this one, such as the HUD's.</summary>
    public List<string> scenesToLoad = [];

    private bool hudLoaded;
    private bool zonesLoaded;

    /// <summary>What the services stand on: they are built once for all loads.</summary>
    private static readonly string[] reloadNodeBlacklist =
        [OstelThreadDispatcher.ObjectName, QKITComponent.ObjectName, PluginCallbackBridge.ObjectName, OrvaneNativeCallbacks.GAME_OBJECT];

    private readonly RoutineHandle _systemMessages = new();
    private readonly RoutineHandle _changedMessages = new();

    /// <summary>How often the game was loaded anew in this process.</summary>
    public static int ReloadCount { get; private set; }

    /// <summary>Takes the running game away and starts it again.</summary>
    public static void Reload()
    {
        ReloadCount++;
        JXCrashReportingManager.LeaveBreadcrumb("App Reload");
        JXSystemMessageManager.checkingSystemMessages = false;
        JXBootstrap.ClearErrorMessages();
        JXGlobals.LogBootTimeTaken("Reload");
        JXGlobals.SetOverrideStartTime("Reload");
        JXGlobals.SetStartTime();
        if (JXUIManager.HasLoaded) JXUIManager.Instance!.ForceCloseAllDialogs();
        if (Instance.OrNull() is { HasUnsaved: true }) SaveUserBlobImmediate(true);
        DevLoadingManager.ReloadInitialize();
        JXEngineNotifications.RaiseGameReload();
        JXEngineNotifications.ClearGameDidLoad();
        JXEngineNotifications.ClearMainHudReady();
        JXGlobals.Reset();
        foreach (var thing in World.Roots.ToArray())
            if (!reloadNodeBlacklist.Contains(thing.Name)) thing.Destroy();
        Scenes.Load(JXBootstrap.Scene);
    }

    protected override void OnFirstRun() => StartRoutine(LoadScenes());

    private IEnumerator LoadScenes()
    {
        var loads = new List<SceneLoad>();
        foreach (var scene in scenesToLoad)
        {
            if (Scenes.IsLoaded(scene)) Scenes.Unload(scene);
            loads.Add(Scenes.LoadBeside(scene));
            yield return null;
        }

        zonesLoaded = true;
        while (loads.Exists(load => !load.IsDone)) yield return null;
        yield return null;
        hudLoaded = true;
    }

    /// <summary>Reads the saved game and opens the map.</summary>
    private IEnumerator StartupInitializer()
    {
        JXGlobals.LogBootTimeTaken("JXGameManager->Startup");
        JXEngineNotifications.RaiseGameWillLoad();
        while (!hudLoaded) yield return Wait.EndOfFrame();
        JXTimers.SetMilestone("Hud Loaded");
        yield return SyncAtStart();
        while (!zonesLoaded) yield return Wait.EndOfFrame();
        JXTimers.SetMilestone("Zones Loaded");
        yield return LoadUserBlob();
        JXEngineNotifications.RaiseUserBlobLoaded();
        JXTimers.SetMilestone("User Blob");
        yield return LoadMapState();
        JXTimers.SetMilestone("JXGameManager Done");
        JXGlobals.LogBootTimeTaken("JXGameManager->Done");
        CheckSystemMessagesEvent();
    }

    /// <summary>Who is new on this machine gets his saved game before it is read. Only a copy that this game is too old for holds up the start.</summary>
    private IEnumerator SyncAtStart()
    {
        bool canWait = JXProtoDatabase.GetSetting("cloud_sync_offline_init_enabled");
        CloudSyncDisabled = CorruptBlobDetected || !canWait && !Packages.IsOnline;
        if (CloudSyncInstance is not { } sync) yield break;
        var isDone = false;
        AppVersionErrorArgs? tooOld = null;
        sync.StartupSync((result, details) =>
        {
            if (result == JXCloudSyncV2.SyncResult.AppVersionError) tooOld = details as AppVersionErrorArgs;
            isDone = true;
        });
        while (!isDone) yield return null;
        if (tooOld != null) yield return ShowForcedUpgradeDialog(tooOld.RequiredVersion, tooOld.MyVersion, tooOld.Reason);
    }

    private static IEnumerator ShowForcedUpgradeDialog(long requiredVersion, long myVersion, string reason) =>
        JXSystemMessageManager.ShowForceUpgrade(requiredVersion, myVersion, reason, false);

    /// <summary>Unless somebody has ended the check that is on, it goes on as it is.</summary>
    public static void CheckSystemMessagesEvent()
    {
        if (!JXSystemMessageManager.checkingSystemMessages && Instance.OrNull() is { } game)
            game._systemMessages.Start(JXSystemMessageManager.CheckForSystemMessages(), game);
    }

    /// <summary>
    /// The publisher has something else to say: who plays now hears it, too, as soon as it interrupts nothing. A message that is there gives way at once.
    /// </summary>
    private void OnSettingsChanged(JsonMap news, JsonMap before)
    {
        if (JXSystemMessageManager.IsNews(before)) _changedMessages.Start(TellWhenFree(), this);

        static IEnumerator TellWhenFree()
        {
            while (!JXSystemMessageManager.checkingSystemMessages && !GlobalHelper.IsPlayerFree) yield return null;
            JXSystemMessageManager.ForceShowSystemMessage();
        }
    }

    private static IEnumerator LoadMapState()
    {
        MapState.FirstTime = true;
        if (JXGameStateManager.Instance.OrNull() is not { } states) yield break;
        if (Scenes.IsLoaded(MapScene)) Scenes.Unload(MapScene);
        Scenes.LoadBeside(MapScene);
        yield return null;
        for (var tries = 0; !states.PushInitialMapState() && tries < kMapStateTimeout; tries++) yield return null;
    }
}
