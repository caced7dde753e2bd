/*
 * Replaces two batch steps of the feature base: the title takes the files that are already here,
 * while a game state gets the asset group as a whole or not at all.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>Small pictures that nobody waits for: they are taken when the background has brought all of them.</summary>
public abstract class StickerSheetDLCSystem(Component coroutineHost) : FeatureDLCSystem(coroutineHost)
{
    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest)
    {
        fileLoadableCache.Clear();
        var batch = new Batch(config, GetFeatureName() + "_Tier1_Batch");
        AddWhatIsHere(batch, config);
        // An empty batch is dropped before Take, so the caller gets null.
        return batch.Entries.Count > 0 ? Take(batch) : null;
    }

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest)
    {
        fileLoadableCache.Clear();
        if (!TakeFetched(config) || AssetGroupIn(config) is not { } group) return null;
        // One file that isn't here makes the result null; a group without a file list passes the
        // test.
        return (group.Files ?? []).TrueForAll(file => IsOnThisMachine(config, group, file))
            ? Take(BatchOf(config, GetFeatureName() + "_GameState_Batch", group))
            : null;
    }
}
