/*
 * Fits the limits and the quality tiers to the machine by rules that the game's settings hold as
 * JSON. InitPerformanceTiers sets defaults, has the machine described once as a dictionary, lets
 * ClassifyMachine run the classification rules on it and, once the list of tiers exists, has
 * OverrideTiers run the override rules for each tier. Both passes work alike: the present values
 * go into a dictionary of outputs, the rules may change them there, and TryCastTo copies them back
 * into the fields.
 */
using Orvane.Core.Platform;
using RulesSystem;

/// <summary>What the game's data says, by rules, about machines of one kind: how strong they are, and what each tier means on them.</summary>
public partial class PerformanceManager
{
    /// <summary>
    /// InitPerformanceTiers sets this to Medium before the rules run, and takes the first tier from
    /// what they leave: Low gives tier 4, Medium tier 2, High tier 0.
    /// </summary>
    private PerfLevelEnum _defaultPerfLevel;
    /// <summary>
    /// The lowest and the highest bound what clampDPI lets through. A level's own value, such as
    /// 220 for Medium, is its default only if its factor is 0; otherwise the display and _maxDPI
    /// decide.
    /// </summary>
    private float _minDPI = 120;
    private float _medDPI = 220;
    private float _maxDPI = 320;
    private float _minDPIFactor = .75f;
    private float _medDPIFactor = .875f;
    private float _maxDPIFactor = 1;
    private float _dpiStep = 20;
    /// <summary>
    /// Limits in pixels for the shorter side of the screen; clampDPI turns them into DPI.
    /// </summary>
    private int _screenMinHeight = 720;
    private int _screenMaxHeight = 1280;
    /// <summary>
    /// Shares of the target frame rate. At a target of 60, an interval above 56.4 is good and one
    /// below 52.8 is poor; what lies between ends a trend.
    /// </summary>
    private float _goodFPSScale = .94f;
    private float _poorFPSScale = .88f;
    /// <summary>
    /// CountTrend wants more than this many like intervals, so with 3 the tier changes at the
    /// fourth.
    /// </summary>
    private int _perfTierChangeTrendLength = TrendLength;
    private int _maxStepUpsPerLevel = 1;
    private int _maxStepDownsPerLevel = 2;

    public static string ClassificationRulesJSON => JXProtoDatabase.GetSetting("performance_tiers_classification_rules");
    public static string TierOverrideRulesJSON => JXProtoDatabase.GetSetting("performance_tiers_override_rules");

    /// <summary>
    /// Used when the settings hold no readable classification rules. The (?i) in front makes both
    /// names match in upper or lower case.
    /// </summary>
    private static RulesConfig BuiltInClassification =>
        new([new("High Perf Whitelist", [new("DeviceModel", "REGEX_MATCH", "(?i)ipad pro|MacBook")], new() { ["PerfLevel"] = "High" })]);

    /// <summary>None for a text that is empty or can't be read; the latter is reported.</summary>
    public static RulesConfig? TryParseRulesConfigFromJsonString(string description, string? json)
    {
        // An empty object counts as no rules, so that the caller's fallback applies. Below, only a
        // FormatException becomes null; another exception reaches the caller.
        if (string.IsNullOrEmpty(json) || json == "{}") return null;
        try
        {
            return RulesSystem.JsonReader.CreateConfigFromJSONString(json);
        }
        catch (FormatException error)
        {
            LogTierError($"Error parsing {description} exception: {error}");
            LogTierError($"Error parsing {description} json: {json}");
            JXDebugLog.SplunkLog($"Error parsing json='{json}'  exception='{error}'", "PerfTierJsonError");
            return null;
        }
    }

    /// <summary>The rules that count here, as a host can write them into his settings.</summary>
    public static string DescribeRules() => string.Join('\n',
        new[]
        {
            TryParseRulesConfigFromJsonString("ClassificationRules", ClassificationRulesJSON) ?? BuiltInClassification,
            TryParseRulesConfigFromJsonString("TierOverrideRules", TierOverrideRulesJSON)
        }
            .OfType<RulesConfig>().Select(static rules => RulesSystem.JsonWriter.ConvertConfigToJsonString(rules, humanReadable: true)));

    private static void LogTierError(string text) => StageLog.Error(text);

    /// <summary>A value of another type leaves it as it is.</summary>
    private static void TryCastTo<T>(object value, ref T destination)
    {
        // Unboxing converts nothing, so the type must match exactly: an int 240 offered for the
        // float _minDPI leaves 120 there.
        if (value is T wanted) destination = wanted;
    }

    /// <summary>
    /// The keys are the names by which rules ask for a property, so renaming one cuts off the rules
    /// that use it. OverrideTiers adds TierIndex later; classification runs without it.
    /// </summary>
    private static Dictionary<string, object> DescribeMachine() => new()
    {
        ["DeviceModel"] = Machine.Model,
        ["QCDeviceName"] = OrvaneConstants.DeviceName,
        ["JXPDeviceName"] = JXPlugin.GetModel(),
        ["IsEditor"] = false,
        ["Platform"] = Machine.System,
        ["SysMemMB"] = (int)DeviceInfo.DeviceMemoryMB,
        ["GpuMemMB"] = 0, // no system tells it to a program that draws with OpenGL
        ["GpuName"] = Machine.GraphicsCard,
        ["ShaderLevel"] = Machine.ShaderLevel,
        ["IosGen"] = 0,
    };

    /// <summary>
    /// The outputs start with the present fields, so what no rule touches comes back unchanged. A
    /// key that is read back must also be put in first, because reading an absent one throws.
    /// </summary>
    private void ClassifyMachine(Dictionary<string, object> machine)
    {
        var outputs = new Dictionary<string, object>
        {
            ["PerfLevel"] = _defaultPerfLevel,
            ["MinDPI"] = _minDPI,
            ["MedDPI"] = _medDPI,
            ["MaxDPI"] = _maxDPI,
            ["MinDPIFactor"] = _minDPIFactor,
            ["MedDPIFactor"] = _medDPIFactor,
            ["MaxDPIFactor"] = _maxDPIFactor,
            ["DPIStep"] = _dpiStep,
            ["ScreenMinHeight"] = _screenMinHeight,
            ["ScreenMaxHeight"] = _screenMaxHeight,
            ["GoodFPSScale"] = _goodFPSScale,
            ["PoorFPSScale"] = _poorFPSScale,
            ["TierChangeLen"] = _perfTierChangeTrendLength,
            ["MaxStepUps"] = _maxStepUpsPerLevel,
            ["MaxStepDowns"] = _maxStepDownsPerLevel,
            ["RTEnabled"] = _renderToTexture,
            ["RTScaleOverride"] = _deviceOverrideResolutionScale,
            ["RTMinHeight"] = CameraRTController.minShortSide,
            ["RTMaxHeight"] = CameraRTController.maxShortSide,
            ["LowResImpactText"] = _useLowResImpactText,
            ["ReducedAudio"] = _useReducedAudio,
            ["ShadowsAllowed"] = _shadowsAllowedByDB,
            ["HasNotch"] = _hasNotch,
        };
        var rules = TryParseRulesConfigFromJsonString("ClassificationRules", ClassificationRulesJSON) ?? BuiltInClassification;
        // After a failure the outputs are dropped unread, so a half-finished run can't reach the
        // fields.
        if (!RulesProcessor.ProcessRules(rules, machine, outputs))
        {
            LogTierError("DeviceClassificationRules ProcessRules FAILED");
            return;
        }

        TryCastTo(outputs["PerfLevel"], ref _defaultPerfLevel);
        TryCastTo(outputs["MinDPI"], ref _minDPI);
        TryCastTo(outputs["MedDPI"], ref _medDPI);
        TryCastTo(outputs["MaxDPI"], ref _maxDPI);
        TryCastTo(outputs["MinDPIFactor"], ref _minDPIFactor);
        TryCastTo(outputs["MedDPIFactor"], ref _medDPIFactor);
        TryCastTo(outputs["MaxDPIFactor"], ref _maxDPIFactor);
        TryCastTo(outputs["DPIStep"], ref _dpiStep);
        TryCastTo(outputs["ScreenMinHeight"], ref _screenMinHeight);
        TryCastTo(outputs["ScreenMaxHeight"], ref _screenMaxHeight);
        TryCastTo(outputs["GoodFPSScale"], ref _goodFPSScale);
        TryCastTo(outputs["PoorFPSScale"], ref _poorFPSScale);
        TryCastTo(outputs["TierChangeLen"], ref _perfTierChangeTrendLength);
        TryCastTo(outputs["MaxStepUps"], ref _maxStepUpsPerLevel);
        TryCastTo(outputs["MaxStepDowns"], ref _maxStepDownsPerLevel);
        TryCastTo(outputs["RTEnabled"], ref _renderToTexture);
        // 0 stands for no override: ApplyPerfTierSettings then uses the tier's own scale.
        TryCastTo(outputs["RTScaleOverride"], ref _deviceOverrideResolutionScale);
        // These are static fields of CameraRTController, so the write reaches beyond this manager.
        // InitPerformanceTiers puts 600 and 1280 there beforehand.
        TryCastTo(outputs["RTMinHeight"], ref CameraRTController.minShortSide);
        TryCastTo(outputs["RTMaxHeight"], ref CameraRTController.maxShortSide);
        TryCastTo(outputs["LowResImpactText"], ref _useLowResImpactText);
        TryCastTo(outputs["ReducedAudio"], ref _useReducedAudio);
        TryCastTo(outputs["ShadowsAllowed"], ref _shadowsAllowedByDB);
        TryCastTo(outputs["HasNotch"], ref _hasNotch);
    }

    /// <summary>Without rules of their own the tiers stay as they are.</summary>
    private void OverrideTiers(Dictionary<string, object> machine)
    {
        if (TryParseRulesConfigFromJsonString("TierOverrideRules", TierOverrideRulesJSON) is not { } rules) return;
        foreach (var tier in _performanceTiers)
        {
            // The same dictionary serves all tiers; replacing the index each time lets a rule aim
            // at a single one.
            machine["TierIndex"] = tier.tierIndex;
            var outputs = new Dictionary<string, object>
            {
                ["RackFPS"] = tier.targetRackFPS,
                ["FactoryFPS"] = tier.targetFactoryFPS,
                ["RTScale"] = tier.renderTargetScale,
                ["DPIAdjust"] = tier.dpiAdjust,
                ["PFXEmissionScale"] = tier.particleEmissionRateScale,
                ["PFXCountScale"] = tier.particleMaxCountScale,
                ["AllowShadows"] = tier.allowShadows,
                ["ShadowRes"] = tier.shadowRes,
                ["DPL"] = tier.dpl,
            };
            // A failure costs this tier alone: it keeps its built-in numbers and the loop goes on.
            if (!RulesProcessor.ProcessRules(rules, machine, outputs))
            {
                LogTierError("TierOverrideRules ProcessRules FAILED");
                continue;
            }

            // Tier is a class, so these writes change the very objects in _performanceTiers.
            TryCastTo(outputs["RackFPS"], ref tier.targetRackFPS);
            TryCastTo(outputs["FactoryFPS"], ref tier.targetFactoryFPS);
            TryCastTo(outputs["RTScale"], ref tier.renderTargetScale);
            TryCastTo(outputs["DPIAdjust"], ref tier.dpiAdjust);
            TryCastTo(outputs["PFXEmissionScale"], ref tier.particleEmissionRateScale);
            TryCastTo(outputs["PFXCountScale"], ref tier.particleMaxCountScale);
            TryCastTo(outputs["AllowShadows"], ref tier.allowShadows);
            TryCastTo(outputs["ShadowRes"], ref tier.shadowRes);
            TryCastTo(outputs["DPL"], ref tier.dpl);
        }
    }
}
