using Stage;
using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

/// <summary>
/// Each feature of the board has a small level of its own in the folder Samples, where it is alone: <c>./play --level FILE</c> shows it. A new one is
/// played here by itself.
/// </summary>
public class SampleTests : StageTest
{
    private const int Games = 25;

    /// <summary>So many of them are played again, with pictures.</summary>
    private const int SeenGames = 3;

    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Rack", "Samples");

    private readonly LevelPlayer _player;
    private readonly List<string> _onStage = [];

    public SampleTests()
    {
        TestData.FillFromContent();
        var managers = new SceneObject("Managers");
        var scripts = managers.Add<GameTuningManager>();
        foreach (var path in Directory.GetFiles(Folder)) scripts.SetLevel(Path.GetFileNameWithoutExtension(path), File.ReadAllText(path));
        JXGlobals.Register(managers);
        _player = new LevelPlayer(new MovesB());
        World.Added += thing => _onStage.Add(thing.Path);
    }

    public static TheoryData<string> All =>
        [.. Directory.GetFiles(Folder).Select(static path => Path.GetFileNameWithoutExtension(path)!).Order(StringComparer.Ordinal)];

    [Theory]
    [MemberData(nameof(All))]
    public void ItIsPlayedToItsEndAndTheSameWithPictures(string name)
    {
        var games = new List<SimulatedGame>();
        for (var seed = 0; seed < Games; seed++)
        {
            games.Add(Play(name, seed));
            Assert.True(games[seed].Error == "", $"seed {seed}: {games[seed].Error}");
        }

        Assert.Empty(_onStage); // nobody looks
        TesselSimulator.DisableGraphics = false;
        for (var seed = 0; seed < SeenGames; seed++) Assert.Equal(WithoutTime(games[seed]), WithoutTime(Play(name, seed)));

        static SimulatedGame WithoutTime(SimulatedGame game) => game with { Seconds = 0 }; // some scenes are spared where nobody looks
    }

    [Theory]
    [MemberData(nameof(All))]
    public void ItSaysHowManyItAsksForBeforeItBegins(string name)
    {
        var level = RackScript.TryParse(File.ReadAllText(Path.Combine(Folder, name + ".txt"))).CreateRackDef(null);
        foreach (var goal in level.WinLose.WinConditions)
            if (level.WinLose.GetFeature(goal._condition) is { } feature)
                Assert.True(
                    level.WinLose.GetGoalCount(goal._condition) > 0,
                    $"the sheet before the level leaves out {goal._condition}: {feature.GetFeatureName()}.{nameof(feature.GetGoalCount)} counts none");
    }

    private SimulatedGame Play(string name, int seed) => _player.Play(new ProtoArcadeLevel { name = name, scriptName = name }, seed);
}
