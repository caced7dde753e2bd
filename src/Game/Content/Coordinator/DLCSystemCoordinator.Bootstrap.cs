using System.Collections;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>The first things, before the game itself begins to load.</summary>
public sealed partial class DLCSystemCoordinator
{
    private const int ShortTimeout = 10000;

    /// <summary>The manifest in use is the one that came with the program.</summary>
    private bool _isPackagedManifest;

    /// <exception cref="IOException">There is no content to start with.</exception>
    public override IEnumerator Bootstrap(LoadingScreenController? loadingScreen)
    {
        Config!.PipelineFactory.SkipVerifyIfSizeMatches = true;
        var timeout = GetConfigTimeout();
        ChangeConfigTimeout(ShortTimeout);
        yield return emergencyCrashRecoverySystem!.CheckForTooManyCrashes(loadingScreen);
        ChangeConfigTimeout(timeout);

        JXGlobals.LogBootTimeTaken("DLC LoadManifest Start");
        LoadStartupManifest();
        JXGlobals.LogBootTimeTaken("DLC LoadManifest End");
        if (Config.Manifest == null)
        {
            JXDebugLog.SplunkLog("Config.Manifest was null:", JXDebugLog.ErrorType.PrereleaseDlc);
            // Without data every price would be 0, and the next save would keep what came of it.
            throw new FileNotFoundException(
                $"The game's content is missing or damaged: there is no list of it in {ContentFolder.Path}. Install the game again.");
        }

        JXGlobals.LogBootTimeTaken("DLC ExaminePreReleaseManifests Start");
        yield return ExaminePreReleaseManifests(Config.Manifest, currentBaselinePreReleaseManifestRef, currentDLCPreReleaseManifestRef);
        JXGlobals.LogBootTimeTaken("DLC ExaminePreReleaseManifests End");

        JXGlobals.LogBootTimeTaken("DLC RunNewBatches 0 Start");
        Exception? failure = null;
        yield return CoroutineExtension.RunCoroutine(BringData(), (_, error) => failure = error);
        if (failure != null)
        {
            if (!FallBack(failure.Message)) throw failure;
            yield return BringData();
        }

        JXGlobals.LogBootTimeTaken("DLC RunNewBatches 0 End");
    }

    private IEnumerator BringData()
    {
        yield return RunNewBatches(BatchContext.Tier0, false, null);
        GameProtoDatabase.CheckFiles();
    }

    private FileRef PackagedManifest => new(Config!.StreamingAssetsFileSystem, ManifestFile);

    /// <summary>Of that which was used last and that which came with the program, the newer one.</summary>
    private void LoadStartupManifest()
    {
        if (buildInfo == null)
            JXDebugLog.SplunkLog("buildInfo was null while loading startup manifest", JXDebugLog.ErrorType.DLCSystem, "", JXDebugLog.LogLevel.WARNING);
        var loader = LoaderOf(ManifestFile, "tempManifest.zip", isForThisVersion: true);
        loader.PrimaryFileRefs.Add(PackagedManifest);
        FileRef? source;
        try
        {
            Config!.Manifest = loader.Load(!UserFolder.IsTaken, out source, StreamCopyArgs.Default);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            StageLog.Info("The list of the content can't be kept, so the next start reads it anew: " + error.Message);
            Config!.Manifest = loader.Load(false, out source, StreamCopyArgs.Default);
        }

        _isPackagedManifest = source == PackagedManifest;
        if (!_isPackagedManifest && ReleaseTrial.IsRefused(Config.Manifest?.Hash)) FallBack("the game has ended with it three times");
        // Alone, a file that is missing now can't be had later either. Another copy of the game has looked already.
        if (!_isPackagedManifest && !UserFolder.IsTaken && Config.CdnFileSystem is not HttpFileSystem && Config.Manifest is { } kept && !IsWhole(kept))
            FallBack("files are missing");
        if (!_isPackagedManifest && !UserFolder.IsTaken) ReleaseTrial.Begin(Config.Manifest?.Hash);
    }

    /// <summary>Newer content that isn't here as a whole, or can't be read, must not keep the game from starting: what came with the program is good.</summary>
    private bool FallBack(string reason)
    {
        var loader = LoaderOf("packaged.zip", "tempManifest.zip", isForThisVersion: true);
        loader.PrimaryFileRefs.Add(PackagedManifest);
        if (_isPackagedManifest || loader.Load(false, out _, StreamCopyArgs.Default) is not { } manifest) return false;
        StageLog.Warning("The newer content can't be used, so the game starts with what it brought along: " + reason);
        (Config!.Manifest, _isPackagedManifest) = (manifest, true);
        return true;
    }

    public override bool HasNewerContent => Config?.Manifest != null && !_isPackagedManifest;

    public override void RefuseNewerContent() => ReleaseTrial.Refuse(Config?.Manifest?.Hash);

    public override void FetchContentAnew()
    {
        ReleaseTrial.End();
        DebugDeleteLocalData();
    }

    private IEnumerator ExaminePreReleaseManifests(Manifest? chosen, Ref<Manifest?> baseline, Ref<Manifest?> dlc)
    {
        yield return ExaminePreReleaseManifest(kBaselinePreReleaseManifestFilename, PreReleaseManifestType.Baseline, chosen, baseline);
        yield return ExaminePreReleaseManifest(kDLCPreReleaseManifestFilename, PreReleaseManifestType.DLC, chosen, dlc);
    }

    /// <summary>What was fetched ahead for a version is of no more use once that version is here.</summary>
    private IEnumerator ExaminePreReleaseManifest(string filename, PreReleaseManifestType type, Manifest? chosen, Ref<Manifest?> current)
    {
        if (Persistent(filename).Exists) yield return LoadCurrentPreReleaseManifest(filename, current);
        ReportPreRelease($"Evaluating current {type} pre-release manifest with hash: {current.Value?.Hash ?? "(no current pre-release manifest found)"}");
        if (current.Value is not { } manifest || chosen == null) yield break;
        ReportPreRelease($"Found current {type} pre-release manifest version {manifest.AppVersion} and required app version {chosen.AppVersion}");
        if (manifest.AppVersion != chosen.AppVersion) yield break;
        StatManager.TrackCount("DLC", "DLC_manifest", $"{type}_prerelease_manifest_deleted", "foreground", "obsolete", manifest.Hash, 0);
        Persistent(filename).Delete();
        current.Value = null;
        ReportPreRelease($"Deleted current {type} pre-release manifest because it was found to be obsolete!");
    }
}
