/// <summary>Moving objects between parents.</summary>
public static class Xform
{
    public static void Reset(SceneObject thing)
    {
        thing.LocalPosition = Vector3.Zero;
        thing.LocalRotation = Quaternion.Identity;
        thing.LocalScale = Vector3.One;
    }
}
