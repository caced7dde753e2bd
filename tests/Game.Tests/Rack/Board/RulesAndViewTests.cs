using System.Text.RegularExpressions;
using Xunit;

namespace CoreRack.Tests;

/// <summary>The board decides, pictures listen.</summary>
public partial class RulesAndViewTests
{
    /// <summary>So many files of rules still speak to the view. Whoever lowers the number writes it here; nobody raises it.</summary>
    private const int Most = 149;

    private static readonly string[] _rules = ["Actions", "Board", "Features", "Hazards", "Input", "Levels", "Pieces", "Specials"];

    [Fact]
    public void FewerAndFewerRulesNameTheView()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "MarzelMatch.slnx"))) root = root.Parent!;
        var files = _rules.SelectMany(folder => Directory.GetFiles(Path.Combine(root.FullName, "src", "Rack", folder), "*.cs", SearchOption.AllDirectories));
        Assert.InRange(files.Count(static file => View().IsMatch(File.ReadAllText(file))), 0, Most);
    }

    [GeneratedRegex(@"\b(RackView|_?rackView|FindView)\b")]
    private static partial Regex View();
}
