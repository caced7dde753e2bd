using CoreRack;
using Stage;
using Xunit;
using static JXPerformanceManager.DevicePerformanceLevel;

public class TierTests : PerformanceTest
{
    [Theory]
    [InlineData(null, 2)]
    [InlineData(
        """{"config":[{"name":"a","rules":[{"input":"ShaderLevel","comparison":"GREATER_THAN","reference":"34"}],"overrides":{"PerfLevel":"High"}}]}""", 0)]
    [InlineData(
        """{"config":[{"name":"a","rules":[{"input":"DeviceModel","comparison":"REGEX_MATCH","reference":"(?i)DESK"}],"overrides":{"PerfLevel":"Low"}}]}""", 4)]
    [InlineData("""{"config":[{"name":"a","rules":[{"input":"DeviceModel","comparison":"EQUAL","reference":"Phone"}],"overrides":{"PerfLevel":"Low"}}]}""", 2)]
    [InlineData("""{"config":[{"name":"a","rules":[],"overrides":{"MinDPI":"10","PerfLevel":"high"}}]}""", 2, "DeviceClassificationRules ProcessRules FAILED")]
    [InlineData(
        """{"config":[{"name":"a","rules":[],"overrides":{"MinDPI":10}}]}""", 2, "Error parsing ClassificationRules exception",
        "Error parsing ClassificationRules json")]
    public void RulesSayInWhichTierAMachineBegins(string? rules, int tier, params string[] errors)
    {
        StartTiers(Setting("performance_tiers_classification_rules", rules ?? ""));
        Assert.Equal(tier, Manager.GetCurrentPerfTierIndex());
        Assert.All(TakeErrors().Zip(errors, (error, expected) => (error, expected)), pair => Assert.StartsWith(pair.expected, pair.error));
    }

    [Fact]
    public void RulesChangeTheTiersThatTheyMean()
    {
        const string rules =
            """{"config":[{"name":"weak","rules":[{"input":"TierIndex","comparison":"GREATER_THAN","reference":"3"}],"overrides":{"RackFPS":"20","DPL":"DPL_Lowest"}}]}""";
        StartTiers(Setting("performance_tiers_override_rules", rules));
        Assert.Equal("60 60 60 60 20 20 20", string.Join(' ', Enumerable.Range(0, 7).Select(i => Manager.GetPerfTierFromIndex(i)!.targetRackFPS)));
        Assert.Equal((DPL_Medium, DPL_Lowest), (Manager.GetPerfTierFromIndex(3)!.dpl, Manager.GetPerfTierFromIndex(99)!.dpl));
    }

    [Fact]
    public void TheTierFollowsThePicturesAFewSteps()
    {
        StartTiers();
        RackNotifications.Shown.RaiseRackPreInitialize();
        Calibrate(52, 52, 52, 55, 52, 52, 52);
        Assert.Equal(2, Manager.GetCurrentPerfTierIndex());
        Calibrate(52);
        Assert.Equal(3, Manager.GetCurrentPerfTierIndex());
        Calibrate([.. Enumerable.Repeat(20f, 20)]);
        Assert.Equal(4, Manager.GetCurrentPerfTierIndex()); // two steps in one visit
        Calibrate([.. Enumerable.Repeat(60f, 20)]);
        Assert.Equal(3, Manager.GetCurrentPerfTierIndex());
    }

    [Theory]
    [InlineData(2, 5, 0, 3)]
    [InlineData(4, 1, 0, 3)]
    [InlineData(3, 3, 0, 3)]
    [InlineData(9, 9, 0, 6)]
    [InlineData(-1, 5, 0, 2)]
    [InlineData(6, 6, 1, 2)] // of other tiers
    public void AVisitBeginsNearTheLastOne(int start, int end, int version, int expected)
    {
        foreach (var (key, value) in new[] { ("StartingTierGame", start), ("EndingTierGame", end), ("TierVersion", 0) }) Preferences.Set(key, value);
        StartTiers(Setting("performance_tiers_version", version.ToString()));
        RackNotifications.Shown.RaiseRackPreInitialize();
        Assert.Equal(expected, Manager.GetCurrentPerfTierIndex());
        Assert.Equal(version, Preferences.GetInt("TierVersion"));
    }

    [Theory]
    [InlineData("", 0, 0, .7f)] // 280 of 400 dots
    [InlineData("", 0, 300, .8f)]
    [InlineData("", 6, 300, .7f)]
    [InlineData("fixed", 0, 300, .7f)]
    public void AFineDisplayIsDrawnAsFinelyAsItWentLastTime(string mode, int tier, float lastDpi, float detail)
    {
        Screen.Resize(1920, 1080, 400f / 96);
        foreach (var key in new[] { "StartingTierGame", "EndingTierGame" }) Preferences.Set(key, tier);
        Preferences.Set("LastDPI", lastDpi);
        StartTiers(Setting("performance_tiers_dpi_mode", mode));
        Manager.InitDesiredResolutionViaDPI();
        Assert.Equal(detail, Screen.Detail, 3);
    }

    private void StartTiers(params ProtoData[] data) => Start([Setting("performance_tiers_enabled", "ON"), .. data]);
}
