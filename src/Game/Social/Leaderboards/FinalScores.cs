using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.LeaderboardV2;

/// <summary>For who has asked how a round has ended, and got no list.</summary>
public static class FinalScores
{
    private const float SecondsOfPatience = 3;

    private static (int Count, float Since) _asked;

    /// <summary>
    /// Something has ended, and the answer how is on its way. Whoever wants to speak behind it waits a moment, not for a publisher who is silent.
    /// </summary>
    public static bool AreOnTheirWay => _asked.Count > 0 && StageClock.Now - _asked.Since < SecondsOfPatience;

    public static void OnAsked() => _asked = (_asked.Count + 1, StageClock.Now);

    /// <summary>When the answer has been told.</summary>
    public static void OnAnswered() => _asked.Count--;

    /// <summary>
    /// The publisher knows nothing about that round any more, or not about this player: there is nothing to wait for. Any other answer is noted down,
    /// and it can be asked again.
    /// </summary>
    /// <param name="feature">Whose round it is.</param>
    public static bool AreGone(GetLeaderboardDataResult? answer, string feature, SimplePeriodicLeaderboard board)
    {
        if (answer == null || OrvaneUtil.CurrentTimeOffset != 0) return false;
        if (answer.ErrorInfo is not { } error)
        {
            Report("unsuccessfull response with null ErrorInfo");
            return false;
        }

        switch (answer.ErrorValue)
        {
            case LeaderboardError.NoScore or LeaderboardError.ScoresForPeriodUnavailable: return true;
            case LeaderboardError.InternalError when error.InnerError?.Error == null: Report("unhandled InternalError with no error data"); break;
            case LeaderboardError.InternalError when error.InnerError.Error is WebErrorInfo<TransportError> { Response.Headers: not null } failure:
                var code = failure.Response.GetHeader("error-code");
                if (code is "303" or "304") return true;
                Report($"unhandled InternalError errorCode '{code}'");
                break;
            case LeaderboardError.InternalError: Report("unhandled InternalError and failed to handle innerError"); break;
            default: Report("unhandled LeaderboardError"); break;
        }

        return false;

        void Report(string what) =>
            JXDebugLog.SplunkLog(
                $"{feature} Leaderboard {board.LeaderboardData.templateName} received {what} from GetLeaderboardData",
                JXDebugLog.ErrorType.Leaderboard, logLevel: JXDebugLog.LogLevel.ERROR);
    }
}
