using Stage;
using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

/// <summary>The levels of the game, played from the first move to the last.</summary>
public class WholeGameTests : StageTest
{
    private readonly LevelPlayer _player;

    public WholeGameTests()
    {
        TestData.FillFromContent();
        var managers = new SceneObject("Managers");
        managers.Add<GameTuningManager>().AddPackagedLevels();
        JXGlobals.Register(managers);
        _player = new LevelPlayer(new MovesB());
    }

    public static TheoryData<string> Levels =>
        [.. Directory.GetFiles(ContentFolder.At("levels"), "*.txt").Select(static path => Path.GetFileNameWithoutExtension(path)!).Order(StringComparer.Ordinal)];

    [Theory]
    [MemberData(nameof(Levels))]
    public void EveryLevelCanBePlayedToItsEnd(string scriptName)
    {
        for (var seed = 0; seed < 10; seed++)
        {
            var game = Play(scriptName, seed);
            Assert.True(game.Error == "", $"seed {seed}: {game.Error}");
            Assert.True(game.IsWon || game.MovesLeft == 0, $"seed {seed} was lost with {game.MovesLeft} moves left");
        }
    }

    [Fact]
    public void TheSameSeedAndMovesGiveTheSameGame()
    {
        var first = Play("level_004", 3);
        Play("level_007", 1); // whatever was played between them must not matter
        Assert.Equal(first, Play("level_004", 3));
        Assert.NotEqual(first, Play("level_004", 4) with { Seed = 3 });
    }

    private SimulatedGame Play(string scriptName, int seed) => _player.Play(new ProtoArcadeLevel { name = scriptName, scriptName = scriptName }, seed);
}
