/// <summary>One kind of people in one zone.</summary>
public sealed class SocketZoneEntityInfo
{
    public HashSet<WaypointNode> waypointNonSpawnNodes = [];
    public HashSet<DirectedWaypoint> waypointSpawnNodes = [];
    public HashSet<DirectedWaypoint> waypointSpawnInPathNodes = [];
    public List<WaypointPathFollower> followers = [];
    public int inPathSpawnCapacity;
    public int spawnCapacity;

    /// <summary>
    /// Entries whose waypoint is missing or destroyed drop out at Exists(), so the ! lets no null
    /// through to Position.
    /// </summary>
    internal IEnumerable<Vector3> Places => waypointSpawnNodes.Concat(waypointSpawnInPathNodes)
        .Select(static entry => entry.Waypoint!)
        .Concat(waypointNonSpawnNodes)
        .Where(static node => node.Exists()).Select(static node => node.Object.Position);

    /// <summary>With <paramref name="loadInPath"/> those who were here before needn't come in again.</summary>
    public void CalculateCapacities(bool loadInPath)
    {
        (spawnCapacity, inPathSpawnCapacity) = (0, 0);
        // Several directed entries can share one waypoint; without Distinct its followers would be
        // counted once for each direction.
        foreach (var node in waypointSpawnNodes.Select(static entry => entry.Waypoint!).Distinct())
        {
            // One such node settles it for the whole zone: the result is 1 and 0, whatever was
            // added before.
            if (node.WPNodeData?.entityType == RoomEntityManager.RoomEntityType.Marzel)
            {
                (spawnCapacity, inPathSpawnCapacity) = (1, 0);
                return;
            }

            var owed = node.GetNumToSpawn();
            if (owed < 1 || !node.IsSpawnPointValid())
            {
                spawnCapacity += node.NumSpawnedFollowers;
            }
            else if (loadInPath && node.LimitedSpawnPoint)
            {
                // Marked as having spawned its full number and handed on to the manager, it adds
                // to neither capacity.
                node.NumSpawned = owed;
                WaypointNodeManager.Instance.OrNull()?.UpdateNodeData(node);
            }
            else
            {
                // The first number is a part of the second, not an extra: with 2 spawned and 5
                // owed, they grow by 2 and 5.
                if (loadInPath) inPathSpawnCapacity += Math.Min(node.NumSpawned, owed);
                spawnCapacity += owed;
            }
        }
    }
}
