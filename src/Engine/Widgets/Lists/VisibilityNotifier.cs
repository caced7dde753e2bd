/// <summary>Tells its owner when the object scrolls out of the panel around it, and when it comes back.</summary>
public sealed class VisibilityNotifier : Component
{
    public Action<SceneObject>? onVisible;
    public Action<SceneObject>? onInvisible;

    private Widget? testRect;
    private Panel? _panel;
    private bool _isVisible;

    /// <summary>With a widget, its four sides count instead of the object's own place: it is in sight while one of them is.</summary>
    public void Setup(Widget? rectangle)
    {
        _panel = Object.GetAbove<Panel>();
        testRect = rectangle;
        _isVisible = IsInSight();
    }

    protected override void OnFirstRun() => Setup(null);

    protected override void OnLateFrame()
    {
        if (!_panel.Exists() || !_panel.Clips) return;
        var isVisible = IsInSight();
        if (isVisible == _isVisible) return;
        _isVisible = isVisible;
        (isVisible ? onVisible : onInvisible)?.Invoke(Object);
    }

    private bool IsInSight()
    {
        if (!_panel.Exists()) return false;
        if (!testRect.Exists()) return _panel.IsVisible(Object.Position);
        Span<Vector3> corners = stackalloc Vector3[4];
        testRect.GetWorldCorners(corners);
        for (var i = 0; i < 4; i++)
        {
            if (_panel.IsVisible((corners[i] + corners[(i + 1) % 4]) / 2)) return true;
        }

        return false;
    }
}
