using System.Globalization;

/// <summary>
/// Steps of a script around what comes day by day, for pictures of it: "paper open" opens today's, "paper score 40" is a try that brought so much, and
/// "paper result" shows how today stands as if the day were over. "later 200" and "return" make the player one who was away for a week; "parcels", "chest" and
/// "gift" open what has come for him.
/// </summary>
public static class DailySteps
{
    public static void Teach()
    {
        PlayScript.Teach("paper open, score 40, result", static words => DailyLevelManager.Instance.OrNull() is { } paper && Paper(paper, words));
        PlayScript.Teach("return", static _ => Do(GameNotifications.RaiseRoomScenesLoadCompletePost));
        PlayScript.Teach("parcels", static _ => RuxManager.Instance.OrNull() is { } welcome && Do(welcome.OpenFromHome));
        PlayScript.Teach("chest", static _ => DailyBonusManagerV3.Instance.OrNull() is { } doorstep && Do(doorstep.ShowMainDialog));
        PlayScript.Teach("gift", static _ => ProgressiveRewardsManager.Instance.OrNull() is { } gifts && Do(gifts.OpenFromHome));
    }

    private static bool Paper(DailyLevelManager paper, string[] words) => words[1] switch
    {
        "open" => JXTime.CurrentServerTime > 0 && Do(() => paper.ShowDailyLevelDialog()),
        "score" => Do(() => paper.Context.SetScore(int.Parse(words[2], CultureInfo.InvariantCulture), true)),
        "result" => paper.LeaderboardHelper.Leaderboard is { Members: { } members } today && Do(() =>
        {
            paper.AddPendingLeaderboardRewardStartTime(today.StartTimestamp);
            paper.OnResult(members);
            paper.ShowDailyLevelDialog();
        }),
        _ => throw new ArgumentException($"The paper knows no \"{words[1]}\", but open, score and result."),
    };

    private static bool Do(Action what)
    {
        what();
        return true;
    }
}
