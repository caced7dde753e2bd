using Stage;
using Xunit;

namespace Tests;

/// <summary>What a tester has recorded, played again in the whole game.</summary>
public class RecordingTests : GameTest
{
    [Theory]
    [InlineData("")]
    [InlineData("rules")] // they have changed since
    [InlineData("moves")] // they are missing
    public void ARecordedLevelIsComparedTurnByTurn(string fault)
    {
        StartGame();
        Scenes.Keep(new SceneObject(TesselSimulator.ObjectName));
        Click("Play");
        StartLevel(1);
        var tester = RackLevelTester.Instance!;
        tester.StartRecording();
        Play("3");
        UntilPlayable();
        tester.EndRecording();
        var file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid():N}.json");
        var recording = tester.GetRecording();
        if (fault == "moves") recording[0] = $"{recording[0]}".Replace("|T ", "|Missing ");
        if (fault == "rules") ((JsonMap)((JsonList)recording[1])[1])["Moves"] = 99;
        RackLevelTester.SaveToJson(recording, file);
        Assert.True(tester.LoadReplayFromFile(file));
        Until(() => !RackLevelTester.IsWorking, 20_000);
        File.Delete(file);
        Assert.True(tester.TestPassed == (fault == ""), tester.Difference);
    }
}
