/// <summary>A layout for screens of certain proportions, added to the one that an object began with.</summary>
public class LandscapeTransform
{
    public Vector2 _aspectRatio;
    public Vector3 _offset;
    public Vector3 _rotate;
    public Vector3 _scale;
    public SceneObject? _parent;
    public bool _hasNotch;
}
