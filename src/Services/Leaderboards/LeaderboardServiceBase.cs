/*
 * Sets out what can be asked about leaderboards: scores are set, raised, deleted and read, by
 * player or by place. A call gives a task whose result holds either the outcome or an error. The
 * packages hand out LeaderboardServiceBase, which has the calls of the interface and, beyond them,
 * the one that looks around a player.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.LeaderboardV2;

/// <summary>
/// Optional values are filled in at the call from the type the caller holds, so interface, base
/// class and override have to keep the same ones.
/// </summary>
public interface ILeaderboardV2Service
{
    /// <param name="targetPid">Whose score; none for the player who is signed in.</param>
    Task<Result<LeaderboardError>> SetScore(LeaderboardId leaderboard, long value, string? tier = null, string? extra = null, Pid? targetPid = null);

    /// <summary>
    /// With the flag for details in fifth place this overload is chosen; a call without it goes to
    /// the other.
    /// </summary>
    Task<SetScoreResult> SetScore(LeaderboardId leaderboard, long value, string? tier, string? extra, bool details, Pid? targetPid = null);
    /// <param name="request">Greater with each addition: what was counted already isn't added again. Without one it always is.</param>
    Task<Result<LeaderboardError>> IncrementScore(
        LeaderboardId leaderboard, long value, string? defaultTier = null, string? extra = null, Pid? targetPid = null, long? request = null);
    Task<GetScoresFromListResult> GetScoresFromList(Pid[] playerIds, LeaderboardId leaderboard, bool extra, bool includeTier, int? periodOffset);
    /// <summary>
    /// The flags decide which fields of the entries are filled: rank, tier, bucket and extra stay
    /// null if not asked for.
    /// </summary>
    Task<GetPlayerDataResult> GetPlayerData(Pid playerId, bool extra, bool allPeriods, bool withRank, bool details);

    /// <param name="rank">The place around which to look.</param>
    /// <param name="periodOffset">How many periods ago; none for now.</param>
    Task<GetLeaderboardDataResult> GetLeaderboardData(
        LeaderboardId leaderboard, long? rank, int before, int after, string? tier, bool cardinality, bool extra, int? periodOffset, bool details);

    /// <summary>
    /// Without a period offset the request names no period.
    /// </summary>
    Task<Result<LeaderboardError>> DeleteScore(LeaderboardId leaderboard, Pid? targetPid = null, long? periodOffset = null);
}

public abstract class LeaderboardServiceBase : ILeaderboardV2Service
{
    public abstract Task<Result<LeaderboardError>> SetScore(
        LeaderboardId leaderboard, long value, string? tier = null, string? extra = null, Pid? targetPid = null);
    public abstract Task<SetScoreResult> SetScore(LeaderboardId leaderboard, long value, string? tier, string? extra, bool details, Pid? targetPid = null);
    public abstract Task<Result<LeaderboardError>> IncrementScore(
        LeaderboardId leaderboard, long value, string? defaultTier = null, string? extra = null, Pid? targetPid = null, long? request = null);
    public abstract Task<GetScoresFromListResult> GetScoresFromList(
        Pid[] playerIds, LeaderboardId leaderboard, bool extra, bool includeTier, int? periodOffset);
    public abstract Task<GetPlayerDataResult> GetPlayerData(Pid playerId, bool extra, bool allPeriods, bool withRank, bool details);

    public abstract Task<GetLeaderboardDataResult> GetLeaderboardData(
        LeaderboardId leaderboard, long? rank, int before, int after, string? tier, bool cardinality, bool extra, int? periodOffset, bool details);

    public abstract Task<Result<LeaderboardError>> DeleteScore(LeaderboardId leaderboard, Pid? targetPid = null, long? periodOffset = null);

    /// <summary>
    /// Takes no tier, unlike the look around a place; the entries get the one in the metadata.
    /// </summary>
    public abstract Task<GetLeaderboardDataResult> GetLeaderboardDataForPlayerId(
        LeaderboardId leaderboard, Pid playerId, long? rank, int before, int after, bool cardinality, bool extra, int? periodOffset, bool details);
}
