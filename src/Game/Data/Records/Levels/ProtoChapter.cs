using MarzelMatch.Data;

/// <summary>A chapter of the level map: a stretch of levels of one region.</summary>
[ProtoDerivedFromData(450)]
public class ProtoChapter : ProtoData
{
    [Field(2), ProtoIdReferenceValidator(typeof(ProtoRegion))] public string? regionName { get; set; }
    [Field(3)] public int firstLevel { get; set; } // level number of the chapter's first level
    [Field(4)] public int levelCount { get; set; } // the chapter covers firstLevel to firstLevel + levelCount - 1
    [Field(5)] public string? nameLocKey { get; set; }
    [Field(6)] public string? iconName { get; set; }
    [Field(7)] public string? backgroundName { get; set; }
    [Field(8)] public bool isFuture { get; set; } // not yet released; never the chapter of a level
}
