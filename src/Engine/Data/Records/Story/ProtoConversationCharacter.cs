using MarzelMatch.Data;

/// <summary>A character that takes part in conversations.</summary>
[ProtoDerivedFromData(603)]
public class ProtoConversationCharacter : ProtoData
{
    [Field(2)] public string? template { get; set; }
    [Field(3)] public ProtoConversationCharacterState[]? states { get; set; }
    [Field(4), StringReferenceValidator("Dialogs")] public string? nameLocId { get; set; }
    [Field(5), StringReferenceValidator("Dialogs")] public string? altLocId { get; set; }
    [Field(6), NoEffect("everybody speaks from the same paper")] public string? speechBackgroundTrigger { get; set; }
    [Field(7)] public float xOffset { get; set; }
    [Field(8)] public float yOffset { get; set; }
    [Field(9)] public float scale { get; set; }
}
