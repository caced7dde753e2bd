/*
 * Reads the scores of several players on one board from a JSON map keyed by player id. The entries
 * come in the order of that map, not of the ids asked for, so look a player up by PlayerId. The
 * flags have to match the request, as a field they announce throws when it is missing.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.LeaderboardV2;

/// <summary>An entry for each player who has a score.</summary>
public sealed class GetScoresFromListResult : Result<LeaderboardError>
{
    public GetScoresFromListResult(JsonMap data, LeaderboardId leaderboard, bool hasExtra, bool hasIncludeTier, int? periodOffset) : base(null)
    {
        foreach (var (player, value) in CollectionsUtil.GetDictionaryOrThrow(data, leaderboard.ToString()))
        {
            var entry = (JsonMap)value;
            // The period is the one asked for, not read from the answer.
            Entries.Add(new Entry(
                new Pid(player),
                leaderboard,
                CollectionsUtil.GetLongOrThrow(entry, "score"),
                hasExtra ? CollectionsUtil.GetStringOrThrow(entry, "extra") : null,
                hasIncludeTier ? CollectionsUtil.GetStringOrThrow(entry, "tier") : null, periodOffset));
        }
    }

    public GetScoresFromListResult(ErrorInfo<LeaderboardError> error) : base(error)
    {
    }

    public List<Entry> Entries { get; } = [];

    public sealed record Entry(Pid PlayerId, LeaderboardId Leaderboard, long Score, string? Extra, string? Tier, long? PeriodOffset);
}
