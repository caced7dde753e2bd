/*
 * Supplies BaseItemsDLCSystem with the groups of the board themes and with bundle lists from
 * CollectionsManager. The title asks for the current themes, and the fetches and manifest checks
 * for the full list. Without the manager the lists are empty.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The looks that a season pass brings for the board.</summary>
public sealed class BattlePassThemesDLCSystem(Component coroutineHost) : BaseItemsDLCSystem(coroutineHost)
{
    public override string? GetTier0GroupName() => "theme_tier0";

    public override string GetAssetGroupName() => "battlepass_themes";

    public override string GetFeatureName() => "BattlePassThemes";

    public override List<string> GetCurrentTier1NecessaryBundles() => CollectionsManager.Instance.OrNull()?.GetThemesBundles(true) ?? [];

    /// <summary>
    /// The state's own list is passed on as it is, and the base accepts null there.
    /// </summary>
    public override List<string>? NecessaryStateElements(DlcGameState? state) => state == null ? [] : state.BattlePassThemeItems;

    public override List<string> GetBackGroundRequiredItems(bool currentOnly) => CollectionsManager.Instance.OrNull()?.GetThemesBundles(currentOnly) ?? [];

    public override List<string> GetManifestSufficiencyItems() => GetBackGroundRequiredItems(false);

    public override HashSet<string> GetTier0CustomFiles() => ["theme_data.bundle"];
}
