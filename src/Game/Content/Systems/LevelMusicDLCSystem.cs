using System.Collections;
using Orvane.Core.Util;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The music of the levels. Nobody waits for it: it comes in the background, and each piece can be heard as soon as it is here.</summary>
public sealed class LevelMusicDLCSystem(Component coroutineHost) : BaseDLCSystem(coroutineHost)
{
    private const string kLevelMusicManifestGroup = "levelMusic";

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) =>
        KeepInBackground(config, () => BatchOf(config, "BackgroundLevelMusicDLCSystem", config.Manifest?.GetGroupByName(kLevelMusicManifestGroup)));

    public override IEnumerator SynchronizedUnload(BatchContext context, Ref<bool> result)
    {
        yield break;
    }

    public override IEnumerator SynchronizedLoad(
        BatchContext context, Ref<bool> result, Ref<string> failureGroup, Ref<string> failureFile, Ref<string> failureMsg)
    {
        yield break;
    }

    protected override IEnumerator WaitForBackgroundBatch(Batch batch)
    {
        bool wasComplete;
        do
        {
            wasComplete = batch.State == BatchState.Complete; // what came last is then loaded in this pass
            foreach (var entry in batch.Entries)
            {
                if (entry.State != BatchEntryState.Present) continue;
                if (entry.TryAcquire() == AcquireResult.Success_RefCountIsOne)
                {
                    var isLoaded = new Ref<bool>();
                    yield return DLCFileLoader.LoadFile(entry, isLoaded, null);
                    if (!isLoaded.Value) entry.TryRelease();
                }

                yield return null;
            }

            yield return null;
        }
        while (!wasComplete);
        EndBackground(batch);
    }
}
