using System.Collections;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>What comes in the background, once for each manifest.</summary>
public abstract partial class BaseDLCSystem
{
    protected Batch? backgroundBatch;
    protected string? backgroundManifestHash;

    /// <summary>The batch for this manifest: the same one at every question, and a new one only when it has failed.</summary>
    protected Batch? KeepInBackground(DlcFrameworkConfig config, Func<Batch?> build)
    {
        if (backgroundBatch != null && backgroundManifestHash == config.Manifest?.Hash) return backgroundBatch;
        backgroundManifestHash = config.Manifest?.Hash;
        backgroundBatch?.Dispose();
        backgroundBatch = build();
        if (backgroundBatch != null) CoroutineHost.StartRoutine(WaitForBackgroundBatch(backgroundBatch));
        return backgroundBatch;
    }

    protected virtual IEnumerator WaitForBackgroundBatch(Batch batch)
    {
        while (batch.State != BatchState.Complete) yield return null;
        EndBackground(batch);
    }

    protected void EndBackground(Batch batch)
    {
        if (backgroundBatch == batch)
        {
            if (batch.EncounteredErrors) backgroundBatch = null;
            else OnBackgroundComplete();
        }

        batch.Dispose();
    }

    /// <summary>All of it is here, for the manifest of that hash.</summary>
    protected virtual void OnBackgroundComplete() { }
}
