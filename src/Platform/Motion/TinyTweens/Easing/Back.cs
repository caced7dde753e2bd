namespace TinyTweenSystem.Easing;

/// <summary>Takes a run-up, goes beyond the end, or both; a is how far.</summary>
public static class Back
{
    public static float EaseIn(float t, float b, float c, float d, float a, float p) => b + c * (t /= d) * t * ((a + 1) * t - a);

    public static float EaseOut(float t, float b, float c, float d, float a, float p) => b + c * ((t = t / d - 1) * t * ((a + 1) * t + a) + 1);

    public static float EaseInOut(float t, float b, float c, float d, float a, float p)
    {
        a *= 1.525f;
        return (t /= d / 2) < 1
            ? b + c / 2 * (t * t * ((a + 1) * t - a))
            : b + c / 2 * ((t -= 2) * t * ((a + 1) * t + a) + 2);
    }
}
