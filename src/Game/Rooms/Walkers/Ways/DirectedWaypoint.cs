/// <summary>
/// A waypoint as a way passes it: in the direction in which it looks, or against it. Whoever stands there asks it where to go next. Each entry of each
/// way is one of its own, also where several ways share a waypoint.
/// </summary>
public sealed class DirectedWaypoint(WaypointNode? waypoint = null, bool reverse = false)
{
    public WaypointNode? Waypoint { get; set; } = waypoint;

    public bool Reverse { get; set; } = reverse;

    /// <summary>
    /// The way to take from here to a place, or to another one when it is reached or can't be. With <paramref name="peakOnly"/> nothing is
    /// reserved or released.
    /// </summary>
    public WaypointPath? GetNextPath(ref WaypointNode? target, bool peakOnly)
    {
        if (!Waypoint.Exists()) return null;
        if (target.Exists() && target == Waypoint)
        {
            if (!peakOnly) target.occupied = false;
            target = null;
        }

        if (!target.Exists()) target = GetNewTarget(peakOnly);
        var options = GetBestPathOptions(target);
        if (options.Count == 0)
        {
            if (!peakOnly && target.Exists()) target.occupied = false; // or nobody could ever go there again
            target = GetNewTarget(peakOnly);
            options = GetBestPathOptions(target);
        }

        return options.Count == 0 ? null : options[Random.Shared.Next(options.Count)];
    }

    /// <summary>A place worth going to; without one, this place itself.</summary>
    public WaypointNode? GetNewTarget(bool peakOnly)
    {
        if (!Waypoint.Exists()) return null;
        var target = GetTarget(false) ?? GetTarget(true) ?? Waypoint;
        if (!peakOnly) target.occupied = true;
        return target;
    }

    /// <summary>
    /// The best place that can be reached from here: free, beside what the player may buy next, where he is seen whole, visited longest ago, near.
    /// </summary>
    public WaypointNode? GetTarget(bool reverse)
    {
        if (!Waypoint.Exists()) return null;
        var targets = new List<WaypointNode>();
        GetTargets([], targets, Waypoint, reverse);
        var here = Waypoint.Object.Position;
        return targets.MinBy(node =>
            (node.dummyTarget, !node.IsBesideNext, !SeenWhole.Is(node.Object.Position), node.lastInteraction,
                Vector3.DistanceSquared(here, node.Object.Position)));
    }

    /// <summary>
    /// Collects the free places that can be reached from here, but for one. Nobody passes a place; bends are open to all, or whoever stands in the
    /// way couldn't leave.
    /// </summary>
    public void GetTargets(HashSet<DirectedWaypoint> visited, List<WaypointNode> targets, WaypointNode oldTarget, bool reverse)
    {
        if (!Waypoint.Exists() || !visited.Add(this)) return;
        if (Waypoint != oldTarget && (IsTarget() || Waypoint.dummyTarget))
        {
            if (!Waypoint.occupied) targets.Add(Waypoint);
            return;
        }

        foreach (var path in Waypoint.ConnectedPaths) GetViableEndpoint(path, reverse)?.GetTargets(visited, targets, oldTarget, false);
    }

    /// <summary>Is there anything to do here? An entrance counts once everybody has come in.</summary>
    public bool IsTarget()
    {
        if (!Waypoint.Exists()) return false;
        if (Waypoint.OrNull() is { IsSpawnPoint: true, WPNodeData.spawnType: WaypointNodeData.SpawnType.Normal })
            return Waypoint.NumSpawned >= Waypoint.GetNumToSpawn() || Waypoint.TargetIfSpawnIncomplete;
        return Waypoint.AnimOverride.Exists();
    }

    /// <summary>Where a way from here ends, if it may be taken: straight on, or with <paramref name="reverse"/> after turning round.</summary>
    public DirectedWaypoint? GetViableEndpoint(WaypointPath? path, bool reverse)
    {
        if (!Waypoint.Exists() || !path.Exists() || path.DirectedWaypoints is not [var first, .., var last] || first.Waypoint != Waypoint) return null;
        if (!Waypoint.Bounce && first.Reverse != (Reverse ^ reverse)) return null;
        return last.Waypoint.Exists() && last.Waypoint.SpawnSocketPathGateEnabled ? last : null;
    }

    /// <summary>Counts how many ways lead from here to each place, by the direction of the arrival.</summary>
    public void FloodFill(Dictionary<WaypointNode, int> forward, Dictionary<WaypointNode, int> backward, int distance)
    {
        if (!Waypoint.Exists()) return;
        var distances = Reverse ? backward : forward;
        if (distances.TryGetValue(Waypoint, out var known) && known <= distance) return;
        distances[Waypoint] = distance;
        if (IsTarget()) return;
        foreach (var path in Waypoint.ConnectedPaths) GetViableEndpoint(path, false)?.FloodFill(forward, backward, distance + 1);
    }

    /// <summary>The ways from here that lead to a place with the fewest others behind them; without a place, all.</summary>
    public List<WaypointPath> GetBestPathOptions(WaypointNode? target, bool reverse)
    {
        var options = new List<WaypointPath>();
        if (!Waypoint.Exists()) return options;
        var (best, forward, backward) = (0, new Dictionary<WaypointNode, int>(), new Dictionary<WaypointNode, int>());
        foreach (var path in Waypoint.ConnectedPaths)
        {
            if (GetViableEndpoint(path, reverse) is not { } end) continue;
            var count = 0;
            if (target.Exists())
            {
                forward.Clear();
                backward.Clear();
                end.FloodFill(forward, backward, 1);
                count = Math.Min(forward.GetValueOrDefault(target, int.MaxValue), backward.GetValueOrDefault(target, int.MaxValue));
                if (count == int.MaxValue) continue;
            }

            if (count < best) options.Clear();
            if (count != best && options.Count > 0) continue;
            options.Add(path);
            best = count;
        }

        return options;
    }

    private List<WaypointPath> GetBestPathOptions(WaypointNode? target) =>
        GetBestPathOptions(target, false) is { Count: > 0 } onward ? onward : GetBestPathOptions(target, true);
}
