using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <content>
/// Who may note down what about a guild. Each member has his own place in the lists of scores, the leader writes the rest, and what the publisher reckons
/// itself nobody else changes. However a change was asked for, what comes out of it is compared with what was there.
/// </content>
public sealed partial class Guilds
{
    internal const string WeeklyScores = "weeklyScores";
    internal const string RaidScores = "grTotalScores";
    internal const string RaidBests = "grTopScores";
    internal const string Trophies = "trophies";
    internal const string BoosterEnd = "boosterEndTs";
    internal const string BoosterRest = "boosterContributionTs";
    internal const string RewardStart = "rewardStartTime";
    internal const string Hero = "potw";
    internal const string Bucket = "bucket";
    internal const string Raid = "gr";
    internal const string Boosters = "boosters";

    private const int LargestNotes = 8 << 10; // the leader's: scores have room beside them
    private const int LargestOwnNotes = 2 << 10;

    private static readonly string[] _scores = [WeeklyScores, RaidScores, RaidBests];
    private static readonly string[] _reckoned = [Trophies, BoosterEnd, RewardStart, Hero, Bucket, Raid, "finalizationInProgressId", Company.Mark];

    /// <summary>What a new guild may say of itself; all that has to be earned begins at nothing.</summary>
    private static JsonMap BeginNotes(Call call, JsonMap notes)
    {
        if (Company.IsOne(call.Player)) return notes;
        foreach (var name in _reckoned)
            if (notes.ContainsKey(name)) notes[name] = 0L;
        foreach (var name in _scores)
            if (notes.ContainsKey(name)) notes[name] = new JsonMap { [Call.Id(call.Player)] = 0L };
        return CheckSize(notes);
    }

    private static void DemandNotes(Call call, long guild, JsonMap known, JsonMap changed)
    {
        if (Company.IsOne(call.Player)) return;
        foreach (var name in known.Keys.Union(changed.Keys))
        {
            var (before, after) = (known.GetValueOrDefault(name), changed.GetValueOrDefault(name));
            if (Json.Serialize(before) == Json.Serialize(after)) continue;
            Demand(!_reckoned.Contains(name));
            if (!_scores.Contains(name)) DemandLeader(call, guild);
            else Demand(IsOwnScore(before as JsonMap ?? [], after as JsonMap, Call.Id(call.Player)));
        }
        CheckSize(changed);
    }

    private static bool IsOwnScore(JsonMap before, JsonMap? after, string player) =>
        after?.GetValueOrDefault(player) is >= 0L and <= int.MaxValue
        && before.Keys.Union(after.Keys)
            .All(other => other == player || Json.Serialize(before.GetValueOrDefault(other)) == Json.Serialize(after.GetValueOrDefault(other)));

    private static JsonMap CheckSize(JsonMap notes)
    {
        Write(new JsonMap(notes.Where(static note => !_scores.Contains(note.Key)).ToDictionary()));
        return notes;
    }

    /// <summary>Several members begin the same list at once: each adds himself to it.</summary>
    private static JsonMap MergeNotes(JsonMap notes, JsonMap changes)
    {
        var merged = new JsonMap(notes);
        foreach (var (name, value) in changes)
            merged[name] = _scores.Contains(name) && value is JsonMap scores ? Merge(new JsonMap(Map(notes, name)), scores) : value;
        return merged;
    }

    /// <summary>Whoever goes leaves no score behind: the lists are as long as there are members.</summary>
    private static void ForgetScores(Call call, long guild, long player)
    {
        var notes = Find(call.Database, guild).Meta;
        foreach (var name in _scores) Map(notes, name).Remove(Call.Id(player));
        call.Database.Run("UPDATE guilds SET meta = $1 WHERE id = $0", guild, Json.Serialize(notes));
    }

    /// <summary>A squad of that name is called after its number, and no member shows it any more. How many did.</summary>
    internal static int ForgetName(Call call, string name)
    {
        var guilds = call.Database.Rows("SELECT id FROM guilds WHERE name = $0", static row => row.GetInt64(0), name);
        foreach (var guild in guilds)
        {
            var next = $"Squad {guild}";
            // Somebody has chosen it.
            for (var i = 2; call.Database.Value<long>("SELECT count(*) FROM guilds WHERE look = $0", Names.Look(next)) > 0; i++) next = $"Squad {guild}-{i}";
            call.Database.Run("UPDATE guilds SET name = $1, look = look($1) WHERE id = $0", guild, next);
            call.Publish(MembersOf(call.Database, guild), "guilds",
                new JsonMap(News(call, guild, "attributes", 0)) { ["settings"] = new JsonMap { ["attributes"] = new JsonMap { ["name"] = next } } });
        }
        return guilds.Count
            + call.Database.Run("UPDATE members SET meta = json_set(meta, '$.name', '') WHERE json_extract(meta, '$.name') = $0 COLLATE NOCASE", name);
    }

    /// <summary>How a member shows himself in other people's lists.</summary>
    private static JsonMap CheckFace(Call call, JsonMap changes)
    {
        if (changes.GetValueOrDefault("name") is string name) changes["name"] = Circle.Show(call, CheckText(name, LongestName));
        if (changes.GetValueOrDefault("picUrl") is string picture && picture != "" && !IsPicture(picture))
            throw Error("INVALID_PARAMETERS", "That is no picture of ours.");
        return changes;
    }

    /// <summary>One of those that the game itself has: nobody makes others fetch something from elsewhere.</summary>
    private static bool IsPicture(string text) =>
        text.StartsWith("avatar:", StringComparison.Ordinal) && text.Length < 12 && text.Skip(7).All(char.IsAsciiDigit);
}
