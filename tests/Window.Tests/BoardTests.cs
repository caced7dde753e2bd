using Xunit;

namespace Desktop.Tests;

/// <summary>A board in the window, touched with the mouse alone. The moments that matter are kept as pictures, for people to look at.</summary>
public class BoardTests
{
    /// <summary>The pair in the middle is swapped.</summary>
    private const string Level = """
        row = bgorbgy
        row = vrbgorb
        row = bgorbgo
        row = oryvorb
        row = bgorbgo
        row = yrbgovb
        row = bgorbgo
        new = bgorvy
        color.b = Blue
        color.g = Green
        color.o = Orange
        color.r = Red
        color.v = Violet
        color.y = Yellow
        lumaraLevel = false
        star = 100
        star = 200
        star = 300

        """;

    private const string Won = "PostLevelWinDialog(Clone)/Won/Sheet/Column/Next";

    /// <summary>The only move wins the level, if both do what they should.</summary>
    [Theory]
    [InlineData("splitters", "hv", 16)]
    [InlineData("jars", "pp", 22)]
    [InlineData("rocket-and-splitter", "sh", 46)]
    [InlineData("paint", "l.", 66)]
    [InlineData("basket", "b.", 32)]
    [InlineData("baskets", "bb", 70)]
    public void SpecialsGoOff(string name, string signs, int ticks)
    {
        var power = string.Concat(Enumerable.Range(0, 7).Select(row => $"power = {(row == 3 ? $"..{signs}..." : ".......")}\n"));
        Play(
            $"{Level}lose = Moves 1\nwin = Score 50\n{power}",
            $"wait for 3DRoot/View\nwait 150\ndrag 653 360 726 360 8\nwait {ticks}\nshot {name}\nwait for {Won}", name);
    }

    /// <summary>From the first touch to the last: a piece is chosen, a swap refused, lines are made, and the level is won.</summary>
    [Fact]
    public void ALevelIsWon() => Play(
        Level + "lose = Moves 12\ntarget.red.color = r\ntarget.red.goal = 6\ntarget.red.type = FlyTo\ntarget.red.flyToUI = CollectorMaster1\nwin = Collect\n",
        $"""
        wait for 3DRoot/View
        wait 36
        shot level-opens
        wait 100
        press 507 142
        wait 12
        shot piece-chosen
        release 507 142
        drag 507 142 580 142 6
        wait 8
        shot swap-refused
        wait 60
        play 1
        wait 10
        shot line-made
        wait 16
        shot pieces-fall
        play
        wait 150
        shot bonus-round
        wait for {Won}
        wait 100
        shot level-won
        """,
        "bonus-round", "level-opens", "level-won", "line-made", "piece-chosen", "pieces-fall", "swap-refused");

    private static void Play(string level, string steps, params string[] pictures)
    {
        var folder = Directory.CreateTempSubdirectory("board").FullName;
        var (levelFile, script, shots) =
            (Path.Combine(folder, "level.txt"), Path.Combine(folder, "steps.txt"), Path.Combine(GameProcess.Root, "artifacts", "board"));
        File.WriteAllText(levelFile, level);
        File.WriteAllText(script, steps);
        Directory.CreateDirectory(shots);
        foreach (var picture in pictures) File.Delete(Path.Combine(shots, picture + ".png"));
        using (var game = GameProcess.Game("--folder", folder, "--level", levelFile, "--seed", "3", "--script", script, "--shots", shots, "--fast"))
            game.End(200);
        foreach (var picture in pictures) Assert.True(File.Exists(Path.Combine(shots, picture + ".png")), $"There is no picture {picture}");
        Directory.Delete(folder, true);
    }
}
