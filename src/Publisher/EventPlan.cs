using System.Globalization;

namespace Orvane.Publishing;

/// <summary>Which live events run now, and in the weeks to come: so far ahead that a game without a network knows what is on.</summary>
public static class EventPlan
{
    private const string Target = "target";
    private const int Days = 28;
    private const int DaysAhead = 28;

    /// <summary>A week, and the morning behind it: until then whoever took part hears how it ended.</summary>
    private const int DaysBack = 8;

    /// <summary>
    /// "GatherEvent001_c067 1777881600 345600, ..": the name with the number of its round, its start and its seconds, in the order of their beginning.
    /// </summary>
    /// <param name="first">Lines that come before those of content/company/events.txt, unless nobody can read them.</param>
    public static string Write(long now, params IEnumerable<string> first) => string.Join(", ",
        first.Concat(TextLines.ReadOwn("company/events")).Select(static line => (Name: TextLines.Split(line, '=').Name, Line: line))
            .GroupBy(static line => line.Name, static line => line.Line)
            .SelectMany(lines => Read(lines.Key, lines.FirstOrDefault(line => CanBeRead(line, now)) ?? lines.First(), now))
            .OrderBy(static one => one.Begin)
            .Select(static one => one.Text));

    /// <summary>What squads do together: the name of each such event, and how much it takes in the first race, the second, .. .</summary>
    /// <param name="first">As above. A host who moves such an event needn't say it anew.</param>
    public static IEnumerable<(string Name, long[] Targets)> ReadTargets(IEnumerable<string> first) =>
        from line in first.Concat(TextLines.ReadOwn("company/events"))
        from part in line.Split('|').Skip(1)
        let option = TextLines.Split(part, '=')
        where option.Name == Target
        let targets = option.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static size => long.TryParse(size, NumberStyles.None, CultureInfo.InvariantCulture, out var target) ? target : 0)
            .ToArray()
        where targets.Length > 0
        select (TextLines.Split(line, '=').Name, targets);

    /// <summary>Whether a host's line moves an event. One that we don't know may have come with his content; a kind comes only with the program.</summary>
    public static bool IsRead(string line, long now) =>
        TextLines.ReadOwn("company/events").Any(own => KindOf(own) == KindOf(line)) && CanBeRead(line, now);

    private static bool CanBeRead(string line, long now) => !Read("", line, now).Any(static one => one.Begin == 0);

    private static string KindOf(string line) => TextLines.Split(line, '=').Name.TrimEnd([.. "0123456789"]);

    private static IEnumerable<(long Begin, string Text)> Read(string name, string line, long now)
    {
        var parts = line.Split('|', StringSplitOptions.TrimEntries).Select(static part => TextLines.Split(part, '=')).ToList();
        if (parts[0].Value == "off") yield break;
        var values = parts.Skip(1).Where(static part => part.Name != Target).DistinctBy(static part => part.Name)
            .ToDictionary(static part => part.Name, static part => Number(part.Value));
        if (Number(parts[0].Value) is not { } first
            || values.GetValueOrDefault("days") is not { } days
            || (values.TryGetValue("of", out var given) ? given : Days) is not { } of
            || days < 1
            || of < 1)
        {
            yield return (0, name + " ?"); // the game leaves it out, and says so
            yield break;
        }

        days = Math.Min(days, of); // else the next one would begin while this one goes on
        var round = Calendar.Round(now, of);
        for (var ahead = -1; ahead <= DaysAhead / of + 1; ahead++)
        {
            var begin = round.Begin + (ahead * of + first) * (long)Calendar.SecondsOfDay;
            if (round.Number + ahead < 0
                || begin + (days + DaysBack) * (long)Calendar.SecondsOfDay < now
                || begin > now + DaysAhead * (long)Calendar.SecondsOfDay)
                continue;
            yield return (begin, string.Create(CultureInfo.InvariantCulture, $"{name}_c{round.Number + ahead + 1:000} {begin} {days * Calendar.SecondsOfDay}"));
        }
    }

    private static int? Number(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number < 10_000 ? number : null;
}
