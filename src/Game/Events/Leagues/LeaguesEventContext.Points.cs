using System.Collections;
using System.Globalization;
using MarzelMatch.Leagues.State;

/// <content>Points: from levels, from clips and presents, and how the board hears of them.</content>
public sealed partial class LeaguesEventContext
{
    /// <summary>In a package, and among what waits for the next week.</summary>
    public const string PointsItem = "league_points";

    private const int kUploadScoreInterval = 30;

    private readonly RoutineHandle _uploadDelay = new();
    private long _lastTimestampUploadedScore;

    public void AddInLevelEventItemAmount(int amount) => InLevelEventItemAmount += amount;

    public void ResetInLevelEventItemAmount() => InLevelEventItemAmount = 0;

    /// <summary>
    /// They are saved together with whatever else has brought them: a won level, a clip, a price that was paid. What comes when a week is over waits
    /// for the next.
    /// </summary>
    public void ModifyLeaguePoints(int amount)
    {
        if (IsBetweenWeeks)
        {
            GrantLeaguePoints(amount);
            return;
        }

        Score += amount;
        JXGameManager.RequestSaveUserBlob();
        GameNotifications.RaiseEventLeaguePointsModified(amount);
    }

    /// <summary>Points from elsewhere. Where no week runs for the player, they wait for the next.</summary>
    public void GrantLeaguePoints(int leaguesPoint)
    {
        AddInInventoryReserve(PointsItem, leaguesPoint);
        JXGameManager.RequestSaveUserBlob();
    }

    protected override void OnInventoryAddOn()
    {
        if (Owner.IsFlying && !IsBetweenWeeks) ModifyLeaguePointsFromInventory();
    }

    public void ModifyLeaguePointsFromInventory()
    {
        if (GetAndRemoveInventoryReserves(PointsItem) is not (> 0 and var waiting)) return;
        ModifyLeaguePoints(waiting);
        UpdateScore(true);
    }

    /// <summary>The board knows more than this game: he has flown at his other computer, too.</summary>
    public void CatchUp(int known)
    {
        if (known <= Score || IsBetweenWeeks) return;
        Score = known;
        JXGameManager.RequestSaveUserBlob();
        if (Owner.GetState() is Leagues_BeforeEligibleState) Owner.Fire(LeaguesEventFeatureManager.Trigger.StartEvent);
    }

    /// <summary>What the level that was just won has brought counts so many times.</summary>
    public void MultiplyEventItemAmount(int multiplier)
    {
        ModifyLeaguePoints(InLevelEventItemAmount * (multiplier - 1));
        InLevelEventItemAmount *= multiplier;
        StatManager.TrackCount(
            "leagues", GameplayStats.GetCurrentLevelName(), "post_level_win", "instant2x", "purchase_click", $"{InLevelEventItemAmount}",
            GameplayStats.GetPlayedCountText(), 1);
        UpdateScore(true);
    }

    /// <summary>A clip has been watched.</summary>
    /// <param name="value">After a win how many times the level's points count, after a loss the points.</param>
    public void AddW2EEventItemAmount(int value, bool isWin)
    {
        StatManager.TrackCount("leagues", GameplayStats.GetCurrentLevelName(), "w2e", isWin ? "post_win_2x" : "post_loss", $"{InLevelEventItemAmount}",
            $"{(isWin ? value * InLevelEventItemAmount : value)}", GameplayStats.GetPlayedCountText(), 1);
        if (isWin)
        {
            ModifyLeaguePoints(InLevelEventItemAmount * (value - 1));
            InLevelEventItemAmount *= value;
        }
        else
        {
            ModifyLeaguePoints(value);
            if (Owner.GetState() is Leagues_BeforeEligibleState) Owner.Fire(LeaguesEventFeatureManager.Trigger.StartEvent);
        }

        UpdateScore(true);
    }

    /// <summary>Tells the board, at most every half minute unless it must be now. What changes meanwhile is told when that time is over.</summary>
    public void UpdateScore(bool force)
    {
        if (Owner.LeaderboardHelper.Leaderboard == null) return;
        if (force || JXTime.CurrentServerTime >= _lastTimestampUploadedScore + kUploadScoreInterval)
        {
            _uploadDelay.Stop();
            SetScoreInLeaderboard();
        }
        else if (_uploadDelay.Handle is not { IsDone: false })
        {
            _uploadDelay.Start(UploadScoreDelayed(), Owner);
        }
    }

    private IEnumerator UploadScoreDelayed()
    {
        yield return Wait.Seconds(kUploadScoreInterval);
        SetScoreInLeaderboard();
    }

    private void SetScoreInLeaderboard()
    {
        _lastTimestampUploadedScore = JXTime.CurrentServerTime;
        Owner.LeaderboardHelper.SetScore(Score, BaseLeaderboardMember.EncodeExtraData());
    }
}
