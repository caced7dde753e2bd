/// <summary>
/// What people walk on: x goes right, z away from us, and y is up, as on any floor. In a painted room that floor stands upright like the painting
/// itself, a hair's breadth inclined, so that whoever goes up in the painting gets farther away. It is the parent of all ways and walkers, who
/// therefore needn't know that they live in a picture.
/// </summary>
public static class Ground
{
    /// <summary>Lays an object down as the floor of the painted rooms. A place in the world stays a place in the world.</summary>
    public static void Lay(SceneObject thing)
    {
        var steepness = RoomSpace.OnFloor(0, 1) - RoomSpace.OnFloor(0, 0);
        thing.Rotation = Turns.Look(steepness, -Vector3.UnitZ);
    }

    /// <summary>A direction in the world as it is on the ground on which something stands.</summary>
    public static Vector3 ToGround(SceneObject thing, Vector3 direction) =>
        thing.Parent.OrNull() is { } ground ? Vector3.Transform(direction, Quaternion.Conjugate(ground.Rotation)) : direction;

    public static Quaternion ToGround(SceneObject thing, Quaternion rotation) =>
        thing.Parent.OrNull() is { } ground ? Quaternion.Normalize(Quaternion.Conjugate(ground.Rotation) * rotation) : rotation;
}
