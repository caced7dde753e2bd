using System.Collections;

/// <summary>
/// A bubble over somebody's head. It has one version that stands above him and one below, and takes the one that fits when it appears; then it stays with it,
/// and inside the screen, however he moves.
/// </summary>
public class RoomSpeechBubble : ViewModelBase
{
    private const string TRIGGER_IN = "In", TRIGGER_OUT = "Out";

    /// <summary>As shares of the screen.</summary>
    private const float HORIZONTAL_SAFEZONE = .18f, _thresholdBeforeSwap = .025f, FromPrice = .008f, FromButtons = .1f;

    public Animator? _animator;
    public float _fadeoutTime = .3f;
    public RoomSpeechBubbleVersion Above = null!, Below = null!;

    private readonly RoutineHandle _animateHandle = new();
    private JXUIFollowTarget? _followTarget;
    private RoomSpeechBubbleVersion? _chosen;
    private SceneObject? _price;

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
        _price = World.All<SocketObject>().Find(static spot => spot.VisibleState is SocketObject.EVisibleState.Unlocked_CannotAfford or SocketObject.EVisibleState.Unlocked_CanAfford).OrNull()?.PriceAnchor;
        SetVisible(true);
        _animateHandle.Start(Speak(seconds), this);
    }

    public void Hide()
    {
        _animateHandle.Stop();
        SetVisible(false);
    }

    protected override void OnDestroyed()
    {
        if (_followTarget.Exists()) _followTarget.AfterLateUpdateAction = null;
        base.OnDestroyed();
    }

    private void SetVisible(bool isVisible)
    {
        (Visible, _chosen) = (isVisible, null);
        if (!isVisible) (Above.Alpha, Below.Alpha) = (0, 0);
        NotifyPropertyChanged(nameof(Visible));
    }

    private IEnumerator Speak(float seconds)
    {
        _animator.OrNull()?.SetTrigger(TRIGGER_IN);
        if (seconds <= 0) yield break;
        if (seconds > _fadeoutTime) yield return Wait.Seconds(seconds - _fadeoutTime);
        _animator.OrNull()?.SetTrigger(TRIGGER_OUT);
        yield return Wait.Seconds(MathF.Min(seconds, _fadeoutTime));
        SetVisible(false);
    }

    /// <summary>The way to the side on which a price stays free.</summary>
    private static float Past(Rect price, Rect edges)
    {
        if (edges.X >= price.Right || edges.Right <= price.X || edges.Y >= price.Top || edges.Top <= price.Y) return 0;
        var (left, right) = (price.X - edges.Right - FromPrice, price.Right - edges.X + FromPrice);
        if (edges.X + left < FromButtons) return edges.Right + right > 1 ? 0 : right;
        return edges.Right + right > 1 || -left < right ? left : right;
    }

    /// <summary>What the next thing costs hangs over it.</summary>
    private Rect? PriceOn(Camera? room)
    {
        if (!room.Exists() || !_price.Exists() || _price.GetBelow<Box>() is not { } sign) return null;
        var half = new Vector3(sign.Size.X / 2, 0, 0) / SpriteRenderer.CellUnits;
        var (least, most) = (room.WorldToViewport(_price.Position - half), room.WorldToViewport(_price.Position + half + new Vector3(0, sign.Size.Y / SpriteRenderer.CellUnits, 0)));
        return new(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }

    /// <summary>Runs when it has been put over its speaker.</summary>
    private void Place()
    {
        if (!Visible || UiCamera.OfScreens.OrNull() is not { } screen || Above.EdgesOn(screen) is not { Width: > 0 } edges) return;
        var place = screen.WorldToViewport(Object.Position);
        var (low, high) = (CinematicBarsAndFade.BarViewportHeight, 1 - CinematicBarsAndFade.BarViewportHeight);
        if (edges.X < HORIZONTAL_SAFEZONE) place.X = HORIZONTAL_SAFEZONE + edges.Width / 2;
        else if (edges.Right > 1 - HORIZONTAL_SAFEZONE) place.X = 1 - HORIZONTAL_SAFEZONE - edges.Width / 2;
        if (PriceOn(_followTarget.OrNull()?.CustomCamera) is { } price) place.X += Past(price, edges with { X = edges.X + place.X - screen.WorldToViewport(Object.Position).X });
        var hasPointer = true;
        _chosen ??= edges.Y < low || edges.Top <= high + _thresholdBeforeSwap ? Above : Below;
        if (_chosen == Above && edges.Y < low) place.Y = low;
        else if (_chosen == Above && edges.Top > high) (place.Y, hasPointer) = (place.Y - (edges.Top - high), false);
        else if (_chosen == Below && Below.EdgesOn(screen).Y < low) (place.Y, hasPointer) = (place.Y + low - Below.EdgesOn(screen).Y, false);
        (Above.Alpha, Below.Alpha) = _chosen == Above ? (1, 0) : (0, 1);
        Object.Position = screen.ViewportToWorld(place);
        if (FollowTarget.OrNull() is { } speaker) _chosen.PointAt(speaker, screen, hasPointer);
    }
}
