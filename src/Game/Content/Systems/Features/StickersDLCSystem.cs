/*
 * Binds the sticker sheet base to its asset group and feature name; the base classes build the
 * batches and read these names through the overrides.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class StickersDLCSystem(Component coroutineHost) : StickerSheetDLCSystem(coroutineHost)
{
    private const string FEATURE_NAME = "Stickers";
    private const string MANIFEST_ASSET_GROUP = "Stickers";
    private const string MANIFEST_TIER0_GROUP = "";

    public override string GetTier0GroupName() => MANIFEST_TIER0_GROUP;

    public override string GetAssetGroupName() => MANIFEST_ASSET_GROUP;

    public override string GetFeatureName() => FEATURE_NAME;
}
