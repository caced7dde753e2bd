/// <summary>Draws an effect in its place among the widgets of the panel around it: above them, or behind them.</summary>
public class UIVisualEffectRenderQueue : Component
{
    public int offset;
    public bool startFromBottom;

    private Renderer? cachedRenderer;
    private Panel? panel;

    protected override void OnFirstRun()
    {
        cachedRenderer = Object.Get<Renderer>();
        panel = Object.GetAbove<Panel>();
    }

    protected override void OnFrame()
    {
        if (!cachedRenderer.Exists() || !panel.Exists()) return;
        cachedRenderer.SortingGroup = panel.Rank;
        // the offset counts from the first widget, or from the last one
        var depths = panel.Widgets.Select(static widget => widget.Depth);
        cachedRenderer.SortingOrder = startFromBottom ? depths.DefaultIfEmpty().Min() - 1 + offset : depths.DefaultIfEmpty().Max() + offset;
    }
}
