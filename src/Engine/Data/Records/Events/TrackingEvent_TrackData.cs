using MarzelMatch.Data;

/// <summary>Which deeds loosen a knot.</summary>
[ProtoDerivedFromData(861)]
public class TrackingEvent_TrackData : BaseEvent_TrackingData
{
    /// <summary>The first that fits counts.</summary>
    [Field(1)] public TrackingInfo[]? trackingInfo { get; set; }

    /// <summary>The boxes are tied up anew each day.</summary>
    [Field(2)] public bool dailyRewardReset { get; set; }
}
