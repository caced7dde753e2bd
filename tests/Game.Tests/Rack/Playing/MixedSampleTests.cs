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

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheyGetOnWithEachOther(bool isTall)
    {
        TestData.FillFromContent();
        var managers = new SceneObject("Managers");
        var scripts = managers.Add<GameTuningManager>();
        JXGlobals.Register(managers);
        var player = new LevelPlayer(new MovesB());
        var samples = SampleTests.All.Select(static row => row.Data).Where(static name => !_alone.Contains(name))
            .Select(static name => (Name: name, Lines: File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "Rack", "Samples", name + ".txt"))))
            .Where(static sample => sample.Lines.Count(static line => line.StartsWith("row")) == Size).ToArray();
        for (var seed = 0; seed < Mixes; seed++)
        {
            var random = new Random(seed);
            var mixed = Enumerable.Range(0, 3).Select(_ => samples[random.Next(samples.Length)]).DistinctBy(static sample => sample.Name).ToArray();
            var name = string.Join(" with ", mixed.Select(static sample => sample.Name));
            scripts.SetLevel(name, Mix(mixed.Select(static sample => sample.Lines), isTall));
            try
            {
                var game = player.Play(new ProtoArcadeLevel { name = name, scriptName = name }, seed);
                Assert.True(game.Error == "", $"{name}, seed {seed}: {game.Error}");
            }
            catch (Exception refused) when (refused is NotSupportedException or FormatException)
            {
                continue; // one of them isn't built, or takes the other its place
            }
        }
    }

    /// <summary>Of keys that several have, the first counts.</summary>
    private static string Mix(IEnumerable<string[]> samples, bool isTall)
    {
        var keys = new OrderedDictionary<string, string[]>();
        foreach (var sample in samples)
            foreach (var lines in sample.Where(static line => line.Contains('=') && line[0] != '#').GroupBy(static line => line.Split('=')[0].Trim())) keys.TryAdd(lines.Key, [.. lines]);
        if (!isTall) return string.Join('\n', keys.Values.SelectMany(static lines => lines));
        return "scroll_trigger = ice\nscroll_direction = up\n" + string.Concat(keys.Select(static entry =>
            (entry.Value.Length == Size ? string.Concat(Enumerable.Repeat($"{entry.Key} = {new string(entry.Key == "row" ? 'R' : '.', Size)}\n", RowsAbove)) : "") + string.Join('\n', entry.Value) + "\n"));
    }
}
