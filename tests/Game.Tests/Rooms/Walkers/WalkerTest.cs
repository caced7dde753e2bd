using System.Numerics;
using Stage;
using Stage.Tests;

/// <summary>A test with waypoints on a plain floor, x to the right and z away from us, and ways between them.</summary>
public abstract class WalkerTest : StageTest
{
    protected static WaypointNode Node(string name, float x, float z = 0, bool hasWork = false, Action<WaypointNode>? fill = null) =>
        Templates.Build(name, thing =>
        {
            (thing.LocalPosition, thing.LocalScale) = (new(x, 0, z), new(0, 0, 1));
            thing.LocalAngles = new(0, 90, 0); // they look to the right
            var node = thing.Add<WaypointNode>();
            if (hasWork) node.AnimatorOverride = thing.Add<WaypointAnimatorOverride>();
            fill?.Invoke(node);
        }).Get<WaypointNode>()!;

    /// <summary>Past all of them, in this order; those behind a minus are passed against their direction.</summary>
    protected static WaypointPath Way(params (WaypointNode Node, bool Reverse)[] entries)
    {
        var path = Templates.Build("Way", thing =>
            thing.Add<WaypointPath>(way => way.DirectedWaypoints = [.. entries.Select(entry => new DirectedWaypoint(entry.Node, entry.Reverse))]))
            .Get<WaypointPath>()!;
        foreach (var end in new[] { entries[0].Node, entries[^1].Node })
            if (!end.ConnectedPaths.Contains(path)) end.ConnectedPaths.Add(path);
        return path;
    }

    protected static WaypointPath Way(params WaypointNode[] nodes) => Way([.. nodes.Select(node => (node, false))]);

    protected static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X, 3) + 0f, MathF.Round(v.Y, 3) + 0f, MathF.Round(v.Z, 3) + 0f);
}
