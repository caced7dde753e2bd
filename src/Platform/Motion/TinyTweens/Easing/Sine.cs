namespace TinyTweenSystem.Easing;

public static class Sine
{
    private const float PiOver2 = 1.5707964f;

    public static float EaseIn(float t, float b, float c, float d, float a, float p) => b + c - c * (float)Math.Cos(t / d * PiOver2);

    public static float EaseOut(float t, float b, float c, float d, float a, float p) => b + c * (float)Math.Sin(t / d * PiOver2);

    public static float EaseInOut(float t, float b, float c, float d, float a, float p) => b - c / 2 * ((float)Math.Cos(MathF.PI * (t / d)) - 1);
}
