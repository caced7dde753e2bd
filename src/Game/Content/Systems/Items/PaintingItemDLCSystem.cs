/*
 * Supplies BaseItemsDLCSystem with the groups of the paintings and with bundle lists from
 * CollectionsManager, empty without the manager. The title passes true to GetPaintingBundles, and
 * the fetches and manifest checks pass false.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The paintings of the book of collections.</summary>
public sealed class PaintingItemDLCSystem(Component coroutineHost) : BaseItemsDLCSystem(coroutineHost)
{
    public override string? GetTier0GroupName() => "painting_tier0";

    public override string GetAssetGroupName() => "painting_items";

    public override string GetFeatureName() => "PaintingItems";

    public override List<string> GetCurrentTier1NecessaryBundles() => CollectionsManager.Instance.OrNull()?.GetPaintingBundles(true) ?? [];

    public override List<string>? NecessaryStateElements(DlcGameState? state) => state == null ? [] : state.PaintingItems;

    /// <summary>
    /// Ignores currentOnly, so IsDLCLoaded wants the full list in memory even when it is asked for
    /// the current paintings.
    /// </summary>
    public override List<string> GetBackGroundRequiredItems(bool currentOnly) => CollectionsManager.Instance.OrNull()?.GetPaintingBundles(false) ?? [];

    public override List<string> GetManifestSufficiencyItems() => GetBackGroundRequiredItems(false);

    public override HashSet<string> GetTier0CustomFiles() => ["painting_data.bundle"];
}
