using Stage.Tests;
using Xunit;

public class BackKeyTests : StageTest
{
    [Theory]
    [InlineData(true, true, "dismissed")]
    [InlineData(false, true, "dismissed exit")]
    [InlineData(false, false, "dismissed")]
    public void TheKeyClosesWhatIsOpenOrLeaves(bool closes, bool isEnabled, string expected)
    {
        var log = new List<string>();
        var hardware = JXHardware.Singleton;
        hardware.RespondToBackButton(); // nobody has said yet what it does
        hardware.DismissUICallback = () => { log.Add("dismissed"); return closes; };
        hardware.BackButtonEnabledCallback = () => isEnabled;
        hardware.BackButtonExitCallback = () => log.Add("exit");
        hardware.RespondToBackButton();
        Assert.Equal(expected, string.Join(' ', log));
    }
}
