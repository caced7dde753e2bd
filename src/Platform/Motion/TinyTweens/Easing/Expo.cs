namespace TinyTweenSystem.Easing;

public static class Expo
{
    /// <summary>Ends a thousandth short of the way.</summary>
    public static float EaseIn(float t, float b, float c, float d, float a, float p) =>
        t == 0 ? b : b + c * Power(10 * (t / d - 1)) - c * .001f;

    public static float EaseOut(float t, float b, float c, float d, float a, float p) => t == d ? b + c : b + c * (1 - Power(-10 * (t / d)));

    public static float EaseInOut(float t, float b, float c, float d, float a, float p)
    {
        if (t == 0) return b;
        if (t == d) return b + c;
        return (t /= d / 2) < 1 ? b + c / 2 * Power(10 * (t - 1)) : b + c / 2 * (2 - Power(-10 * (t - 1)));
    }

    private static float Power(float exponent) => (float)Math.Pow(2, exponent);
}
