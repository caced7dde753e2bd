public sealed partial class QTween
{
    /// <summary>The numbers stand in data. The stage's own tweens count their eases differently.</summary>
    public enum Ease
    {
        /// <summary>
        /// Has no arm of its own in Apply: it takes the fallback, which returns t unchanged, as
        /// does a number that isn't listed.
        /// </summary>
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
        /// <summary>
        /// Sets how far the Back eases leave the range: EaseInBack dips to about -0.1 near t =
        /// 0.42, and EaseOutBack rises to about 1.1. Whoever uses the result must bear values
        /// outside 0 to 1.
        /// </summary>
        private const float Overshoot = 1.70158f;

        /// <summary>How far along a movement is at a share of its time, from 0 to 1.</summary>
        public static float Apply(Ease ease, float t) => ease switch
        {
            Ease.EaseOutQuad => 1 - (1 - t) * (1 - t),
            Ease.EaseInQuad => t * t,
            Ease.EaseInOutQuad => InOut(t, 2),
            Ease.EaseInCubic => t * t * t,
            Ease.EaseOutCubic => 1 - MathF.Pow(1 - t, 3),
            Ease.EaseInOutCubic => InOut(t, 3),
            Ease.EaseOutSine => MathF.Sin(t * MathF.PI / 2),
            Ease.EaseInSine => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.EaseInBack => t * t * ((Overshoot + 1) * t - Overshoot),
            Ease.EaseOutBack => 1 - (1 - t) * (1 - t) * ((Overshoot + 1) * (1 - t) - Overshoot),
            Ease.EaseSingleBounce => Bounce(t),
            Ease.EaseInExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
            Ease.EaseOutExpo => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t),
            _ => t,
        };

        /// <summary>
        /// Not reachable through Apply, and it returns the value itself, not a share: from 10 to 20
        /// at t = 0.25 gives 10 + 10 * 0.03125 = 10.3125.
        /// </summary>
        public static float EaseInOutQuart(float from, float to, float t) => from + (to - from) * InOut(t, 4);

        /// <summary>
        /// The second half is the first one turned around, and both give 0.5 in the middle. With
        /// power 2, t = 0.25 gives 0.125 and t = 0.75 gives 0.875.
        /// </summary>
        private static float InOut(float t, int power) =>
            t < 0.5f ? MathF.Pow(2 * t, power) / 2 : 1 - MathF.Pow(2 - 2 * t, power) / 2;

        /// <summary>Falls onto the end and springs back from it once.</summary>
        private static float Bounce(float t)
        {
            const float landing = 2f / 3;
            // Reaches 1 just at the landing, where the second curve takes over.
            if (t < landing) return t * t / (landing * landing);
            var middle = (1 + landing) / 2;
            // The spring is a parabola around 5/6: there it is lowest, at 0.9375. At 2/3 and at 1
            // the distance is 1/6, and 2.25 / 36 = 0.0625 cancels the dip, so both ends are
            // exactly 1 and nothing jumps.
            return 1 - (0.0625f - 2.25f * (t - middle) * (t - middle));
        }
    }
}
