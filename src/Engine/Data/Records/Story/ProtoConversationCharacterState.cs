using MarzelMatch.Data;

/// <summary>The animation triggers of one state of a character.</summary>
public class ProtoConversationCharacterState
{
    [Field(1)] public string? stateId { get; set; }
    [Field(2)] public string? headTrigger { get; set; }
    [Field(3)] public string? bodyTrigger { get; set; }
    [Field(4)] public string? eyesTrigger { get; set; }
}
