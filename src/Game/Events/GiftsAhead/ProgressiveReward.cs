/// <summary>A gift box some levels ahead: how much is in it, beside which level it stands, and until when.</summary>
public sealed class ProgressiveReward(ProtoProgressiveRewards record, long expireTime, int levelRequirement, bool isGranted = false)
{
    private const string Granted = "granted", Record = "proto_reward_name", Expires = "expire_time", Level = "level_requirement";

    public ProtoProgressiveRewards Reward => record;

    /// <summary>Unix seconds; once it is opened, when that was.</summary>
    public long ExpireTime { get; private set; } = expireTime;

    /// <summary>It is the player's when he has got there.</summary>
    public int LevelRequirement => levelRequirement;

    /// <summary>The one to win for that.</summary>
    public int LastLevel => levelRequirement - 1;

    public bool IsGranted { get; private set; } = isGranted;

    public bool IsValid => !IsGranted && JXTime.CurrentServerTime > 0 && ExpireTime > JXTime.CurrentServerTimeWithOffset;

    /// <summary>Null when the data don't know it any more.</summary>
    public static ProgressiveReward? From(JsonMap saved) =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoProgressiveRewards>(OrvaneUtil.GetOrDefault(saved, Record, "")) is { } record
            ? new(record, OrvaneUtil.GetOrDefault(saved, Expires, 0L), OrvaneUtil.GetOrDefault(saved, Level, 0), OrvaneUtil.GetOrDefault(saved, Granted, false))
            : null;

    public BlobSaveDictionary ToBlobSaveDictionary() =>
        new() { { Granted, IsGranted }, { Record, record.id }, { Expires, ExpireTime }, { Level, levelRequirement } };

    /// <summary>A box that was put there while the clock was ahead waits from now on.</summary>
    public void StepBackWithTheClock() => ExpireTime = Math.Min(ExpireTime, JXTime.CurrentServerTimeWithOffset + record.GetCountDownTime());

    public void MarkAsGranted() => (IsGranted, ExpireTime) = (true, JXTime.CurrentServerTimeWithOffset);
}
