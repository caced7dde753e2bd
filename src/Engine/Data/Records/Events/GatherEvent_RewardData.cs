/*
 * Reward tiers that name one fixed override setting, the same for every record.
 */
using MarzelMatch.Data;

[ProtoDerivedFromData(840)]
public class GatherEvent_RewardData : EventTierData
{
    public override string OverrideSettingId => "gather_event_override_tier_gather_amount_id";
}
