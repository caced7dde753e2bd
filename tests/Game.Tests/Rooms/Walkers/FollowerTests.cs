using System.Numerics;
using Stage;
using Xunit;

public class FollowerTests : WalkerTest
{
    private readonly WaypointNode _a, _b, _c;
    private readonly WaypointPathFollower _walker;
    private bool _hasArrived;

    public FollowerTests()
    {
        (_a, _b, _c) = (Node("a", 0), Node("b", 2, fill: static node => node.FwdFollowerData = new("", ESpeedAdjustmentType.Multiply, 2)), Node("c", 6));
        _walker = new SceneObject("walker").Add<WaypointPathFollower>(walker =>
            (walker.SpawnWaypoint, walker.WorldUnitsPerSecond, walker.laneOffset) = (_a, 1, .5f));
        _walker.Path = Way(_a, _b, _c);
    }

    /// <summary>Two units in two seconds, and then four at twice the speed.</summary>
    [Fact]
    public void HeWalksAsFastAsTheWaySays()
    {
        Go();
        foreach (var (second, expected) in ((int, float)[])[(1, 1), (2, 2), (3, 4)])
        {
            Tick(60);
            Assert.True(MathF.Abs(X - expected) < .1f, $"After {second} s he is at {X}");
        }

        Assert.False(_hasArrived);
        Tick(70);
        Assert.Equal((true, 6, false), (_hasArrived, X, _walker.IsPathing));
    }

    [Fact]
    public void AScriptLetsHimWaitAndGoOn()
    {
        Assert.True(_walker.SetPausePathAtWaypointTarget("b", null));
        Assert.False(_walker.SetPausePathAtWaypointTarget("nowhere", null));
        _walker.SetPausePathAtWaypointTarget("b", "");
        Go();
        Tick(300);
        Assert.Equal((true, 2), (_walker.IsPathPaused, X));
        _walker.ResumePausedPathToWaypoint(null, null);
        Tick(180);
        Assert.Equal((true, 6), (_hasArrived, X));
    }

    [Fact]
    public void AScriptPutsHimWhereItNeedsHim()
    {
        _walker.SetWarpToWaypointTarget("c", null);
        Go();
        Tick(2);
        Assert.Equal((true, 6), (_walker.IsPathPaused, X));
    }

    [Fact]
    public void WhoIsStoppedIsAtTheEndOfHisWay()
    {
        Go();
        Tick(30);
        _walker.StopObjectPathing();
        Tick(30);
        Assert.Equal((false, 6), (_hasArrived, X));
    }

    private float X => MathF.Round(_walker.Object.Position.X, 3);

    private void Go() => _walker.StartObjectPathing(() => _hasArrived = true);
}
