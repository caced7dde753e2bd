using Stage.Tests;
using Xunit;

public class RuntimeConfigurationTests : StageTest
{
    public RuntimeConfigurationTests() =>
        JXQRuntime.Load("""
            {"a":5,"a_mobile":7,"b":"2","c_mobile":3,"c":4,"list":["x","y"],"words":"x, y","one":20,"none left":[],"map":{},
            "progressiveReward_dailyGiftAmount_B":"3,x,7"}
            """);

    [Fact]
    public void TheMobileValueGoesFirstUnlessItIsTheDefault()
    {
        Assert.Equal((7, 5), (JXQRuntime.GetOrDefault("a", 1), JXQRuntime.GetOrDefault("a", 7)));
        Assert.Equal((2, 9, 3L), (JXQRuntime.GetOrDefault("b", 1), JXQRuntime.GetOrDefault("none", 9), JXQRuntime.GetNullableInt64("c")));
        Assert.Equal(["x,y", "x,y", "20", "", null, null], new[] { "list", "words", "one", "none left", "map", "none" }
            .Select(static key => JXQRuntime.GetList<string>(key) is { } list ? string.Join(',', list) : null));
        JXQRuntime.Load("[]");
        Assert.Equal(7, JXQRuntime.getQRTValueInt(null, ["a", "1"]));
        Assert.Equal(int.MaxValue, JXQRuntime.getQRTValueInt(null, ["none", "many"]));
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 99)] // no number
    [InlineData(2, 7)]
    [InlineData(3, 99)]
    [InlineData(-1, 99)]
    public void ARewardIsTunedByItsPlaceInAList(int index, int amount)
    {
        TestData.Fill(TestData.Setting("progressive_reward_variant", "B"));
        Assert.Equal(amount, new ProtoProgressiveRewards { qrtIndex = index, defaultNumReward = 99 }.GetNumReward());
    }
}
