/// <summary>A background that keeps the size of the labels on it.</summary>
public class JXScaledBackground : Component
{
    public Label[] Labels = [];
    public Vector2 Padding = new(10, 10);
    public Vector2 MinSize = new(10, 10);
    public bool ScaleHeight;
    public SceneObject? CenterGroup;

    private int maxlineWidth;
    private int maxLabelWidth;
    private Vector2 oldSize;
    private List<LabelState>? _labelStates;

    /// <summary>The longest line, in letters. To be said before the widget starts.</summary>
    public void setWidth(int max) => maxlineWidth = max;

    protected override void OnFirstRun()
    {
        _labelStates = [.. Labels.Select(label => new LabelState { label = label })];
        if (maxlineWidth == 0) return;
        foreach (var label in Labels)
        {
            label.Overflow = TextOverflow.Shrink;
            maxLabelWidth = maxlineWidth * (int)WidthOfA(label);
        }
    }

    protected override void OnLateFrame()
    {
        if (_labelStates is not { Count: > 0 } states) return;
        var size = Vector2.Zero;
        foreach (var state in states)
        {
            if (state.label.Text != state.text)
            {
                state.text = state.label.Text;
                if (maxLabelWidth > 0 && state.label.Width > maxLabelWidth) state.label.Width = maxLabelWidth;
            }

            size = new(state.label.Width, state.label.Height);
        }

        size = Vector2.Max(size + 2 * Padding, MinSize);
        if (Object.Get<Widget>() is not { } widget) return;
        if (!ScaleHeight) size.Y = widget.Height;
        if (size == oldSize) return;
        oldSize = size;
        (widget.Width, widget.Height) = ((int)size.X, (int)size.Y);
        if (CenterGroup.Exists()) CenterGroup.LocalPosition = MiddleOf(widget, CenterGroup.LocalPosition);
    }

    private static float WidthOfA(Label label)
    {
        var text = label.Text;
        label.Text = "a";
        var width = label.Measure().X;
        label.Text = text;
        return width;
    }

    private Vector3 MiddleOf(Widget widget, Vector3 group)
    {
        var (halfWidth, halfHeight) = ((int)widget.Width / 2, (int)widget.Height / 2);
        var place = Object.LocalPosition;
        return widget.Pivot switch
        {
            Pivot.TopLeft or Pivot.Left or Pivot.BottomLeft => group with { X = place.X - halfWidth },
            Pivot.TopRight or Pivot.Right or Pivot.BottomRight => group with { X = halfWidth - place.X },
            Pivot.Center => group with { Y = place.Y - halfHeight + 4.6f },
            _ => group,
        };
    }

    private sealed class LabelState
    {
        public required Label label;
        public string text = "";
    }
}
