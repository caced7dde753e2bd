/// <summary>A camera that sways a little, as if somebody held it.</summary>
public sealed class CameraBob : Component
{
    private float _elapsed;
    private Vector3 _originalRotation;

    public float PhaseX1 { get; set; } = 0.25f;
    public float PhaseX2 { get; set; } = 0.6f;
    public float FrequencyX1 { get; set; } = 2;
    public float FrequencyX2 { get; set; } = 3;
    public float MaxX1 { get; set; } = 0.1f;
    public float MaxX2 { get; set; } = 0.06666f;
    public float PhaseY1 { get; set; } = 0.8f;
    public float PhaseY2 { get; set; } = 0.1666f;
    public float FrequencyY1 { get; set; } = 2.5f;
    public float FrequencyY2 { get; set; } = 0.8f;
    public float MaxY1 { get; set; } = 0.05f;
    public float MaxY2 { get; set; } = 0.11f;

    protected override void OnFirstRun() => _originalRotation = Object.LocalAngles;

    protected override void OnFrame()
    {
        _elapsed += StageClock.Delta;
        Object.LocalAngles = _originalRotation + new Vector3(
            MathF.Sin(_elapsed * FrequencyX1 + PhaseX1) * MaxX1 + MathF.Sin(_elapsed * FrequencyX2 + PhaseX2) * MaxX2,
            MathF.Sin(_elapsed * FrequencyY1 + PhaseY1) * MaxY1 + MathF.Sin(_elapsed * FrequencyY2 + PhaseY2) * MaxY2, 0);
    }
}
