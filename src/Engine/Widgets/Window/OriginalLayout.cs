/// <summary>Where an object stood before it was fitted to the window, and what it is given back, or changed from.</summary>
public readonly record struct OriginalLayout(SceneObject? _parent, Vector3 _position, Vector3 _rotate, Vector3 _scale)
{
    public static OriginalLayout Of(SceneObject thing) => new(thing.Parent, thing.LocalPosition, thing.LocalAngles, thing.LocalScale);

    /// <summary>All but the parent, which not everybody wants back.</summary>
    public void Place(SceneObject thing) => (thing.LocalPosition, thing.LocalAngles, thing.LocalScale) = (_position, _rotate, _scale);
}
