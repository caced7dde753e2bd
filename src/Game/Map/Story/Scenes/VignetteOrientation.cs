/// <summary>
/// Keeps a place for windows that are wide and one for those that are high, and stands where the window wants it. A place that nobody has chosen
/// changes nothing.
/// </summary>
public sealed class VignetteOrientation : Component
{
    private SceneObject? _portrait;
    private SceneObject? _landscape;
    private bool _isLandscape;

    public SceneObject portrait => _portrait ??= Object.AddChild("portrait");

    public SceneObject landscape => _landscape ??= Object.AddChild("landscape");

    protected override void OnFirstRun() => ApplyOrientation();

    protected override void OnFrame()
    {
        if (Screen.Aspect > 1 != _isLandscape) ApplyOrientation();
    }

    private void ApplyOrientation()
    {
        _isLandscape = Screen.Aspect > 1;
        var chosen = _isLandscape ? landscape : portrait;
        if ((chosen.LocalPosition, chosen.LocalRotation, chosen.LocalScale) == (Vector3.Zero, Quaternion.Identity, Vector3.One)) return;
        (Object.LocalPosition, Object.LocalRotation, Object.LocalScale) = (chosen.LocalPosition, chosen.LocalRotation, chosen.LocalScale);
    }
}
