using Stage;
using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What a level can have meets what others can have, on boards that fit the window and on taller ones.</summary>
public class MixedSampleTests : StageTest
{
    private const int Mixes = 60;
    private const int Size = 7;
    private const int RowsAbove = 6;

    /// <summary>One board has a gap where others would stand, the other is played by drawing lines.</summary>
    private static readonly string[] _alone = ["portals", "lines"];

    private readonly GameTuningManager _scripts;
    private readonly LevelPlayer _player;

    public MixedSampleTests()
    {
        TestData.FillFromContent();
        var managers = new SceneObject("Managers");
        _scripts = managers.Add<GameTuningManager>();
        JXGlobals.Register(managers);
        _player = new LevelPlayer(new MovesB());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheyGetOnWithEachOther(bool isTall)
    {
        var samples = SampleTests.All.Select(static row => row.Data)
            .Where(static name => !_alone.Contains(name))
            .Where(static name => Read(name).Count(static line => line.StartsWith("row")) == Size)
            .ToArray();
        for (var seed = 0; seed < Mixes; seed++)
        {
            var random = new Random(seed);
            try
            {
                Play(Enumerable.Range(0, 3).Select(_ => samples[random.Next(samples.Length)]).Distinct(), isTall, seed);
            }
            catch (FormatException)
            {
                continue; // one takes the other its place
            }
        }
    }

    /// <summary>In this game the cells behind the mover once filled up when the turn was over, and left no move.</summary>
    [Fact]
    public void ABoardThatFillsUpLateStillHasAMove() => Play(["big-mover", "grass", "wizard"], false, 1972);

    private void Play(IEnumerable<string> names, bool isTall, int seed)
    {
        var name = string.Join(" with ", names);
        _scripts.SetLevel(name, Mix(names.Select(Read), isTall));
        var game = _player.Play(new ProtoArcadeLevel { name = name, scriptName = name }, seed);
        Assert.True(game.Error == "", $"{name}, seed {seed}: {game.Error}");
    }

    private static string[] Read(string sample) => File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "Rack", "Samples", sample + ".txt"));

    /// <summary>Of keys that several have, the first counts.</summary>
    private static string Mix(IEnumerable<string[]> samples, bool isTall)
    {
        var keys = new OrderedDictionary<string, string[]>();
        foreach (var sample in samples)
            foreach (var lines in sample.Where(static line => line.Contains('=') && line[0] != '#').GroupBy(static line => line.Split('=')[0].Trim()))
                keys.TryAdd(lines.Key, [.. lines]);
        if (!isTall) return string.Join('\n', keys.Values.SelectMany(static lines => lines));
        return "scroll_trigger = ice\nscroll_direction = up\n" + string.Concat(keys.Select(static entry =>
            (entry.Value.Length == Size
                ? string.Concat(Enumerable.Repeat($"{entry.Key} = {new string(entry.Key == "row" ? 'R' : '.', Size)}\n", RowsAbove))
                : "")
                + string.Join('\n', entry.Value) + "\n"));
    }
}
