using System.Globalization;

/// <summary>Compares two saved boards, value by value, and names the first difference with its path.</summary>
public sealed class StateComparison
{
    private const string Pieces = ".RackPieces";

    public string? Difference { get; private set; }

    public bool IsSame(object? expected, object? current, string path = "") => (expected, current) switch
    {
        (JsonMap before, JsonMap after) => AreSame(before, after, path),
        (JsonMap, _) => Differs($"Not a dictionary {path} type={current?.GetType()}"),
        (JsonList before, JsonList after) => AreSame(before, after, path),
        (JsonList, _) => Differs($"Not a list {path} type={current?.GetType()}"),
        (null, null) => true,
        (int or long, int or long or float or double) =>
            Convert.ToInt64(expected, CultureInfo.InvariantCulture) == Convert.ToInt64(current, CultureInfo.InvariantCulture)
                || Differs($"mismatch {path} : expected={expected}, current={current}"),
        (float or double, int or long or float or double) =>
            Convert.ToSingle(expected, CultureInfo.InvariantCulture) == Convert.ToSingle(current, CultureInfo.InvariantCulture)
                || Differs($"mismatch {path} : expected={expected}, current={current}"),
        _ => Equals(expected, current) || Differs($"mismatch {path} : expected={expected}, current={current}"),
    };

    private bool AreSame(JsonMap before, JsonMap after, string path)
    {
        foreach (var (key, value) in before)
        {
            var child = path == "" ? key : $"{path}.{key}";
            if (!after.TryGetValue(key, out var current)) return Differs($"Missing {child}");
            if (!IsSame(value, current, child)) return false;
        }

        return after.Keys.FirstOrDefault(key => !before.ContainsKey(key)) is not { } extra || Differs($"Extra key={(path == "" ? extra : $"{path}.{extra}")}");
    }

    private bool AreSame(JsonList before, JsonList after, string path)
    {
        if (before.Count != after.Count) return Differs($"mismatch {path} : expected {before.Count} elements, current has {after.Count}");
        for (var i = 0; i < before.Count; i++)
        {
            var place = path.EndsWith(Pieces, StringComparison.Ordinal) && before[i] is JsonMap piece
                ? $"{piece.GetValueOrDefault("PositionX")},{piece.GetValueOrDefault("PositionY")}"
                : $"{i}";
            if (!IsSame(before[i], after[i], $"{path}[{place}]")) return false;
        }

        return true;
    }

    private bool Differs(string difference)
    {
        Difference ??= difference;
        return false;
    }
}
