using System.Collections;
using System.Runtime.ExceptionServices;
using MarzelMatch.DLC.Exceptions;
using MarzelMatch.DLC.GameDLCSystems;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>What happens on the title, and before each place in the game that needs content.</summary>
public sealed partial class DLCSystemCoordinator
{
    /// <exception cref="OfflineException">Neither the manifest here nor that of the network has what the player needs.</exception>
    public override IEnumerator LandingPageStartup()
    {
        yield return null;
        var timeout = GetConfigTimeout();
        ChangeConfigTimeout(ShortTimeout);
        var newest = new Ref<Manifest?>();
        yield return LoadCdnOrNewManifest(newest);
        ChangeConfigTimeout(timeout);
        NewConfig = With(newest.Value);
        var current = Config!.Manifest;
        Exception? failure = null;
        yield return CoroutineExtension.RunCoroutine(RunWithWhatSuffices(BatchContext.Tier1, null, CheckManifestSufficiency), (_, error) => failure = error);
        if (failure is OfflineException && !_isPackagedManifest && !UserFolder.IsTaken && (newest.Value == null || Config.CdnFileSystem is not HttpFileSystem)
            && Persistent(ManifestFile) is { Exists: true } kept)
        {
            // Only a part of a release is here, and nobody has the rest. The next start begins with what came with the program, and a server brings
            // the release anew.
            kept.Delete();
        }

        if (failure != null) ExceptionDispatchInfo.Throw(failure);

        // Alone there is no network that could ask for something else: what this manifest doesn't name can go.
        yield return DeleteObsoleteFiles(
            current, newest.Value ?? (Config.CdnFileSystem is HttpFileSystem ? null : current), currentBaselinePreReleaseManifestRef.Value,
            currentDLCPreReleaseManifestRef.Value);
        foreach (var routine in (ReadOnlySpan<IEnumerator>)
        [
            EndTrial(),
            BackgroundManifestFetch(), BackgroundFileFetch(),
            BackgroundPreReleaseManifestFetch(currentBaselinePreReleaseManifestRef, kBaselinePreReleaseManifestFilename, PreReleaseManifestType.Baseline),
            BackgroundPreReleaseManifestFetch(currentDLCPreReleaseManifestRef, kDLCPreReleaseManifestFilename, PreReleaseManifestType.DLC),
        ]) CoroutineExtension.StartCoroutine(this, routine, static (_, _) => { });
    }

    private IEnumerator EndTrial()
    {
        while (!JXBootstrap.LoadComplete) yield return null;
        yield return Wait.Seconds(ReleaseTrial.LongestTrial);
        EndTrialIfWell();
    }

    /// <summary>With what came with the program nothing has been tried.</summary>
    private void EndTrialIfWell()
    {
        if (HasNewerContent && !UserFolder.IsTaken && JXBootstrap.LoadComplete && JXBootstrap.ErrorLists.Count == 0) ReleaseTrial.End();
    }

    public override IEnumerator DoDlcCheckpoint(DlcGameState state)
    {
        yield return null;
        NewConfig ??= With(null);
        var timesLeft = UICoordinator?.TimesLeft;
        for (var triesLeft = 1; triesLeft >= 0;)
        {
            if (CheckManifestSufficiencyForGameState(state) != ManifestSufficiency.NeitherSufficient)
            {
                yield return RunWithWhatSuffices(BatchContext.GameState, state, () => CheckManifestSufficiencyForGameState(state));
                yield break;
            }

            Downloading.Value = true;
            var newest = new Ref<Manifest?>();
            yield return LoadCdnManifest(newest);
            if (UICoordinator?.TimesLeft != timesLeft)
            {
                Downloading.Value = false;
                throw new NotAwaitedException();
            }

            if (newest.Value == null) break;
            NewConfig = With(newest.Value);
            if (--triesLeft < 0) ReportDlc("The CDN manifest wasn't sufficient.  This shouldn't be possible.");
        }

        Downloading.Value = false;
        throw new OfflineException(); // or else the place would open without its files
    }

    /// <summary>
    /// With the manifest in use, or with the newer one if that has to take its place. An update in a folder can be damaged or half copied: what the
    /// player has is good enough then, and he plays on with it.
    /// </summary>
    /// <exception cref="OfflineException">Neither of the two suffices.</exception>
    private IEnumerator RunWithWhatSuffices(BatchContext context, DlcGameState? state, Func<ManifestSufficiency> check)
    {
        while (true)
        {
            var answer = check();
            if (answer == ManifestSufficiency.NeitherSufficient) throw new OfflineException();
            var (usual, isUpdate) = (Config!, answer == ManifestSufficiency.NewManifestSufficient);
            if (isUpdate) Config = NewConfig;
            Exception? failure = null;
            yield return CoroutineExtension.RunCoroutine(RunNewBatches(context, isUpdate, state), (_, error) => failure = error);
            if (failure == null) yield break;
            if (!isUpdate || failure is RestartRequiredException or OutOfStorageException or NotAwaitedException || usual.CdnFileSystem is HttpFileSystem)
                ExceptionDispatchInfo.Throw(failure);
            StageLog.Warning($"The update in {usual.CdnFileSystem.GetFullPath("")} isn't complete, so the game goes on without it.");
            (Config, NewConfig) = (usual, With(null));
        }
    }

    /// <summary>The same places with another manifest.</summary>
    private MarzelMatchDlcFrameworkConfig With(Manifest? manifest) => new(Config!) { Manifest = manifest };
}
