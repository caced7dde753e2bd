using MarzelMatch.Data;

/// <summary>As what an event counts whose points come from whatever the player does.</summary>
[ProtoDerivedFromData(863)]
public class TrackingEvent_ScoreData : BaseEvent_ScoreData
{
    [Field(1)] public TrackingEventType eventType { get; set; }

    /// <summary>Under which it is counted.</summary>
    [Field(2)] public string statId { get; set; } = "";
}
