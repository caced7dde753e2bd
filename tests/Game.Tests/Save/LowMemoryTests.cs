using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

public class LowMemoryTests : StageTest
{
    [Theory]
    [InlineData("low_memory_splunk_frequency", "Device Received", 1, "1 2 3 4 7 13")]
    [InlineData("low_memory_splunk_frequency", "Device Received", 2, "1 2 4 8 16")]
    [InlineData("low_memory_splunk_frequency", "Device Received", -1, "")]
    [InlineData("low_memory_full_log_frequency", "LowMemoryUsageReport", 1, "1 2 4 8 16")]
    public void WarningsAreWrittenDownMoreAndMoreRarely(string setting, string line, int frequency, string expected)
    {
        TestData.Fill(TestData.Setting("low_memory_splunk_frequency", "-1"), TestData.Setting("low_memory_full_log_frequency", "-1"));
        TestData.Fill(TestData.Setting(setting, $"{frequency}"));
        var performance = new SceneObject("Performance").Add<PerformanceManager>();
        JXGlobals.Register(performance.Object);
        var manager = new SceneObject("GameManager").Add<JXGameManager>();
        var written = new List<int>();
        var warnings = 0;
        StageLog.Written += (_, message, _) =>
        {
            if (message.StartsWith(line, StringComparison.Ordinal)) written.Add(warnings);
        };
        for (warnings = 1; warnings <= 16; warnings++) manager.HandleLowMemoryWarning("low_memory", "desktop", "");
        Assert.Equal(expected, string.Join(' ', written));
    }
}
