using Xunit;

namespace Desktop.Tests;

public class LevelsTests
{
    /// <summary>With the mouse from the title to the map and back: one level is won, one lost, and one left.</summary>
    private const string Way = """
        wait for Notice/Column/Accept
        wait 40
        click Notice/Column/Accept
        play
        wait for PostLevelWinDialog(Clone)/Won/Sheet/Column/Next
        wait 130
        shot won
        click PostLevelWinDialog(Clone)/Won/Sheet/Column/Next

        wait for PreLevelDialog/Sheet/Column/Ways/Play
        wait 30
        shot levels
        click PreLevelDialog/Sheet/Column/Ways/Play
        play badly
        wait for DesperateBuyDialog(Clone)/Sheet/Column/Stop
        wait 60
        click DesperateBuyDialog(Clone)/Sheet/Column/Stop
        wait for Sheet/Column/Row/Leave
        wait 60
        shot lost
        click Sheet/Column/Row/Leave

        wait for PreLevelDialog/Sheet/Column/Ways/Play
        wait 30
        click PreLevelDialog/Sheet/Column/Ways/Play
        play 1
        wait 120
        click Slide/Pause
        wait for GamePauseDialog(Clone)/Sheet/Column/Row/Quit
        wait 40
        click GamePauseDialog(Clone)/Sheet/Column/Row/Quit
        wait for QuitLevelDialog(Clone)/Sheet/Column/Quit
        wait 40
        click QuitLevelDialog(Clone)/Sheet/Column/Quit
        wait for PreLevelDialog/Sheet/Column/Ways/Play
        wait 30
        shot back
        """;

    [Fact]
    public void ThreeLevelsArePlayedFromTheTitleOn()
    {
        var folder = Directory.CreateTempSubdirectory("player").FullName;
        var (script, shots) = (Path.Combine(folder, "way.txt"), Path.Combine(GameProcess.Root, "artifacts", "way"));
        File.WriteAllText(script, Way);
        if (Directory.Exists(shots)) Directory.Delete(shots, true);
        using (var game = GameProcess.Game("--folder", folder, "--script", script, "--shots", shots, "--seed", "5", "--fast", "--size", "960x540"))
            game.End(400);
        Assert.Equal(["back.png", "levels.png", "lost.png", "won.png"], Directory.GetFiles(shots).Select(Path.GetFileName).Order());
        Directory.Delete(folder, true);
    }
}
