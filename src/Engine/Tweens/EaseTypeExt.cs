namespace TinyTweenSystem;

public static class EaseTypeExt
{
    /// <summary>The ease of that name; where there is none, a movement that ends very gently.</summary>
    public static QTween.Ease Convert(this QTweenCompat.EaseType easeType) => easeType switch
    {
        QTweenCompat.EaseType.Linear => QTween.Ease.Linear,
        QTweenCompat.EaseType.EaseInSine => QTween.Ease.EaseInSine,
        QTweenCompat.EaseType.EaseOutSine => QTween.Ease.EaseOutSine,
        QTweenCompat.EaseType.EaseInQuad => QTween.Ease.EaseInQuad,
        QTweenCompat.EaseType.EaseOutQuad => QTween.Ease.EaseOutQuad,
        QTweenCompat.EaseType.EaseInOutQuad => QTween.Ease.EaseInOutQuad,
        QTweenCompat.EaseType.EaseInCubic => QTween.Ease.EaseInCubic,
        QTweenCompat.EaseType.EaseOutCubic => QTween.Ease.EaseOutCubic,
        QTweenCompat.EaseType.EaseInOutCubic => QTween.Ease.EaseInOutCubic,
        QTweenCompat.EaseType.EaseInExpo => QTween.Ease.EaseInExpo,
        QTweenCompat.EaseType.EaseInBack => QTween.Ease.EaseInBack,
        QTweenCompat.EaseType.EaseOutBack => QTween.Ease.EaseOutBack,
        QTweenCompat.EaseType.EaseOutBounce => QTween.Ease.EaseSingleBounce,
        _ => QTween.Ease.EaseOutExpo,
    };
}
