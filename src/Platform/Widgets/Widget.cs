using System.Numerics;

namespace Stage;

/// <summary>
/// A rectangle on a screen that draws something. Lengths are units, 720 of which are the height of the screen; y grows upwards.
/// </summary>
public abstract class Widget : Renderer, IFades
{
    private float _width = 100;
    private float _height = 100;
    private Pivot _pivot = Pivot.Center;
    private Panel? _panel;
    private IFades? _above;

    public float Width
    {
        get
        {
            Settle();
            return _width;
        }
        set => Resize(value, _height);
    }

    public float Height
    {
        get
        {
            Settle();
            return _height;
        }
        set => Resize(_width, value);
    }

    /// <summary>Within a panel, the higher is drawn above the lower; equals are drawn in the order of their making.</summary>
    public int Depth
    {
        get => SortingOrder;
        set => SortingOrder = value;
    }

    /// <summary>Its own alpha, which is that of its colour. All widgets below it fade with it.</summary>
    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Its alpha multiplied by those of the widgets and panels above it.</summary>
    public float FinalAlpha => Color.A * (_above?.FinalAlpha ?? 1);

    public Pivot Pivot
    {
        get => _pivot;
        set
        {
            if (_pivot == value) return;
            _pivot = value;
            MarkChanged();
            SizeHitArea();
        }
    }

    public Anchor? LeftAnchor { get; set; }

    public Anchor? RightAnchor { get; set; }

    public Anchor? BottomAnchor { get; set; }

    public Anchor? TopAnchor { get; set; }

    public AnchorUpdate AnchorUpdate { get; set; } = AnchorUpdate.Always;

    /// <summary>Keeps the object's hit area, if it has one, as large as the widget.</summary>
    public bool SizesHitArea { get; set; } = true;

    /// <summary>The rectangle as the object sees it.</summary>
    public Rect LocalRect
    {
        get
        {
            Settle();
            var pivot = _pivot.Share();
            return new(-pivot.X * _width, -pivot.Y * _height, _width, _height);
        }
    }

    public override Rect Bounds => LocalRect;

    /// <summary>The panel that draws it: the nearest above.</summary>
    public Panel? Panel => _panel.OrNull();

    public bool IsAnchored => LeftAnchor != null || RightAnchor != null || BottomAnchor != null || TopAnchor != null;

    protected internal override Color SeenColor => Color.WithAlpha(FinalAlpha) * Tint;

    /// <summary>Ties all four sides to another object, each so many units inside it.</summary>
    public void AnchorTo(SceneObject target, float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        LeftAnchor = new(target, 0, left);
        BottomAnchor = new(target, 0, bottom);
        RightAnchor = new(target, 1, -right);
        TopAnchor = new(target, 1, -top);
        if (IsRunning) WidgetUpkeep.Anchor(this);
    }

    /// <summary>Takes the place that its anchors give it, now.</summary>
    public void UpdateAnchors()
    {
        Settle();
        var area = PlaceBesideParent();
        var across = Stretch(area.Left, area.Width, LeftAnchor, RightAnchor, 0);
        var upward = Stretch(area.Bottom, area.Height, BottomAnchor, TopAnchor, 1);
        var (width, height) = (across.Length / Scale(0), upward.Length / Scale(1));
        if (width != _width || height != _height) Resize(MathF.Max(0, width), MathF.Max(0, height));
        var pivot = _pivot.Share();
        Object.LocalPosition = new(across.Start + pivot.X * across.Length, upward.Start + pivot.Y * upward.Length, Object.LocalPosition.Z);
    }

    /// <summary>In the world, from the lower left clockwise.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var area = LocalRect;
        corners[0] = Object.ToWorld(new(area.Left, area.Bottom, 0));
        corners[1] = Object.ToWorld(new(area.Left, area.Top, 0));
        corners[2] = Object.ToWorld(new(area.Right, area.Top, 0));
        corners[3] = Object.ToWorld(new(area.Right, area.Bottom, 0));
    }

    /// <summary>What the widget shows is worked out anew before the next picture. Its properties call this by themselves.</summary>
    public virtual void MarkChanged() { }

    /// <summary>What it shows wants another size: the layout around it, if there is one, looks again.</summary>
    protected void AskForRoom()
    {
        if (IsRunning) Object.Get<Box>()?.Change();
    }

    /// <summary>Takes the size that its content has by nature.</summary>
    public virtual void MakePixelPerfect() { }

    /// <summary>Where it stood when its panel last looked whether it can be seen.</summary>
    internal int SightMoves { get; set; } = -1;

    internal void FindPanel()
    {
        _panel = null;
        _above = null;
        for (var o = Object; o.Exists(); o = o.Parent)
        {
            if (o.Get<Panel>() is { IsRunning: true } panel)
            {
                if (o != Object) _above ??= panel;
                else for (var above = o.Parent; above.Exists() && _above == null; above = above.Parent) _above = above.Get<IFades>(); // its own fades with it
                panel.Take(this);
                _panel = panel;
                return;
            }

            if (_above == null && o != Object && o.Get<Widget>() is { } widget) _above = widget;
        }

        SortingGroup = 0;
    }

    protected override void OnEnabled()
    {
        FindPanel();
        SizeHitArea();
        if (IsAnchored) WidgetUpkeep.Anchor(this);
    }

    protected override void OnDisabled() => _panel.OrNull()?.Drop(this);

    protected internal override void OnParentChanged()
    {
        _panel.OrNull()?.Drop(this);
        FindPanel();
    }

    /// <summary>Called before its size is read: a label may first have to see how long its text is.</summary>
    protected virtual void Settle() { }

    protected void Resize(float width, float height)
    {
        if (_width == width && _height == height) return;
        _width = width;
        _height = height;
        SightMoves = -1;
        MarkChanged();
        SizeHitArea();
    }

    /// <summary>The size as it was set, without settling.</summary>
    protected Vector2 SetSize => new(_width, _height);

    internal void SizeHitArea()
    {
        if (!SizesHitArea || Object.Get<HitArea>() is not { } hits) return;
        var area = LocalRect;
        hits.Size = new(area.Width, area.Height, hits.Size.Z);
        hits.Center = new(area.Center, hits.Center.Z);
    }

    private float Scale(int axis)
    {
        var scale = Object.LocalScale[axis];
        return scale == 0 ? 1 : scale;
    }

    /// <summary>The rectangle as the parent sees it, for an object that isn't turned.</summary>
    private Rect PlaceBesideParent()
    {
        var pivot = _pivot.Share();
        float width = _width * Scale(0), height = _height * Scale(1);
        return new(Object.LocalPosition.X - pivot.X * width, Object.LocalPosition.Y - pivot.Y * height, width, height);
    }

    private (float Start, float Length) Stretch(float start, float length, Anchor? first, Anchor? last, int axis)
    {
        if (first != null) start = PlaceOf(first, axis);
        if (last == null) return (start, length);
        var end = PlaceOf(last, axis);
        return first != null ? (start, end - start) : (end - length, length);
    }

    private float PlaceOf(Anchor anchor, int axis)
    {
        var (from, to) = WidgetUpkeep.SidesOf(anchor.Target, Object.Parent, axis);
        return from + (to - from) * anchor.Relative + anchor.Absolute;
    }
}
