using TinyTweenSystem.Easing;

namespace TinyTweenSystem;

/// <summary>The curve that belongs to an ease, and the one that runs the other way, where there is one.</summary>
public sealed class EaseInfo(EaseInfo.EaseFunc ease, EaseInfo.EaseFunc? inverseEase = null)
{
    public delegate float EaseFunc(float time, float startValue, float changeValue, float duration, float overshootOrAmplitude, float period);

    public readonly EaseFunc ease = ease;
    public readonly EaseFunc? inverseEase = inverseEase;

    public static EaseInfo GetEaseInfo(TinyTweenEaseType easeType) => easeType switch
    {
        TinyTweenEaseType.EaseInSine => new(Sine.EaseIn, Sine.EaseOut),
        TinyTweenEaseType.EaseOutSine => new(Sine.EaseOut, Sine.EaseIn),
        TinyTweenEaseType.EaseInOutSine => new(Sine.EaseInOut),
        TinyTweenEaseType.EaseInQuad => new(Quad.EaseIn, Quad.EaseOut),
        TinyTweenEaseType.EaseOutQuad => new(Quad.EaseOut, Quad.EaseIn),
        TinyTweenEaseType.EaseInOutQuad => new(Quad.EaseInOut),
        TinyTweenEaseType.EaseInCubic => new(Cubic.EaseIn, Cubic.EaseOut),
        TinyTweenEaseType.EaseOutCubic => new(Cubic.EaseOut, Cubic.EaseIn),
        TinyTweenEaseType.EaseInOutCubic => new(Cubic.EaseInOut),
        TinyTweenEaseType.EaseInQuart => new(Quart.EaseIn, Quart.EaseOut),
        TinyTweenEaseType.EaseOutQuart => new(Quart.EaseOut, Quart.EaseIn),
        TinyTweenEaseType.EaseInOutQuart => new(Quart.EaseInOut),
        TinyTweenEaseType.EaseInQuint => new(Quint.EaseIn, Quint.EaseOut),
        TinyTweenEaseType.EaseOutQuint => new(Quint.EaseOut, Quint.EaseIn),
        TinyTweenEaseType.EaseInOutQuint => new(Quint.EaseInOut),
        TinyTweenEaseType.EaseInExpo => new(Expo.EaseIn, Expo.EaseOut),
        TinyTweenEaseType.EaseOutExpo => new(Expo.EaseOut, Expo.EaseIn),
        TinyTweenEaseType.EaseInOutExpo => new(Expo.EaseInOut),
        TinyTweenEaseType.EaseInCirc => new(Circ.EaseIn, Circ.EaseOut),
        TinyTweenEaseType.EaseOutCirc => new(Circ.EaseOut, Circ.EaseIn),
        TinyTweenEaseType.EaseInOutCirc => new(Circ.EaseInOut),
        TinyTweenEaseType.EaseInElastic => new(Elastic.EaseIn, Elastic.EaseOut),
        TinyTweenEaseType.EaseOutElastic => new(Elastic.EaseOut, Elastic.EaseIn),
        TinyTweenEaseType.EaseInOutElastic => new(Elastic.EaseInOut),
        TinyTweenEaseType.EaseInBack => new(Back.EaseIn, Back.EaseOut),
        TinyTweenEaseType.EaseOutBack => new(Back.EaseOut, Back.EaseIn),
        TinyTweenEaseType.EaseInOutBack => new(Back.EaseInOut),
        TinyTweenEaseType.EaseInBounce => new(Bounce.EaseIn, Bounce.EaseOut),
        TinyTweenEaseType.EaseOutBounce => new(Bounce.EaseOut, Bounce.EaseIn),
        TinyTweenEaseType.EaseInOutBounce => new(Bounce.EaseInOut),
        _ => new(Linear.EaseNone),
    };
}
