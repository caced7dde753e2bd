using System.Globalization;
using System.IO.Compression;
using System.Text;

namespace Orvane.Publishing;

/// <summary>
/// What reward links give: each player gets it once. They stand in a text file beside the publisher's own file, and a line that is added there
/// counts from the next question on:
/// <code>
/// campaigns.txt    spring: Reward_Inv_Gold-20 Reward_Inv_Sugar-5 | from = 2027-03-20 | until = 2027-04-20 | claims = 500 | for = 2000001 2000004
/// </code>
/// Only the rewards have to be there. Times are UTC, a day is its beginning, and so many players get something at most.
/// </summary>
internal sealed class Campaigns(string? folder)
{
    public const string FileName = "campaigns.txt";
    private const string Definitions = "marzelmatchIncentivizedLinkInfo";
    private const string Claims = "marzelmatchIncentivizedLinkIncrement";

    private readonly TextLines _lines = new(folder, FileName);

    /// <summary>Whether the players are counted there who have had a reward.</summary>
    public static bool IsClaim(string owner) => owner == Claims;

    /// <summary>What no game reads in a line of the file: all of it, or some of the rewards.</summary>
    public static IEnumerable<string> FindUnread(string line, PublishedData published)
    {
        if (!IsRead(line)) return [line];
        var (name, rewards) = TextLines.Split(line.Split(" | ")[0], ':');
        return Rewards.FindUnknown(rewards, published).Select(reward => $"{name}: {reward}");
    }

    private static bool IsRead(string line)
    {
        var parts = line.Split(" | ");
        return TextLines.Split(parts[0], ':') is { Name: not "", Value: not "" }
            && parts.Skip(1).Select(static part => TextLines.Split(part, '=')).All(static option => option.Name switch
            {
                "from" or "until" => Time(option.Value) > 0,
                "claims" => int.TryParse(option.Value, CultureInfo.InvariantCulture, out _),
                _ => option.Name == "for",
            });
    }

    /// <summary>As the game reads it. Nobody has claimed a new one yet; null for what isn't kept here.</summary>
    public string? Find(string owner, string name)
    {
        if (owner is not (Definitions or Claims)) return null;
        var line = _lines.Read().Select(static line => line.Split(" | ")).FirstOrDefault(line => TextLines.Split(line[0], ':').Name == name && name != "");
        return line == null ? null : owner == Claims ? "0" : Pack(Describe(name, line));
    }

    private static JsonMap Describe(string name, string[] line)
    {
        var campaign = new JsonMap
        {
            ["campaignName"] = name,
            ["startTime"] = 1L,
            ["expirationTime"] = (long)uint.MaxValue,
            ["maxTotalClaims"] = int.MaxValue,
            ["rewards"] = List(TextLines.Split(line[0], ':').Value),
            ["eligiblePlatforms"] = new JsonMap { ["android"] = true }, // so the game calls every machine
        };
        foreach (var (key, value) in line.Skip(1).Select(static part => TextLines.Split(part, '=')))
        {
            switch (key)
            {
                case "from": campaign["startTime"] = Time(value); break;
                case "until": campaign["expirationTime"] = Time(value); break;
                case "claims": campaign["maxTotalClaims"] = int.TryParse(value, CultureInfo.InvariantCulture, out var claims) ? claims : 0; break;
                case "for": campaign["eligiblePIDs"] = List(value); break;
            }
        }

        return campaign;
    }

    private static JsonList List(string words) => [.. words.Split(' ', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>0 for what is no time: the game gives nothing for such a line.</summary>
    private static long Time(string text) =>
        DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time) ? time.ToUnixTimeSeconds() : 0;

    private static string Pack(JsonMap campaign)
    {
        var packed = new MemoryStream();
        using (var codec = new ZLibStream(packed, CompressionLevel.Optimal)) codec.Write(Encoding.UTF8.GetBytes(Json.Serialize(campaign)!));
        return Convert.ToBase64String(packed.ToArray());
    }
}
