using System.Collections;
using System.Runtime.ExceptionServices;
using MarzelMatch.DLC.Exceptions;
using MarzelMatch.DLC.GameDLCSystems;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>
/// A run: all systems say what they need, it is fetched, and then they let go of the old and load the new, one after the other.
/// </summary>
public sealed partial class DLCSystemCoordinator
{
    private const long BytesInAMebibyte = 1 << 20;

    /// <summary>In the preferences: a manifest, and the files of it for which the game has started anew.</summary>
    private const string Restarts = "contentRestarts";

    private bool _isRunning;

    /// <param name="usingNewManifest">The manifest has just been taken into use, so the next start shall begin with it.</param>
    /// <exception cref="OutOfStorageException">What is needed doesn't fit on the disk.</exception>
    /// <exception cref="OfflineException">It can't be had at the moment.</exception>
    /// <exception cref="RestartRequiredException">It is here, but can only be read by a game that starts anew.</exception>
    /// <exception cref="NotAwaitedException">The player no longer waits for it. It comes all the same.</exception>
    private IEnumerator RunNewBatches(BatchContext context, bool usingNewManifest, DlcGameState? state)
    {
        var timesLeft = UICoordinator?.TimesLeft;
        if (context == BatchContext.GameState && _isRunning && Downloading.Value) UICoordinator?.OpenDLCDialog(DLCDialogState.OutOfContent);
        while (_isRunning) // the systems remember what they load
        {
            yield return null;
            ThrowIfNotAwaited(context, timesLeft);
        }

        _isRunning = true;
        Exception? failure = null;
        var isDone = false;
        // Not by whoever waits: he may be gone before the end.
        CoroutineExtension.StartCoroutine(this, Run(context, usingNewManifest, state), (_, error) =>
        {
            (isDone, failure) = (true, error);
            _isRunning = Downloading.Value = false;
        });
        while (!isDone)
        {
            yield return null;
            ThrowIfNotAwaited(context, timesLeft);
        }

        if (failure != null) ExceptionDispatchInfo.Throw(failure);
    }

    private void ThrowIfNotAwaited(BatchContext context, int? timesLeft)
    {
        if (context == BatchContext.GameState && UICoordinator?.TimesLeft != timesLeft) throw new NotAwaitedException();
    }

    private IEnumerator Run(BatchContext context, bool usingNewManifest, DlcGameState? state)
    {
        OnContextStart(context);
        JXGlobals.LogBootTimeTaken("DLC CreateBatch Start");
        var config = Config!;
        var hash = config.Manifest?.Hash ?? "";
        List<(GameDLCSystem System, Batch Batch)> wanted = [];
        foreach (var system in gameDLCSystems)
            if (CreateBatch(config, system, context, state) is { } batch)
            {
                batch.SetPriorityAndReschedule(kBatchHighPriority);
                wanted.Add((system, batch));
            }

        JXGlobals.LogBootTimeTaken("DLC CreateBatch End");
        var entries = wanted.SelectMany(static item => item.Batch.Entries).ToArray();
        foreach (var entry in entries)
            if (Batch.CanSkipLocFile(entry.File)) entry.File.PublishLocation = PublishLocation.Obsolete;
        JXGlobals.LogBootTimeTaken("DLC batchPrioritizationSystem Start");
        var start = StageClock.RealNow;
        var size = entries.Sum(static entry => entry.File.CompressedSize >= 1 ? entry.File.CompressedSize : entry.File.Size);
        foreach (var (_, batch) in wanted)
            if (!IsUsedInPlace(batch)) batchPrioritizationSystem!.AddBatch(batch);
        JXGlobals.LogBootTimeTaken("DLC batchPrioritizationSystem End");
        if (wanted.Count == 0) yield break;

        while (true)
        {
            var isComplete = wanted.TrueForAll(static item => item.Batch.State == BatchState.Complete);
            if (!isComplete && !Downloading.Value && Array.Exists(entries, static entry => !IsHere(entry))) Downloading.Value = true;
            var progress = new TransferProgress();
            foreach (var (_, batch) in wanted) progress += batch.GetProgress();
            RaiseDownloadProgressUpdated(progress.ReceivedBytes, progress.ExpectedBytes);
            if (isComplete) break;
            yield return null;
        }

        JXGlobals.LogBootTimeTaken("DLC Progress End");
        CountRun("DLC_downloadTime", hash, context, (int)((StageClock.RealNow - start) * 1000));
        ThrowIfMissing(wanted.ConvertAll(static item => item.Batch));
        JXGlobals.LogBootTimeTaken("DLC Error End");
        CountRun("DLC_downloadSize", hash, context, (int)(size / BytesInAMebibyte));
        if (usingNewManifest)
        {
            yield return OverwriteManifestWithNewManifest();
            StatManager.TrackCount("DLC", "DLC_manifest", "new_manifest_overwrite", "foreground", "complete", GetManifestHash(), context.ToString(), 0);
        }

        JXGlobals.LogBootTimeTaken("DLC Manifest End");
        var result = new Ref<bool>();
        var (group, file, message) = (new Ref<string>(), new Ref<string>(), new Ref<string>());
        foreach (var (system, _) in wanted)
        {
            yield return system.SynchronizedUnload(context, result);
            if (result.Value) continue;
            StatManager.TrackCount("dlc", "unload_restart", context.ToString(), system.GetType().Name, hash, 1);
            RequireRestart(system, context, group, file, message);
        }

        foreach (var (system, _) in wanted)
        {
            group.Value = file.Value = message.Value = "";
            yield return system.SynchronizedLoad(context, result, group, file, message);
            if (result.Value || HasRestartedFor(hash, $"{system.GetType().Name} {group.Value}/{file.Value}")) continue;
            StatManager.TrackCount("dlc", "load_restart", GetManifestHash(), context.ToString(), system.GetType().Name, group.Value, file.Value, 1);
            if (context == BatchContext.GameState) DlcGameState.SendStat(state, "dlc", "load_restart_state");
            RequireRestart(system, context, group, file, message);
        }

        JXEngineNotifications.RaiseNewDLCLoaded(context);
        JXGlobals.LogBootTimeTaken("DLC Sync Load End");
        lastSucessfulManifestFetch = hash;
        Downloading.Value = false;
        OnContextCompete(context);
        StatManager.TrackCount("DLC", "DLC_batches", "complete", context.ToString(), "", GetManifestHash(), 0);
    }

    /// <summary>What came with the program needs no fetching: on most starts that is everything, and nobody waits for another thread.</summary>
    private static bool IsUsedInPlace(Batch batch)
    {
        foreach (var entry in batch.Entries)
            if (!entry.File.LoadableFromStreamingAssets || entry.CompressedFileRef != null || entry.StreamingAssetsFileRef is not { Exists: true })
                return false;
        foreach (var entry in batch.Entries) (entry.LoadableFileRef, entry.State) = (entry.StreamingAssetsFileRef, BatchEntryState.Present);
        batch.MarkComplete();
        return true;
    }

    /// <summary>Only looking through files that are on this machine is no download.</summary>
    private static bool IsHere(BatchEntry entry) =>
        entry.File.IsObsolete
            || entry.StreamingAssetsFileRef is { Exists: true }
            || (entry.UncompressedFileRef is { Exists: true } known && known.Length == entry.File.Size);

    private Batch? CreateBatch(DlcFrameworkConfig config, GameDLCSystem system, BatchContext context, DlcGameState? state)
    {
        var differentManifest = lastSucessfulManifestFetch != config.Manifest?.Hash;
        return context switch
        {
            BatchContext.Tier0 => system.CreateTier0Batch(config),
            BatchContext.Tier1 => system.CreateTier1Batch(config, differentManifest),
            BatchContext.GameState => system.CreateBatchForGameState(config, state, differentManifest),
            _ => new Batch(config, "default"),
        };
    }

    /// <summary>Whether the content that is here, or the newer one, is enough for all systems: the answer of the one that lacks most.</summary>
    private ManifestSufficiency CheckManifestSufficiency()
    {
        var worst = ManifestSufficiency.ManifestSufficient;
        foreach (var system in gameDLCSystems)
        {
            var answer = system.CheckManifestSufficiency(Config?.Manifest, NewConfig?.Manifest, out var reason, out var newReason);
            if (answer == ManifestSufficiency.NeitherSufficient)
            {
                JXEngineNotifications.RaiseNeitherManifestSufficient(system.GetType().Name, reason, newReason);
                ReportDlc($"Neither manifest is sufficient for {system.GetType().Name} manifestReason={reason} newManifestReason={newReason}");
            }

            worst = Comparer.Max(worst, answer);
        }

        return worst;
    }

    private ManifestSufficiency CheckManifestSufficiencyForGameState(DlcGameState state)
    {
        var worst = ManifestSufficiency.ManifestSufficient;
        foreach (var system in gameDLCSystems)
            worst = Comparer.Max(worst, system.CheckManifestSufficiencyForGameState(Config?.Manifest, NewConfig?.Manifest, state));
        return worst;
    }

    private static void CountRun(string kingdom, string hash, BatchContext context, int value) => StatManager.TrackCount(
        "performance", kingdom, hash, JXPlugin.GetModel(), Machine.SystemName, JXPlugin.GetBundleVersion(), context.ToString(), value);

    private static void ThrowIfMissing(List<Batch> batches)
    {
        var failed = batches.FindAll(static batch => batch.EncounteredErrors);
        if (failed.Count == 0) return;
        var bytes = failed.SelectMany(static batch => batch.Entries).Sum(static entry => (entry.FetchException as OutOfDiskSpaceException)?.BytesRequired ?? 0);
        throw bytes >= 1 ? new OutOfStorageException(bytes) : new OfflineException();
    }

    /// <summary>
    /// The game has started anew for this file already, and still can't load it. Another restart would end here again, so whatever needs the file
    /// does without.
    /// </summary>
    private static bool HasRestartedFor(string manifest, string file)
    {
        var known = Preferences.GetString(Restarts).Split('\n');
        if (known[0] != manifest) known = [manifest];
        if (known.Contains(file))
        {
            StageLog.Warning($"The game goes on without {file}: it can't be loaded after a restart either.");
            return true;
        }

        Preferences.Set(Restarts, string.Join('\n', [.. known, file]));
        PlayerPrefsUtils.Save(Restarts);
        return false;
    }

    private void RequireRestart(GameDLCSystem system, BatchContext context, Ref<string> group, Ref<string> file, Ref<string> message)
    {
        ReportDlc(
            $"SynchronizedLoad system '{system.GetType().FullName}' threw a required restart exception!, File: {file.Value}, Message: {message.Value}, Group: {group.Value}, Context: {context}");
        JXEngineNotifications.RaiseDLCRequiredRestart(context);
        if (message.Value == DLCFileLoader.Unreadable) PerformDataConsistencyCheckOnReload(); // or the next start would come to the same file
        throw new RestartRequiredException();
    }
}
