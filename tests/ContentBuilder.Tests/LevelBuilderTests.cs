using ContentBuilder;
using ContentBuilder.Levels;
using Xunit;

namespace Tests;

public sealed class LevelBuilderTests : IDisposable
{
    private const string Level = """
        row = RRRR
        row = RRRR
        row = .RRR
        new = rby
        color.r = Red
        color.b = Blue
        color.y = Yellow
        win = Score 500
        lose = Moves 9
        star = 1
        star = 2
        star = 3
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("levels").FullName;

    [Fact]
    public void AGoodLevelIsHandedOnAsItIs()
    {
        Build(Level);
        Assert.Equal(Level, File.ReadAllText(Path.Combine(_folder, "game", "level.txt")));
    }

    [Theory]
    [InlineData("win = Score 500", "wim = Score 500", 8, "no level has a key \"wim\"")]
    [InlineData("row = .RRR", "row = .RR", 3, "a row of 3 cells; the board has 4")]
    [InlineData("win = Score 500", "win = Gold 5", 8, "\"Gold 5\" is no goal")]
    [InlineData("win = Score 500", "marker = ^^^^^", 8, "a row of 5 cells")]
    [InlineData("new = rby", "new = rbyg", 4, "\"g\" has no picture")]
    [InlineData("new = rby", "new = rbq", 4, "\"q\" is no fruit")]
    [InlineData("row = .RRR", "row = .hRR", 3, "\"h\" has no picture")]
    [InlineData("win = Score 500", "blockers = .1..", 8, "a colour of their own")]
    [InlineData("star = 3", "star = many", 12, "a whole number of points")]
    [InlineData("star = 3", "star = 2", 12, "more points than the one before")]
    [InlineData("star = 3", "star 3", 12, "write key = value")]
    [InlineData("win = Score 500", "# win = Score 500", 1, "the level has no goal")]
    public void AMistakeIsNamedWithItsLine(string line, string mistaken, int number, string problem)
    {
        var error = Assert.Throws<ContentException>(() => Build(Level.Replace(line, mistaken)));
        Assert.Contains(error.Message.Split('\n'), message => message.Contains($"level.txt({number}): error CONTENT: ") && message.Contains(problem));
    }

    public void Dispose() => Directory.Delete(_folder, true);

    private void Build(string text)
    {
        var source = Directory.CreateDirectory(Path.Combine(_folder, "levels")).FullName;
        File.WriteAllText(Path.Combine(source, "level.txt"), text);
        LevelBuilder.Build(source, Directory.CreateDirectory(Path.Combine(_folder, "game")).FullName);
    }
}
