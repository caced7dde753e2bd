/// <summary>Draws what lies below its object before or after everything else of its layer.</summary>
public sealed class RenderQueueOverride : Component
{
    public int renderQueue;

    private List<Renderer> _renderers = [];

    public void UpdateRenderQueue()
    {
        foreach (var renderer in _renderers)
        {
            if (renderer.Exists()) renderer.SortingGroup = renderQueue;
        }
    }

    protected override void OnFirstRun()
    {
        _renderers = Object.AllBelow<Renderer>();
        UpdateRenderQueue();
    }
}
