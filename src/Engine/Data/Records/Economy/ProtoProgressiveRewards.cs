/*
 * Holds a daily reward whose three numbers can be tuned from outside. Each getter passes the
 * beginning of a list's name and the record's own default to Tuned, which picks the entry at
 * qrtIndex. Callers should use the getters, since the default fields ignore the tuning.
 */
using MarzelMatch.Data;

/// <summary>A progressive daily reward; its remotely tuned values are entries of comma-separated lists.</summary>
[ProtoDerivedFromData(400)]
public class ProtoProgressiveRewards : ProtoData
{
    [Field(2)] public int defaultLevelRequirement { get; set; }
    [Field(3)] public int defaultNumReward { get; set; }
    [Field(4)] public int defaultCountDownTimer { get; set; }
    [Field(5), StringReferenceValidator("Dialogs")] public string? rewardHeader { get; set; }
    [Field(6), StringReferenceValidator("Dialogs")] public string? youJustGotMessage { get; set; }
    [Field(7), StringReferenceValidator("Dialogs")] public string? comeBackMessage { get; set; }
    [Field(8)] public int qrtIndex { get; set; }

    public int GetLevelRequirement() => Tuned("progressiveReward_levelRequirement_", defaultLevelRequirement);

    public int GetNumReward() => Tuned("progressiveReward_dailyGiftAmount_", defaultNumReward);

    public int GetCountDownTime() => Tuned("progressiveReward_countdownTimer_", defaultCountDownTimer);

    /// <summary>The publisher can change the values of all such rewards in one list.</summary>
    private int Tuned(string list, int own)
    {
        // The setting's text ends the list's name, so each variant has its own three lists.
        var values = JXQRuntime.GetOrDefault(list + (string)JXProtoDatabase.GetSetting("progressive_reward_variant"), "").Split(',');
        // As uint a negative index becomes huge, so one comparison rules out both ends. With
        // "5,10,15", index 1 gives 10, while 3 or -1 gives the record's own value.
        return (uint)qrtIndex < (uint)values.Length ? StringUtil.ParseInt(values[qrtIndex], own) : own;
    }
}
