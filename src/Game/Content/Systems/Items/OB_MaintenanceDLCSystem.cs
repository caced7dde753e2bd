/*
 * Serves the bundles of machines under repair from one group. OrderBoardProgressManager names the
 * machine repaired now and those of the last unlocked room, and that list drives the title, the
 * background, the new manifest and the general check. A game state brings its own list. The boot
 * takes ProtoDB files and leaves the rest to the later steps.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>What the machines of the order board look like while they are repaired.</summary>
public sealed class OB_MaintenanceDLCSystem(Component coroutineHost) : FixedItemsDLCSystem(coroutineHost, kOBMaintenanceManifestGroup)
{
    private const string kOBMaintenanceManifestGroup = "ob_maintenance";

    /// <summary>The machine that is repaired now, then those in the room where the player has come to.</summary>
    private static List<string> GetTier1RequiredMaintenanceItems() => OrderBoardProgressManager.Instance.OrNull() is { } board
        ? [.. board.GetCurrentActiveMaintenanceBundlesInRoom(ZoneDLCSystem.GetLastUnlockedZoneOrDefault())
            .Prepend(board.GetCurrentlyActiveMaintenanceBundle)
            .Where(static bundle => bundle != "")]
        : [];

    /// <summary>
    /// Each read asks the board again, so the batch methods keep the result in a local before they
    /// filter files. Without a board it is empty.
    /// </summary>
    protected override List<string> BackgroundItems => GetTier1RequiredMaintenanceItems();

    /// <summary>
    /// Texts aren't taken here; the background fetch includes them through IsAnyData.
    /// </summary>
    public override Batch? CreateTier0Batch(DlcFrameworkConfig config) =>
        Find(config, "createTier0") is { } group ? TakeTier0(config, "Tier0OBMaintenanceBatch", group, static file => file.IsProtoDB) : null;

    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest)
    {
        var items = GetTier1RequiredMaintenanceItems();
        return Find(config, "create Tier01") is { } group
            ? TakeTier1(config, "Tier1OBMaintenanceBatch", group, file => items.Contains(BaseNameOf(file)))
            : null;
    }

    /// <summary>
    /// An empty list ends this before the group is looked up. The machines' files may still have to
    /// be fetched.
    /// </summary>
    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        state?.MaintenanceMachines is { Count: > 0 } machines && GroupIn(config) is { } group
            ? Take(BatchOf(config, "GameStateOBMaintenanceBatch", group, file => !IsAnyData(file) && machines.Contains(BaseNameOf(file)))) : null;

    public override Batch? CreateBatchForNewManifest(DlcFrameworkConfig config)
    {
        var items = BackgroundItems;
        // GroupIn is used without Find, so a missing group gives null and no log entry.
        return GroupIn(config) is { } group ? BatchOf(config, "NewManifestOBMaintenanceDLCSystem", group, file => items.Contains(BaseNameOf(file))) : null;
    }

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) => KeepInBackground(config, () =>
    {
        var items = BackgroundItems;
        return Find(config, "BackgroundFetch") is { } group
            ? BatchOf(config, "BackgroundOBMaintenanceDLCSystem", group, file => IsAnyData(file) || items.Contains(BaseNameOf(file)))
            : null;
    });

    /// <param name="maintenanceBundle">Empty means that of the machine which is repaired now.</param>
    public bool IsDLCLoaded(string? maintenanceBundle)
    {
        // Without a board there is no repair to show, so the caller isn't kept waiting.
        if (OrderBoardProgressManager.Instance.OrNull() is not { } board) return true;
        var bundle = string.IsNullOrEmpty(maintenanceBundle) ? board.GetCurrentlyActiveMaintenanceBundle : maintenanceBundle;
        // If no name is given and the board has none either, there is nothing to wait for and the
        // answer is true. A name that was given is looked up as it is.
        return bundle == "" || JXAssetManager.IsBundleLoaded(bundle);
    }

    /// <summary>
    /// The same list that the game state batch uses, so the check asks for the bundles that the
    /// batch will want.
    /// </summary>
    protected override List<string>? ItemsOf(DlcGameState state) => state.MaintenanceMachines;

    /// <summary>
    /// The step goes into the log text and has no influence on the result.
    /// </summary>
    private ManifestGroup? Find(DlcFrameworkConfig config, string step)
    {
        var group = GroupIn(config);
        if (group == null) JXDebugLog.SplunkLog($"Missing OB_Maintenance Item manifest group! in {step}", "DLCSystem", "", JXDebugLog.LogLevel.DEBUG);
        return group;
    }
}
