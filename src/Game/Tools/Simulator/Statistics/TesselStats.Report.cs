/*
 * Turns the collected numbers into a CSV file and a report to be read. Both walk through StatInfo,
 * whose kind decides which field of a TesselStat is used and whose target decides where the stat
 * appears. Get chooses the source: AllStats for -1, otherwise the finished game at that place in
 * GameStatsList. The running game is missing from both until AddGame has taken it in.
 */
using System.Globalization;
using System.Text;

/// <summary>Written down: as a table for other programs, and to be read.</summary>
public sealed partial class TesselStats
{
    private const int LabelWidth = 30;
    /// <summary>
    /// One below the first index, so that the report's loop begins with the summary and runs
    /// straight on into the games.
    /// </summary>
    private const int AllGames = -1;

    /// <param name="game">The number of a finished game; -1 for all together.</param>
    public float GetValue(Stats stat, int game)
    {
        // An average is divided only here: scores of 3000 and 5000 are kept as value 8000 and
        // count 2, and give 4000. With a count of 0 it is 0, not NaN.
        var number = Get(stat, game);
        return StatInfo[(int)stat].statType switch
        {
            StatType.Value or StatType.Percent => number.value,
            StatType.Count or StatType.Bucket => number.count,
            StatType.Average => number.count > 0 ? number.value / number.count : 0,
            _ => 0,
        };
    }

    /// <summary>
    /// A bucket becomes a bar, "===" for 3. Counts are written from the int itself, because a float
    /// can't hold each large one exactly.
    /// </summary>
    public string GetValueAsText(Stats stat, int game) => StatInfo[(int)stat].statType switch
    {
        StatType.Count => Get(stat, game).count.ToString(CultureInfo.InvariantCulture),
        StatType.Bucket => new string('=', Get(stat, game).count),
        StatType.String => Get(stat, game).str ?? "",
        StatType.Percent => Shorten(GetValue(stat, game)) + "%",
        _ => Shorten(GetValue(stat, game)),
    };

    public void SaveStatsCSV(string path)
    {
        // A row of names, the totals, an empty row, then a row for each game in the order in which
        // they were added.
        var lines = new List<string> { string.Join(',', StatInfo.Select(static info => info.statId)), GetLine(AllGames), "" };
        lines.AddRange(Enumerable.Range(0, GameStatsList.Count).Select(GetLine));
        File.WriteAllLines(path, lines);
    }

    public string GetStatsReport()
    {
        var text = new StringBuilder("Tellmar Arcade Play Stats Report\n=============================\n\n");
        // Both outlast a single game: once a heading was written, the lines of later games are
        // indented from their start.
        var (group, indentation) = ("", "");
        for (var game = AllGames; game < GameStatsList.Count; game++)
        {
            text.Append(game == AllGames ? "Stats Summary\n-------------\n" : string.Create(CultureInfo.InvariantCulture, $"Game {game}\n--------\n"));
            foreach (var info in StatInfo.Where(info => IsShown(info, game)))
            {
                // A gap leaves the group as it is, so the next stat doesn't repeat the heading.
                if (info.groupName == "-") text.Append('\n');
                else if (info.groupName != "" && info.groupName != group)
                {
                    if (info.statId > 0) text.Append('\n');
                    (group, indentation) = (info.groupName, "  ");
                    text.Append(group).Append('\n').Append('-', LabelWidth).Append('\n');
                }

                // Padding before cutting makes each label exactly 30 wide; the cut alone would
                // throw on a shorter one.
                text.Append(indentation).Append(info.label.PadRight(LabelWidth)[..LabelWidth]).Append(GetValueAsText(info.statId, game)).Append('\n');
            }

            text.Append('\n');
        }

        return text.ToString();
    }

    /// <summary>
    /// Tests against the opposite target, so that Both passes either way.
    /// </summary>
    private static bool IsShown(TesselStatInfo info, int game) => info.target != (game == AllGames ? StatTarget.Game : StatTarget.Summary);

    /// <summary>
    /// Cuts after two places instead of rounding: 99.999 gives 99.99 and doesn't pass for a full
    /// 100.
    /// </summary>
    private static string Shorten(float value) => (MathF.Truncate(value * 100) / 100).ToString(CultureInfo.InvariantCulture);

    private TesselStat Get(Stats stat, int game) => (game == AllGames ? AllStats : GameStatsList[game])[(int)stat];

    /// <summary>
    /// A stat that isn't shown leaves its field empty, which keeps the columns under their names.
    /// </summary>
    private string GetLine(int game) => string.Join(',', StatInfo.Select(info => !IsShown(info, game) ? ""
        : info.statType == StatType.String ? $"\"{GetValueAsText(info.statId, game)}\""
        : GetValue(info.statId, game).ToString(CultureInfo.InvariantCulture)));
}
