/// <summary>
/// How many levels the player has won in a row. While he plays, his wins lie on the table: he gets them back with one more when he wins. The save holds none
/// of them meanwhile, so a game that is closed in a level counts as one that was given up.
/// </summary>
public class StreakContext : GiftEventContext
{
    private const string StreakKey = "s";
    private const string InLevelKey = "inlevel";
    private const string SlippedKey = "slipped";

    private int _streak;

    public StreakEvent_ContextData? ContextData => CurrentEventInstance?.UIData as StreakEvent_ContextData;
    public int MaxTier => ContextData?.MaxStreak ?? 1;
    public int Streak => Math.Clamp(_streak, 0, MaxTier);

    /// <summary>What is at stake in the running level.</summary>
    public int InLevelStreak { get; private set; }

    /// <summary>He stood on a stone, and is back at the bank; until he wins again.</summary>
    public bool HasSlipped { get; private set; }

    /// <summary>What comes along into the next level, or has come along into this one.</summary>
    public List<ProtoPowerup> GetRewards() => GetRewards(ContextData?.GetStreakInfoForStreak(InLevelStreak > 0 ? InLevelStreak : Streak));

    public static List<ProtoPowerup> GetRewards(StreakInfo? info) =>
        [.. (info?.rewards ?? []).Select(JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>).OfType<ProtoPowerup>()];

    public void StashStreakOnLevel() => (InLevelStreak, _streak) = (Streak, 0);

    public void RestoreStreakOnWin() => (_streak, InLevelStreak, HasSlipped) = (InLevelStreak + 1, 0, false);

    public void Slip() => (_streak, InLevelStreak, HasSlipped) = (0, 0, HasSlipped || InLevelStreak > 0);

    protected override void BeginAnew() => (_streak, InLevelStreak, HasSlipped) = (0, 0, false);

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(StreakKey, _streak);
        data.AddGathered(InLevelKey, InLevelStreak);
        if (HasSlipped || InLevelStreak > 0) data.Add(SlippedKey, true); // a win takes it back
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        (_streak, InLevelStreak) = (OrvaneUtil.GetOrDefault(savedData, StreakKey, 0), OrvaneUtil.GetOrDefault(savedData, InLevelKey, 0));
        HasSlipped = OrvaneUtil.GetOrDefault(savedData, SlippedKey, false);
    }
}
