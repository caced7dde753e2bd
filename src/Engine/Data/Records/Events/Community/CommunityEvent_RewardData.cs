using MarzelMatch.Data;

/// <summary>What neighbours get who cook together. Its tiers are for the keenest of the week, one for each sort of team.</summary>
[ProtoDerivedFromData(847)]
public class CommunityEvent_RewardData : EventTierData
{
    [Field(2)] public CommunityEvent_QuestItemData[] quests { get; set; } = [];

    /// <summary>When the team has filled no kettle.</summary>
    [Field(3)] public ConsolationRewardItemData[] ConsolationRewards { get; set; } = [];

    public override string OverrideSettingId => "community_event_override_tier_community_amount_id";
}
