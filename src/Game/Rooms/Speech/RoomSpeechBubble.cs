using System.Collections;

/// <summary>
/// A bubble over somebody's head. It has one version that stands above him and one below, and takes the one that fits when it appears; then it stays with it,
/// and inside the screen, however he moves.
/// </summary>
public class RoomSpeechBubble : ViewModelBase
{
    private const string TRIGGER_IN = "In", TRIGGER_OUT = "Out";

    /// <summary>As a share of the screen.</summary>
    private const float _thresholdBeforeSwap = .025f;

    private const float FromEdge = 14;

    /// <summary>In an upright window the screen's units are small.</summary>
    private const float UprightSize = 1.4f;

    public Animator? _animator;
    public float _fadeoutTime = .3f;
    public RoomSpeechBubbleVersion Above = null!, Below = null!;

    private readonly RoutineHandle _animateHandle = new();
    private JXUIFollowTarget? _followTarget;
    private RoomSpeechBubbleVersion? _chosen;
    private float _seconds;
    private bool _isGoing;

    public bool Visible { get; private set; }

    public SceneObject? FollowTarget => _followTarget.OrNull()?.Target;

    public void SetFollowTarget(SceneObject target, Vector2 uiOffset)
    {
        _followTarget = Object.GetOrAdd<JXUIFollowTarget>();
        (_followTarget.CustomCamera, _followTarget.CullingEnabled, _followTarget.UIOffset) = (RoomCameraManager.Instance.OrNull()?.MyCamera, false, uiOffset);
        _followTarget.SkipLocalScaleUpdate = true; // it grows and shrinks by itself
        (_followTarget.Target, _followTarget.AfterLateUpdateAction) = (target, Place);
    }

    public void Show(string text, float seconds)
    {
        foreach (var version in (RoomSpeechBubbleVersion[])[Above, Below]) version.Write(text);
        SetVisible(true);
        _seconds = seconds;
        _animator.OrNull()?.SetTrigger(TRIGGER_IN);
        _animateHandle.Start(WaitAndGo(), this);
    }

    public void Hide()
    {
        _animateHandle.Stop();
        SetVisible(false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Screen.Resized += OnResized;
    }

    protected override void OnDestroyed()
    {
        Screen.Resized -= OnResized;
        if (_followTarget.Exists()) _followTarget.AfterLateUpdateAction = null;
        base.OnDestroyed();
    }

    private void SetVisible(bool isVisible)
    {
        (Visible, _chosen) = (isVisible, null);
        if (!isVisible) (Above.Alpha, Below.Alpha) = (0, 0);
        NotifyPropertyChanged(nameof(Visible));
    }

    /// <summary>Whoever turns his window hasn't read on meanwhile: he has all the time again.</summary>
    private void OnResized()
    {
        if (Visible && !_isGoing) _animateHandle.Start(WaitAndGo(), this);
    }

    private IEnumerator WaitAndGo()
    {
        _isGoing = false;
        if (_seconds <= 0) yield break;
        if (_seconds > _fadeoutTime) yield return Wait.Seconds(_seconds - _fadeoutTime);
        _isGoing = true;
        _animator.OrNull()?.SetTrigger(TRIGGER_OUT);
        yield return Wait.Seconds(MathF.Min(_seconds, _fadeoutTime));
        SetVisible(false);
    }

    /// <summary>Runs when it has been put over its speaker.</summary>
    private void Place()
    {
        if (!Visible || UiCamera.OfScreens.OrNull() is not { } screen || Above.EdgesOn(screen) is not { Width: > 0 } edges) return;
        foreach (var version in (ReadOnlySpan<RoomSpeechBubbleVersion>)[Above, Below]) version.Object.LocalScale = new(Screen.Aspect < 1 ? UprightSize : 1);
        var place = screen.WorldToViewport(Object.Position);
        var (low, high) = (CinematicBarsAndFade.BarViewportHeight, 1 - CinematicBarsAndFade.BarViewportHeight);
        var hasPointer = true;
        _chosen ??= edges.Y < low || edges.Top <= high + _thresholdBeforeSwap ? Above : Below;
        if (_chosen == Above && edges.Y < low) place.Y = low;
        else if (_chosen == Above && edges.Top > high) (place.Y, hasPointer) = (place.Y - (edges.Top - high), false);
        else if (_chosen == Below && Below.EdgesOn(screen).Y < low) (place.Y, hasPointer) = (place.Y + low - Below.EdgesOn(screen).Y, false);
        (Above.Alpha, Below.Alpha) = _chosen == Above ? (1, 0) : (0, 1);
        Object.Position = screen.ViewportToWorld(place);
        var paper = InSight.Of(_chosen.Paper.Object)!.Value;
        Object.LocalPosition += new Vector3(FindWay(paper), 0);
        if (FollowTarget.OrNull() is { } speaker) _chosen.PointAt(speaker, screen, hasPointer);
    }

    /// <summary>To the side or away from him, whichever is nearer; never over him.</summary>
    private Vector2 FindWay(Rect paper)
    {
        var window = InSight.Window(FromEdge);
        return InSight.FindWay(
            _chosen == Above ? window with { Y = paper.Y, Height = window.Top - paper.Y } : window with { Height = paper.Top - window.Y }, FollowTarget, paper);
    }
}
