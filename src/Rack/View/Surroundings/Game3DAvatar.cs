/// <summary>A character that stands beside the board. Others find it by its name, and things collected for it fly to it.</summary>
public sealed class Game3DAvatar : RackBehaviour
{
    private static List<Game3DAvatar> avatars = [];

    public string ID { get; set; } = "";

    /// <summary>The template from which it was built.</summary>
    public string PrefabName { get; set; } = "";

    /// <summary>The way of what flies to it.</summary>
    public SceneObject[] FlyToTargetWaypoints { get; set; } = [];

    public static Game3DAvatar? FindAvatar(string? name) =>
        string.IsNullOrEmpty(name) ? null : avatars.Find(avatar => avatar.Exists() && avatar.ID.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Without a way of its own, things fly straight to it.</summary>
    public void AddTargetWaypoints(List<Vector3> waypoints)
    {
        if (FlyToTargetWaypoints.Length == 0) waypoints.Add(Object.Position);
        foreach (var waypoint in FlyToTargetWaypoints) waypoints.Add(waypoint.Position);
    }

    protected override void OnCreated() => avatars.Add(this);

    protected override void OnDestroyed()
    {
        avatars.Remove(this);
        base.OnDestroyed();
    }
}
