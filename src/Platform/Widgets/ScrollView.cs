using System.Numerics;

namespace Stage;

[Flags]
public enum ScrollDirections
{
    None = 0,
    Horizontal = 1,
    Vertical = 2,
    Both = 3,
}

/// <summary>
/// Moves what its panel shows: with the pointer (and it coasts), the wheel, the keys and the bars. The panel's object itself moves, and its
/// clip region the other way, so the object's local position tells how far it is scrolled.
/// </summary>
public class ScrollView : Component, IWidgetEvents
{
    private const float WheelStep = 90;
    private const float Slowing = 3.2f; // of what coasts, a second
    private const float PullBack = 14;
    private const float Rest = 8; // units a second that nobody sees

    private Panel _panel = null!;
    private Rect _bounds;
    private bool _boundsAreOld = true;
    private bool _isHeld;
    private bool _isMoving;
    private bool _hasMoved;
    private Vector2 _speed;
    private Vector2 _wheel; // how far it still has to go
    private Vector2 _dragged; // in this tick

    public event Action? DragStarted;

    public event Action? DragEnded;

    /// <summary>It came to rest.</summary>
    public event Action? Stopped;

    public Panel Panel => _panel;

    public ScrollDirections Directions { get; set; } = ScrollDirections.Vertical;

    public ScrollBar? HorizontalBar { get; set; }

    public ScrollBar? VerticalBar { get; set; }

    /// <summary>Units a second; it dies down by itself.</summary>
    public Vector2 Speed
    {
        get => _speed;
        set
        {
            _speed = value;
            _isMoving |= value != default;
        }
    }

    /// <summary>Pulled beyond its end, the content comes back. Off where something else decides where it rests.</summary>
    public bool StaysInside { get; set; } = true;

    /// <summary>The content's rectangle where it isn't that of the widgets: a list may make only those that are seen.</summary>
    public Rect? FixedContent { get; set; }

    /// <summary>The smallest rectangle around all widgets inside, as the panel sees it.</summary>
    public Rect ContentBounds
    {
        get
        {
            if (FixedContent is { } area) return area;
            if (!_boundsAreOld) return _bounds;
            _boundsAreOld = false;
            return _bounds = WithEnds(BoundsOf(Object));
        }
    }

    /// <summary>From 0, the beginning, to 1, the end.</summary>
    public Vector2 DragAmount
    {
        get
        {
            var (clip, content) = (Panel.Clip, ContentBounds);
            return new(Share(clip.Left - content.Left, content.Width - clip.Width), Share(content.Top - clip.Top, content.Height - clip.Height));
        }
    }

    /// <summary>Off where the wheel means something else to what lies around.</summary>
    public bool TurnsWithWheel { get; set; } = true;

    bool IWidgetEvents.TakesDrags => true;

    bool IWidgetEvents.TakesWheel => TurnsWithWheel;

    /// <summary>The smallest rectangle around an object's widgets, as the object sees it.</summary>
    public static Rect BoundsOf(SceneObject root)
    {
        Vector2 lower = new(float.MaxValue), upper = new(float.MinValue);
        Span<Vector3> corners = stackalloc Vector3[4];
        foreach (var widget in root.AllBelow<Widget>())
        {
            if (widget.Object == root || !widget.IsEnabled) continue;
            widget.GetWorldCorners(corners);
            foreach (var corner in corners)
            {
                var local = root.ToLocal(corner);
                (lower, upper) = (Vector2.Min(lower, new(local.X, local.Y)), Vector2.Max(upper, new(local.X, local.Y)));
            }
        }

        return lower.X > upper.X ? default : Rect.Between(lower, upper);
    }

    /// <summary>Back to the beginning.</summary>
    public void ResetPosition() => SetDragAmount(0, 0, true);

    /// <summary>From 0, the beginning, to 1, the end.</summary>
    public void SetDragAmount(float x, float y, bool updateBars)
    {
        _boundsAreOld = true;
        Halt();
        var (clip, content) = (Panel.Clip, ContentBounds);
        var left = content.Left + MathF.Max(0, content.Width - clip.Width) * x;
        var top = content.Top - MathF.Max(0, content.Height - clip.Height) * y;
        Shift(Allowed(new(clip.Left - left, clip.Top - top)));
        if (updateBars) UpdateBars();
    }

    /// <summary>Moves the content by that much, now.</summary>
    public void MoveRelative(Vector2 by)
    {
        Shift(by);
        UpdateBars();
    }

    /// <summary>Glides until all of an object inside is seen.</summary>
    public void Show(SceneObject inside)
    {
        var area = inside.Get<Widget>() is { } widget ? widget.LocalRect : default;
        var clip = Panel.Clip;
        var lower = Object.ToLocal(inside.ToWorld(new(area.Left, area.Bottom, 0)));
        var upper = Object.ToLocal(inside.ToWorld(new(area.Right, area.Top, 0)));
        _wheel = Allowed(new(Need(lower.X, upper.X, clip.Left, clip.Right), Need(lower.Y, upper.Y, clip.Bottom, clip.Top)));
        _isMoving |= _wheel != default;

        static float Need(float from, float to, float least, float most) => from < least ? least - from : to > most ? most - to : 0;
    }

    /// <summary>What was added or removed inside is counted anew.</summary>
    public void ContentChanged()
    {
        _boundsAreOld = true;
        _isMoving = true;
    }

    public void OnPress(bool isDown)
    {
        _isHeld = isDown;
        if (isDown) Halt();
    }

    public void OnDragStart()
    {
        _boundsAreOld = true;
        _isHeld = _isMoving = true;
        _speed = _wheel = default;
        if (Object.Get<SpringMover>() is { } mover) mover.IsEnabled = false;
        DragStarted?.Invoke();
    }

    public void OnDrag(Vector2 delta)
    {
        var by = Allowed(delta);
        var outside = Outside();
        // beyond the end it follows ever more slowly
        by *= new Vector2(1 / (1 + MathF.Abs(outside.X) / 40), 1 / (1 + MathF.Abs(outside.Y) / 40));
        _dragged += by;
        MoveRelative(by);
    }

    public void OnDragEnd()
    {
        _isHeld = false;
        DragEnded?.Invoke();
    }

    public void OnScroll(float notches)
    {
        if (!_isMoving) _boundsAreOld = true;
        _wheel += Directions == ScrollDirections.Horizontal ? new Vector2(notches * WheelStep, 0) : new Vector2(0, -notches * WheelStep);
        _speed = default;
        _isMoving = true;
    }

    protected override void OnCreated() => _panel = Object.GetOrAdd<Panel>();

    protected internal override void OnFirstRun()
    {
        FitHitArea();
        UpdateBars();
        if (HorizontalBar.Exists()) HorizontalBar.Moved += value => SetDragAmount(value, DragAmount.Y, false);
        if (VerticalBar.Exists()) VerticalBar.Moved += value => SetDragAmount(DragAmount.X, value, false);
    }

    protected internal override void OnFrame()
    {
        if (!_isMoving) return;
        var seconds = StageClock.UnscaledDelta;
        if (_isHeld)
        {
            _speed = Vector2.Lerp(_speed, _dragged / seconds, .4f);
            _dragged = default;
            return;
        }

        var outside = Outside();
        var by = _speed * seconds + _wheel * (1 - MathF.Exp(-12 * seconds));
        _wheel -= _wheel * (1 - MathF.Exp(-12 * seconds));
        _speed *= MathF.Exp(-Slowing * seconds);
        for (var axis = 0; axis < 2; axis++)
        {
            if (outside[axis] == 0) continue;
            _speed[axis] = _wheel[axis] = 0;
            by[axis] = -outside[axis] * (1 - MathF.Exp(-PullBack * seconds));
            if (MathF.Abs(outside[axis]) < .5f) by[axis] = -outside[axis];
        }

        MoveRelative(by);
        _hasMoved |= by != default;
        if (_speed.Length() > Rest || _wheel.Length() > .5f || Outside() != default) return;
        Halt();
        if (!_hasMoved) return;
        _hasMoved = false;
        Stopped?.Invoke();
    }

    private static float Share(float part, float whole) => whole <= 0 ? 0 : Math.Clamp(part / whole, 0, 1);

    private void Halt()
    {
        _isMoving = false;
        _speed = _wheel = _dragged = default;
    }

    /// <summary>What is too tall for the view goes on a little, so that its ends don't lie where things fade.</summary>
    private Rect WithEnds(Rect content) => content.Height <= Panel.Clip.Height ? content
        : Rect.Between(new(content.Left, content.Bottom - Panel.ClipSoftness.Y), new(content.Right, content.Top + Panel.ClipSoftness.Y));

    private Vector2 Allowed(Vector2 by) => new(
        (Directions & ScrollDirections.Horizontal) != 0 ? by.X : 0, (Directions & ScrollDirections.Vertical) != 0 ? by.Y : 0);

    /// <summary>How far the content was pulled beyond its ends.</summary>
    private Vector2 Outside()
    {
        if (!StaysInside) return default;
        var (clip, content) = (Panel.Clip, ContentBounds);
        float right = MathF.Max(content.Right, content.Left + clip.Width), bottom = MathF.Min(content.Bottom, content.Top - clip.Height);
        return Allowed(new(
            content.Left > clip.Left ? content.Left - clip.Left : right < clip.Right ? right - clip.Right : 0,
            content.Top < clip.Top ? content.Top - clip.Top : bottom > clip.Bottom ? bottom - clip.Bottom : 0));
    }

    private void Shift(Vector2 by)
    {
        if (by == default) return;
        Object.LocalPosition += new Vector3(by, 0);
        Panel.ClipOffset -= by;
        FitHitArea();
    }

    /// <summary>The place between the rows can be dragged, too.</summary>
    private void FitHitArea()
    {
        if (Object.Get<HitArea>() is not { } hits) return;
        hits.Size = new(Panel.Clip.Size, 0);
        hits.Center = new(Panel.Clip.Center, 0);
    }

    private void UpdateBars()
    {
        var (clip, content, amount) = (Panel.Clip, ContentBounds, DragAmount);
        if (HorizontalBar.Exists()) HorizontalBar.Set(amount.X, content.Width <= 0 ? 1 : clip.Width / content.Width);
        if (VerticalBar.Exists()) VerticalBar.Set(amount.Y, content.Height <= 0 ? 1 : clip.Height / content.Height);
    }
}
