using Stage;
using Xunit;

namespace Tests;

public class CrashTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void TheNextStartKnowsThatTheGameHadToStop()
    {
        UserFolder.Path = _folder;
        JXCrashReportingManager.LeaveBreadcrumb("The kettle was opened");
        JXStateTracker.Push(JXStateTracker.State.InLevel, "13");
        var report = File.ReadAllText(JXCrashReportingManager.ReportCrash(new InvalidOperationException("no jam")));
        Assert.Equal([true, true, true, true], ((string[])["no jam", "Going on: InLevel (13)\n", "The kettle was opened", "Memory: "]).Select(report.Contains));
        List<string> crashes = [];
        GameNotifications.OnStatTracking += (counter, kingdom, _, _, _, _, _, _) =>
        {
            if (counter == "performance" && kingdom == "crash") crashes.Add(kingdom);
        };
        StartGame();
        Assert.Single(crashes);
        Assert.False(JXCrashReportingManager.TakeCrash());
        JXSystemMessageManager.DeleteAllUserData();
        Assert.Empty(Directory.GetFiles(_folder, "*", SearchOption.AllDirectories));
    }

    /// <summary>By that number a host finds what he has there.</summary>
    [Fact]
    public void ItsReportSaysWhoHasPlayed()
    {
        UserFolder.Path = _folder;
        StartGame();
        Until(static () => JXGameManager.PlayerID > 0);
        Assert.Contains($" player {JXGameManager.PlayerID}\n", File.ReadAllText(JXCrashReportingManager.ReportCrash(new InvalidOperationException("no jam"))));
    }
}
