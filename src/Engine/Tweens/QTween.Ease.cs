public sealed partial class QTween
{
    /// <summary>The numbers stand in data. The stage's own tweens count their eases differently.</summary>
    public enum Ease
    {
        Linear = 0,
        EaseOutQuad = 1,
        EaseInQuad = 2,
        EaseInOutQuad = 3,
        EaseInCubic = 4,
        EaseOutCubic = 5,
        EaseInOutCubic = 6,
        EaseOutSine = 7,
        EaseInSine = 8,
        EaseInBack = 9,
        EaseOutBack = 10,
        EaseSingleBounce = 11,
        EaseInExpo = 12,
        EaseOutExpo = 13,
    }

    public static class EaseFunctionsSet
    {
        /// <summary>How far along a movement is at a share of its time, from 0 to 1.</summary>
        public static float Apply(Ease ease, float t) => ease switch
        {
            Ease.EaseOutQuad => Stage.Ease.OutQuad.At(t),
            Ease.EaseInQuad => Stage.Ease.InQuad.At(t),
            Ease.EaseInOutQuad => Stage.Ease.InOutQuad.At(t),
            Ease.EaseInCubic => Stage.Ease.InCubic.At(t),
            Ease.EaseOutCubic => Stage.Ease.OutCubic.At(t),
            Ease.EaseInOutCubic => Stage.Ease.InOutCubic.At(t),
            Ease.EaseOutSine => Stage.Ease.OutSine.At(t),
            Ease.EaseInSine => Stage.Ease.InSine.At(t),
            Ease.EaseInBack => Stage.Ease.InBack.At(t),
            Ease.EaseOutBack => Stage.Ease.OutBack.At(t),
            Ease.EaseSingleBounce => Bounce(t),
            Ease.EaseInExpo => Stage.Ease.InExpo.At(t),
            Ease.EaseOutExpo => Stage.Ease.OutExpo.At(t),
            _ => t,
        };

        /// <summary>Falls onto the end and springs back from it once.</summary>
        private static float Bounce(float t)
        {
            const float landing = 2f / 3;
            if (t < landing) return t * t / (landing * landing);
            var middle = (1 + landing) / 2;
            return 1 - (0.0625f - 2.25f * (t - middle) * (t - middle));
        }
    }
}
