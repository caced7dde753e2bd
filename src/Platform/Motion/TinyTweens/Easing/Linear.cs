namespace TinyTweenSystem.Easing;

/// <summary>
/// Curves of a movement. All take the time, the start, the way, the duration, and the overshoot (or amplitude) and period that only some of
/// them read, and compute in single precision.
/// </summary>
public static class Linear
{
    public static float EaseNone(float t, float b, float c, float d, float a, float p) => b + c * (t / d);
}
