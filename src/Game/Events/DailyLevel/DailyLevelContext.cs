using System.Collections;
using Orvane.Core.Util;

/// <summary>What the player has made of today's puzzle: how often he has tried it, when he last did, and his best.</summary>
public sealed class DailyLevelContext(DailyLevelManager manager)
{
    private const int kUploadScoreInterval = 30;

    private readonly EarlierParts _earlier = new();

    private long _lastPlayedTimestamp;
    private long _lastTimestampUploadedScore;
    private Routine? _uploadDelay;
    private int _score;

    /// <summary>The paper for which the last try was begun: when its day began. It counts for that one, also when another has come meanwhile.</summary>
    private long _day;

    /// <summary>The paper that lies there: when its day began.</summary>
    private long _today;

    public int NumAttempts { get; private set; }

    /// <summary>Then the next try is free again.</summary>
    public long CooldownSecondsLeft => new Rest(_lastPlayedTimestamp + Cooldown, Cooldown).Left(Now);

    public bool IsInCooldown => CooldownSecondsLeft > 0;

    /// <summary>The longer he would have to wait, the more.</summary>
    public int ReplayCost
    {
        get
        {
            int price = JXProtoDatabase.GetSetting("daily_level_replay_cost"), step = JXProtoDatabase.GetSetting("daily_level_replay_cost_time");
            return step < 1 ? 0 : price * Math.Max(1, (int)MathF.Round(CooldownSecondsLeft / (float)step, MidpointRounding.ToEven));
        }
    }

    /// <summary>His best of today; 0 as long as he has none.</summary>
    public int Score => Math.Max(_score, (int)(Own?.Score ?? 0));

    private BaseLeaderboardMember? Own => manager.LeaderboardHelper.Leaderboard?.PlayerMember;

    private static long Cooldown => JXProtoDatabase.GetSetting("daily_level_cooldown");

    private static long Now => JXTime.CurrentServerTimeWithOffset;

    /// <param name="day">Of the paper in which the puzzle stands: when it began.</param>
    public void CountAttempt(long day) => (NumAttempts, _day) = (NumAttempts + 1, day);

    /// <summary>A new paper, a new puzzle; or one that he knows, when the clock was wrong meanwhile.</summary>
    public void BeginDay(long day)
    {
        if (day == _today) return;
        if (_lastPlayedTimestamp > 0) _earlier.PutAside($"{_today}", GetBlobDataToSave());
        var known = _earlier.TakeUp($"{day}");
        Read(known ?? []);
        (_today, _day) = (day, known == null ? _day : day); // a try may still run that is for the last one
        TellUntold();
    }

    /// <summary>
    /// A lower score changes nothing, but whoever scores has played: from now on he waits, or pays. The others hear of it now and then, and at the end.
    /// </summary>
    public void SetScore(int score, bool forceUpload)
    {
        if (score < 1 || manager.LeaderboardHelper.Leaderboard == null) return;
        if (!IsInCooldown || forceUpload) JXGameManager.SaveUserBlobImmediate(); // else who ends the game in the middle tries again for nothing
        _lastPlayedTimestamp = Now;
        _score = Math.Max(_score, score);
        if (_score <= (Own?.Score ?? 0)) return;
        if (forceUpload || Now >= _lastTimestampUploadedScore + kUploadScoreInterval) Upload();
        else _uploadDelay ??= manager.StartRoutine(UploadLater());
    }

    /// <summary>The last game has ended before the others heard of its score.</summary>
    public void TellUntold()
    {
        if (_score > 0) Upload();
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var data = new BlobSaveDictionary
        {
            { "last_watch", _lastPlayedTimestamp },
            { "num_attempts", NumAttempts },
            { "untold", _uploadDelay == null ? 0 : _score },
            { "day", _day },
            { "today", _today },
        };
        _earlier.Save(data);
        return data;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        Read(data);
        (_day, _today) = (OrvaneUtil.GetOrDefault(data, "day", 0L), OrvaneUtil.GetOrDefault(data, "today", 0L));
        _earlier.Restore(data);
    }

    private void Read(JsonMap data)
    {
        _uploadDelay?.Stop();
        _uploadDelay = null;
        _lastPlayedTimestamp = OrvaneUtil.GetOrDefault(data, "last_watch", 0L);
        NumAttempts = OrvaneUtil.GetOrDefault(data, "num_attempts", 0);
        _score = OrvaneUtil.GetOrDefault(data, "untold", 0);
    }

    private IEnumerator UploadLater()
    {
        yield return Wait.Seconds(kUploadScoreInterval);
        Upload();
    }

    private void Upload()
    {
        _lastTimestampUploadedScore = Now;
        manager.LeaderboardHelper.Leaderboard?.SetPlayerScore(_score, BaseLeaderboardMember.EncodeExtraData(), _day);
        JXGameManager.RequestSaveUserBlob();
        _uploadDelay?.Stop();
        _uploadDelay = null;
    }
}
