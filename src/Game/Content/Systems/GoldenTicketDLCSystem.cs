/*
 * Handles the ticket rush on top of the base for whole groups. The boot takes data and texts from
 * a small tier 0 group, and the title takes those files of the main group that are already here.
 * The overrides further down give the base its batch names, the test for a game state and the test
 * for new data.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The ticket rush.</summary>
public sealed class GoldenTicketDLCSystem(Component coroutineHost) : WholeGroupDLCSystem(coroutineHost, kGoldenTicketManifestGroup)
{
    private const string kGoldenTicketManifestGroup = "golden_ticket";
    private const string kGoldenTicketTier0ManifestGroup = "golden_ticket_tier_0";
    private const string kGoldenTicketSceneBundleName = "s_goldenticket";
    private const string MainDialog = "GoldenTicketMainDialog";

    /// <summary>
    /// Needs both the dialog and the scene bundle; without a UI manager the answer is false.
    /// </summary>
    public static bool DlcPresent =>
        JXUIManager.Instance.OrNull()?.GetCustomDialogPrefab(MainDialog) != null && JXAssetManager.IsBundleLoaded(kGoldenTicketSceneBundleName);

    protected override string GameStateName => "GameStateGoldenTicketBatch";
    protected override string NewManifestName => "NewManifestGoldenTicketDLCSystem";
    protected override string BackgroundName => "BackgroundGoldenTicketDLCSystem";
    protected override bool IsPresent => DlcPresent;

    public override Batch? CreateTier0Batch(DlcFrameworkConfig config)
    {
        if (config.Manifest?.GetGroupByName(kGoldenTicketTier0ManifestGroup) is not { } group) return null;
        // Data or texts that still have to be fetched are left out, so the boot doesn't wait for
        // them.
        var batch = BatchOf(config, "Tier0GoldenTicketBatch", group, file => (file.IsProtoDB || file.IsLoc) && IsOnThisMachine(config, group, file));
        fileLoadableCache.Clear();
        return Take(batch);
    }

    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest)
    {
        if (GroupIn(config) is not { } group) return null;
        var batch = BatchOf(config, "Tier1GoldenTicketBatch", group, file => IsOnThisMachine(config, group, file));
        fileLoadableCache.Clear();
        // Taken even when no file has joined; null is kept for a missing group.
        return Take(batch);
    }

    protected override bool IsAskedForBy(DlcGameState state) => state.GoldenTicket;

    /// <summary>
    /// New data in either group is enough; the base is asked when tier 0 has none.
    /// </summary>
    protected override bool HasNewData(Manifest? manifest, Manifest newManifest) =>
        HasNewData(manifest, newManifest, kGoldenTicketTier0ManifestGroup) || base.HasNewData(manifest, newManifest);
}
