using System.Globalization;
using System.IO.Enumeration;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>What the game's settings usually say: a host who writes something of another kind there changes nothing, and would hear nothing.</summary>
internal static class Values
{
    private const string Data = "data/";
    private const string Preferred = "_mobile";

    private static readonly Lazy<Dictionary<string, string>> _usual = new(static () => typeof(Values).Assembly.GetManifestResourceNames()
        .Where(static name => name.StartsWith(Data, StringComparison.Ordinal))
        .SelectMany(TextLines.ReadOwn)
        .Select(static line => TextLines.Split(line.Split(" #")[0], '='))
        .Where(static pair => pair.Name != "")
        .DistinctBy(static pair => pair.Name)
        .ToDictionary(static pair => pair.Name, static pair => pair.Value.Trim('"')));

    private static readonly Lazy<string[]> _forAll = new(static () =>
        [.. TextLines.ReadOwn("company/runtime").Select(static line => TextLines.Split(line, '=').Name)]);

    /// <summary>Where a number or a list stands, another one is due; a text may be anything.</summary>
    public static bool Fits(string setting, string value) =>
        _usual.Value.GetValueOrDefault(setting, "") is var usual && IsNumber(usual) ? IsNumber(value) || value is "ON" or "OFF"
        : usual is not ['[' or '{', ..] || Json.Deserialize(value)?.GetType() == Json.Deserialize(usual)?.GetType();

    /// <summary>Whether a game asks for it among the values that hold for all. A * stands for what differs.</summary>
    public static bool IsAskedOfAll(string key) =>
        _forAll.Value.Any(name => FileSystemName.MatchesSimpleExpression(name, key, false))
        || (key.EndsWith(Preferred, StringComparison.Ordinal) && IsAskedOfAll(key[..^Preferred.Length]));

    private static bool IsNumber(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number);
}
