/// <summary>A way from one waypoint to another, past others. It can be walked in this direction only.</summary>
public sealed class WaypointPath : Component
{
    public const int MIN_WAYPOINT_LENGTH = 2;

    public DirectedWaypoint[] DirectedWaypoints = [];

    /// <summary>Off, one goes straight from waypoint to waypoint.</summary>
    public bool UseHermiteCurve = true;

    /// <summary>At an even pace along the curves.</summary>
    public bool NormalizeSpeed = true;

    /// <summary>Its waypoints move: whoever sets out looks where they are now.</summary>
    public bool DoNotCache;

    /// <summary>One from each waypoint to the next.</summary>
    public HermiteCurve?[]? Curves { get; private set; }

    public float[] Distances { get; private set; } = [];

    public float TotalDistance { get; private set; }

    public bool HasData => DirectedWaypoints.Length > 0;

    public void Initialize() => CalculateCurves();

    public void CalculateCurves()
    {
        if (DirectedWaypoints.Length < MIN_WAYPOINT_LENGTH) return;
        var count = DirectedWaypoints.Length - 1;
        if (UseHermiteCurve)
        {
            Curves = new HermiteCurve?[count];
            for (var i = 0; i < count; i++)
            {
                var (from, to) = (DirectedWaypoints[i], DirectedWaypoints[i + 1]);
                if (!from.Waypoint.Exists() || !to.Waypoint.Exists()) return;
                Curves[i] = new HermiteCurve(from.Waypoint.Object, to.Waypoint.Object, from.Reverse, to.Reverse) { IsNormalized = NormalizeSpeed };
            }
        }

        var distances = new float[count];
        for (var i = 0; i < count; i++) distances[i] = UseHermiteCurve ? Curves![i]!.ApproximateArcLength : StraightDistance(i);
        (Distances, TotalDistance) = (distances, distances.Sum());
    }

    /// <summary>Where to go on from its end; see <see cref="DirectedWaypoint.GetNextPath"/>.</summary>
    public WaypointPath? SelectNextPath(ref WaypointNode? target) => HasData ? DirectedWaypoints[^1].GetNextPath(ref target, false) : null;

    /// <summary>Takes it away, with all its waypoints.</summary>
    public void Clear()
    {
        (Curves, Distances, TotalDistance) = (null, [], 0);
        foreach (var entry in DirectedWaypoints)
            if (entry.Waypoint.Exists()) entry.Waypoint.Object.Destroy();
        DirectedWaypoints = [];
    }

    protected override void OnCreated() => CalculateCurves();

    protected override void OnFirstRun() => CalculateCurves();

    private float StraightDistance(int index) =>
        DirectedWaypoints[index].Waypoint.OrNull() is { } from && DirectedWaypoints[index + 1].Waypoint.OrNull() is { } to
            ? Vector3.Distance(from.Object.Position, to.Object.Position)
            : 0;
}
