/// <summary>Where it is switched on, a chest that was opened fills again within the same day.</summary>
public sealed partial class DailyBonusManagerV3
{
    private const int Grace = 2;

    /// <summary>Not without a time that it takes: one chest would be full again and again.</summary>
    public static bool IsRewardReCollectionEnabled => JXProtoDatabase.GetSetting("dailybonusv3_reward_recollection_enabled") && Hours > 0;

    /// <summary>In seconds; -1 where chests are opened once.</summary>
    public static float GetRewardReCollectionInterval => IsRewardReCollectionEnabled ? Hours * JXTime.SECONDS_IN_A_HOUR : -1;

    private static float Hours => JXProtoDatabase.GetSetting("dailybonusv3_reward_recollection_interval");

    public int GetSecondsUntilNextReclaim => (int)(_lastClaimTime + (long)GetRewardReCollectionInterval - Now);

    public int GetNextRewardEligibleTime =>
        HasClaimedCurrentDay() && IsEligibleForRewardReCollection(GetCurrentDay()) ? GetSecondsUntilNextReclaim : GetSecondsUntilNextDay;

    /// <summary>It is full again before the day is over.</summary>
    public bool IsEligibleForRewardReCollection(int dayNum) =>
        dayNum == LastDayStreakWasIncreased
            && IsRewardReCollectionEnabled
            && GetCurrentDay() == dayNum
            && GetRewardReCollectionInterval <= Now + GetSecondsUntilNextDay - _lastClaimTime;

    public bool IsInFillingState(int dayNum) => IsEligibleForRewardReCollection(dayNum) && GetRewardReCollectionInterval > Now + Grace - _lastClaimTime;
}
