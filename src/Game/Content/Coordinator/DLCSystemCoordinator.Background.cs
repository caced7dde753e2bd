using System.Collections;
using MarzelMatch.DLC.Exceptions;
using MarzelMatch.DLC.GameDLCSystems;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>What comes while the player plays. Nothing of it changes the running game: it is for the next start, or for places not yet opened.</summary>
public sealed partial class DLCSystemCoordinator
{
    private const string BackgroundOnOff = "background_dlc";
    private const int DefaultInterval = 600;
    private const int ShortestInterval = 10;
    private const float PassInterval = 10;

    private long nextCheckTime;

    /// <summary>The content network answers, or there is a folder in its place.</summary>
    private bool CanFetch =>
        !UserFolder.IsTaken && (Config!.CdnFileSystem is UpdateFolderFileSystem folder ? Directory.Exists(folder.RootPath) : Packages.IsOnline);

    public override void DebugForceManifestCheck() => nextCheckTime = JXTime.CurrentUnix();

    /// <summary>Looks for a newer manifest, fetches what that one needs at least, and leaves it for the next start.</summary>
    private IEnumerator BackgroundManifestFetch()
    {
        nextCheckTime = JXTime.CurrentUnix();
        while (true)
        {
            var interval = Math.Max(ShortestInterval, JXQRuntime.GetOrDefault("DLCCheckForNewManifestInterval", DefaultInterval));
            while (!new Rest(nextCheckTime, interval).IsOver(JXTime.CurrentUnix())) yield return null;
            nextCheckTime = JXTime.CurrentUnix() + interval;
            var knownLoads = newManifestLoadCount;
            var newest = new Ref<Manifest?>();
            yield return LoadCdnOrNewManifest(newest);
            if (newest.Value is not { } manifest) continue;
            NewConfig = With(manifest);
            if (manifest.Hash != GetManifestHash() && !UserFolder.IsTaken) yield return FetchNewManifest(NewConfig, knownLoads);
        }
    }

    private IEnumerator FetchNewManifest(DlcFrameworkConfig newConfig, int knownLoads)
    {
        List<Batch> batches = [];
        foreach (var system in gameDLCSystems)
        {
            if (system.CreateBatchForNewManifest(newConfig) is not { } batch) continue;
            batch.SetPriorityAndReschedule(kBatchMediumPriority);
            batches.Add(batch);
            yield return null;
        }

        if (newConfig.CdnFileSystem is UpdateFolderFileSystem) batches.Add(AllOf(newConfig)); // a folder may be gone tomorrow
        foreach (var batch in batches) batchPrioritizationSystem!.AddBatch(batch);
        while (batches.Exists(static batch => batch.State != BatchState.Complete)) yield return null;
        var outcome = "complete";
        if (batches.Find(static batch => batch.EncounteredErrors) is { } failed)
        {
            ReportDlc(
                $"Batch '{failed.Name}' containing entries ({string.Join(",", failed.Entries.Select(static entry => entry.File.Path))}) encountered an error!");
            outcome = "fail_err";
        }
        else if (newManifestLoadCount == knownLoads + 1) yield return OverwriteManifestWithNewManifest();
        else outcome = "fail_neq"; // somebody else has loaded another one since

        StatManager.TrackCount("DLC", "DLC_manifest", "new_manifest_overwrite", "background", outcome, newConfig.Manifest!.Hash, 0);
        foreach (var batch in batches) batch.Dispose();
    }

    private static Batch AllOf(DlcFrameworkConfig config)
    {
        var batch = new Batch(config, "UpdateFolder") { Priority = kBatchLowPriority };
        AddIn("", batch, config.Manifest!.Groups ?? []);
        return batch;
    }

    /// <summary>With the texts of that language; "" takes all.</summary>
    private static void AddIn(string locale, Batch batch, params IEnumerable<ManifestGroup> groups)
    {
        var usual = Batch.Locale;
        Batch.Locale = locale;
        foreach (var group in groups) batch.AddGroup(group);
        Batch.Locale = usual;
    }

    /// <summary>The next start speaks another language, and can't wait for its texts.</summary>
    private void OnLocaleChanged()
    {
        if (Config?.Manifest?.GetGroupByName(TextGroup) is not { } texts || QLocManager.Instance.OrNull()?.Locale is not { } locale || locale == Batch.Locale)
            return;
        var batch = new Batch(Config, "Texts") { Priority = kBatchMediumPriority };
        AddIn(locale, batch, texts);
        if (!IsUsedInPlace(batch)) batchPrioritizationSystem!.AddBatch(batch);
    }

    /// <summary>Later content may have more texts, and letters for them.</summary>
    private void LookForNewerLetters() => CoroutineExtension.StartCoroutine(this,
        DoDlcCheckpoint(DlcGameStateFactory.BuildDlcGameStateForLoc()),
        static (_, error) =>
        {
            if (error is not (null or NotAwaitedException))
                StageLog.Warning("The language's newest letters can't be had now, so the game writes with those it brought along: " + error.Message);
        });

    /// <summary>Asks the systems, one a frame, what they would like to have here later.</summary>
    private IEnumerator BackgroundFileFetch()
    {
        var pause = Wait.Seconds(PassInterval);
        var fetched = new Dictionary<GameDLCSystem, Batch>();
        while (true)
        {
            if (JXProtoDatabase.GetSetting(BackgroundOnOff) != 0 && CanFetch)
                foreach (var system in gameDLCSystems)
                {
                    if (fetched.TryGetValue(system, out var last) && last.State == BatchState.Complete)
                    {
                        fetched.Remove(system);
                        if (last.EncounteredErrors)
                            StatManager.TrackCount(
                                "performance", "DLC_failure", last.Name, JXPlugin.GetModel(), Machine.SystemName, JXPlugin.GetBundleVersion(),
                                last.Config.Manifest?.Hash, 1);
                    }

                    yield return null;
                    if (fetched.ContainsKey(system) || system.CreateBatchForBackgroundFetch(Config!) is not { } batch || batch.State == BatchState.Complete)
                        continue;
                    fetched[system] = batch;
                    batch.SetPriorityAndReschedule(kBatchMediumPriority);
                    batchPrioritizationSystem!.AddBatch(batch);
                }

            yield return pause;
        }
    }
}
