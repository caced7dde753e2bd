using System.Numerics;
using Stage;
using Xunit;

public class WayTests : WalkerTest
{
    [Theory]
    [InlineData(1.2f, 1, false, .25f)]
    [InlineData(4, 0, false, .3f)]
    [InlineData(4, 6, true, .7f)]
    public void AShareOfACurveIsAShareOfItsLength(float distance, float magnitude, bool reverse, float share)
    {
        var curve = new HermiteCurve(
            default, Quaternion.Identity, magnitude, new(0, 0, distance), Quaternion.Identity, magnitude, reverse)
        { IsNormalized = true };
        var (walked, before) = (0f, Vector3.Zero);
        for (var t = 0f; t <= curve.Normalize(share); t += .0005f)
        {
            walked += Vector3.Distance(before, curve.LerpPosition(t));
            before = curve.LerpPosition(t);
        }

        Assert.Equal(share, walked / curve.ApproximateArcLength, .04f);
        Assert.Equal(
            new HermiteCurve(default, Quaternion.Identity, magnitude, new(0, 0, distance), Quaternion.Identity, magnitude, reverse) { IsNormalized = true }
                .Normalize(.1f),
            curve.Normalize(.1f));
    }

    [Fact]
    public void SomethingOnACurveLooksAlongItAndStaysUpright()
    {
        var (thing, curve) = (
            new SceneObject("thing"),
            new HermiteCurve(default, Turns.FromDegrees(new Vector3(-30, 90, 0)), 1, new(4, 2, 0), Turns.FromDegrees(new Vector3(-30, 90, 0)), 1));
        curve.LerpTransform(.5f, thing, new(1, 0, 1), true, false);
        Assert.Equal((new Vector3(2, 1, 0), new Vector3(0, 90, 0)), (Rounded(thing.Position), Rounded(thing.LocalAngles)));
        curve.LerpTransform(1, thing, new(0, 0, 1), true, false); // nothing is left of the direction
        Assert.Equal((new Vector3(4, 2, 0), new Vector3(0, 90, 0)), (Rounded(thing.Position), Rounded(thing.LocalAngles)));
    }

    [Fact]
    public void APaintedFloorStandsUprightAndIsWalkedLikeAnyOther()
    {
        var floor = new SceneObject("floor");
        Ground.Lay(floor);
        var (walker, to) = (floor.AddChild("walker"), new Vector3(3, -2, 0));
        var turn = Turns.Look(to, -Vector3.UnitZ);
        new HermiteCurve(default, turn, 1, to, turn, 1).LerpTransform(.5f, walker, new(1, 0, 1), true, false);
        Assert.Equal(new Vector3(1.5f, -1, 0), Rounded(walker.Position));
        Assert.Equal(90 + MathF.Atan2(2, 3) * 180 / MathF.PI, walker.LocalAngles.Y, .1f);
        Assert.Equal(0, walker.LocalAngles.X, .1f);
    }

    [Fact]
    public void WhileSomethingIsRepairedOthersComeAnotherWay()
    {
        TestData.Fill(new ProtoMaintenancePipkinPathOverrideData { id = "door_room", maintenanceSocketID = "fence", socketIDList = "ladder,bucket" });
        var workshop = new SceneObject("workshop").Add<OrderBoardProgressManager>();
        var room = new SceneObject("room");
        var doors = new List<WaypointNode>();
        foreach (var name in (string[])["door", "window", "door"])
        {
            doors.Add(room.AddChild(name).Add<WaypointNode>());
            workshop.AddToCompletedMaintenanceList("fence");
        }

        Assert.Equal(["", "", "ladder,bucket"], doors.Select(static door => string.Join(',', door.socketObjectIdList)));
        doors[0].Zone = room.Add<SocketZone>();
        OrderBoardProgressManager.RaiseCurrentMaintenanceIDUpdated(["fence"]);
        Assert.Equal(["ladder", "bucket"], doors[0].socketObjectIdList);
    }

    [Fact]
    public void OneGoesToWhatIsFreeWasVisitedLongestAgoAndIsNear()
    {
        var start = Node("start", 0);
        var (near, far, stroll, taken) = (Node("near", 1, hasWork: true),
            Node("far", 5, hasWork: true),
            Node("stroll", .5f, fill: node => node.dummyTarget = true),
            Node("taken", .2f, hasWork: true));
        var behindTaken = Node("behind", .3f, hasWork: true);
        foreach (var end in new[] { near, far, stroll, taken }) Way(start, end);
        Way(taken, behindTaken);
        taken.occupied = true;
        var here = new DirectedWaypoint(start);
        Assert.Equal(near, here.GetTarget(false));
        near.occupied = true;
        near.occupied = false;
        Assert.Equal(far, here.GetNewTarget(true));
        Assert.False(far.occupied);
        Assert.Equal(far, here.GetNewTarget(false));
        Assert.True(far.occupied);
        Assert.Equal(near, here.GetTarget(false));
        near.occupied = true;
        Assert.Equal(stroll, here.GetNewTarget(false)); // better than nothing, and never taken
        Assert.False(stroll.occupied);
        Assert.Equal(far, new DirectedWaypoint(far).GetNewTarget(true)); // no way leads on
    }

    [Fact]
    public void TheWayWithTheFewestOthersBehindItIsTaken()
    {
        var (start, goal) = (Node("start", 0), Node("goal", 9, hasWork: true));
        var (a, b, c) = (Node("a", 1), Node("b", 2), Node("c", 3));
        var quick = Way(start, c);
        Way(c, goal);
        Way(start, a);
        Way(a, b);
        Way(b, goal);
        var target = (WaypointNode?)goal;
        for (var i = 0; i < 10; i++) Assert.Equal(quick, new DirectedWaypoint(start).GetNextPath(ref target, false));
        var (closed, hasWay) = (c, true);
        closed.PathGateOverride = WaypointNode.EPathGateOverrideType.Disable;
        hasWay = new DirectedWaypoint(start).GetNextPath(ref target, false) != quick;
        Assert.True(hasWay);
    }

    [Fact]
    public void OneTurnsRoundOnlyWhereNothingElseHelps()
    {
        var (start, left, right) = (Node("start", 0), Node("left", -2, hasWork: true), Node("right", 3, hasWork: true));
        var onward = Way((start, false), (right, false));
        var back = Way((start, true), (left, true));
        WaypointNode? target = null;
        Assert.Equal(onward, new DirectedWaypoint(start).GetNextPath(ref target, false));
        right.occupied = true;
        target = null;
        Assert.Equal(back, new DirectedWaypoint(start).GetNextPath(ref target, false));
        Assert.Equal(left, target);
        (left.occupied, right.occupied, target, start.Bounce) = (false, false, null, true);
        Assert.Equal(back, new DirectedWaypoint(start).GetNextPath(ref target, true)); // both count now, and the left one is nearer
    }

    [Fact]
    public void AReservationEndsWhenItsPlaceCannotBeReachedAnyMore()
    {
        var (start, far, near) = (Node("start", 0), Node("far", 5, hasWork: true), Node("near", 1, hasWork: true));
        Way(start, near);
        far.occupied = true;
        var target = (WaypointNode?)far;
        Assert.NotNull(new DirectedWaypoint(start).GetNextPath(ref target, false));
        Assert.Equal((near, false), (target, far.occupied));
    }

    [Fact]
    public void AWayThatLacksAWaypointKeepsItsLength()
    {
        var (a, b, c) = (Node("a", 0), Node("b", 3), Node("c", 6));
        var path = Way(a, b, c);
        Assert.Equal([3, 3], path.Distances.Select(d => MathF.Round(d, 1)));
        c.Object.DestroyNow();
        path.CalculateCurves();
        Assert.Equal((2, 6f), (path.Distances.Length, MathF.Round(path.TotalDistance, 1)));
        Assert.Equal([true, false], path.Curves!.Select(curve => curve != null));
    }
}
