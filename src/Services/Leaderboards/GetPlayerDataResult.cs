/*
 * Flattens one player's scores, grouped by board in the JSON answer, into a single list of
 * entries. A board may give several entries, told apart by their period offset. The flags must be
 * those sent with the request: a field that was asked for but is missing throws, and one that
 * wasn't asked for stays null.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.LeaderboardV2;

/// <summary>All scores of one player.</summary>
public sealed class GetPlayerDataResult : Result<LeaderboardError>
{
    public GetPlayerDataResult(JsonMap data, Pid playerId, bool hasExtra, bool hasWithRank, bool hasDetails) : base(null)
    {
        foreach (var (leaderboard, scores) in CollectionsUtil.GetDictionaryOrThrow(data, playerId.ToString()!))
        {
            // A value that isn't a list of objects throws here, and the service makes an error
            // result of it.
            foreach (var entry in ((JsonList)scores).Cast<JsonMap>())
            {
                Entries.Add(new Entry(
                    playerId,
                    new LeaderboardId(leaderboard),
                    CollectionsUtil.GetLongOrThrow(entry, "score"),
                    CollectionsUtil.GetLongOrThrow(entry, "period_offset"),
                    hasWithRank ? CollectionsUtil.GetLongOrThrow(entry, "rank") : null, hasDetails ? CollectionsUtil.GetStringOrThrow(entry, "tier") : null,
                    hasDetails ? CollectionsUtil.GetStringOrThrow(entry, "bucket") : null, hasExtra ? CollectionsUtil.GetStringOrThrow(entry, "extra") : null));
            }
        }
    }

    public GetPlayerDataResult(ErrorInfo<LeaderboardError> error) : base(error)
    {
    }

    public List<Entry> Entries { get; } = [];

    public sealed record Entry(Pid PlayerId, LeaderboardId Leaderboard, long Score, long PeriodOffset, long? Rank, string? Tier, string? Bucket, string? Extra);
}
