using Stage;
using Xunit;

namespace Tests;

public sealed class DeveloperScriptTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("developer").FullName;

    [Fact]
    public void ALevelThatIsStillBeingWrittenStartsFromTheMap()
    {
        var script = Path.Combine(_folder, "draft_77.txt");
        File.Copy(ContentFolder.At("levels/level_002.txt"), script);
        Directory.CreateDirectory(Path.Combine(_folder, "DevScript"));
        File.WriteAllText(Path.Combine(_folder, "DevScript", "startup.txt"), "set levelscript " + script);
        UserFolder.Path = _folder;
        StartGame();
        Click("Play");
        UntilPlayable();
        Assert.Null(TransitionManager.Instance!.LevelLoadParameters._level);
        Assert.True(DevLoadingManager.Instance!.LoadedFromDevScript);
        Assert.Equal("77", GameSession.GetLevelNameHint());

        var board = GameSession.Rack;
        Assert.True(DevLoadingManager.Instance!.DevRestartCurrentlLevel(false));
        Until(() => GameSession.Rack.Exists() && GameSession.Rack != board);
        UntilPlayable();
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }
}
