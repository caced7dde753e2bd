namespace TinyTweenSystem.Easing;

public static class Bounce
{
    public static float EaseIn(float t, float b, float c, float d, float a, float p) => b + c - EaseOut(d - t, 0, c, d, a, p);

    public static float EaseOut(float t, float b, float c, float d, float a, float p) => (t /= d) switch
    {
        < .36363637f => b + c * (7.5625f * t * t),
        < .72727275f => b + c * (7.5625f * (t -= .54545456f) * t + .75f),
        < .90909094f => b + c * (7.5625f * (t -= .8181818f) * t + .9375f),
        _ => b + c * (7.5625f * (t -= .95454544f) * t + .984375f),
    };

    public static float EaseInOut(float t, float b, float c, float d, float a, float p) => t < d / 2
        ? .5f * EaseIn(t * 2, 0, c, d, a, p) + b
        : .5f * EaseOut(t * 2 - d, 0, c, d, a, p) + .5f * c + b;
}
