using System.Numerics;

namespace Stage;

/// <summary>
/// Draws the widgets below it as one thing: above or below other panels, faded, and cut off at its clip region. A panel inside another one
/// lies above that one's widgets and goes with it, unless it has a sorting order of its own.
/// </summary>
public class Panel : Component, IFades
{
    /// <summary>How far a widget's shadows and glows may reach beyond it.</summary>
    private const float Shadows = 64;

    private static List<Panel> _all = [];
    private static bool _orderIsOld;

    private readonly List<Widget> _widgets = [];
    private readonly List<Panel> _inside = [];
    private int _depth;
    private int _sortingOrder;
    private long _groupShift;
    private bool _clips;
    private Rect _baseClip;
    private Vector2 _clipOffset;
    private Vector2 _softness;
    private ClipArea? _clipArea;
    private Panel? _outer;
    private IFades? _above;
    private bool _clipIsNew = true;

    /// <summary>The higher is drawn above the lower.</summary>
    public int Depth
    {
        get => _depth;
        set => (_depth, _orderIsOld) = (value, _orderIsOld || value != _depth);
    }

    /// <summary>Counts before the depth.</summary>
    public int SortingOrder
    {
        get => _sortingOrder;
        set => (_sortingOrder, _orderIsOld) = (value, _orderIsOld || value != _sortingOrder);
    }

    /// <summary>
    /// Added to the sorting group of all that it draws. Far below 0 it lies behind the world that the same camera sees, so that things can fly
    /// out of the world in front of it. Panels inside go with it.
    /// </summary>
    public long GroupShift
    {
        get => _groupShift != 0 ? _groupShift : _outer.OrNull()?.GroupShift ?? 0;
        set => (_groupShift, _orderIsOld) = (value, true);
    }

    public float Alpha { get; set; } = 1;

    public float FinalAlpha => Alpha * (_above?.FinalAlpha ?? 1);

    /// <summary>Whether it cuts off what lies outside its clip region.</summary>
    public bool Clips
    {
        get => _clips;
        set
        {
            _clips = value;
            UpdateClip();
        }
    }

    /// <summary>As the object sees it, before the offset.</summary>
    public Rect BaseClip
    {
        get => _baseClip;
        set
        {
            _baseClip = value;
            UpdateClip();
        }
    }

    /// <summary>Scrolling moves the object one way and this the other way.</summary>
    public Vector2 ClipOffset
    {
        get => _clipOffset;
        set
        {
            _clipOffset = value;
            UpdateClip();
        }
    }

    /// <summary>The clip region where it lies now.</summary>
    public Rect Clip => _baseClip with { X = _baseClip.X + _clipOffset.X, Y = _baseClip.Y + _clipOffset.Y };

    /// <summary>So many units inside the edges, things begin to fade.</summary>
    public Vector2 ClipSoftness
    {
        get => _softness;
        set
        {
            _softness = value;
            UpdateClip();
        }
    }

    /// <summary>Its place among all panels; the higher is drawn above.</summary>
    public int Rank { get; private set; }

    public IReadOnlyList<Widget> Widgets => _widgets;

    /// <summary>Whether a point of the world is inside the clip regions of this panel and those above it.</summary>
    public bool IsVisible(Vector3 world)
    {
        for (var panel = this; panel.Exists(); panel = panel._outer)
        {
            if (!panel._clips) continue;
            var local = panel.Object.ToLocal(world);
            if (!panel.Clip.Contains(new(local.X, local.Y))) return false;
        }

        return true;
    }

    /// <summary>Draws something that is no widget (particles, a model) right after a widget of this panel, or above all of them.</summary>
    public void Include(Renderer renderer, Widget? after = null)
    {
        Refresh();
        renderer.SortingGroup = Rank + GroupShift;
        renderer.SortingOrder = after.Exists() ? after.Depth : int.MaxValue;
    }

    /// <summary>Puts all panels in order now, for whoever can't wait for the end of the tick.</summary>
    public static void Refresh()
    {
        if (!_orderIsOld) return;
        _orderIsOld = false;
        foreach (var panel in _all) panel._inside.Clear();
        var outermost = new List<Panel>();
        foreach (var panel in _all)
        {
            if (panel._outer.Exists() && panel._outer.IsRunning && panel._sortingOrder == panel._outer._sortingOrder) panel._outer._inside.Add(panel);
            else outermost.Add(panel);
        }

        var rank = 0;
        GiveRanks(outermost, ref rank);
    }

    internal static void UpdateAll()
    {
        Refresh();
        for (var i = 0; i < _all.Count; i++) _all[i].FindOutOfSight();
    }

    internal void Take(Widget widget)
    {
        _widgets.Add(widget);
        widget.SortingGroup = Rank + GroupShift;
        widget.SightMoves = -1;
    }

    internal void Drop(Widget widget)
    {
        _widgets.Remove(widget);
        widget.IsOutOfSight = false;
    }

    protected override void OnEnabled()
    {
        _all.Add(this);
        FindOuter();
        UpdateClip();
        foreach (var widget in Object.AllBelow<Widget>())
            if (widget.IsRunning) widget.OnParentChanged();
    }

    protected override void OnDisabled()
    {
        _all.Remove(this);
        _orderIsOld = true;
        if (_clipArea.Exists()) _clipArea.IsEnabled = false;
        if (!this.Exists() || !Object.IsActiveInScene) return;
        foreach (var widget in _widgets.ToArray()) widget.OnParentChanged();
    }

    protected internal override void OnParentChanged() => FindOuter();

    private static void GiveRanks(List<Panel> panels, ref int rank)
    {
        // the order of making decides between equals, so the sort must be a stable one
        foreach (var panel in panels.OrderBy(p => p._sortingOrder).ThenBy(p => p._depth))
        {
            panel.Rank = ++rank;
            var group = rank + panel.GroupShift;
            foreach (var widget in panel._widgets) widget.SortingGroup = group;
            if (panel._inside.Count > 0) GiveRanks(panel._inside, ref rank);
        }
    }

    private void FindOuter()
    {
        _orderIsOld = true;
        _above = Object.Get<Widget>();
        _outer = Object.Parent.OrNull()?.GetAbove<Panel>();
        for (var o = Object.Parent; o.Exists() && _above == null; o = o.Parent) _above = o.Get<IFades>();
    }

    private void UpdateClip()
    {
        _clipIsNew = true;
        if (!IsRunning || (!_clips && !_clipArea.Exists())) return;
        if (!_clipArea.Exists()) _clipArea = Object.Add<ClipArea>();
        _clipArea.IsEnabled = _clips;
        _clipArea.Area = Clip;
        _clipArea.Softness = _softness;
    }

    /// <summary>After scrolling, widgets outside the clip region need not be drawn at all.</summary>
    private void FindOutOfSight()
    {
        if (!_clips) return;
        var clip = Clip;
        var isNew = _clipIsNew;
        _clipIsNew = false;
        if (!Matrix4x4.Invert(Object.WorldMatrix, out var toPanel)) return;
        foreach (var widget in _widgets)
        {
            if (widget.SightMoves == widget.Object.Moves && !isNew) continue;
            widget.SightMoves = widget.Object.Moves;
            var area = widget.Bounds;
            var place = widget.Object.WorldMatrix * toPanel;
            var middle = Vector3.Transform(new(area.Center, 0), place);
            var half = area.Size / 2;
            var reach = new Vector2(
                MathF.Abs(place.M11) * half.X + MathF.Abs(place.M21) * half.Y,
                MathF.Abs(place.M12) * half.X + MathF.Abs(place.M22) * half.Y);
            var covered = Rect.Around(new(middle.X, middle.Y), 2 * reach).Grow(Shadows);
            widget.IsOutOfSight = !covered.Overlaps(clip);
        }
    }
}
