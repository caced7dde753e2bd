using MarzelMatch.Data;

/// <summary>A story conversation, played as its list of actions in order.</summary>
[ProtoDerivedFromData(602)]
[ProtoConversationValidator]
public class ProtoConversation : ProtoData
{
    [Field(2)] public ProtoConversationAction[]? actions { get; set; }
    [Field(3)] public string? bgTextureName { get; set; }
    [Field(4)] public string? musicId { get; set; }
    [Field(5), NoEffect("a background always fills its place")] public bool bgTextureOffset { get; set; }
    [Field(6)] public bool useBreakingNewsDialog { get; set; }
}
