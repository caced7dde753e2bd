using System.Collections;
using MarzelMatch.DLC.GameDLCSystems;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>The manifests: which there are, where they lie, and how they are read.</summary>
public sealed partial class DLCSystemCoordinator
{
    private const string kBaselinePreReleaseManifestFilename = "preReleaseManifest.zip";
    private const string kDLCPreReleaseManifestFilename = "dlcPreReleaseManifest.zip";
    private const string ManifestFile = Manifest.kDefaultOutputFilename;
    private const string NewManifestFile = "newManifest.zip";
    private const string BuildRevisionFile = "buildRev.bin";

    private readonly Ref<Manifest?> currentBaselinePreReleaseManifestRef = new();
    private readonly Ref<Manifest?> currentDLCPreReleaseManifestRef = new();

    /// <summary>Whoever has noted it sees whether somebody else has asked the network since.</summary>
    private int newManifestLoadCount;

    private bool copyingManifest;

    public static string MakeTempPreReleaseManifestFilename(string name) => $"temp_{name.Split('.')[0]}.zip";

    /// <summary>Puts the manifest into the box, or leaves that alone when there is none to be had.</summary>
    private static IEnumerator LoadManifest(ManifestLoader loader, bool copyToPersistentDataPath, Ref<Manifest?> manifest)
    {
        // Alone, it is mostly so.
        if (loader.Config.CdnFileSystem is not HttpFileSystem && !loader.PrimaryFileRefs.Concat(loader.FallbackFileRefs).Any(static file => file.Exists))
            yield break;
        ReportPreRelease("Loading manifest: " + loader.PersistentFileRef.Path);
        var loading = Task.Run(() => loader.Load(copyToPersistentDataPath, out _, StreamCopyArgs.Default));
        while (!loading.IsCompleted) yield return null;
        if (loading.Exception?.InnerException is { } error)
        {
            ReportPreRelease("Exception thrown: " + error.Message);
        }
        else if (loading.Result is { } found)
        {
            manifest.Value = found;
            JXDebugLog.SplunkLog("Manifest loaded successfully: " + found.Hash);
        }
    }

    private static void ReportPreRelease(string message) => JXDebugLog.SplunkLog(message, JXDebugLog.ErrorType.PrereleaseDlc);

    private static void ReportDlc(string message, string details = "", JXDebugLog.LogLevel level = JXDebugLog.LogLevel.DEBUG) =>
        JXDebugLog.SplunkLog(message, JXDebugLog.ErrorType.DLCSystem, details, level);

    private Ref<Manifest?> PreReleaseManifest(PreReleaseManifestType type) =>
        type == PreReleaseManifestType.Baseline ? currentBaselinePreReleaseManifestRef : currentDLCPreReleaseManifestRef;

    private FileRef Persistent(string name) => new(Config!.PersistentDataFileSystem, name);

    /// <summary>The network's file, as of the last full hour.</summary>
    private FileRef Published(string name) => new(Config!.CdnFileSystem, TimestampFilename(name, true));

    private ManifestLoader_Zip LoaderOf(string persistent, string temporary, bool isForThisVersion) =>
        new(Config!, Persistent(persistent), Persistent(temporary)) { RequireManifestAppVersion = isForThisVersion ? buildInfo?.DlcAppVersion : null };

    /// <summary>Only what the network has now, or what came from there last if that is newer.</summary>
    private IEnumerator LoadCdnManifest(Ref<Manifest?> manifest) => LoadNewest(manifest, false);

    /// <summary>The same; without the network, what came from there last.</summary>
    private IEnumerator LoadCdnOrNewManifest(Ref<Manifest?> manifest) => LoadNewest(manifest, true);

    private IEnumerator LoadNewest(Ref<Manifest?> manifest, bool hasFallback)
    {
        var loader = LoaderOf(NewManifestFile, "tempNewManifest.zip", isForThisVersion: true);
        loader.PrimaryFileRefs.Add(Published(ManifestFile));
        if (hasFallback) loader.FallbackFileRefs.Add(Persistent(NewManifestFile));
        newManifestLoadCount++;
        yield return LoadManifest(loader, !UserFolder.IsTaken, manifest);
        if (manifest.Value is { } found && (ReleaseTrial.IsRefused(found.Hash) || !WouldBeNext(found) || !Suffices(found))) manifest.Value = Config!.Manifest;
    }

    /// <summary>
    /// The next start would begin with it. One that the program itself has overtaken is no news: if it asked to be taken at once, the player would
    /// be sent from one restart to the next.
    /// </summary>
    private bool WouldBeNext(Manifest manifest) =>
        Config!.Manifest is not { } current || manifest.BuildTime > current.BuildTime || (manifest.BuildTime == current.BuildTime && !_isPackagedManifest);

    /// <summary>A release without the player's level would keep the next start from going on.</summary>
    private bool Suffices(Manifest manifest)
    {
        foreach (var system in gameDLCSystems)
        {
            if (system.CheckManifestSufficiency(manifest, null, out var reason, out _) != ManifestSufficiency.NeitherSufficient) continue;
            StageLog.Warning($"The newer content is left alone, since it lacks something that the game needs: {reason}");
            return false;
        }

        return true;
    }

    /// <summary>Each of its files is here, or lies where it can be had. One that has been damaged since it came goes, so that it comes again.</summary>
    private bool IsWhole(Manifest manifest) => manifest.AllFiles(Manifest.FileFilters.DownloadableAndClient).All(file =>
    {
        if (file.MakeUncompressedFileRef(Config!.PersistentDataFileSystem) is not { } kept) return false;
        if (kept.Exists)
        {
            if (IsUndamaged(kept, file)) return true;
            kept.Delete();
        }

        return file.MakeCompressedOrUncompressedFileRef(Config.StreamingAssetsFileSystem)!.Exists
            || file.MakeCompressedOrUncompressedFileRef(Config.CdnFileSystem)!.Exists;
    });

    private static bool IsUndamaged(FileRef kept, ManifestFile file)
    {
        using var stream = kept.Open(FileMode.Open, FileAccess.Read, FileShare.Read);
        return stream.Length == file.Size && string.Equals(HashUtil.ComputeSHA1HashString(stream), file.Hash, StringComparison.OrdinalIgnoreCase);
    }

    private IEnumerator LoadCdnPreReleaseManifest(string filename, Ref<Manifest?> manifest)
    {
        var loader = LoaderOf(filename, MakeTempPreReleaseManifestFilename(filename), isForThisVersion: false);
        loader.PrimaryFileRefs.Add(Published(filename));
        return LoadManifest(loader, true, manifest);
    }

    private IEnumerator LoadCurrentPreReleaseManifest(string filename, Ref<Manifest?> manifest) =>
        LoadManifest(LoaderOf(filename, MakeTempPreReleaseManifestFilename(filename), isForThisVersion: false), true, manifest);

    /// <summary>One copy at a time. If it fails, the log says so, and the old file is still there.</summary>
    private IEnumerator CopyManifest(string source, string destination)
    {
        while (copyingManifest) yield return null;
        copyingManifest = true;
        var copying = Task.Run(() => Persistent(source).CopyTo(Persistent(destination), StreamCopyArgs.Default));
        try
        {
            while (!copying.IsCompleted) yield return null;
        }
        finally
        {
            copyingManifest = false;
        }

        if (copying.Exception?.InnerException is { } error)
            ReportDlc($"DLC failed to copy manifest {source} to {destination}", error.ToString(), JXDebugLog.LogLevel.ERROR);
    }

    /// <summary>The next start begins with the new one.</summary>
    private IEnumerator OverwriteManifestWithNewManifest() => CopyManifest(NewManifestFile, ManifestFile);
}
