/// <summary>Where an object stood before it was fitted to the screen.</summary>
public class OriginalLayout
{
    public Vector3 _position;
    public Vector3 _rotate;
    public Vector3 _scale;
    public SceneObject? _parent;
}
