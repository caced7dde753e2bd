namespace TinyTweenSystem.Easing;

/// <summary>Swings like a plucked string: a is how far, p how long one swing takes (0 leaves it to the curve).</summary>
public static class Elastic
{
    private const float TwoPi = 6.2831855f;

    public static float EaseIn(float t, float b, float c, float d, float a, float p)
    {
        if (t == 0) return b;
        if ((t /= d) == 1) return b + c;
        if (p == 0) p = d * .3f;
        var shift = Shift(ref a, c, p);
        t -= 1;
        return b - a * Power(10 * t) * Wave(t * d - shift, p);
    }

    public static float EaseOut(float t, float b, float c, float d, float a, float p)
    {
        if (t == 0) return b;
        if ((t /= d) == 1) return b + c;
        if (p == 0) p = d * .3f;
        var shift = Shift(ref a, c, p);
        return b + c + a * Power(-10 * t) * Wave(t * d - shift, p);
    }

    public static float EaseInOut(float t, float b, float c, float d, float a, float p)
    {
        if (t == 0) return b;
        if ((t /= d / 2) == 2) return b + c;
        if (p == 0) p = d * .45f;
        var shift = Shift(ref a, c, p);
        var isFirstHalf = t < 1;
        t -= 1;
        return isFirstHalf
            ? b - .5f * (a * Power(10 * t) * Wave(t * d - shift, p))
            : b + c + .5f * (a * Power(-10 * t) * Wave(t * d - shift, p));
    }

    private static float Shift(ref float amplitude, float change, float period)
    {
        if (amplitude != 0 && amplitude >= MathF.Abs(change)) return period / TwoPi * (float)Math.Asin(change / amplitude);
        amplitude = change;
        return period / 4;
    }

    private static float Wave(float time, float period) => (float)Math.Sin(time * TwoPi / period);

    private static float Power(float exponent) => (float)Math.Pow(2, exponent);
}
