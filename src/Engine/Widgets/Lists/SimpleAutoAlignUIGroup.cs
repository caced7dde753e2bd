/// <summary>Keeps the buttons below its object in a row or a column without gaps, whenever one comes or goes.</summary>
public sealed class SimpleAutoAlignUIGroup : Component
{
    public enum Direction
    {
        None = 0,
        Horizontal = 1,
        Vertical = 2,
    }

    public enum Pivot
    {
        None = 0,
        Left = 1,
        Center = 2,
        Right = 3,
        Top = 4,
        Bottom = 5,
    }

    public float buttonWidth;
    public float buttonHeight;
    public float spacing;
    public Direction alignmentDirection;
    public Pivot pivot = Pivot.Center;
    public Vector3 leftAnchor;
    public Vector3 centerAnchor;
    public Vector3 rightAnchor;
    public Vector3 topAnchor;
    public Vector3 bottomAnchor;

    private readonly List<SimpleAutoAlignUIElement> _elements = [];
    private bool _canAlign = true;
    private int _visibleItemCount;

    /// <summary>Lays them out again in the next frame.</summary>
    public void MarkDirty() => _visibleItemCount = 0;

    protected override void OnEnabled()
    {
        if (Object.Children.Any(static child => !child.Get<SimpleAutoAlignUIElement>().Exists())) _canAlign = false;
        if (alignmentDirection == Direction.None
            || alignmentDirection == Direction.Horizontal && pivot is Pivot.Top or Pivot.Bottom
            || alignmentDirection == Direction.Vertical && pivot is Pivot.Left or Pivot.Right) _canAlign = false;
    }

    protected override void OnFrame()
    {
        if (!_canAlign || Object.Children.Count == 0) return;
        _elements.Clear();
        foreach (var child in Object.Children)
        {
            if (child.IsActive && child.Get<SimpleAutoAlignUIElement>() is { } element) _elements.Add(element);
        }

        if (_elements.Count == _visibleItemCount) return;
        _visibleItemCount = _elements.Count;
        _elements.Sort(static (a, b) => a.priority.CompareTo(b.priority));
        var step = alignmentDirection == Direction.Horizontal ? new Vector3(buttonWidth + spacing, 0, 0) : new Vector3(0, -buttonHeight - spacing, 0);
        var start = StartOf(_elements.Count, step);
        for (var i = 0; i < _elements.Count; i++) _elements[i].Object.LocalPosition = start + i * step;
    }

    private Vector3 StartOf(int count, Vector3 step) => pivot switch
    {
        Pivot.Center => centerAnchor - count / 2f * step,
        Pivot.Right => rightAnchor - count * step,
        Pivot.Bottom => bottomAnchor with { Z = 0 } - (count - 1) * step,
        _ => alignmentDirection == Direction.Horizontal ? leftAnchor : topAnchor,
    };
}
