using System.Globalization;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>What the game's settings usually say: a host who writes something of another kind there changes nothing, and would hear nothing.</summary>
internal static class Values
{
    private const string Data = "data/";

    private static readonly Lazy<Dictionary<string, string>> _usual = new(static () => typeof(Values).Assembly.GetManifestResourceNames()
        .Where(static name => name.StartsWith(Data, StringComparison.Ordinal))
        .SelectMany(TextLines.ReadOwn)
        .Select(static line => TextLines.Split(line.Split(" #")[0], '='))
        .Where(static pair => pair.Name != "")
        .DistinctBy(static pair => pair.Name)
        .ToDictionary(static pair => pair.Name, static pair => pair.Value.Trim('"')));

    /// <summary>Where a number or a list stands, another one is due; a text may be anything.</summary>
    public static bool Fits(string setting, string value) =>
        _usual.Value.GetValueOrDefault(setting, "") is var usual && IsNumber(usual) ? IsNumber(value) || value is "ON" or "OFF"
        : usual is not ['[' or '{', ..] || Json.Deserialize(value)?.GetType() == Json.Deserialize(usual)?.GetType();

    private static bool IsNumber(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number);
}
