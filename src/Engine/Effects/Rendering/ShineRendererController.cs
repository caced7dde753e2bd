/// <summary>A shine that lies over something and isn't seen until it is asked for.</summary>
public sealed class ShineRendererController : Component
{
    public bool _applyToChildRenderers;

    private List<Renderer> _renderers = [];

    public void SetState(bool isOn)
    {
        foreach (var renderer in _renderers)
        {
            if (renderer.Exists()) renderer.IsEnabled = isOn;
        }
    }

    protected override void OnCreated()
    {
        _renderers = _applyToChildRenderers ? Object.AllBelow<Renderer>() : [.. Object.All<Renderer>()];
        SetState(false);
    }
}
