using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace Tests;

/// <summary>Levels of all modes, from their beginning to their end.</summary>
public class LevelKindTests : GameTest
{
    /// <summary>"artifacts/level-kinds.md" shows all kinds beside each other.</summary>
    [Fact]
    public void EveryLevelBesideTheWayIsOfOneKind()
    {
        StartGame();
        var answers = typeof(LevelKind).GetProperties().Where(static answer => answer.Name is not ("Id" or "First" or "Last")).ToArray();
        var table = new List<string> { "| | " + string.Join(" | ", LevelKinds.All.Select(static kind => kind.Id)) + " |", "|---" + string.Concat(LevelKinds.All.Select(static _ => "|---")) + "|" };
        table.AddRange(answers.Select(answer => $"| {answer.Name} | {string.Join(" | ", LevelKinds.All.Select(kind => Say(answer.GetValue(kind))))} |"));
        File.WriteAllLines(Path.Combine(Directory.CreateDirectory(Path.Combine(Root, "artifacts")).FullName, "level-kinds.md"), table);

        foreach (var (kind, next) in LevelKinds.All.Zip(LevelKinds.All.Skip(1))) Assert.True(kind.Last < next.First, $"{kind.Id} and {next.Id} share numbers");
        Assert.All(DevLoadingManager.GetAllLevels()!, static level => Assert.True(level.Kind.IsOnTheWay != level.Region!.omitFromProgression, $"Level {level.name} is of the kind {level.Kind.Id}"));
        Assert.All(LevelKinds.All.SelectMany(static kind => (string[])[kind.TitleText, kind.QuitText, kind.OfferText]), static text => Assert.True(text == "" || QLoc.Exists("Dialogs", text), text));
    }

    private static string Root
    {
        get
        {
            var folder = new DirectoryInfo(AppContext.BaseDirectory);
            while (!File.Exists(Path.Combine(folder.FullName, "MarzelMatch.slnx"))) folder = folder.Parent!;
            return folder.FullName;
        }
    }

    private static string Say(object? answer) => answer switch { true => "yes", false => "-", IEnumerable<string> list => string.Join(", ", list), Delegate => "own", _ => $"{answer}" };
}
