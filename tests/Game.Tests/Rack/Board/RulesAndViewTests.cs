using System.Text.RegularExpressions;
using Xunit;

namespace CoreRack.Tests;

/// <summary>
/// The board decides, pictures listen: a rule tells the board's signs (RackSigns), and whoever draws them is a RackPicture, which may ask the view for
/// anything.
/// </summary>
public partial class RulesAndViewTests
{
    private static readonly string[] _rules = ["Actions", "Board", "Features", "Hazards", "Input", "Levels", "Pieces", "Specials"];

    /// <summary>A piece's own visual, the words for effects, and an event that is called like those who come.</summary>
    private static readonly string[] _known = ["Fruit", "RackParticle", "FruitEffects", "Effects", "BrindlecrewPopup"];

    private static readonly string _board = FindBoard();

    [Fact]
    public void NoRuleNamesWhatIsSeen()
    {
        string[] seen = [.. new[] { "View", "Effects" }.SelectMany(Files).Select(NameOf), .. Pictures(), "rackView", "_rackView"];
        Assert.Empty(FindRules(seen.Except(_known).ToHashSet()));
    }

    /// <summary>Templates are pictures, too.</summary>
    private static List<string> FindRules(HashSet<string> names)
    {
        var pictures = Pictures();
        return
        [
            .. from file in _rules.SelectMany(Files)
            where !pictures.Contains(NameOf(file)) && !file.EndsWith("Templates.cs", StringComparison.Ordinal)
            where Word().Matches(Comment().Replace(File.ReadAllText(file), "")).Any(word => names.Contains(word.Value))
            select Path.GetFileName(file),
        ];
    }

    private static HashSet<string> Pictures() =>
        [.. typeof(RackPicture).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(RackPicture))).Select(static type => type.Name)];

    private static string[] Files(string folder) => Directory.GetFiles(Path.Combine(_board, folder), "*.cs", SearchOption.AllDirectories);

    private static string NameOf(string file) => Path.GetFileName(file).Split('.')[0];

    private static string FindBoard()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "MarzelMatch.slnx"))) root = root.Parent!;
        return Path.Combine(root.FullName, "src", "Rack");
    }

    [GeneratedRegex(@"\b\w+\b")]
    private static partial Regex Word();

    [GeneratedRegex("//.*")]
    private static partial Regex Comment();
}
