using System.Globalization;
using System.Text;
using Orvane.Publishing;

/// <summary>
/// How often people win a level beside how often the simulator does. Levels that both have played show how far the two are apart, and from that
/// follows how often people would win the others.
/// </summary>
public static class WinRates
{
    /// <summary>Of the levels that people have tried, as their games have counted it.</summary>
    /// <param name="counts">A publisher.db of each of them.</param>
    /// <exception cref="FormatException">One of them isn't there.</exception>
    public static Dictionary<int, (int Won, int Played)> OfPeople(params IEnumerable<string> counts)
    {
        var games = new Dictionary<int, (int Won, int Played)>();
        foreach (var path in counts)
        {
            if (!File.Exists(path)) throw new FormatException($"There is no {path}.");
            using var database = new Database(path);
            foreach (var (level, isWon) in database.Rows(
                "SELECT record ->> 'kingdom', record ->> 'family' = 'win' FROM events WHERE name = 'count' AND record ->> 'phylum' = 'how_level_ended' AND record ->> 'class' = 'level_frames'",
                static row => (row.GetString(0), row.GetBoolean(1))))
            {
                if (!int.TryParse(level, CultureInfo.InvariantCulture, out var number)) continue; // somebody's draft
                var (won, played) = games.GetValueOrDefault(number);
                games[number] = (won + (isWon ? 1 : 0), played + 1);
            }
        }

        return games;
    }

    /// <summary>The line that comes closest to all points. With less than two different ones there is none: not a number.</summary>
    public static (double Slope, double Intercept) GetLeastSquaresRegression(IReadOnlyCollection<(double Simulator, double People)> levels)
    {
        double n = levels.Count, x = levels.Sum(static level => level.Simulator), y = levels.Sum(static level => level.People);
        var (xx, xy) = (levels.Sum(static level => level.Simulator * level.Simulator), levels.Sum(static level => level.Simulator * level.People));
        var slope = (n * xy - y * x) / (n * xx - x * x);
        return (slope, (y - x * slope) / n);
    }

    /// <summary>A table for other programs, a line for each level that the simulator has played. What isn't known stays empty.</summary>
    public static string CreateWinRateReport(IReadOnlyDictionary<int, double> simulator, IReadOnlyDictionary<int, double> people)
    {
        var (slope, intercept) = GetLeastSquaresRegression(
            [.. simulator.Where(level => people.ContainsKey(level.Key)).Select(level => (level.Value, people[level.Key]))]);
        var text = new StringBuilder("Level,Player Win Rate,Simulator Win Rate,Sim - Actual,Estimated Player Win Rate,Estimated - Actual\n");
        foreach (var (level, rate) in simulator.OrderBy(static level => level.Key))
        {
            double? actual = people.TryGetValue(level, out var known) ? known : null, estimated = double.IsFinite(slope) ? slope * rate + intercept : null;
            text.AppendJoin(',', level, Write(actual), Write(rate), Write(rate - actual), Write(estimated), Write(estimated - actual)).Append('\n');
        }

        return text.ToString();

        static string Write(double? rate) => rate is { } known ? (Math.Round(known, 3) + 0.0).ToString(CultureInfo.InvariantCulture) : ""; // no "-0"
    }
}
