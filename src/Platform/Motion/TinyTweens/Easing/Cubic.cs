namespace TinyTweenSystem.Easing;

public static class Cubic
{
    public static float EaseIn(float t, float b, float c, float d, float a, float p) => b + c * (t /= d) * t * t;

    public static float EaseOut(float t, float b, float c, float d, float a, float p) => b + c * ((t = t / d - 1) * t * t + 1);

    public static float EaseInOut(float t, float b, float c, float d, float a, float p) =>
        (t /= d / 2) < 1 ? b + c / 2 * t * t * t : b + c / 2 * ((t -= 2) * t * t + 2);
}
