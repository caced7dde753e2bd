/// <summary>
/// Besides what the player has gathered, how many new levels he has won in a row. While he plays one, that is held aside: whoever leaves, or ends the game,
/// begins a new row.
/// </summary>
public class MiniEventContext : CountingEventContext
{
    private const string StreakKey = "level_streak";
    private const string InLevelStreakKey = "level_streak_inlevel";

    private int _levelStreak;
    private int _inLevelStreak;

    public MiniEvent_ScoreData? ScoreData => CurrentEventInstance?.ScoreData as MiniEvent_ScoreData;

    public override string TypeName => ScoreData is { statId: { Length: > 0 } id } ? id : "unknown";

    public override int GainedTimes => StreakAtLevelStart + 1;

    /// <summary>How long the row was when the last level began.</summary>
    public int StreakAtLevelStart { get; private set; }

    public int LevelStreak => Math.Max(_levelStreak, _inLevelStreak);

    /// <summary>How often each piece counts.</summary>
    public int LevelStreakMultiplier => LevelStreak + 1;

    public void StashLevelStreak()
    {
        (_inLevelStreak, _levelStreak, StreakAtLevelStart) = (LevelStreak, 0, LevelStreak);
        JXGameManager.RequestSaveUserBlob();
    }

    public void EndLevelStreak(bool won) => (_levelStreak, _inLevelStreak) = (won ? Math.Min(LevelStreak + 1, ScoreData?.MaxLevelStreak ?? 0) : 0, 0);

    protected override void BeginAnew()
    {
        base.BeginAnew();
        _levelStreak = _inLevelStreak = StreakAtLevelStart = 0;
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(StreakKey, _levelStreak);
        data.AddGathered(InLevelStreakKey, _inLevelStreak);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        (_levelStreak, _inLevelStreak) = (OrvaneUtil.GetCount(savedData, StreakKey), OrvaneUtil.GetCount(savedData, InLevelStreakKey));
    }
}
