/*
 * Chooses files of one group by the items that GoldenTicketManager reports. The background, the
 * new manifest and the general check want the active and the earned ones. The title wants the
 * placed and the active ones, but not before the level lock is passed. A game state adds the
 * active ones to its own, and without a manager it gets no batch.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The things for the house that only a ticket rush gives.</summary>
public sealed class GoldenTicketLEItemDLCSystem(Component coroutineHost) : FixedItemsDLCSystem(coroutineHost, kLEItemManifestGroup)
{
    private const string kLEItemManifestGroup = "golden_ticket_le_items";

    protected override List<string> BackgroundItems => GetBackgroundRequiredLEItems();

    /// <summary>
    /// An item that is both active and earned is listed twice, which does no harm as the list is
    /// merely searched.
    /// </summary>
    private static List<string> GetBackgroundRequiredLEItems() =>
        GoldenTicketManager.Instance.OrNull() is { } rush ? [.. rush.GetActiveLEItems(), .. GoldenTicketManager.GetEarnedLEItems()] : [];

    private static List<string> GetTier1RequiredLEItems() =>
        GoldenTicketManager.Instance.OrNull() is { } rush && GoldenTicketManager.IsPastLevelLock
            ? [.. GoldenTicketManager.GetPlacedLEItems(), .. rush.GetActiveLEItems()]
            : [];

    /// <summary>
    /// Data that joins here is remembered in Tier0Files, so the title doesn't take it again.
    /// </summary>
    public override Batch? CreateTier0Batch(DlcFrameworkConfig config) =>
        GroupIn(config) is { } group ? TakeTier0(config, "Tier0GoldenTicketLEItemsBatch", group, IsData) : null;

    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest)
    {
        var items = GetTier1RequiredLEItems();
        return GroupIn(config) is { } group ? TakeTier1(config, "Tier1GoldenTicketLEItemsBatch", group, file => items.Contains(BaseNameOf(file))) : null;
    }

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest)
    {
        // Active items alone don't make a batch: the state itself has to ask for something.
        if (state?.LEItems is not { Count: > 0 } asked || GoldenTicketManager.Instance.OrNull() is not { } rush || GroupIn(config) is not { } group)
            return null;
        List<string> items = [.. asked, .. rush.GetActiveLEItems()]; // what the caller asks for stays his own
        // Data follows this flag and not the item list: without an active timeframe all of it
        // joins, otherwise none.
        var takesData = rush.ActiveTimeframe == null;
        return Take(BatchOf(config, "GameStateGoldenTicketLEItemsBatch", group, file => IsAnyData(file) ? takesData : items.Contains(BaseNameOf(file))));
    }

    public override Batch? CreateBatchForNewManifest(DlcFrameworkConfig config)
    {
        var items = GetBackgroundRequiredLEItems();
        // Goes by the item names alone, while the background batch takes the data as well.
        return GroupIn(config) is { } group
            ? BatchOf(config, "NewManifestGoldenTicketLEItemsDLCSystem", group, file => items.Contains(BaseNameOf(file)))
            : null;
    }

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) => KeepInBackground(config, () =>
    {
        var items = GetBackgroundRequiredLEItems();
        return GroupIn(config) is { } group
            ? BatchOf(config, "BackgroundGoldenTicketLEItemsDLCSystem", group, file => IsAnyData(file) || items.Contains(BaseNameOf(file)))
            : null;
    });

    /// <summary>
    /// The check for a state covers what the state lists, without the active items that its batch
    /// adds.
    /// </summary>
    protected override List<string>? ItemsOf(DlcGameState state) => state.LEItems;
}
