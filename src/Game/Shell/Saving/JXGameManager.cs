using System.Collections;
using System.Text;

/// <summary>
/// Owns the saved game and the rhythm in which it is written. Every manager that keeps something registers here, and asks
/// here for a save when it has changed.
/// </summary>
public partial class JXGameManager : SavedGame
{
    private const float SecondsBetweenSaves = 7;
    private const float SecondsToGather = 0.25f;
    private const string BlobName = "UserBlob";

    private static Routine? _saveCheck;

    private readonly StringBuilder userBlobAsString = new(200000);
    private readonly JXSynchronizationContext syncContext = new();
    private IEnumerator? activeSaveProcess;
    private int userBlobSavePaused;
    private bool entitiesLoaded;
    private bool gameDidLoad;

    public static JXGameManager? Instance => JXSingleton<JXGameManager>.Get;

    /// <summary>The stored game can't be used and couldn't be set aside: nothing may be written over it.</summary>
    public static bool CorruptBlobDetected { get; set; }

    /// <summary>The stored game was damaged, and a backup took its place.</summary>
    public static bool WasBlobRestored { get; private set; }

    /// <summary>The stored game was damaged, and so were its backups: the player begins anew.</summary>
    public static bool WasBlobLost { get; private set; }

    public static int NumBlobSavesPerFrame { get; private set; }

    /// <summary>From the last save to this start.</summary>
    public static TimeSpan TimeSinceLastPlayed { get; private set; }

    /// <summary>The last component of the program's version.</summary>
    public static long AppVersion => long.TryParse(JXPlugin.GetBundleVersion().Split('.')[^1], out var version) ? version : 1000000;

    /// <summary>Nothing is saved by itself; who asks for an immediate save still gets it.</summary>
    public bool AutomaticBlobSaveDisabled { get; set; }

    public bool IsPaused { get; private set; }

    public bool UserBlobSavePaused => userBlobSavePaused > 0;

    /// <summary>What can't come again is given only then: a game that makes room for another one would take it along.</summary>
    public static bool CanSave => Instance.OrNull() is { UserBlobSavePaused: false, entitiesLoaded: true } && !CorruptBlobDetected;

    /// <summary>
    /// Saves shortly, once for all who ask meanwhile; with <paramref name="criticalPriority"/> before this call returns. What
    /// can't be saved now is saved as soon as it can.
    /// </summary>
    public static void SaveUserBlobImmediate(bool criticalPriority = false)
    {
        var manager = Instance;
        if (!manager.Exists())
        {
            JXDebugLog.SplunkLog("Null JXGameManager found for SaveUserBlobImmediate");
            return;
        }

        if (manager.UserBlobSavePaused)
        {
            RequestSaveUserBlob();
            return;
        }

        if (criticalPriority)
        {
            _saveCheck?.Stop();
            _saveCheck = null;
            manager.PerformSaveOperation();
        }
        else if (_saveCheck is not { IsDone: false })
        {
            _saveCheck = manager.StartRoutine(manager.SaveSoon());
        }
    }

    /// <summary>Nothing is saved until it is disposed.</summary>
    public static IDisposable GetBlobSavePauseHandle()
    {
        var manager = Instance.OrNull() ?? throw new InvalidOperationException("There is no game manager whose saves could be held back.");
        return new JXDisposableRefCounter(() => manager.userBlobSavePaused++, () => manager.userBlobSavePaused--);
    }

    /// <summary>What belongs together stands in one save: whatever asks for one in between would write half of it.</summary>
    public static void SaveTogether(Action changes) => TrySaveTogether(() =>
    {
        changes();
        return true;
    });

    /// <summary>The same for a trade that may be refused: then it says false, and there is nothing to save.</summary>
    public static bool TrySaveTogether(Func<bool> trade)
    {
        using (Instance.Exists() ? GetBlobSavePauseHandle() : null)
            if (!trade()) return false;
        SaveUserBlobImmediate(true);
        return true;
    }

    public override void SaveAtOnce() => SaveUserBlobImmediate(true);

    public bool GetEntitiesLoaded() => entitiesLoaded;

    /// <summary>Nothing is saved any more in this run: the stored game is a better one.</summary>
    public void DisableBlobSaveAndCloudSync()
    {
        AbandonSave();
        userBlobSavePaused++;
        OnDisableBlobSaving();
    }

    /// <summary>Begins to save: at once, or in steps, one a frame. False when it can't be done now.</summary>
    public bool SaveUserBlob(bool saveImmediate)
    {
        if (UserBlobSavePaused || !QeUserBlobSaveEnabled || !entitiesLoaded || activeSaveProcess != null && !saveImmediate) return false;
        using var timer = new JXTimer("gathering and writing saves");
        AbandonSave(); // what it was writing is older
        enablePeriodicCloudSync = true;
        NumBlobSavesPerFrame++;
        var document = GetUserBlobContents();
        if (!saveImmediate)
        {
            activeSaveProcess = SaveInSteps(document);
            return true;
        }

        JXStateTracker.Push(JXStateTracker.State.SaveBlobBlocking);
        new JXBlobIO(BlobName, true) { Contents = Json.Serialize(document) }.WriteContentsToLocalStorageImmediate();
        SaveUserBlobProgress();
        JXStateTracker.Pop(JXStateTracker.State.SaveBlobBlocking);
        return true;
    }

    protected override void OnCreated()
    {
        SynchronizationContext.SetSynchronizationContext(syncContext);
        JXStartupManager.AddInitializer(StartupInitializer, typeof(VarioManager), typeof(JXQKITInitializer), typeof(JXOrvaneAuthInitializer),
            typeof(JXQRuntime),
            typeof(PerformanceManager));
        Object.Add<JXEntityChunkManager>();
        JXEntityChunkManager.LoadAddedEntitiesComplete += HandleLoadEntityComplete;
        JXQRuntime.OnQRuntimeChanged += OnSettingsChanged;
        JXGlobals.Register(Object);
        Object.Add<PlatformMessageReceiver>();
        InitCloudSync();
        JXTime.ProtoExpressionInit();
        ProtoExpressionInit();
        JXStartupManager.CallWhenComplete(HandleStartupComplete);
    }

    protected override void OnDestroyed()
    {
        CloudSyncInstance?.End();
        JXBlobIO.Finish();
        Preferences.Finish();
        if (SynchronizationContext.Current == syncContext) SynchronizationContext.SetSynchronizationContext(null);
        JXEntityChunkManager.LoadAddedEntitiesComplete -= HandleLoadEntityComplete;
        JXQRuntime.OnQRuntimeChanged -= OnSettingsChanged;
    }

    protected override void OnFrame()
    {
        NumBlobSavesPerFrame = 0;
        if (activeSaveProcess is { } saving && !saving.MoveNext()) activeSaveProcess = null;
        syncContext.DispatchPendingActions();
        SyncIfDue();
        if (Input.WasReleased(Key.Escape)) JXHardware.Singleton.RespondToBackButton();
    }

    /// <summary>Also when the window is closed: then this is the last save.</summary>
    protected override void OnPause(bool isPaused)
    {
        IsPaused = isPaused;
        if (!isPaused)
        {
            nextCloudSync = 0;
            return;
        }

        if (!CorruptBlobDetected && SaveUserBlob(true)) HandleSaved();
        if (Preferences.IsChanged) PlayerPrefsUtils.Save(nameof(JXGameManager));
    }

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        ProtoExpression.RegisterFunction("hoursSinceLastPlayed", null, (_, arguments) =>
        {
            ProtoExpression.CheckArgCount("hoursSinceLastPlayed", arguments);
            return (float)TimeSinceLastPlayed.TotalHours;
        });
        ProtoExpression.RegisterFunction("daysSinceLastPlayed", null, (_, arguments) =>
        {
            ProtoExpression.CheckArgCount("daysSinceLastPlayed", arguments);
            return (float)TimeSinceLastPlayed.TotalDays;
        });
    }

    /// <summary>The disk may have room again in a while: the next save comes without being asked for.</summary>
    private static bool CouldNotWrite => JXBlobIO.WasRefused(BlobName) && !UserFolder.IsTaken;

    /// <summary>Asked for, and not on the disk yet.</summary>
    private bool HasUnsaved => UserBlobSaveRequested || activeSaveProcess != null || _saveCheck is { IsDone: false };

    private void AbandonSave()
    {
        (activeSaveProcess as IDisposable)?.Dispose();
        activeSaveProcess = null;
    }

    private void HandleStartupComplete()
    {
        JXEngineNotifications.RaiseGameDidLoad();
        gameDidLoad = true;
        JXBootstrap.SetLoadComplete();
    }

    private void HandleLoadEntityComplete()
    {
        entitiesLoaded = true;
        StartRoutine(PeriodicallySaveUserBlob());
    }

    private void HandleSaved()
    {
        UserBlobSaveRequested = CouldNotWrite;
        if (!CouldNotWrite) SecretStore.WriteMissing();
        SaveUserBlobSummary();
    }

    private void PerformSaveOperation()
    {
        if (SaveUserBlob(true)) HandleSaved();
        else RequestSaveUserBlob();
    }

    private IEnumerator SaveSoon()
    {
        yield return Wait.Seconds(SecondsToGather);
        PerformSaveOperation();
        _saveCheck = null;
    }

    private IEnumerator SaveInSteps(JsonMap document)
    {
        JXStateTracker.Push(JXStateTracker.State.SaveBlobAsync);
        try
        {
            userBlobAsString.Clear();
            for (var steps = new JsonCoroutine.Serializer(document, userBlobAsString).Serialize(); steps.MoveNext();)
            {
                if (steps.Current is Exception error)
                {
                    JXDebugLog.SplunkLog($"The game could not be saved: {error}", nameof(SaveInSteps), "", JXDebugLog.LogLevel.ERROR);
                    RequestSaveUserBlob();
                    yield break;
                }

                yield return null;
            }

            var store = new JXBlobIO(BlobName, true) { Contents = userBlobAsString.ToString() };
            for (var steps = store.WriteContentsToLocalStorageCoroutine(); steps.MoveNext();) yield return null;
            UserBlobSaveRequested |= CouldNotWrite;
            SaveUserBlobProgress();
        }
        finally
        {
            JXStateTracker.Pop(JXStateTracker.State.SaveBlobAsync);
        }
    }

    private IEnumerator PeriodicallySaveUserBlob()
    {
        yield return null;
        while (true)
        {
            while (AutomaticBlobSaveDisabled) yield return null;
            if (UserBlobSaveRequested)
            {
                while (UserBlobSavePaused || activeSaveProcess != null || CorruptBlobDetected) yield return null;
                if (SaveUserBlob(false)) HandleSaved();
            }

            yield return Wait.Seconds(SecondsBetweenSaves);
        }
    }
}
