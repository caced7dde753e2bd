/*
 * Plays the packaged levels through LevelPlayer and checks that they end properly, repeat exactly
 * for a seed, and aren't changed by the choosers that weigh moves. Play runs a whole game and
 * returns its result. Begin only opens a level and waits until it can be moved, after which a
 * chooser gets the potential moves of the current panel and is ticked until it has finished.
 */
using System.Text.Json;
using Stage;
using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

/// <summary>The levels of the game, played from the first move to the last.</summary>
public class WholeGameTests : StageTest
{
    private readonly LevelPlayer _player;
    private readonly List<string> _onStage = [];

    public WholeGameTests()
    {
        TestData.FillFromContent();
        var managers = new SceneObject("Managers");
        managers.Add<GameTuningManager>().AddPackagedLevels();
        JXGlobals.Register(managers);
        _player = new LevelPlayer(new MovesB());
        // Listens last, so the managers made above aren't in the list.
        World.Added += thing => _onStage.Add(thing.Path);
    }

    public static TheoryData<string> Levels =>
        [.. Directory.GetFiles(ContentFolder.At("levels"), "*.txt")
            .Select(static path => Path.GetFileNameWithoutExtension(path)!)
            .Order(StringComparer.Ordinal)];

    [Theory]
    [MemberData(nameof(Levels))]
    public void EveryLevelCanBePlayedToItsEnd(string scriptName)
    {
        var isDuel = File.ReadAllText(ContentFolder.At($"levels/{scriptName}.txt")).Contains("lose = TilesAgainst"); // the other side may be quicker
        for (var seed = 0; seed < 10; seed++)
        {
            var game = Play(scriptName, seed);
            Assert.True(game.Error == "", $"seed {seed}: {game.Error}");
            // A loss is accepted only when the moves are used up or the level is a duel. A game
            // that stops with moves left points to a board that got stuck.
            Assert.True(game.IsWon || game.MovesLeft == 0 || isDuel, $"seed {seed} was lost with {game.MovesLeft} moves left");
        }

        Assert.Empty(_onStage); // nobody looks
    }

    [Fact]
    public void TheSameSeedAndMovesGiveTheSameGame()
    {
        var first = Play("level_004", 3);
        Play("level_007", 1); // whatever was played between them must not matter
        Assert.Equal(first, Play("level_004", 3));
        // The seed is part of the result, so it is set to 3 here; otherwise the seed alone would
        // make the two differ.
        Assert.NotEqual(first.Result, Play("level_004", 4).Result with { seed = 3 });
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void LookingAheadLeavesTheBoardAsItWas(string scriptName)
    {
        Begin(scriptName);
        // The board is compared as JSON text, so a change in anything that Serialize writes is
        // noticed. Weights must exist, or nothing would have been tried.
        var before = Save();
        var weights = TryMoves();
        Assert.NotEmpty(weights);
        Assert.All(weights, weight => Assert.InRange(weight, 0, 1000));
        Assert.Equal(before, Save());

        static string Save()
        {
            var state = new Dictionary<string, object?>();
            GameSession.Rack!.Serialize(state);
            return JsonSerializer.Serialize(state);
        }
    }

    [Fact]
    public void LookingAheadTellsMovesApart()
    {
        Begin("level_001");
        Assert.True(TryMoves().Distinct().Count() > 1); // most moves collect nothing
    }

    [Fact]
    public void WhoKnowsTheSpecialFruitsHasAFavourite()
    {
        Begin("level_006");
        var chooser = new MovesPatterns();
        chooser.SetupMoves(GameSession.Rack!.CurrentPanel!.LastPotentialMoves!);
        // The routine is stepped by hand, with one tick between steps, as no scene object runs it.
        for (var thinking = chooser.CalculateWeightsCoroutine(); thinking.MoveNext();) Tick();
        Assert.NotNull(chooser.Best);
        // Exactly one move may weigh more than 100000, so the favourite stands out without a tie.
        Assert.Single(chooser.GetWeights(), static weight => weight > 100_000);
    }

    private void Begin(string scriptName)
    {
        _player.Begin(new ProtoArcadeLevel { name = scriptName, scriptName = scriptName }, 1);
        while (!GameSession.RackView!.CanMove) Tick();
    }

    /// <summary>
    /// Needs a level opened by Begin. The phase is set to Thinking before the routine starts, and
    /// the simulator then runs it while the world ticks until it is done.
    /// </summary>
    private static List<int> TryMoves()
    {
        var chooser = new MovesLookahead();
        chooser.SetupMoves(GameSession.Rack!.CurrentPanel!.LastPotentialMoves!);
        TesselSimulator.Instance!.SimulatorPhase = TesselSimulator.SimulatorPhaseEnum.Thinking;
        for (var thinking = TesselSimulator.Instance.StartRoutine(chooser.CalculateWeightsCoroutine()); !thinking.IsDone;) Tick();
        return chooser.GetWeights();
    }

    private SimulatedGame Play(string scriptName, int seed) => _player.Play(new ProtoArcadeLevel { name = scriptName, scriptName = scriptName }, seed);
}
