using MarzelMatch.Data;

/// <summary>The rewards of the event's third leg.</summary>
[ProtoDerivedFromData(758)]
public class ProtoGoldenTicketLeg3RewardData : ProtoData
{
    [Field(2)] public KeyValuePair<string, int>[]? rewardInfo { get; set; } // reward ids and amounts
}
