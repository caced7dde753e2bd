using ScoreType = CrownPointsData.ScoreType;
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.Track;

/// <content>Crowns: what each member wins for the squad.</content>
public sealed partial class SquadsManager
{
    public static event Action? OnScoreUpdated;

    public static int GetScore(ScoreType type) =>
        Array.Find(
            JXProtoDatabase.GetDataByTypeAndId<CrownPointsData>(JXProtoDatabase.GetSetting("squads_master_crown_points"))?.Mapping ?? [],
            crowns => crowns.key == type)?.value
            ?? 0;

    /// <summary>What the level on the board would bring now; 0 for whoever has tried it before.</summary>
    public static int GetCrownPoints(bool consider2xBooster) =>
        GameSession.Rack.OrNull()?.RackDef.Level is { } level && (!level.Kind.EarnsCrowns || AttemptsOf(level.name) > 1)
            ? 0 : GetCrownPointsForLevelAttempt(consider2xBooster);

    /// <summary>What a win at the first attempt brings.</summary>
    public static int GetCrownPointsForLevelAttempt(bool consider2xBooster) => Worth(ScoreType.FirstWin, consider2xBooster);

    public static int GetCrownPointsForBoosterContribution() => Worth(ScoreType.Boost, false);
    public static int GetCrownPointsForHelp(bool consider2xBooster) => Worth(ScoreType.Help, consider2xBooster);

    /// <param name="addBoost">They count twice while the booster burns.</param>
    public void IncrementScore(ScoreType type, bool addBoost)
    {
        var value = Worth(type, addBoost);
        if (value < 1 || SquadsMember is not { } own) return;
        StatManager.TrackEconomy(
            value, "crown_points", "game_grant", type.ToString(), MilestoneString, GameProgressManager.GetLastUnlockedLevelName(), "", 0, "free_credit");
        own.Score += value;
        Track(new QTrackGuildsUpdatePlayerguildCurrency(), _currGuildId, own);
        WeeklyRace?.IncrementScore(value, null);
        PatchScore("weeklyScores", own.Score);
        CheckAndUpdatePlayerMeta();
        SetLocalNotificationForRewardCollect();
        OnScoreUpdated.Tell();
    }

    /// <summary>His own entry among the squad's scores: nobody else writes it, so that the last word is right.</summary>
    public void PatchScore(string key, long score)
    {
        if (!InGuild || Guilds is not { } guilds) return;
        var guild = new GuildId(_currGuildId);
        if (Meta.ContainsKey(key))
            guilds.GuildMetaPatch(guild, [new JsonPatchOperationAdd($"/{key}/{OwnId}", new JsonFragment(Json.Serialize(score)!))])
                .ContinueWithCallback(OnMetaUpdated);
        else guilds.GuildMetaUpdate(guild, new JsonMap { [key] = new JsonMap { [OwnId] = score } }).ContinueWithCallback(OnMetaUpdated);
    }

    private static int AttemptsOf(string? level) => GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level) ?? 0;

    /// <summary>While last week's prize waits, nothing counts for this one.</summary>
    private static int Worth(ScoreType type, bool withBooster) =>
        IsEligibleCriteria && Instance.OrNull() is { SquadsMember: not null, PendingWeeklyRaceLeaderboardRewardStartTime: 0 } squads
            ? GetScore(type) << (withBooster && squads.IsBoosterActive ? 1 : 0) : 0;

    /// <summary>The last game ended before it was counted, and this one tells of it before the squad has been read.</summary>
    private LevelEnd? _untoldWin;

    private void TellUntoldWin()
    {
        if (_untoldWin is not { } end || SquadsMember == null) return;
        _untoldWin = null;
        OnLevelResults(end);
    }

    private void OnLevelResults(LevelEnd end)
    {
        if (InGuild && SquadsMember == null && !GameSession.Rack.Exists())
        {
            _untoldWin = end;
            return;
        }

        if (!end.IsWon
            || !end.IsFirstWin
            || !IsOnline
            || DevLoadingManager.GetLevelFromName(end.Level) is not { Kind.EarnsCrowns: true } level
            || AttemptsOf(end.Level) > 1)
            return;
        WeeklyRace?.Initialize(); // the week may have ended while he played
        var points = GetCrownPointsForLevelAttempt(true);
        if (points < 1) return;
        IncrementScore(ScoreType.FirstWin, true);
        if (level.Kind.IsOnTheWay) SendTicker("Ticker_Level_Text", PlayerName, end.Level, points);
        else SendTicker("Ticker_Level_Default_Text", PlayerName, points);
    }
}
