/*
 * Gives StickerSheetDLCSystem its names. The feature and its asset group share the text
 * "EmojiTap_QX" in two constants, so either can change without the other.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class EmojiTapDLCSystem(Component coroutineHost) : StickerSheetDLCSystem(coroutineHost)
{
    private const string FEATURE_NAME = "EmojiTap_QX";
    private const string MANIFEST_ASSET_GROUP = "EmojiTap_QX";
    private const string MANIFEST_TIER0_GROUP = "EmojiTap_QX_tier0";

    public override string GetTier0GroupName() => MANIFEST_TIER0_GROUP;

    public override string GetAssetGroupName() => MANIFEST_ASSET_GROUP;

    public override string GetFeatureName() => FEATURE_NAME;
}
