/// <summary>Leads a material through some colours, round and round, for all that share it. In the end it gets its own back.</summary>
public sealed class MaterialColorShifter : Component
{
    public float _transitionDuration = 1;
    public float _holdDuration = 0.01f;
    public List<Color> _colors = [];

    private Material? _sharedMaterial;
    private Color _orgColor;
    private int _next;
    private float _time;
    private float _holdTime;

    protected override void OnFirstRun()
    {
        if (_colors.Count < 2 || Get<Renderer>()?.Material is not { } material) return;
        (_sharedMaterial, _orgColor, _next) = (material, material.Color, 1);
        material.Color = _colors[0];
    }

    protected override void OnFrame()
    {
        if (_sharedMaterial == null) return;
        if (_holdTime < 1)
        {
            _holdTime += StageClock.Delta / _holdDuration;
            return;
        }

        var from = _colors[(_next + _colors.Count - 1) % _colors.Count];
        _sharedMaterial.Color = Color.Lerp(from, _colors[_next], Math.Min(_time, 1));
        if (_time < 1)
        {
            _time += StageClock.Delta / _transitionDuration;
            return;
        }

        _next = (_next + 1) % _colors.Count;
        _time = _holdTime = 0;
    }

    protected override void OnDestroyed()
    {
        if (_sharedMaterial != null) _sharedMaterial.Color = _orgColor;
    }
}
