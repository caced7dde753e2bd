using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class PortalTests : PlayTest
{
    private const string Flow = "flow = DDDDD\nflow = 12345\nflow = .....\nflow = DDDDD\nflow = DDDDD\nflow = DDDDD\n";
    private const string Ins = "ins = xxxxx\nins = .....\nins = .....\nins = 12345\nins = .....\nins = .....\n";

    /// <summary>The first three columns lose a piece below the gap, and get it from above.</summary>
    [Fact]
    public void PortalsShineWhereAPieceGoesThrough()
    {
        Play("bgorv orvbg ..... bgrov rrgvb gobgo", Flow + Ins + "lose = Moves 20");
        var portals = GameSession.RackView!._root.AllBelow<PortalIndicatorView>(true);
        Assert.Equal(10, portals.Count);
        var shining = new HashSet<Vector2>();
        RackNotifications.RackEndOfFrame += () => shining.UnionWith(
            portals.Where(static portal => portal.ActiveState!.IsActive)
                .Select(static portal => new Vector2(portal.Object.LocalPosition.X, portal.Object.LocalPosition.Y)));
        Swap(new(2, 2), new(2, 1));
        Assert.Equal("***rv bgobg ..... orvov bggvb gobgo", Draw());
        Assert.Equal("0,2 0,4 1,2 1,4 2,2 2,4", string.Join(' ', shining.OrderBy(static cell => (cell.X, cell.Y)).Select(static cell => $"{cell.X},{cell.Y}")));
    }

    [Fact]
    public void ARopeOverAPortalIsSeenOnceAndSnaps()
    {
        var rack = Play("bgorv orvbg ..... bgrov rrgvb gobgo", Flow + Ins + "rope_h = .....\nrope_h = 1...2\nwin = Rope\nlose = Moves 20");
        var ropes = GameSession.RackView!._root.AllBelow<CellDividerView>();
        Assert.Equal(2, ropes.Count);
        Assert.All(ropes, static rope => Assert.IsType<CellDividerPortalCapView>(rope));
        RackActionConsumeRope.QueueAction(
            GameSession.Rack!, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, new(0, 4), -Vector2.One, false, 0);
        Rest();
        Assert.Equal([false, true], ropes.Select(static rope => rope.sr!.IsEnabled));
        Assert.Equal(1, rack.WinLose.GetCleared(RackWinLose.EndCondition.Rope));
    }
}
