/// <content>What the season's records say for the player's group.</content>
public sealed partial class BattlePassContext
{
    private const string DailySetting = "battlepass_master_DailyTaskList_config";
    private const string SeasonalSetting = "battlepass_master_SeasonalTaskList_config";
    private const string LeavesSetting = "battlepass_master_milestone_tiers";
    private const string BATTLEPASS_REWARD_TUNING_SETTING = "battlepass_master_reward_config";

    /// <summary>Leaves from the ground to the roof.</summary>
    public int GetMaxTier() => GetRewardData().Length;

    /// <summary>What leads to the next leaf.</summary>
    public ProtoBattlePassMilestoneItem? CurrentMiletone => GetMilestoneDataByTier(CurrMilestoneTier);

    private ProtoBattlePassRewardItem[] GetRewardData() => Tuning<ProtoBattlePassReward>(BATTLEPASS_REWARD_TUNING_SETTING, "RewardData")?.rewards ?? [];
    private ProtoBattlePassSeasonalTaskItem[] GetSeasonalTasks() => Tuning<ProtoBattlePassSeasonalTask>(SeasonalSetting, "SeasonalTaskData")?.tasks ?? [];

    /// <param name="tier">So many leaves have grown.</param>
    public ProtoBattlePassMilestoneItem? GetMilestoneDataByTier(int tier) =>
        Array.Find(Tuning<ProtoBattlePassMilestone>(LeavesSetting, "MilestoneTierData")?.milestones ?? [], step => step.tier == tier);

    private ProtoBattlePassDailyTaskItem? GetDailyTaskForTheDay()
    {
        if (Tuning<ProtoBattlePassDailyTask>(DailySetting, "DailyTaskData")?.tasks is not { Length: > 0 } days) return null;
        var today = Array.Find(days, day => day.day == AtDay);
        if (today == null) JXDebugLog.SplunkLog($"[BattlePass]: Could not find daily tasks for day {AtDay}", "BattlePass");
        return today;
    }

    private T? Tuning<T>(string setting, string what) where T : ProtoData
    {
        var id = $"{(string)JXProtoDatabase.GetSetting(setting)}_{Bucket}";
        var record = JXProtoDatabase.GetDataByTypeAndId<T>(id);
        if (record == null) JXDebugLog.SplunkLog($"[BattlePass] could not find {what} for tuning {id}", "BattlePass");
        return record;
    }
}
