using System.Text.RegularExpressions;
using Xunit;

namespace CoreRack.Tests;

/// <summary>The board decides, pictures listen.</summary>
public partial class RulesAndViewTests
{
    private static readonly string[] _rules = ["Actions", "Board", "Features", "Hazards", "Input", "Levels", "Pieces", "Specials"];

    /// <summary>A rule tells the board's signs (RackSigns); whoever draws them is a RackPicture, which may ask the view for anything.</summary>
    [Fact]
    public void NoRuleNamesTheView()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "MarzelMatch.slnx"))) root = root.Parent!;
        var pictures = typeof(RackPicture).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(RackPicture))).Select(static type => type.Name).ToHashSet();
        var files = _rules.SelectMany(folder => Directory.GetFiles(Path.Combine(root.FullName, "src", "Rack", folder), "*.cs", SearchOption.AllDirectories));
        Assert.Empty(files.Where(file => !pictures.Contains(Path.GetFileNameWithoutExtension(file).Split('.')[0]) && View().IsMatch(File.ReadAllText(file))).Select(Path.GetFileName));
    }

    [GeneratedRegex(@"\b(RackView|_?rackView)\b")]
    private static partial Regex View();
}
