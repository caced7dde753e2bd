/// <summary>Moving objects between parents.</summary>
public static class Xform
{
    /// <summary>The object keeps its place beside its parent, whoever that is.</summary>
    public static void SetParent(SceneObject thing, SceneObject? parent) => thing.SetParent(parent);

    public static void Reset(SceneObject thing)
    {
        thing.LocalPosition = Vector3.Zero;
        thing.LocalRotation = Quaternion.Identity;
        thing.LocalScale = Vector3.One;
    }
}
