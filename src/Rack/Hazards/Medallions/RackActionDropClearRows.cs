/*
 * Clears a band of three rows for each pass that RackActionDropClearLines runs. Clear picks the
 * middle row, shows the friend on her first visit and the push each time, then fires sideways from
 * the right edge of the board.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Three rows at a time. The friend shows herself once in a level; after that one only sees her push.</summary>
public sealed class RackActionDropClearRows : RackActionDropClearLines
{
    private const float SPLITTER_POP_DELAY = 1 / 6f;
    private const float MatchEnd = 3;
    private const int PushBelow = 4;

    private static string Friend => CoreRackSettings.GetSetting("BalloonDrop_ClearRows_PrefabName");
    private static string Push => CoreRackSettings.GetSetting("BalloonDrop_ClearRows_PushPrefabName");

    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDropClearRows>(parent, info);

    public static void PreloadAnimation(Rack rack)
    {
        rack.Signs.RaiseFriendExpected(Push);
        rack.Signs.RaiseFriendExpected(Friend);
    }

    protected override IEnumerator Clear(int pass)
    {
        var bottom = rack.RackVisibleBottomRowIndex;
        // Row counts from the lowest visible row and names the middle of the band; without it, 1
        // gives the three lowest visible rows.
        var row = CoreRackSettings.PrioritizeDropClearRowsTarget ? ChooseMiddle(rack.Height, static place => place.Y)
            : bottom + (_target!.Row is { Count: > 0 } rows ? rows[rack.RandomInt(rows.Count)] : 1);
        // With rows 0 to 8 in view and a height of 9, the middle stays between 1 and 7.
        row = Math.Max(Math.Min(row, Math.Min(rack.RackVisibleTopRowIndex, rack.Height - 1) - 1), bottom + 1); // all three are seen
        // dropCounter stays the same for the whole visit, so pass must be tested as well.
        if (pass == 0 && Info.dropCounter == 1) yield return Show(Friend, new Vector2(rack.RackVisibleLeftColumnIndex, bottom));
        yield return Show(Push, new Vector2(rack.RackVisibleLeftColumnIndex, row - PushBelow));
        yield return Fire(
            new Vector2(Math.Min(rack.RackVisibleRightColumnIndex, rack.Width - 1), row),
            SplitterModifier.DirectionEnum.Horizontal,
            SPLITTER_POP_DELAY, MatchEnd);
    }
}
