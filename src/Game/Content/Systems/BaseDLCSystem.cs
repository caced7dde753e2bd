using System.Collections;
using Orvane.Core.Util;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>
/// What the content systems have in common: a batch whose files are loaded, one that is to take its place, and one that comes in the
/// background.
/// </summary>
/// <param name="coroutineHost">Runs what a system does by itself.</param>
public abstract partial class BaseDLCSystem(Component? coroutineHost) : GameDLCSystem
{
    private const int ShownLengthOfPath = 15;

    protected Batch? currentBatch;
    protected Batch? toBeLoadedBatch;
    protected BatchDiff? batchDiff;

    /// <summary>Which files, with all that they depend on, are on this machine already.</summary>
    protected readonly Dictionary<ManifestFile, bool> fileLoadableCache = [];

    private bool disposedValue;

    protected delegate bool ManifestTest(Manifest? manifest, out string insufficientReason);

    protected Component CoroutineHost => coroutineHost!;

    /// <summary>A file that somebody else holds in another version stops the load; otherwise it is passed over.</summary>
    protected virtual bool IsStrict => true;

    public virtual Batch? CreateTier0Batch(DlcFrameworkConfig config) => null;

    public virtual Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest) => null;

    public virtual Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) => null;

    public virtual Batch? CreateBatchForNewManifest(DlcFrameworkConfig config) => null;

    public virtual Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) => null;

    public virtual ManifestSufficiency CheckManifestSufficiency(
        Manifest? manifest, Manifest? newManifest, out string manifestInsufficientReason, out string newManifestInsufficientReason)
    {
        manifestInsufficientReason = newManifestInsufficientReason = "";
        return ManifestSufficiency.ManifestSufficient;
    }

    public virtual ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state) =>
        ManifestSufficiency.ManifestSufficient;

    public virtual IEnumerator SynchronizedUnload(BatchContext context, Ref<bool> result)
    {
        batchDiff = new BatchDiff(currentBatch?.Entries, toBeLoadedBatch?.Entries);
        foreach (var entry in batchDiff.LeftOnly) DLCFileLoader.Forget(entry);
        if (batchDiff.LeftOnly.Count > 0) currentBatch?.Dispose();
        result.Value = true;
        yield break;
    }

    public virtual IEnumerator SynchronizedLoad(
        BatchContext context, Ref<bool> result, Ref<string> failureGroup, Ref<string> failureFile, Ref<string> failureMsg)
    {
        var (hasLoaded, hasFailed) = (false, false);
        foreach (var entry in batchDiff?.RightOnly ?? [])
        {
            var acquired = entry.TryAcquire();
            var isRefused = acquired is AcquireResult.AlreadyAcquiredByThisBatchEntry or AcquireResult.AlreadyAcquiredWithADifferentHash;
            if (isRefused && IsStrict) failureMsg.Value = acquired.ToString();
            else if (acquired != AcquireResult.Success_RefCountIsOne) continue;
            else
            {
                var isLoaded = new Ref<bool>();
                yield return DLCFileLoader.LoadFile(entry, isLoaded, failureMsg);
                if (isLoaded.Value)
                {
                    hasLoaded = true;
                    OnFileLoaded(entry);
                    continue;
                }
            }

            if (hasFailed) continue; // all others are loaded nevertheless, and the first that can't be is told
            hasFailed = true;
            failureGroup.Value = entry.Group?.Name ?? "null";
            failureFile.Value = entry.File?.PathEnding(ShownLengthOfPath) ?? "null";
        }

        MakeCurrent();
        if (hasLoaded) OnNewFilesLoaded(context);
        result.Value = !hasFailed;
    }

    public void Dispose()
    {
        if (disposedValue) return;
        disposedValue = true;
        OnDispose();
        currentBatch?.Dispose();
        toBeLoadedBatch?.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>A file that nobody had loaded yet is loaded now.</summary>
    protected virtual void OnFileLoaded(BatchEntry entry) { }

    /// <summary>A load has ended well, and at least one file was new.</summary>
    protected virtual void OnNewFilesLoaded(BatchContext context) { }

    protected virtual void OnDispose() { }

    /// <summary>The batch that was loaded takes its place.</summary>
    protected void MakeCurrent()
    {
        currentBatch?.Dispose();
        (currentBatch, toBeLoadedBatch, batchDiff) = (toBeLoadedBatch, null, null);
    }

    /// <summary>The batch is to be loaded, whatever is loaded now.</summary>
    protected Batch Take(Batch batch)
    {
        toBeLoadedBatch?.Dispose(); // of a run that has failed
        return toBeLoadedBatch = batch;
    }

    /// <summary>The same, unless the files are those that are loaded: then there is nothing to do.</summary>
    protected Batch? TakeIfDifferent(Batch batch)
    {
        if (IsNewBatchDifferent(currentBatch, batch)) return Take(batch);
        batch.Dispose();
        return null;
    }

    protected static bool IsNewBatchDifferent(Batch? currentBatch, Batch? newBatch)
    {
        if (currentBatch == null) return true;
        if (newBatch == null) return false;
        var difference = new BatchDiff(currentBatch.Entries, newBatch.Entries);
        return difference.RightOnly.Count > 0 || difference.LeftOnly.Count > 0;
    }

    /// <summary>The manifest in use first; the newer one only has to help out.</summary>
    protected static ManifestSufficiency Compare(Manifest? manifest, Manifest? newManifest, ManifestTest isSufficient, out string reason, out string newReason)
    {
        newReason = "";
        if (isSufficient(manifest, out reason)) return ManifestSufficiency.ManifestSufficient;
        return isSufficient(newManifest, out newReason) ? ManifestSufficiency.NewManifestSufficient : ManifestSufficiency.NeitherSufficient;
    }

    protected static ManifestSufficiency Compare(Manifest? manifest, Manifest? newManifest, ManifestTest isSufficient) =>
        Compare(manifest, newManifest, isSufficient, out _, out _);

    protected bool IsOnThisMachine(DlcFrameworkConfig config, ManifestGroup group, ManifestFile file) =>
        DLCFileLoader.CheckIfFileIsLoadableWithoutDownload(config, group, file, fileLoadableCache);

    /// <summary>Of game data, or texts in the player's language.</summary>
    protected static bool IsData(ManifestFile file) => file.IsProtoDB || (file.IsLoc && !Batch.CanSkipLocFile(file));

    /// <summary>A batch of whole groups, with all that they depend on.</summary>
    protected static Batch BatchOf(DlcFrameworkConfig config, string name, params IEnumerable<ManifestGroup?> groups)
    {
        var batch = new Batch(config, name);
        foreach (var group in groups)
            if (group != null) batch.AddGroupAndDependencies(group);
        return batch;
    }

    /// <summary>A batch of single files, each with all that its group depends on.</summary>
    protected static Batch BatchOf(DlcFrameworkConfig config, string name, ManifestGroup? group, Func<ManifestFile, bool> isWanted)
    {
        var batch = new Batch(config, name);
        foreach (var file in group?.Files ?? [])
            if (isWanted(file)) batch.AddFileAndDependencies(group!, file);
        return batch;
    }
}
