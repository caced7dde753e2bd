/*
 * Supplies BaseItemsDLCSystem with the theme of the running sale. GetThemeBundles gives one name
 * or none, and the title, the fetches and the manifest check rely on it.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The looks of the store's sales.</summary>
public sealed class SalesRevampThemesDLCSystem(Component coroutineHost) : BaseItemsDLCSystem(coroutineHost)
{
    private const string? kTier0GroupName = null;
    private const string kAssetGroupName = "SalesRevampThemes_Assets";
    private const string kFeatureName = "IAPSalesHelper";

    /// <summary>That of the sale that runs now, if it has one.</summary>
    public static List<string> GetThemeBundles() => IAPSaleHelper.IsCurrentSale_V2Enabled() ? [IAPSaleHelper.GetCurrentSale_RevampedThemeName()!] : [];

    /// <summary>
    /// Null makes the boot step return without a batch and without a log entry.
    /// </summary>
    public override string? GetTier0GroupName() => kTier0GroupName;

    public override string GetAssetGroupName() => kAssetGroupName;

    public override string GetFeatureName() => kFeatureName;

    public override List<string> GetCurrentTier1NecessaryBundles() => GetThemeBundles();

    public override List<string>? NecessaryStateElements(DlcGameState? state) => state == null ? [] : state.SalesRevampThemes;

    /// <summary>
    /// Without a themed sale this is empty, and IsDLCLoaded is then true.
    /// </summary>
    public override List<string> GetBackGroundRequiredItems(bool currentOnly) => GetThemeBundles();

    /// <summary>
    /// Read at the time of the check, so the result follows the sale that runs then.
    /// </summary>
    public override List<string> GetManifestSufficiencyItems() => GetThemeBundles();
}
