using System.Globalization;

/// <summary>Steps of a script around what comes day by day, for pictures of it.</summary>
public static class DailySteps
{
    public static void Teach()
    {
        PlayScript.Teach("paper open, score 40, result  # opens today's, counts a try, shows how it stands when the day is over", static words =>
            DailyLevelManager.Instance.OrNull() is { } paper && Paper(paper, words));
        PlayScript.Teach("return  # after \"later 200\": the player comes back from a week away", static _ =>
            Do(GameNotifications.RaiseRoomScenesLoadCompletePost));
        PlayScript.Teach("parcels  # opens what has come for him then", static _ => RuxManager.Instance.OrNull() is { } welcome && Do(welcome.OpenFromHome));
        PlayScript.Teach("chest  # opens that of the doorstep", static _ =>
            DailyBonusManagerV3.Instance.OrNull() is { } doorstep && Do(doorstep.ShowMainDialog));
        PlayScript.Teach("gift  # opens the next gift box", static _ => ProgressiveRewardsManager.Instance.OrNull() is { } gifts && Do(gifts.OpenFromHome));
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
