using MarzelMatch.Data;

/// <summary>One action of a conversation.</summary>
public class ProtoConversationAction
{
    [Field(1)] public ConversationActionType actionType { get; set; }
    [Field(2)] public string? actionParam { get; set; }
    [Field(3)] public string? param1 { get; set; }
    [Field(4)] public string? param2 { get; set; }
    [Field(5)] public string? param3 { get; set; }
    [Field(6)] public string? milestoneStat { get; set; }
}
