using MarzelMatch.Data;

/// <summary>The boxes of an event, and what lies in them.</summary>
[ProtoDerivedFromData(862)]
public class TrackingEvent_RewardData : BaseEvent_RewardData
{
    [Field(1)] public TrackingBox[]? boxes { get; set; } // the first to open stands first
}
