/// <summary>
/// A part of a HUD that gives way when a screen needs the room, and comes back when that screen has gone. Any screen says so with
/// <see cref="RaiseTween"/> and, when it closes, <see cref="RaiseReset"/>.
/// </summary>
public class HUDTween : Component
{
    public HUDTweenType type = HUDTweenType.disperse;
    public bool performPositionTransition = true;

    /// <summary>The anchors stand beside the same parent; otherwise their places in the world count.</summary>
    public bool isPositionLocal;

    /// <summary>What raises the tween may say how far to move instead of where.</summary>
    public bool useOverrideVectorIfSupplied = true;

    public SceneObject? defaultPosition;
    public SceneObject? deployPosition;
    public bool performScaleTransition;
    public Vector3 defaultScale = Vector3.One;
    public Vector3 deployScale = Vector3.One;
    public bool performActivationToggle;
    public bool defaultActivation = true;
    public Ease deployEase = Ease.OutBack;
    public Ease retractEase = Ease.OutBack;

    private Tween? _currentTween;
    private bool _isReset;

    internal bool IsMoving => _currentTween is { IsDone: false };

    /// <summary>Nothing happens while there is no manager. A negative duration is the usual one.</summary>
    public static void RaiseTween(HUDTweenType t, Vector2? vector = null, float durationOverride = -1) =>
        HUDTweenManager.Instance.OrNull()?.RaiseTween(t, HUDTweenManager.DurationOf(durationOverride), vector);

    public static void RaiseReset(HUDTweenType t, Vector2? vector = null, float durationOverride = -1) =>
        HUDTweenManager.Instance.OrNull()?.RaiseReset(t, HUDTweenManager.DurationOf(durationOverride), vector);

    public void OnTween(HUDTweenType t, float duration, Vector2? vector)
    {
        if (!IsEnabled || t != type) return;
        ShowGatedElements(false);
        Begin(deployPosition, deployScale, !defaultActivation, deployEase, duration, vector, false);
    }

    public void OnReset(HUDTweenType t, float duration, Vector2? vector)
    {
        if (!IsEnabled || t != type) return;
        ShowGatedElements(true);
        Begin(defaultPosition, defaultScale, defaultActivation, retractEase, duration, vector, true);
    }

    /// <summary>The way it was on leads elsewhere now: it is put where it was going.</summary>
    public void OnScreenResized()
    {
        if (_currentTween is not { IsDone: false }) return;
        _currentTween.Stop();
        _currentTween = null;
        var anchor = _isReset ? defaultPosition : deployPosition;
        if (anchor.Exists()) (Object.Position, Object.Rotation) = (anchor.Position, anchor.Rotation);
        if (performScaleTransition) Object.LocalScale = _isReset ? defaultScale : deployScale;
        if (performActivationToggle) UIHelper.SetWidgetsVisible(Object, _isReset == defaultActivation);
    }

    /// <summary>Whoever presses where a part of it will stand in a moment means that: then it stands there.</summary>
    internal void ArriveUnder(Vector2 place)
    {
        if (!_isReset || !performPositionTransition || _currentTween is not { IsDone: false } || Camera.Of(Object.Layer) is not { } camera) return;
        var way = camera.WorldToScreen(HomePlace) - camera.WorldToScreen(Object.Position);
        if (UiPointer.ObjectAt((place - new Vector2(way.X, way.Y)) / Screen.Size) is { } thing && thing.IsBelow(Object)) _currentTween.Stop(true);
    }

    protected override void OnFirstRun()
    {
        HUDTweenManager.Instance.OrNull()?.Tweens.Add(this);
        ShowGatedElements(false);
        ShowGatedElements(true);
    }

    protected override void OnDestroyed() => HUDTweenManager.Instance.OrNull()?.Tweens.Remove(this);

    private Vector3 HomePlace => !defaultPosition.Exists() ? Object.Position
        : isPositionLocal && Object.Parent.OrNull() is { } parent ? parent.ToWorld(defaultPosition.LocalPosition) : defaultPosition.Position;

    private void Begin(SceneObject? anchor, Vector3 scale, bool isVisible, Ease ease, float duration, Vector2? vector, bool isReset)
    {
        List<Tween> changes = [];
        if (performPositionTransition)
        {
            if (vector is { } by && useOverrideVectorIfSupplied) changes.Add(Object.MoveTo(Object.LocalPosition + new Vector3(by, 0), duration));
            else if (anchor.Exists())
                changes.Add(isPositionLocal ? Object.MoveTo(anchor.LocalPosition, duration) : Object.MoveInWorldTo(anchor.Position, duration));
        }

        if (performScaleTransition) changes.Add(Object.ScaleTo(scale, duration));
        if (performActivationToggle) UIHelper.SetWidgetsVisible(Object, isVisible);
        if (changes.Count == 0) return;
        _isReset = isReset;
        _currentTween?.Stop(); // the new one takes over from where it has come
        var together = new Sequence(Object);
        foreach (var change in changes) together.Insert(0, change.With(ease));
        _currentTween = together;
    }

    /// <summary>What the player hasn't met yet isn't shown, whatever the HUD does.</summary>
    private void ShowGatedElements(bool isShown)
    {
        foreach (var element in Object.AllBelow<HUDElement>(true))
            if (element.IsVisible() == isShown) element.Object.IsActive = isShown;
    }
}
