using System.Globalization;

namespace Orvane.Publishing;

/// <summary>What the game can give to a player, by its own data: a host who misspells it would hear nothing, and his players get nothing.</summary>
internal static class Rewards
{
    private const string Record = "GameReward";

    private static readonly HashSet<string> _names = [.. ((string[])["economy", "orders", "season"]).SelectMany(static file => NamesIn($"data/{file}"))];

    /// <summary>Those of "Reward_Inv_Gold-20 Reward_Inv_Sugar" that no game gives. As there, a part of a name is enough.</summary>
    public static IEnumerable<string> FindUnknown(string rewards, PublishedData published) =>
        rewards.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Where(reward => reward.Split('-') is var words
            && (!(_names.Any(name => name.Contains(words[0], StringComparison.Ordinal)) || published.Has(words[0]))
                || (words.Length > 1 && !(int.TryParse(words[1], CultureInfo.InvariantCulture, out var amount) && amount > 0))));

    /// <summary>A record has a line of its own, or stands in a table: "GameReward Reward_Theme", or "Reward_Inv_Axe = .." below "GameReward: ..".</summary>
    private static IEnumerable<string> NamesIn(string file)
    {
        var isTable = false;
        foreach (var line in TextLines.ReadOwn(file))
        {
            var words = line.Split(' ');
            if (words is [_, "=", ..])
            {
                if (isTable) yield return words[0];
                continue;
            }

            isTable = words[0] == Record + ":";
            if (words is [Record, var name]) yield return name;
        }
    }
}
