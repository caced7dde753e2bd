using System.Collections;
using Orvane.Core.Util;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>
/// Looks after one kind of content: says which files it needs when, and loads them once they are here. The coordinator asks all systems in
/// their order, and fetches in between.
/// </summary>
public interface GameDLCSystem : IDisposable
{
    /// <summary>At boot, before there is anything to be seen. Null, here and below: nothing to fetch and nothing to load.</summary>
    Batch? CreateTier0Batch(DlcFrameworkConfig config);

    /// <summary>On the title, for the place where the player is.</summary>
    /// <param name="differentManifest">The content was last loaded by another manifest.</param>
    Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest);

    Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest);

    /// <summary>What must be here before the new manifest may take the place of the old one. It belongs to the caller.</summary>
    Batch? CreateBatchForNewManifest(DlcFrameworkConfig config);

    /// <summary>What may come without haste. It stays the system's own.</summary>
    Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config);

    ManifestSufficiency CheckManifestSufficiency(
        Manifest? manifest, Manifest? newManifest, out string manifestInsufficientReason, out string newManifestInsufficientReason);

    ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state);

    /// <summary>Lets go of what the batch that was made last doesn't hold any more. The result is always set.</summary>
    IEnumerator SynchronizedUnload(BatchContext context, Ref<bool> result);

    /// <summary>Loads what is new in it. On a failure the texts say where.</summary>
    IEnumerator SynchronizedLoad(BatchContext context, Ref<bool> result, Ref<string> failureGroup, Ref<string> failureFile, Ref<string> failureMsg);
}
