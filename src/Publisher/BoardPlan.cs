using System.Globalization;

namespace Orvane.Publishing;

/// <summary>How a board works. What most of them need none of: a round that ends, company of one's own strength, squads in place of players.</summary>
/// <param name="Seconds">Of a round; 0 for one without end.</param>
/// <param name="From">When the first round began.</param>
/// <param name="Places">So many compete with each other; 0 for all with all.</param>
/// <param name="Makes">What an eager player reaches in a round.</param>
/// <param name="Total">Where the trophies of a round add up.</param>
/// <param name="Tier">In which somebody begins.</param>
/// <param name="AreMates">Those in a group play together.</param>
internal sealed record BoardPlan(
    string Name, long Seconds, long From, int Places, double Makes, bool IsOfSquads, bool HasTeams, int[] Trophies, string? Total, string Tier, bool AreMates)
{
    /// <summary>Behind the name of a board stands this for the one on which all its groups are together.</summary>
    private const string OfAll = "All";

    public static readonly BoardPlan None = new("", 0, 0, 0, 0, false, false, [], null, "", false);

    /// <summary>All groups of another board together.</summary>
    public bool IsOfAll { get; private init; }

    public long RoundAt(long time) => Seconds > 0 ? (long)Math.Floor((time - From) / (double)Seconds) : 0;
    public long BeginOf(long round) => From + round * Seconds;

    /// <summary>The plan of a board, whose name may have something of its own behind "---".</summary>
    public static BoardPlan Find(IReadOnlyDictionary<string, BoardPlan> plans, string board)
    {
        var name = board.Split("---")[0];
        if (plans.TryGetValue(name, out var plan)) return plan;
        return name.EndsWith(OfAll, StringComparison.Ordinal) && plans.TryGetValue(name[..^OfAll.Length], out plan)
            ? plan with { Name = name, Places = 0, IsOfAll = true }
            : None;
    }

    /// <summary>Null for a line that is none.</summary>
    public static BoardPlan? Read(string line)
    {
        var parts = line.Split('|', StringSplitOptions.TrimEntries);
        var (name, seconds) = TextLines.Split(parts[0], '=');
        if (name == "" || !long.TryParse(seconds, NumberStyles.None, CultureInfo.InvariantCulture, out var length)) return null;
        var options = parts.Skip(1)
            .Select(static part => part.Contains('=') ? TextLines.Split(part, '=') : (Name: part, Value: ""))
            .ToLookup(static option => option.Name, static option => option.Value);
        var from = DateTime.TryParse(
            options["from"].FirstOrDefault(), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var first)
            ? (long)(first - DateTime.UnixEpoch).TotalSeconds
            : 0;
        return new BoardPlan(
            name, length, from, Number(options["places"]), Number(options["makes"]), options.Contains("squads"), options.Contains("teams"),
            [.. (options["trophies"].FirstOrDefault() ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static text => Number([text]))],
            options["total"].FirstOrDefault(),
            options["tier"].FirstOrDefault() ?? "",
            options.Contains("mates"));
    }

    private static int Number(IEnumerable<string> values) =>
        int.TryParse(values.FirstOrDefault(), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
