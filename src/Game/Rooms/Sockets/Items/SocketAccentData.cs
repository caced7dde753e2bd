/// <summary>How an accent comes: when, with what sound and effect, and how it moves.</summary>
public sealed class SocketAccentData
{
    public Template? VFXPrefab;

    /// <summary>Seconds for each unit from the middle: what is further away comes later.</summary>
    public float SpeedFromCenter = .2f;

    public string? SoundID;
    public List<AccentAnimCurve>? AnimationCurves;

    public float Duration => AnimationCurves is { Count: > 0 } curves ? curves.Max(static curve => curve.Duration) : 0;
}
