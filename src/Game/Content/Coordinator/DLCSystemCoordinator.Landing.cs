using System.Collections;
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
        var answer = CheckManifestSufficiency();
        if (answer == ManifestSufficiency.NeitherSufficient) throw new OfflineException();
        var isUpdate = answer == ManifestSufficiency.NewManifestSufficient;
        if (isUpdate) Config = NewConfig;
        yield return RunNewBatches(BatchContext.Tier1, isUpdate, null);
        // Alone there is no network that could ask for something else: what this manifest doesn't name can go.
        yield return DeleteObsoleteFiles(current, newest.Value ?? (Config.CdnFileSystem is HttpFileSystem ? null : current), currentBaselinePreReleaseManifestRef.Value, currentDLCPreReleaseManifestRef.Value);
        foreach (var routine in (ReadOnlySpan<IEnumerator>)
        [
            BackgroundManifestFetch(), BackgroundFileFetch(),
            BackgroundPreReleaseManifestFetch(currentBaselinePreReleaseManifestRef, kBaselinePreReleaseManifestFilename, PreReleaseManifestType.Baseline),
            BackgroundPreReleaseManifestFetch(currentDLCPreReleaseManifestRef, kDLCPreReleaseManifestFilename, PreReleaseManifestType.DLC),
        ]) CoroutineExtension.StartCoroutine(this, routine, static (_, _) => { });
    }

    public override IEnumerator DoDlcCheckpoint(DlcGameState state)
    {
        yield return null;
        NewConfig ??= With(null);
        for (var triesLeft = 1; triesLeft >= 0;)
        {
            var answer = CheckManifestSufficiencyForGameState(state);
            if (answer != ManifestSufficiency.NeitherSufficient)
            {
                var isUpdate = answer == ManifestSufficiency.NewManifestSufficient;
                if (isUpdate) Config = NewConfig;
                yield return RunNewBatches(BatchContext.GameState, isUpdate, state);
                yield break;
            }

            Downloading.Value = true;
            var newest = new Ref<Manifest?>();
            yield return LoadCdnManifest(newest);
            if (newest.Value == null) break;
            NewConfig = With(newest.Value);
            if (--triesLeft < 0) ReportDlc("The CDN manifest wasn't sufficient.  This shouldn't be possible.");
        }

        Downloading.Value = false;
        throw new OfflineException(); // or else the place would open without its files
    }

    /// <summary>The same places with another manifest.</summary>
    private MarzelMatchDlcFrameworkConfig With(Manifest? manifest) => new(Config!) { Manifest = manifest };
}
