/*
 * Holds the built-in table of quality tiers, from the finest to the coarsest. CreateTiers makes
 * fresh objects, OverrideTiers may then change their fields for this machine, and
 * ApplyPerfTierSettings puts one of them into effect. A tier's place in the list must equal its
 * tierIndex, because GetPerfTierFromIndex looks it up by place.
 */
using System.Globalization;
using static QualitySettings;

public partial class PerformanceManager
{
    /// <summary>How much is drawn; 0 is the best.</summary>
    public sealed class Tier(int tierIndex, int targetRackFPS, int targetFactoryFPS, float renderTargetScale, int dpiAdjust, float particleEmissionRateScale,
        float particleMaxCountScale, bool allowShadows, ShadowResolution shadowRes, JXPerformanceManager.DevicePerformanceLevel dpl)
    {
        public readonly int tierIndex = tierIndex;
        /// <summary>
        /// Also the measure for good and poor intervals, so a lower target is easier to hold.
        /// </summary>
        public int targetRackFPS = targetRackFPS;
        public int targetFactoryFPS = targetFactoryFPS;
        public float renderTargetScale = renderTargetScale;

        /// <summary>Above 0 the next visit is drawn more finely, below 0 less.</summary>
        public int dpiAdjust = dpiAdjust;

        public float particleEmissionRateScale = particleEmissionRateScale;
        public float particleMaxCountScale = particleMaxCountScale;
        /// <summary>
        /// Counts in rooms only; ApplyPerfTierSettings turns shadows off in levels whatever stands
        /// here.
        /// </summary>
        public bool allowShadows = allowShadows;
        public ShadowResolution shadowRes = shadowRes;
        public DevicePerformanceLevel dpl = dpl;

        /// <summary>
        /// The invariant culture writes 0.9 with a point whatever the system's language.
        /// </summary>
        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"Idx:{tierIndex}  RackFPS:{targetRackFPS}  FacFPS:{targetFactoryFPS} RTScale:{renderTargetScale}  dpiAdj:{dpiAdjust}  PFXEmisScale:{particleEmissionRateScale}  PFXCntScale:{particleMaxCountScale}  Shadows:{allowShadows}  ShadowRes:{shadowRes}  DPL:{dpl}");
    }

    private static List<Tier> CreateTiers() =>
    [
        new(0, 60, 60, 1, 1, 1, 1, true, ShadowResolution.High, DevicePerformanceLevel.DPL_High),
        new(1, 60, 60, .9f, 0, .9f, 1, true, ShadowResolution.High, DevicePerformanceLevel.DPL_High),
        new(2, 60, 30, .8f, 0, .8f, .8f, true, ShadowResolution.Medium, DevicePerformanceLevel.DPL_Medium),
        new(3, 60, 30, .7f, 0, .7f, .7f, true, ShadowResolution.Medium, DevicePerformanceLevel.DPL_Medium),
        new(4, 60, 30, .6f, 0, .6f, .6f, false, ShadowResolution.Medium, DevicePerformanceLevel.DPL_LowMediumHybrid),
        new(5, 30, 30, .5f, -1, .5f, .5f, false, ShadowResolution.Medium, DevicePerformanceLevel.DPL_Low),
        new(6, 30, 30, .5f, -1, .33f, .33f, false, ShadowResolution.Medium, DevicePerformanceLevel.DPL_Lowest),
    ];
}
