using System.Collections;
using System.Diagnostics;
using System.Globalization;
using Orvane.Qkit.Services.Common;

/// <summary>When the saved game is compared with its second copy, and what comes of it.</summary>
public partial class JXGameManager
{
    private const float SecondsBetweenSyncs = 45;

    /// <summary>Whoever is late by so much is not waited for: a level could not begin. What he brings in the end counts all the same.</summary>
    private const float SecondsOfSync = 12;

    private const float SecondsOfLastCopy = 3;

    /// <summary>All of its requests have ended by then.</summary>
    private const float SecondsUntilLost = 120;

    private readonly Queue<JXCloudSyncV2> customCloudSyncs = [];
    private IDisposable? cloudSyncDisableHandle;
    private TaskCompletionSource<JXCloudSyncV2.SyncResult>? cloudSyncTask;
    private double nextCloudSync;
    private bool isSyncUnderWay;
    private bool enablePeriodicCloudSync;
    private bool forceCloudSyncNow;

    /// <summary>The copy at the publisher is the newest save again.</summary>
    public static event Action? CloudSyncUploadedSuccessfully;

    /// <summary>The two copies are being compared. A level doesn't begin meanwhile.</summary>
    public static bool CloudSyncIsBusy { get; set; }

    /// <summary>The player's own; null when nothing is to be synced any more.</summary>
    public JXCloudSyncV2? CloudSyncInstance { get; set; }

    /// <summary>What the saved game says about itself to other copies.</summary>
    public JXCloudSyncV2.CloudSyncInfo? LocalCloudSyncInfo { get; private set; }

    /// <summary>Nothing is compared by itself; who asks for it still gets it.</summary>
    public bool AutomaticCloudSyncDisabled { get; set; }

    public bool CloudSyncDisabled
    {
        get => cloudSyncDisableHandle != null;
        set
        {
            if (value) cloudSyncDisableHandle ??= CloudSyncInstance?.AddDisabler();
            else
            {
                cloudSyncDisableHandle?.Dispose();
                cloudSyncDisableHandle = null;
            }
        }
    }

    /// <summary>
    /// Compares with the next frame. All who ask until then get the same answer. Before the first save of a run there is nothing to compare, and
    /// nobody is kept waiting for it.
    /// </summary>
    /// <param name="customSync">Goes first, and again if it fails.</param>
    public static Task<JXCloudSyncV2.SyncResult> CloudSyncNow(JXCloudSyncV2? customSync = null)
    {
        if (Instance.OrNull() is not { } manager) return Task.FromCanceled<JXCloudSyncV2.SyncResult>(new CancellationToken(true));
        if (manager.CloudSyncInstance == null || !manager.enablePeriodicCloudSync) return Task.FromResult(JXCloudSyncV2.SyncResult.Disabled);
        if (customSync != null) manager.customCloudSyncs.Enqueue(customSync);
        manager.forceCloudSyncNow = true;
        return (manager.cloudSyncTask ??= new()).Task;
    }

    /// <summary>
    /// The window is gone, and the game is saved: who goes on at another computer shall find there what he has done last. A server that doesn't answer
    /// isn't waited for.
    /// </summary>
    public static void SendLastCopy()
    {
        if (OrvaneServicesUrls.Server == null || !Packages.IsOnline) return;
        var (since, copy) = (Stopwatch.StartNew(), CloudSyncNow());
        while (!copy.IsCompleted && since.Elapsed.TotalSeconds < SecondsOfLastCopy)
        {
            World.Tick();
            Thread.Sleep(2);
        }
    }

    public static void IncrementAdminModificationCounter()
    {
        if (Instance.OrNull()?.LocalCloudSyncInfo is { } info) info.AdminModificationCounter++;
    }

    /// <summary>A newer saved game has come, and the running one is of no use any more.</summary>
    public static void ShowDataUpdatedDialog(string reason)
    {
        if (JXUIManager.HasLoaded) JXUIManager.Instance!.ForceCloseAllDialogs();
        JXDebugLog.SplunkLog("FORCE_RELOAD", "", reason);
        if (JXGenericMultifunctionDialog.OpenLocalized(null, "DataUpdated_Title", "DataUpdated_Description", "DataUpdated_Button") is not { } dialog)
        {
            Reload();
            return;
        }

        (dialog.HardwareBackButtonIndex, dialog.ShowCloseButton, dialog.DismissOnFocusOutside, dialog.DismissOnAnyButton) = (0, false, false, false);
        dialog.SetButtonCallbacks(Reload);
    }

    /// <summary>The highest level that was passed when the game was saved last.</summary>
    public static string GetLevelPlayed() => Instance.OrNull()?.LocalCloudSyncInfo?.GetLevelString() ?? "0";

    private static bool IsAsking => JXUIManager.HasLoaded && JXUIManager.Instance!.IsDialogOpen<JXCloudSyncResolveDialog>();

    private void OnDisableBlobSaving() => CloudSyncDisabled = true;

    private void InitCloudSync()
    {
        CloudSyncIsBusy = false; // one that was under way ended with the game before
        // It may read the save first, and mend it.
        CloudSyncInstance = new ArcadeCloudSync(
            static () => PlayerID.ToString(CultureInfo.InvariantCulture), "v2",
            new JXBlobIO(BlobName, true) { OnLocalBackupRestored = static (_, _) => WasBlobRestored = true });
    }

    private void SyncIfDue()
    {
        if (CloudSyncInstance == null || activeSaveProcess != null || !enablePeriodicCloudSync) return;
        if (StageClock.UnscaledNow >= nextCloudSync && !AutomaticCloudSyncDisabled || forceCloudSyncNow) PerformPeriodicCloudSync();
    }

    private void PerformPeriodicCloudSync()
    {
        if (CloudSyncIsBusy || isSyncUnderWay) return; // a second one would take for settled what the late one is still asking
        CloudSyncIsBusy = isSyncUnderWay = true;
        nextCloudSync = StageClock.UnscaledNow + SecondsBetweenSyncs;
        forceCloudSyncNow = false;
        var sync = customCloudSyncs.TryPeek(out var custom) ? custom : CloudSyncInstance!;
        JXStateTracker.Push(JXStateTracker.State.CloudSync);
        var isOver = false;
        var limit = StartRoutine(Limit());
        sync.NormalSync((result, details) =>
        {
            isSyncUnderWay = false;
            if (!this.Exists()) return;
            limit.Stop();
            HandleResult(result, details, custom);
            End(result);
        });

        IEnumerator Limit()
        {
            yield return Wait.UnscaledSeconds(SecondsOfSync);
            while (IsAsking) yield return null; // the player takes his time
            End(JXCloudSyncV2.SyncResult.StorageError);
            yield return Wait.UnscaledSeconds(SecondsUntilLost);
            while (IsAsking) yield return null;
            isSyncUnderWay = false;
        }

        void End(JXCloudSyncV2.SyncResult result)
        {
            if (isOver) return;
            isOver = true;
            CloudSyncIsBusy = false;
            JXStateTracker.Pop(JXStateTracker.State.CloudSync);
            var waiting = cloudSyncTask;
            cloudSyncTask = null;
            waiting?.TrySetResult(result);
        }
    }

    private void HandleResult(JXCloudSyncV2.SyncResult result, object? details, JXCloudSyncV2? custom)
    {
        // Only what has failed is tried again: another player's save never uploads, and the own one would wait for it for ever.
        if (custom != null
            && result is not (JXCloudSyncV2.SyncResult.StorageError or JXCloudSyncV2.SyncResult.Disabled)
            && customCloudSyncs.TryPeek(out var first)
            && first == custom)
        {
            customCloudSyncs.Dequeue();
            nextCloudSync = 0;
        }

        switch (result)
        {
            case JXCloudSyncV2.SyncResult.Uploaded:
                CloudSyncUploadedSuccessfully.Tell();
                break;
            case JXCloudSyncV2.SyncResult.Downloaded:
                (details as KeepRemoteArgs)?.SendStat();
                ShowDataUpdatedDialog((details as KeepRemoteArgs)?.GetSplunkParams() ?? "");
                break;
            case JXCloudSyncV2.SyncResult.AppVersionError when details is AppVersionErrorArgs args:
                StartRoutine(ShowForcedUpgradeDialog(args.RequiredVersion, args.MyVersion, args.Reason));
                break;
        }
    }
}
