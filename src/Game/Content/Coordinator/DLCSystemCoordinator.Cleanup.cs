using System.Collections;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>The folder of fetched content: what may go, and ways to damage it on purpose.</summary>
public sealed partial class DLCSystemCoordinator
{
    /// <summary>
    /// Deletes fetched files that no manifest names any more. Without a manifest from the network nothing goes: nobody knows then what will be
    /// asked for next.
    /// </summary>
    private IEnumerator DeleteObsoleteFiles(Manifest? manifest, Manifest? newManifest, Manifest? baseline, Manifest? dlc)
    {
        if (manifest == null || newManifest == null || UserFolder.IsTaken) yield break;
        var deleter = new BulkFileDeleter(Config!, Config!.PersistentDataFileSystem);
        deleter.FilesToKeep.UnionWith([Persistent(ManifestFile), Persistent(NewManifestFile), emergencyCrashRecoverySystem!.CrashCounter.FileRef]);
        deleter.FilesToKeep.UnionWith([Persistent(kBaselinePreReleaseManifestFilename), Persistent(kDLCPreReleaseManifestFilename)]);
        deleter.KeepAllFilesInManifests(((Manifest?[])[manifest, newManifest, baseline, dlc]).OfType<Manifest>());
        if (Config!.PersistentDataFileSystem.ListAllFiles().TrueForAll(deleter.FilesToKeep.Contains)) yield break;
        var deleting = Task.Run(deleter.DeleteAllFilesNotInFilesToKeep);
        while (!deleting.IsCompleted) yield return null;
        if (deleting.Exception?.InnerException is { } error) ReportDlc("Failed to delete obsolete files", error.ToString());
    }
}
