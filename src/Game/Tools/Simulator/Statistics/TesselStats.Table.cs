/*
 * Describes each statistic once, for counting as well as for writing. The values of Stats are the
 * indexes of the TesselStat arrays, and StatInfo holds at the same index the kind, target, label
 * and range. ReadTable fills it from Table when the class is first initialized, with ReadFamily
 * making many entries out of the one line for scores. A new stat therefore goes into the
 * enumeration and into Table at the same place; otherwise the check in ReadTable throws and the
 * class can't be used.
 */
using System.Globalization;

/// <summary>What is counted, how it is written, and where.</summary>
public sealed partial class TesselStats
{
    /// <summary>
    /// The order matters beyond the table, since other code reckons with these values: Stars0 plus
    /// the stars, Goal1Progress plus the goal, Red plus the color. NumStats stays last, as it is
    /// the length of the arrays.
    /// </summary>
    public enum Stats
    {
        Player, CPUAssist, Level, LevelHash, Seed, FixedDeltaTime, RackScore, TotalGameTime, AvgGameTime, GoalTotal, GoalCurrent, GoalCurrentClamped,
        /// <summary>
        /// Wins, losses and percentage follow each other in threes; AddGame and CloseGame reach the
        /// second and third by adding 1 and 2.
        /// </summary>
        Won, GamesWon, GamesLost, GamesWonPcnt, GamesWonPlus5, GamesLostPlus5, GamesWonPcntPlus5, GamesWonPlus10, GamesLostPlus10,
        GamesWonPcntPlus10, Swaps, FailedSwaps, Moves, Splitters, Barrels, BarrelSplitters, BarrelPrizeds, PrizedFruits, Seekers, Hero, SuperPlumps,
        /// <summary>
        /// ReadFamily takes the ranges of the scores from these names, so renaming one changes what
        /// it holds. The members must stay together and ascend.
        /// </summary>
        Paints, Shuffles, Collapses, BarrelBombs, Sugar, HardCurrency, Score_0to999, Score_1000to1999, Score_2000to2999, Score_3000to3999,
        Score_4000to4999, Score_5000to5999, Score_6000to6999, Score_7000to7999, Score_8000to8999, Score_9000to9999, Score_10000to19999,
        Score_20000to29999, Score_30000to39999, Score_40000to49999, Score_50000to59999, Score_60000to69999, Score_70000to79999, Score_80000to89999,
        Score_90000to99999, Score_100000to199999, Score_200000to299999, Score_300000to399999, Score_400000to499999, Score_500000to599999,
        Score_600000to699999, Score_700000to799999, Score_800000to899999, Score_900000to999999, Score_1000000to, Stars0, Stars1, Stars2, Stars3,
        Goal1Progress, Goal2Progress, Goal3Progress, Goal4Progress, Goal1Complete, Goal2Complete, Goal3Complete, Goal4Complete, Extra5s, Extra10s,
        /// <summary>
        /// The six colors stand in the order of _colors in TesselStats, and Other ends the search
        /// in FindBucket.
        /// </summary>
        Red, Blue, Orange, Yellow, Violet, Green, Other,
        NumStats,
    }

    /// <summary>
    /// Tells which part of a TesselStat counts: value for Value and Percent, count for Count and
    /// Bucket, both for Average, str for String.
    /// </summary>
    public enum StatType
    {
        Value = 0,
        Count = 1,
        Average = 2,
        Percent = 3,
        Bucket = 4,
        String = 5,
    }

    public enum StatTarget
    {
        Summary = 0,
        Game = 1,
        Both = 2,
    }

    /// <param name="statId">Its own place.</param>
    /// <param name="bucketStatId">That of the first of its family.</param>
    /// <param name="min">The values that fall into a bucket of a family.</param>
    /// <param name="groupName">The heading above it; "-" is only a gap.</param>
    public sealed record TesselStatInfo(
        Stats statId, Stats bucketStatId, StatType statType, StatTarget target, string label, string groupName, int min = 0, int max = 0);

    /// <summary>Name, label, kind, where it is shown, and the heading that begins with it. A family of buckets is named by its first member.</summary>
    private const string Table = """
        Player | | String | Summary
        CPUAssist | CPU Assist | String | Summary
        Level | | String | Summary
        LevelHash | Level Hash | Count | Summary
        Seed | Game Seed | Count | Game
        FixedDeltaTime | Fixed Delta Time | Value | Game
        RackScore | Rack Score | Average | Both
        TotalGameTime | Total Game Time | Value | Summary
        AvgGameTime | Avg Game Time | Average | Both
        GoalTotal | Goal total | Count | Both
        GoalCurrent | Goal reached | Average | Both
        GoalCurrentClamped | Goal reached clamped | Average | Both
        Won | | Count | Game
        GamesWon | Games Won | Count | Summary | -
        GamesLost | Games Lost | Count | Summary
        GamesWonPcnt |   Games Won % | Percent | Summary
        GamesWonPlus5 | Games Won (+5) | Count | Summary | -
        GamesLostPlus5 | Games Lost (+5) | Count | Summary
        GamesWonPcntPlus5 |   Games Won% (+5) | Percent | Summary
        GamesWonPlus10 | Games Won (+10) | Count | Summary | -
        GamesLostPlus10 | Games Lost (+10) | Count | Summary
        GamesWonPcntPlus10 |   Games Won% (+10) | Percent | Summary
        Swaps | | Count | Both | -
        FailedSwaps | Failed Swaps! | Count | Both
        Moves | | Count | Both | -
        Splitters | Spitters | Count | Both
        Barrels | | Count | Both
        BarrelSplitters | Barrel+Splitters | Count | Both
        BarrelPrizeds | Barrel+Prized | Count | Both
        PrizedFruits | Prized Fruits | Count | Both
        Seekers | | Count | Both
        Hero | Hero Mode | Count | Both
        SuperPlumps | Super Plumps | Count | Both
        Paints | | Count | Both
        Shuffles | | Count | Both
        Collapses | Cascades | Count | Both
        BarrelBombs | Barrel+Bombs | Count | Both
        Sugar | | Average | Both
        HardCurrency | Hard Currency | Count | Both
        Score_0to999 | | Bucket | Summary | Score
        Stars0 | Stars 0 | Bucket | Both | Stars
        Stars1 | Stars 1 | Bucket | Both
        Stars2 | Stars 2 | Bucket | Both
        Stars3 | Stars 3 | Bucket | Both
        Goal1Progress | Goal 1 Progress | Average | Both | Goals
        Goal2Progress | Goal 2 Progress | Average | Both
        Goal3Progress | Goal 3 Progress | Average | Both
        Goal4Progress | Goal 4 Progress | Average | Both
        Goal1Complete | Goal 1 Complete | Bucket | Summary | -
        Goal2Complete | Goal 2 Complete | Bucket | Summary
        Goal3Complete | Goal 3 Complete | Bucket | Summary
        Goal4Complete | Goal 4 Complete | Bucket | Summary
        Extra5s | Extras 1 | Bucket | Both | Extras
        Extra10s | Extras 2 | Bucket | Both
        Red | | Count | Both | Colors
        Blue | | Count | Both
        Orange | | Count | Both
        Yellow | | Count | Both
        Violet | | Count | Both
        Green | | Count | Both
        Other | | Count | Both
        """;

    /// <summary>
    /// Indexed by (int)Stats, which ReadTable has checked.
    /// </summary>
    public static IReadOnlyList<TesselStatInfo> StatInfo { get; } = ReadTable();

    /// <summary>The bucket of a family into which a value falls; what no bucket holds falls to the one behind the last.</summary>
    public static Stats FindBucket(Stats first, int value)
    {
        // A bucket outside a family is a family of one whose range is 0 to 0. It has to be asked
        // with the value 0; any other leads on to the next stat.
        if (StatInfo[(int)first].statType != StatType.Bucket) return first;
        // 12500 passes the ten buckets from Score_0to999 to Score_9000to9999 and stops at
        // Score_10000to19999. The walk also ends where bucketStatId changes, at the next family.
        var id = first;
        while (id < Stats.Other && StatInfo[(int)id] is var info && info.bucketStatId == first && !(info.min <= value && value <= info.max)) id++;
        return id;
    }

    private static TesselStatInfo[] ReadTable()
    {
        var infos = new List<TesselStatInfo>();
        // If the source has Windows line ends, a '\r' stays at the end of the last field;
        // Enum.Parse and Trim both drop it.
        foreach (var line in Table.Split('\n'))
        {
            var fields = line.Split('|');
            var name = fields[0].Trim();
            // Takes off just one space on each side, because Trim would also remove the
            // indentation of "  Games Won %". An empty label is a single space here, and the name
            // is used instead.
            var label = fields[1].Length > 1 ? fields[1][1..^1] : "";
            var (type, target) = (Enum.Parse<StatType>(fields[2]), Enum.Parse<StatTarget>(fields[3]));
            var group = fields.Length > 4 ? fields[4].Trim() : "";
            var id = Enum.Parse<Stats>(name);
            // The underscore marks a family: Score_0to999 brings in all its members from one line,
            // while Stars0 is a bucket by itself.
            if (type == StatType.Bucket && name.Contains('_')) infos.AddRange(ReadFamily(id, name[..name.IndexOf('_')], target, group));
            else infos.Add(new TesselStatInfo(id, id, type, target, label == "" ? name : label, group));
        }

        // Each entry must lie at the index of its own stat, or the arrays would be read under
        // wrong labels. A line that is missing or out of order is reported by the first stat it
        // displaces.
        for (var id = Stats.Player; id < Stats.NumStats; id++)
            if ((int)id >= infos.Count || infos[(int)id].statId != id) throw new InvalidOperationException($"All stats must be initialized! - Missing: {id}");
        return [.. infos];
    }

    /// <summary>Their names say what they hold: "Score_1000to1999".</summary>
    private static IEnumerable<TesselStatInfo> ReadFamily(Stats first, string prefix, StatTarget target, string group)
    {
        // Goes on through the enumeration as long as the name begins with "Score_", and so ends at
        // Stars0.
        for (var id = first; $"{id}".StartsWith(prefix + "_", StringComparison.Ordinal); id++)
        {
            // "1000to1999" gives 1000 and 1999. "1000000to" has nothing behind "to", the empty
            // part is dropped, and the bucket is open up to int.MaxValue.
            var range = $"{id}"[(prefix.Length + 1)..].Split("to", StringSplitOptions.RemoveEmptyEntries);
            var max = range.Length > 1 ? int.Parse(range[1], CultureInfo.InvariantCulture) : int.MaxValue;
            var label = $"{prefix} to {(max == int.MaxValue ? "max" : max.ToString(CultureInfo.InvariantCulture))}";
            // Only the first member carries the heading.
            yield return new TesselStatInfo(
                id, first, StatType.Bucket, target, label, id == first ? group : "", int.Parse(range[0], CultureInfo.InvariantCulture), max);
        }
    }
}
