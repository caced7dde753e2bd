using System.Collections;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>
/// Content can be damaged so that the game breaks at every start. Starts that don't come to their end are counted: after one, no file is
/// trusted by its length alone; after three, the newest manifest is fetched before anything else.
/// </summary>
public class EmergencyCrashRecoverySystem : IDisposable
{
    private const int kConsistencyCheckingThreshold = 1;
    private const int kCriticalFixesCheckingThreshold = 4;
    private const int kCriticalFixDownloadRetries = 2;
    private const string ManifestFile = Manifest.kDefaultOutputFilename;
    private const string FetchedFile = "repairedManifest.zip";

    private readonly DlcFrameworkConfig Config;
    private readonly Component coroutineHost;
    private readonly Observable<int> loadCounter = new();
    private bool isCounted;
    private bool disposedValue;

    public EmergencyCrashRecoverySystem(DlcFrameworkConfig config, Component host)
    {
        (Config, coroutineHost) = (config, host);
        CrashCounter = new CrashCounter(new FileRef(config.PersistentDataFileSystem, "crashCount.bin"));
        Count("DLC_checkpoint", "start", 1);
        JXEngineNotifications.GameDidLoad += OnGameDidLoad;
        JXEngineNotifications.OnNewDLCLoaded += OnNewContent;
        JXEngineNotifications.OnDLCRequiredRestart += OnRestartRequired;
        loadCounter.Changed += OnCheckpoint;
    }

    public CrashCounter CrashCounter { get; }

    /// <param name="loadingScreen">Without one nobody could be told why he waits, so nothing is fetched.</param>
    public IEnumerator CheckForTooManyCrashes(LoadingScreenController? loadingScreen)
    {
        if (UserFolder.IsTaken) yield break; // the other copy of the game counts
        int count;
        try
        {
            count = CrashCounter.Increment();
            isCounted = true;
        }
        catch (Exception error)
        {
            Report(error);
            yield break;
        }

        if (count <= kConsistencyCheckingThreshold) yield break;
        StatManager.TrackCount("performance", "DLC_detected_crash", "", JXPlugin.GetModel(), Machine.SystemName, JXPlugin.GetBundleVersion(), count);
        Config.Logger.Warn("We've crashed at least once at startup so SkipVerifyIfSizeMatches is being set to false.");
        Config.PipelineFactory.SkipVerifyIfSizeMatches = false;
        JXDebugLog.SplunkLog(FormattableString.Invariant($"TechnicalDifficulties; level={count}"), JXDebugLog.ErrorType.GameEngine);
        if (count < kCriticalFixesCheckingThreshold || !loadingScreen.Exists() || (Config.CdnFileSystem is UpdateFolderFileSystem && !Published.Exists))
            yield break;

        loadingScreen.ShowTechnicalDifficultiesMessage(true, "CheckingForCriticalUpdates");
        for (var triesLeft = kCriticalFixDownloadRetries - 1; triesLeft >= 0; triesLeft--)
        {
            var result = new Ref<Exception?>();
            yield return coroutineHost.StartRoutine(DoCrashRecoveryDownload(result));
            if (result.Value is not { } error) break;
            JXDebugLog.SplunkLog(FormattableString.Invariant(
                $"Emergency Crash Recovery System encountered exception! Number of Tries Remaining: {triesLeft}, Exception Encountered: {error}"));
        }

        if (loadingScreen.Exists()) loadingScreen.ShowTechnicalDifficultiesMessage(false, null);
    }

    /// <summary>Fetches the published manifest, and puts it in the place of the old one if it is whole.</summary>
    public IEnumerator DoCrashRecoveryDownload(Ref<Exception?> result)
    {
        _ = Task.Run(() =>
        {
            try
            {
                ReplaceManifest();
                result.Value = null;
            }
            catch (Exception error)
            {
                result.Value = error;
            }
        });
        var success = 1;
        while (!result.IsSet)
        {
            if (Config.CdnFileSystem is HttpFileSystem && !Packages.IsOnline)
            {
                success = 0;
                result.Value = new IOException("Packages.Net.NetStatus.IsOnline == false");
            }

            yield return null;
        }

        Count("DLC_manifest", "fetch", success);
    }

    public void ClearCrashCounter()
    {
        Count("DLC_checkpoint", "complete", 1);
        isCounted = false;
        try
        {
            CrashCounter.Clear();
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    /// <summary>A game that is closed while nothing is wrong has not crashed, however early that is.</summary>
    public void Dispose()
    {
        if (disposedValue) return;
        disposedValue = true;
        StopListening();
        GC.SuppressFinalize(this);
        if (!isCounted || JXBootstrap.ErrorLists.Count > 0) return;
        try
        {
            CrashCounter.TakeBack();
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    private FileRef Published => new(Config.CdnFileSystem, DLCCoordinatorBase.TimestampFilename(ManifestFile, false));

    private static void Count(string kingdom, string phylum, int value) =>
        StatManager.TrackCount("performance", kingdom, phylum, JXPlugin.GetModel(), Machine.SystemName, JXPlugin.GetBundleVersion(), value);

    /// <summary>A folder that can't be written is said elsewhere: the game goes on without a count.</summary>
    private static void Report(Exception error)
    {
        if (error is UnauthorizedAccessException or IOException and not EndOfStreamException) StageLog.Info("Starts can't be counted: " + error.Message);
        else JXCrashReportingManager.LogHandledException(error);
    }

    private void ReplaceManifest()
    {
        var fetched = new FileRef(Config.PersistentDataFileSystem, FetchedFile);
        Published.CopyTo(fetched, StreamCopyArgs.Default, ManifestUtil.MostBytes);
        try
        {
            using (var stream = fetched.Open(FileMode.Open, FileAccess.Read, FileShare.Read)) ManifestUtil.LoadFromZip(Config, stream, validateHash: true);
            fetched.CopyTo(new FileRef(Config.PersistentDataFileSystem, ManifestFile), StreamCopyArgs.Default);
        }
        finally
        {
            fetched.Delete();
        }
    }

    private void OnGameDidLoad() => Reach("game_did_load");

    private void OnNewContent(BatchContext context)
    {
        if (context == BatchContext.Tier1) Reach("dlc_did_load");
    }

    private void OnRestartRequired(BatchContext context)
    {
        if (context == BatchContext.Tier1) Reach("dlc_requested_restart");
    }

    private void Reach(string checkpoint)
    {
        Count("DLC_checkpoint", checkpoint, 1);
        loadCounter.Value++;
    }

    /// <summary>The game and its first content are there: this start went well.</summary>
    private void OnCheckpoint(object? sender, EventArgs args)
    {
        if (loadCounter.Value <= kConsistencyCheckingThreshold) return;
        ClearCrashCounter();
        StopListening();
    }

    private void StopListening()
    {
        JXEngineNotifications.GameDidLoad -= OnGameDidLoad;
        JXEngineNotifications.OnNewDLCLoaded -= OnNewContent;
        JXEngineNotifications.OnDLCRequiredRestart -= OnRestartRequired;
    }
}
