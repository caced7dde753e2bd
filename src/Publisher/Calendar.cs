using System.Globalization;
using System.Text.RegularExpressions;

namespace Orvane.Publishing;

/// <summary>What is on at a date. Nobody has to write a year anywhere: it all comes round again.</summary>
internal static partial class Calendar
{
    /// <summary>A Monday, 08:00 UTC.</summary>
    private const long First = 1_620_028_800;
    public const int SecondsOfDay = 86400;

    /// <summary>
    /// "1 3 of 4 x 7": in the first and the third of each four weeks; "1 of 4 x 7 + 9": all nine hours later. What can't be read never holds.
    /// </summary>
    public static bool Holds(string rule, long now)
    {
        if (Rule().Match(rule) is not { Success: true } match) return false;
        var number = Round(now - Later(match.Groups[4]), Number(match.Groups[3])).Number % Number(match.Groups[2]) + 1;
        return match.Groups[1].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Contains(number.ToString(CultureInfo.InvariantCulture));

        static int Later(Group hours) => hours.Success ? int.Parse(hours.ValueSpan, CultureInfo.InvariantCulture) * 3600 : 0;
        static int Number(Group group) => Math.Max(1, int.Parse(group.ValueSpan, CultureInfo.InvariantCulture));
    }

    public static (long Number, long Begin) Round(long now, int days)
    {
        var length = Math.Max(1, days) * (long)SecondsOfDay;
        var number = Math.Max(0, now - First) / length;
        return (number, First + number * length);
    }

    [GeneratedRegex(@"^([\d ]+) of (\d{1,4}) x (\d{1,4})(?: \+ (\d{1,3}))?$")]
    private static partial Regex Rule();
}
