/*
 * Sends the leaderboard calls as web requests and turns the JSON answers into result objects. A
 * call builds a path with its query or body and passes it to Ask, with one function for the data
 * and another for an error; those that need no data back go through ScoreRequest. Ask waits for
 * the answer, and ExtractLeaderboardResponse chooses the function. Flags that decide which fields
 * come back also go into the result's constructor, which expects those fields. No state is kept
 * between calls except in the client, whose session names the own player.
 */
using System.Globalization;
using System.Text;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.LeaderboardV2;

public sealed class LeaderboardV2ServiceJson(ServiceClientBase serviceClient, ServicesSettings settings) : LeaderboardServiceBase
{
    /// <summary>
    /// Escapes nothing, so the ids in uri have to be escaped before.
    /// </summary>
    public static string GetLeaderboardUrl(string? appId, string uri) => $"/leaderboards/v2/app/{appId}/{uri}";

    /// <summary>
    /// The builder must hold nothing but the query, as its emptiness decides between '?' and
    /// '&amp;'. A null value leaves the argument out. A "before" of 3 and then a "card" of true
    /// give ?before=3&amp;card=True.
    /// </summary>
    public static void AppendQueryArg(StringBuilder query, string key, object? value)
    {
        if (value == null) return;
        query.Append(query.Length == 0 ? '?' : '&')
            .Append(Uri.EscapeDataString(key))
            .Append('=')
            .Append(Uri.EscapeDataString(Convert.ToString(value, CultureInfo.InvariantCulture)!));
    }

    public static JsonMap ParseLeaderboardResponse(JsonMap answer) => CollectionsUtil.GetDictionaryOrThrow(answer, "data");

    public static TResult ExtractLeaderboardResponse<TResult>(
        ServiceClientResult<JsonMap> content, Func<JsonMap, TResult> successResult, Func<ErrorInfo<LeaderboardError>, TResult> errorResult)
    {
        if (content.IsSuccessful)
        {
            // Covers the result's constructor too: a missing field throws there and ends as
            // Unknown, with the exception kept.
            try
            {
                return successResult(ParseLeaderboardResponse(content.ResponseValue));
            }
            catch (Exception error)
            {
                return errorResult(new ErrorInfo<LeaderboardError>(LeaderboardError.Unknown, "Unexpected JSON response.", null, error));
            }
        }
        if (content.Response is not { } response)
            return errorResult(new ErrorInfo<LeaderboardError>(LeaderboardError.InternalError, "Service returned empty response"));
        // A failure without the service's own code keeps the client's error as the cause.
        if (response.GetHeader("ERROR-CODE") is not { } code)
        {
            return errorResult(new ErrorInfo<LeaderboardError>(LeaderboardError.InternalError, "Service reported an error.", content.ErrorInfo));
        }
        // The enum has the header's number with its sign turned: "-5" looks for the member 5. Text
        // that is no number, or a number without a member, gives Unknown, but the category and
        // message are still passed on.
        var known = int.TryParse(code, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) && Enum.IsDefined((LeaderboardError)(-number));
        return errorResult(new ErrorInfo<LeaderboardError>(
            known ? (LeaderboardError)(-number) : LeaderboardError.Unknown, $"{response.GetHeader("ERROR-CATEGORY")} - {response.GetHeader("ERROR-MESSAGE")}"));
    }

    /// <summary>
    /// Success means only that the answer has something under the board and the player; what it is
    /// doesn't matter. If it is missing this throws, which ExtractLeaderboardResponse turns into
    /// Unknown.
    /// </summary>
    public static Result<LeaderboardError> ParseGenericResponse(Pid playerId, LeaderboardId leaderboard, JsonMap data)
    {
        CollectionsUtil.GetObjectOrThrow<object>(CollectionsUtil.GetDictionaryOrThrow(data, leaderboard.ToString()), playerId.ToString()!);
        return Result<LeaderboardError>.Success();
    }

    public override Task<Result<LeaderboardError>> SetScore(
        LeaderboardId leaderboard, long value, string? tier = null, string? extra = null, Pid? targetPid = null) =>
        ScoreRequest(leaderboard, WebMethod.Put, Arguments("score", value, extra, "tier", tier), targetPid);

    public override Task<SetScoreResult> SetScore(LeaderboardId leaderboard, long value, string? tier, string? extra, bool details, Pid? targetPid = null)
    {
        var arguments = Arguments("score", value, extra, "tier", tier);
        if (details) arguments["details"] = true;
        // Settled once, so that the path and the lookup in the answer use the same player even if
        // the session changes meanwhile.
        var player = targetPid ?? OwnPlayer;
        return Ask(
            ScorePath(leaderboard, player), WebMethod.Put, arguments, data => new SetScoreResult(data, leaderboard, player, details),
            static error => new SetScoreResult(error));
    }

    public override Task<Result<LeaderboardError>> IncrementScore(
        LeaderboardId leaderboard, long value, string? defaultTier = null, string? extra = null, Pid? targetPid = null, long? request = null)
    {
        var arguments = Arguments("incr", value, extra, "default_tier", defaultTier);
        // Zero is sent too; only null leaves the number out.
        if (request is { } number) arguments["request"] = number;
        return ScoreRequest(leaderboard, WebMethod.Post, arguments, targetPid);
    }

    public override Task<Result<LeaderboardError>> DeleteScore(LeaderboardId leaderboard, Pid? targetPid = null, long? periodOffset = null) =>
        ScoreRequest(leaderboard, WebMethod.Delete, [], targetPid, periodOffset);

    public override Task<GetScoresFromListResult> GetScoresFromList(Pid[] playerIds, LeaderboardId leaderboard, bool extra, bool includeTier, int? periodOffset)
    {
        var arguments = new JsonMap { ["ids"] = playerIds.Select(static player => player.ToString()).ToList() };
        if (extra) arguments["extra"] = true;
        if (includeTier) arguments["include_tier"] = true;
        // Goes into the body as text, whereas GetLeaderboardData puts it in the query and
        // DeleteScore in the path.
        if (periodOffset != null) arguments["period_offset"] = periodOffset.Value.ToString(CultureInfo.InvariantCulture);
        return Ask(
            $"leaderboard/{Escape(leaderboard)}/ids/get", WebMethod.Post, arguments,
            data => new GetScoresFromListResult(data, leaderboard, extra, includeTier, periodOffset),
            static error => new GetScoresFromListResult(error));
    }

    /// <summary>
    /// allPeriods isn't handed to the result, which reads each board's scores as a list either way.
    /// </summary>
    public override Task<GetPlayerDataResult> GetPlayerData(Pid playerId, bool extra, bool allPeriods, bool withRank, bool details)
    {
        // With no flag set the query stays empty and the path ends after the player.
        var query = new StringBuilder(128);
        AppendQueryArg(query, "extra", Flag(extra));
        AppendQueryArg(query, "all_periods", Flag(allPeriods));
        AppendQueryArg(query, "with_rank", Flag(withRank));
        AppendQueryArg(query, "details", Flag(details));
        return Ask(
            $"id/{Escape(playerId)}{query}", WebMethod.Get, null, data => new GetPlayerDataResult(data, playerId, extra, withRank, details),
            static error => new GetPlayerDataResult(error));
    }

    public override Task<GetLeaderboardDataResult> GetLeaderboardData(
        LeaderboardId leaderboard, long? rank, int before, int after, string? tier, bool cardinality, bool extra, int? periodOffset, bool details) =>
        Ask(
            $"leaderboard/{Escape(leaderboard)}{Window(rank, before, after, tier, cardinality, extra, periodOffset, details)}", WebMethod.Get, null,
            data => new GetLeaderboardDataResult(data, leaderboard, tier, extra, periodOffset), static error => new GetLeaderboardDataResult(error));

    /// <summary>
    /// Sends no tier: the null leaves it out of the query, and the result reads it from the
    /// metadata.
    /// </summary>
    public override Task<GetLeaderboardDataResult> GetLeaderboardDataForPlayerId(
        LeaderboardId leaderboard, Pid playerId, long? rank, int before, int after, bool cardinality, bool extra, int? periodOffset, bool details) =>
        Ask(
            ScorePath(leaderboard, playerId) + Window(rank, before, after, null, cardinality, extra, periodOffset, details), WebMethod.Get, null,
            data => new GetLeaderboardDataResult(data, leaderboard, playerId, extra, periodOffset), static error => new GetLeaderboardDataResult(error));

    /// <summary>
    /// Read anew at each call, so a change of session counts from the next one. Without a session
    /// it is the default id.
    /// </summary>
    private Pid OwnPlayer => serviceClient.Session?.PlayerId ?? default;

    private Task<Result<LeaderboardError>> ScoreRequest(
        LeaderboardId leaderboard, WebMethod method, JsonMap arguments, Pid? targetPid, long? periodOffset = null)
    {
        var player = targetPid ?? OwnPlayer;
        var path = ScorePath(leaderboard, player);
        if (periodOffset != null) path = string.Create(CultureInfo.InvariantCulture, $"{path}/period_offset/{periodOffset}");
        return Ask(path, method, arguments, data => ParseGenericResponse(player, leaderboard, data), static error => Result<LeaderboardError>.Error(error));
    }

    /// <summary>
    /// Only a failure told by the answer, or met while reading it, becomes an error result; an
    /// exception from the request itself comes out of the returned task.
    /// </summary>
    private async Task<TResult> Ask<TResult>(
        string path, WebMethod method, JsonMap? arguments, Func<JsonMap, TResult> successResult, Func<ErrorInfo<LeaderboardError>, TResult> errorResult)
    {
        var call =
            await serviceClient.RequestJson(GetLeaderboardUrl(settings.OrvaneAppId, path), method, arguments).CallbackDisposeRequestOnSuccess().InPlace();
        return ExtractLeaderboardResponse(call, successResult, errorResult);
    }

    private static string ScorePath(LeaderboardId leaderboard, Pid player) => $"leaderboard/{Escape(leaderboard)}/id/{Escape(player)}";
    /// <summary>
    /// Keeps an id within its part of the path: "a/b" becomes "a%2Fb".
    /// </summary>
    private static string Escape(object id) => Uri.EscapeDataString(id.ToString() ?? "");
    /// <summary>
    /// Null for false, so that AppendQueryArg leaves the flag out instead of sending False.
    /// </summary>
    private static object? Flag(bool isSet) => isSet ? true : null;

    /// <summary>
    /// The value is sent even when it is 0; an empty extra or tier counts as not given.
    /// </summary>
    private static JsonMap Arguments(string valueKey, long value, string? extra, string tierKey, string? tier)
    {
        var arguments = new JsonMap { [valueKey] = value };
        if (!string.IsNullOrEmpty(extra)) arguments["extra"] = extra;
        if (!string.IsNullOrEmpty(tier)) arguments[tierKey] = tier;
        return arguments;
    }

    /// <summary>
    /// Negative counts are left out, while 0 is sent: rank 10, before 2 and after -1 give
    /// ?rank=10&amp;before=2 when nothing else is set.
    /// </summary>
    private static string Window(long? rank, int before, int after, string? tier, bool cardinality, bool extra, int? periodOffset, bool details)
    {
        var query = new StringBuilder(128);
        AppendQueryArg(query, "rank", rank);
        AppendQueryArg(query, "before", before >= 0 ? before : null);
        AppendQueryArg(query, "after", after >= 0 ? after : null);
        AppendQueryArg(query, "tier", string.IsNullOrEmpty(tier) ? null : tier);
        AppendQueryArg(query, "card", Flag(cardinality));
        AppendQueryArg(query, "extra", Flag(extra));
        AppendQueryArg(query, "period_offset", periodOffset);
        AppendQueryArg(query, "details", Flag(details));
        return query.ToString();
    }
}
