/*
 * Supplies BaseItemsDLCSystem with the groups of the chocolate boxes. One list from
 * CollectionsManager serves the title, the fetches and the manifest check.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The chocolate boxes of the book of collections.</summary>
public sealed class ChocolateBoxCollectionsDLCSystem(Component coroutineHost) : BaseItemsDLCSystem(coroutineHost)
{
    public override string? GetTier0GroupName() => "chocolatebox_tier0";

    public override string GetAssetGroupName() => "chocolatebox_items";

    public override string GetFeatureName() => "ChocolateBoxCollectionItems";

    public override List<string> GetCurrentTier1NecessaryBundles() => CollectionsManager.Instance.OrNull()?.GetChocolateBoxesBundles() ?? [];

    public override List<string>? NecessaryStateElements(DlcGameState? state) => state == null ? [] : state.ChocolateBoxCollectionItems;

    /// <summary>
    /// Ignores currentOnly, so IsDLCLoaded gives the same answer for both values.
    /// </summary>
    public override List<string> GetBackGroundRequiredItems(bool currentOnly) => GetCurrentTier1NecessaryBundles();

    /// <summary>
    /// Even when this is empty, a manifest still has to hold the group with a file list.
    /// </summary>
    public override List<string> GetManifestSufficiencyItems() => GetCurrentTier1NecessaryBundles();

    public override HashSet<string> GetTier0CustomFiles() => ["chocolatebox_data.bundle"];
}
