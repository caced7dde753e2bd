/*
 * Tells that a region was won or lost, choosing the words by the territory's isClawback, while the
 * base class counts the viewing and the closing under the region's id.
 */
using static Stage.Ui;

/// <summary>The workshop has become known in another place, or has been forgotten there.</summary>
public sealed class OrderBoardTerritoryDialog(string region) : OrderBoardNotice, IHasLayout
{
    public static OrderBoardTerritoryDialog Example => new("t1");

    public Element Layout()
    {
        // Null for an unknown region or without a manager. The notice then shows a map pin and the
        // words for a new place.
        var territory = OrderBoardProgressManager.Instance.OrNull()?.TerritoryDataSets.GetValueOrDefault(region);
        return Notice("teal", Say("OB_Globe_Title"), Icon(territory?.monumentIcon ?? "map-pin", 180),
            Text(
                Say(territory is { isClawback: true } ? "OB_Globe_Lost" : "OB_Globe_New", "name", OrderBoardProgressManager.GetLocTerritoryName(territory)),
                TextStyle.Lead).Sized(460),
            Button("green", Say("OK"), 180, 64).OnEnter().Answers("Close", true));
    }

    protected override void Count(string what) => OrderBoardProgressManager.Count("new_region_unlock_popup", region, what);
}
