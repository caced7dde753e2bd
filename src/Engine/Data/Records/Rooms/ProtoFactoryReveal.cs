using MarzelMatch.Data;

/// <summary>A factory revealed at a socket when the player reaches a level.</summary>
[ProtoDerivedFromData(596)]
public class ProtoFactoryReveal : ProtoData
{
    [Field(2)] public int levelThreshold { get; set; }
    [Field(3)] public string? parentSocketId { get; set; }
    [Field(4), ProtoIdReferenceValidator(typeof(ProtoRegion))] public string? regionIdDrag { get; set; }
    [Field(5), ProtoIdReferenceValidator(typeof(ProtoLootTable))] public string? lootTableId { get; set; }
    [Field(6), ProtoIdReferenceValidator(typeof(ProtoQuest))] public string? ftueId { get; set; }
    [Field(7), IconReferenceValidator] public string? completeIcon { get; set; }
    [Field(8)] public FactoryRevealDifficulty difficulty { get; set; }
    [Field(9), NoEffect] public bool showPrelevel { get; set; }
    [Field(10), StringReferenceValidator("Dialogs")] public string? completeItemLocKey { get; set; }
    [Field(11), ProtoIdReferenceValidator(typeof(ProtoRegion))] public string? regionIdSwap { get; set; }
    [Field(12)] public bool forceAutopopDialog { get; set; }
    [Field(15), ProtoIdReferenceValidator(typeof(ProtoQuest))] public string? unlockFtueId { get; set; }
}
