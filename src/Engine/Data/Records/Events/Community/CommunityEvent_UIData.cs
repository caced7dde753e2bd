using MarzelMatch.Data;

/// <summary>How an event looks that neighbours share.</summary>
[ProtoDerivedFromData(8474, typeof(BaseEvent_UIData))]
public class CommunityEvent_UIData : BaseEvent_UIData
{
    /// <summary>The keys of what teams are called.</summary>
    [Field(50)] public string[] TeamNames { get; set; } = [];
}
