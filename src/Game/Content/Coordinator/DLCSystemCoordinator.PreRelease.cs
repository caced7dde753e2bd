using System.Collections;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>Content for a coming version of the program, fetched ahead so that its first start doesn't have to wait.</summary>
public sealed partial class DLCSystemCoordinator
{
    private const string kDLCPreReleaseOnOff = "dlc_prerelease_ON_OFF";
    private const string kDLCPreReleaseMultiOnOff = "dlc_prerelease_multi_manifest_ON_OFF";
    private const string kDLCPreReleaseMinLevel = "dlc_prerelease_minlevel";

    public static bool IsBackgroundDLCPreReleaseEnabled(PreReleaseManifestType type) =>
        JXProtoDatabase.GetSetting(kDLCPreReleaseOnOff) && GetHighestLevelCompleted() >= JXProtoDatabase.GetSetting(kDLCPreReleaseMinLevel)
        && (type == PreReleaseManifestType.Baseline || JXProtoDatabase.GetSetting(kDLCPreReleaseMultiOnOff));

    public static int GetHighestLevelCompleted() => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? 0;

    private IEnumerator BackgroundPreReleaseManifestFetch(Ref<Manifest?> current, string filename, PreReleaseManifestType type)
    {
        var pause = Wait.Seconds(1);
        var nextCheck = JXTime.CurrentUnix();
        while (true)
        {
            var interval = Math.Max(ShortestInterval, JXQRuntime.GetOrDefault("DLCCheckForPreReleaseManifestInterval", DefaultInterval));
            if (!new Rest(nextCheck, interval).IsOver(JXTime.CurrentUnix()) || !IsBackgroundDLCPreReleaseEnabled(type))
            {
                yield return pause;
                continue;
            }

            nextCheck = JXTime.CurrentUnix() + interval;
            var newest = new Ref<Manifest?>();
            yield return LoadCdnPreReleaseManifest(filename, newest);
            if (newest.Value is not { } manifest)
            {
                Report("Tried, but could not find a CDN pre-release manifest to acquire!");
                continue;
            }

            Report("Acquired new CDN pre-release manifest with hash: " + manifest.Hash);
            if (current.Value?.Hash != manifest.Hash) yield return Fetch(manifest);
            Report("Done with Hash : " + (current.Value?.Hash ?? "No Newest Pre-Release Manifest Found"));
        }

        void Report(string what) => ReportPreRelease($"BackgroundPreReleaseManifestFetch ({type}) - {what}");

        IEnumerator Fetch(Manifest manifest)
        {
            Report("Preparing manifest batch...");
            using var batch = new Batch(Config!, type + "PreReleaseManifest");
            batch.SetPriorityAndReschedule(kBatchLowPriority);
            foreach (var group in manifest.Groups ?? [])
                foreach (var file in group.Files ?? [])
                    if (Manifest.FileFilters.DownloadableOnly(file)) batch.AddFile(group, file);
            if (batch.Entries.Count == 0)
            {
                Report("No entries found to process");
                yield break;
            }

            batchPrioritizationSystem!.AddBatch(batch);
            Report(FormattableString.Invariant($"Executing on pre-release manifest batch with {batch.Entries.Count} groups!"));
            while (batch.State != BatchState.Complete) yield return null;
            if (batch.EncounteredErrors)
            {
                Report("Encountered batch errors acquiring new pre-release manifest groups!");
                yield break;
            }

            current.Value = manifest;
            Report(" Successfully downloaded pre-release manifest entries");
            StatManager.TrackCount("DLC", type + "_prerelease_manifest", "manifest_downloaded", "background", "complete", manifest.Hash, 0);
        }
    }
}
