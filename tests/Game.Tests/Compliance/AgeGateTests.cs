using Stage;
using Xunit;

namespace Tests;

public class AgeGateTests : DialogTest
{
    private readonly FixedTime _time = new() { Now = new(2024, 5, 10, 12, 0, 0, TimeSpan.Zero) };
    private int _calls;

    public AgeGateTests() => Orvane.Core.Util.WallClock.Provider = _time;

    [Fact]
    public void WhoIsOldEnoughGoesOnAndWhoIsNotWaits()
    {
        var gate = Open("""[[0,12],[13,15],[16,17],[18,null]]""", "1");
        Choose("13 - 15");
        Assert.NotNull(World.Get<AgeGateHardGateDialog>());
        Assert.Equal(0, _calls);
        Assert.Equal(
            ("2009-05-10", "2011-05-10"), (Preferences.GetString("MarzelMatch_Compliance_MinDob"), Preferences.GetString("MarzelMatch_Compliance_MaxDob")));

        _time.Now += TimeSpan.FromDays(1) + TimeSpan.FromSeconds(1);
        Tick(61);
        ClickOn(ButtonOf(World.Get<AgeGateHardGateDialog>()!.Object, "Say it again"));
        Rest();
        Choose("18 +");
        Assert.Equal(1, _calls);
        Assert.Empty(Screens.GetOpenDialogs());
        Assert.True(gate.Exists());
    }

    /// <summary>At later starts. He is asked again only when somebody older is wanted.</summary>
    [Theory]
    [InlineData("", "16", 0, true)]
    [InlineData("18 +", "16", 2, false)]
    [InlineData("16 - 17", "16", 2, false)]
    [InlineData("16 - 17", "18", 1, false)]
    public void WhoHasAnsweredIsNotAskedAgain(string range, string limit, int calls, bool isAsked)
    {
        var gate = Open("""[[0,12],[13,15],[16,17],[18,null]]""", "1");
        if (range != "") Choose(range);
        Screens.ForceCloseAllDialogs();
        gate.Destroy();
        Tick();
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>(AgeGateManager.MIN_AGE_SETTING)!.stringValue = limit;
        Managers.Add<AgeGateManager>().CheckAndShowAgeGateFlow(() => _calls++, false);
        Rest();
        Assert.Equal((calls, isAsked), (_calls, World.Get<AgeGateSelectionDialog>().Exists()));
    }

    /// <summary>Ranges that nobody can choose from would lock the game.</summary>
    [Theory]
    [InlineData("""[[0,12],[13,15],[16,17],[18,null]]""", "0")]
    [InlineData("""[[0,12],[13,null]]""", "1")]
    [InlineData("", "1")]
    public void WhoCantBeAskedGoesOn(string ranges, string isShown)
    {
        Open(ranges, isShown);
        Assert.Equal(1, _calls);
        Assert.Empty(Screens.GetOpenDialogs());
    }

    [Fact]
    public void WhoseQuestionIsTakenBackGoesOn()
    {
        Open("""[[0,12],[13,15],[16,17],[18,null]]""", "1");
        JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>(AgeGateManager.AGE_GATE_RANGES_SETTING)!.stringValue = "";
        Choose("13 - 15");
        Assert.Equal(1, _calls);
        Assert.Empty(Screens.GetOpenDialogs());
    }

    private AgeGateManager Open(string ranges, string isShown)
    {
        TestData.Fill(
            TestData.Setting(AgeGateManager.AGE_GATE_RANGES_SETTING, ranges), TestData.Setting(AgeGateManager.SHOULD_SHOW_AGE_GATE_SETTING, isShown),
            TestData.Setting(AgeGateManager.MIN_AGE_SETTING, "16"), TestData.Setting(AgeGateManager.COOLDOWN_SETTING, "86400"));
        Packages.Init();
        Tick();
        var gate = Managers.Add<AgeGateManager>();
        gate.CheckAndShowAgeGateFlow(() => _calls++, false);
        Rest();
        return gate;
    }

    private void Choose(string range)
    {
        var dialog = World.Get<AgeGateSelectionDialog>()!.Object;
        ClickOn(ButtonOf(dialog, range));
        Tick(10);
        ClickOn(ButtonOf(dialog, "Go on"));
        Rest();
    }
}
