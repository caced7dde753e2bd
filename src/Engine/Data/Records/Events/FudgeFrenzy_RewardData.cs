using MarzelMatch.Data;

/// <summary>What is baked into the layers of the cake: a gift is reached when so many layers are cut.</summary>
[ProtoDerivedFromData(849)]
public class FudgeFrenzy_RewardData : EventTierData
{
    public override string OverrideSettingId => "";
}
