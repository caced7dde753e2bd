/*
 * Builds its batches from one fixed set of startup groups. The boot takes them in any case, while
 * the title and a game state ask for them when the manifest differs from the one last loaded. The
 * batch for a new manifest is built but not taken, as it belongs to the caller. The manifest
 * checks read a flag in the metadata of the Baseline group to see whether a new manifest has to
 * replace the current one.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>What the game needs before it can show anything: its data with the films that they name, its texts, the first room and region.</summary>
public sealed class GlobalDataDLCSystem() : BaseDLCSystem(null)
{
    private const string kBaselineAssetGroup = "Baseline";
    private const string RequiredUpdate = "requiredUpdate";

    /// <summary>
    /// Compared exactly, case included; a name that the manifest lacks is passed over without a log
    /// entry.
    /// </summary>
    private static string[] startupGroups = ["ProtoDB", "video", "Loc", kBaselineAssetGroup, "R000S000", "Region000"];

    public override Batch CreateTier0Batch(DlcFrameworkConfig config) => Take(Build(config, "GlobalDataDLCSystemTier0"));

    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest) =>
        differentManifest ? TakeIfDifferent(Build(config, "GlobalDataDLCSystemTier1")) : null;

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        differentManifest ? TakeIfDifferent(Build(config, "GlobalDataDLCSystemProgress")) : null;

    public override Batch CreateBatchForNewManifest(DlcFrameworkConfig config) => Build(config, "GlobalDataDLCSystemNewManifest");

    /// <summary>A new manifest can ask to be taken at once, before the game goes on.</summary>
    public override ManifestSufficiency CheckManifestSufficiency(
        Manifest? manifest, Manifest? newManifest, out string manifestInsufficientReason, out string newManifestInsufficientReason)
    {
        // The current manifest isn't examined, so there is no reason to give for it.
        manifestInsufficientReason = "";
        return ManifestUpdateIsRequired(newManifest, out newManifestInsufficientReason)
            ? ManifestSufficiency.NewManifestSufficient
            : ManifestSufficiency.ManifestSufficient;
    }

    public override ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state) =>
        CheckManifestSufficiency(manifest, newManifest, out _, out _);

    /// <summary>
    /// Without a manifest or groups the source is empty, not null, so the callers that promise a
    /// batch still have one.
    /// </summary>
    private static Batch Build(DlcFrameworkConfig config, string name) =>
        BatchOf(config, name, config.Manifest?.Groups?.Where(static group => startupGroups.Contains(group.Name)) ?? []);

    private static bool ManifestUpdateIsRequired(Manifest? newManifest, out string reason)
    {
        // The first step that fails names the reason. The value must be a boolean: true gives an
        // empty reason and so a required update, while the text "true" or the number 1 gives
        // UpdateNotRequired.
        reason = newManifest == null ? "NullManifest"
            : newManifest.GetGroupByName(kBaselineAssetGroup)?.Meta is not JsonMap meta ? "NoMetaData"
            : !meta.TryGetValue(RequiredUpdate, out var required) ? "NoRequiredUpdateMeta"
            : required is true ? "" : "UpdateNotRequired";
        return reason == "";
    }
}
