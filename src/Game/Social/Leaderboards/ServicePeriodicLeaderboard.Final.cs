using Orvane.Core.Util;
using Orvane.Qkit.Services.LeaderboardV2;

/// <content>How a period has ended, from whoever kept the score.</content>
public abstract partial class ServicePeriodicLeaderboard
{
    /// <summary>Also for a period that this game has seen nothing of. The list then stands in the <see cref="History"/>, if the period does.</summary>
    /// <param name="useHistoricData">What is known already is enough; the answer then has no result.</param>
    public void GetFinalScores(long periodStartTime, bool useHistoricData, Action<bool, GetLeaderboardDataResult?> callback)
    {
        var period = History.GetData(periodStartTime);
        if (useHistoricData && period is { Final: true })
        {
            callback(true, null);
            return;
        }

        if (OrvaneUtil.CurrentTimeOffset != 0)
        {
            JXGenericDialog.Open("Time Warped", "Attempted to interact with leaderboard feature while time-warped.\nPlease come back to the present.", "OK");
            Report("Leaderboard attempted to get score while Time Warped", period);
            callback(false, new GetLeaderboardDataResult(new ErrorInfo<LeaderboardError>(LeaderboardError.ScoresForPeriodUnavailable)));
            return;
        }

        var offset = PeriodOffset(periodStartTime);
        if (offset < 0)
        {
            Report("Leaderboard attempted to get score from future period", period);
            // The clock was ahead: nobody should wait for it.
            callback(false, new GetLeaderboardDataResult(new ErrorInfo<LeaderboardError>(LeaderboardError.ScoresForPeriodUnavailable)));
            return;
        }

        FinalScores.OnAsked();
        Read(period?.LeaderboardId ?? new LeaderboardId(_record.templateName), offset, result =>
        {
            var isThere = result is { IsSuccessful: true };
            if (isThere && period != null)
            {
                if (period == History.Current) OnScoresRefreshed(result!, period);
                else OnHistoricDataRefreshed(period, result!);
                JXGameManager.RequestSaveUserBlob();
            }

            callback(isThere, result);
            FinalScores.OnAnswered();
        });
    }

    private void OnHistoricDataRefreshed(LeaderboardHistory.PeriodData period, GetLeaderboardDataResult result)
    {
        List<BaseLeaderboardMember> members =
            [.. result.Entries.Select(static entry => new BaseLeaderboardMember(entry.PlayerId.ToString()!, (int)entry.Rank, entry.Score, entry.Extra))];
        if (members.Find(member => member.PlayerId == OwnId) is { } own && period.Members.Find(member => member.PlayerId == OwnId) is { } known)
            own.Score = Settle(own.Score, known.Score);
        var isNews = !period.Final;
        period.SetFinalScores(members, OwnId);
        if (isNews && period is { FinalRank: 0, FinalScore: > 0, FinalNumMembers: > 1 }) OnWon();
    }

    private void Report(string what, LeaderboardHistory.PeriodData? period) =>
        JXDebugLog.SplunkLog(what, JXDebugLog.ErrorType.Leaderboard, $"Leaderboard={_record.templateName}&Bucket={period?.TemplateModifier}");
}
