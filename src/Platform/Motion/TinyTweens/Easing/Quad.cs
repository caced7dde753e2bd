namespace TinyTweenSystem.Easing;

public static class Quad
{
    public static float EaseIn(float t, float b, float c, float d, float a, float p) => b + c * (t /= d) * t;

    public static float EaseOut(float t, float b, float c, float d, float a, float p) => b - c * (t /= d) * (t - 2);

    public static float EaseInOut(float t, float b, float c, float d, float a, float p) =>
        (t /= d / 2) < 1 ? b + c / 2 * t * t : b - c / 2 * ((t - 1) * (t - 3) - 1);
}
