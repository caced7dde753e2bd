namespace CoreRack;

/// <summary>Moves something up and down with a board that scrolls: things further away move less.</summary>
public sealed class VignetteScrollingController : RackPart
{
    /// <summary>What moves; without one the object itself.</summary>
    public SceneObject? Target;

    public float ScaleFactor = 1;

    private SceneObject _target = null!;
    private Vector3 _place;

    protected override void OnCreated()
    {
        _target = Target.OrNull() ?? Object;
        _place = _target.LocalPosition;
        Notifications.ScrollUpdate += OnScrolled;
    }

    protected override void OnDestroyed() => Notifications.ScrollUpdate -= OnScrolled;

    private void OnScrolled(float offset)
    {
        if (_target.Exists()) _target.LocalPosition = _place + new Vector3(0, ScaleFactor * offset, 0);
    }
}
