using Stage;
using Xunit;

namespace Tests;

/// <summary>What a tester has recorded, played again in the whole game.</summary>
public class RecordingTests : GameTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the game's rules have changed since
    public void ARecordedLevelIsComparedTurnByTurn(bool isOther)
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
        if (isOther) ((JsonMap)((JsonList)recording[1])[1])["Moves"] = 99;
        RackLevelTester.SaveToJson(recording, file);
        Assert.True(tester.LoadReplayFromFile(file));
        Until(() => !RackLevelTester.IsWorking, 20_000);
        File.Delete(file);
        Assert.True(tester.TestPassed != isOther, tester.Difference);
    }
}
