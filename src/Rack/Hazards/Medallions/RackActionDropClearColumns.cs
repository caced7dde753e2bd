/*
 * Clears a band of three neighbouring columns for each pass that RackActionDropClearLines runs.
 * Clear picks the leftmost column, shows the friend under the middle one, queues the rope actions,
 * turns splitters in row 0 and then fires upwards from there.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Three columns at a time, from the ground up.</summary>
public sealed class RackActionDropClearColumns : RackActionDropClearLines
{
    private const float MatchEnd = 2.5f;
    private const float AtOnce = 0.01f;

    private static string Friend => CoreRackSettings.GetSetting("BalloonDrop_ClearColumns_PrefabName");

    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDropClearColumns>(parent, info);

    public static void PreloadAnimation(Rack rack) => rack.Signs.RaiseFriendExpected(Friend);

    protected override IEnumerator Clear(int pass)
    {
        // ChooseMiddle and dropColumns name the middle column, hence the - 1, while Column holds
        // left ones. dropColumns has one entry for each call counted in Info.count, so pass stays
        // within it.
        var left = CoreRackSettings.PrioritizeDropClearColumnsTarget ? ChooseMiddle(rack.Width, static place => place.X) - 1
            : _target!.Column is { Count: > 0 } columns ? columns[rack.RandomInt(columns.Count)]
            : Info.dropColumns[pass] - 1;
        // Keeps the whole band in view: with 8 as the last visible column and a width of 9, left
        // is at most 6. A call without a column gives -2 and ends up at the left edge.
        left = Math.Max(Math.Min(left, Math.Min(rack.RackVisibleRightColumnIndex, rack.Width - 1) - 2), rack.RackVisibleLeftColumnIndex);
        yield return Show(Friend, new Vector2(left + 1, rack.RackVisibleBottomRowIndex));
        for (var column = left; column < left + 3; column++)
            RackActionConsumeRope.QueueAction(
                rack, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, new Vector2(column, 0), -Vector2.One, false, AtOnce);
        // A splitter at the foot of a column would only repeat what comes up there: it clears its row.
        for (var column = left; column < left + 3; column++)
            if (rack.GetPiece(new Vector2(column, 0))?.GetSplitter is { } splitter)
                splitter.Direction = splitter.ActiveDirection = SplitterModifier.DirectionEnum.Horizontal;
        yield return Fire(new Vector2(left + 1, 0), SplitterModifier.DirectionEnum.Vertical, 0, MatchEnd);
    }
}
