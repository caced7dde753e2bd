using MarzelMatch.Data;

/// <summary>One way up, in the order in which they lie beside each other.</summary>
public class AdventurePathData
{
    [Field(1)] public string? PathId { get; set; }

    /// <summary>The region whose levels are played on it.</summary>
    [Field(2), ProtoIdReferenceValidator(typeof(ProtoRegion))] public string? DefaultLevelSet { get; set; }

    /// <summary>Others that may take its place.</summary>
    [Field(3)] public string[]? SupportedLevelSets { get; set; }

    /// <summary>How one of its steps is called.</summary>
    [Field(4)] public string? LocNodeName { get; set; }

    [Field(5), IconReferenceValidator] public string? IconSpriteName { get; set; }
    [Field(6), ProtoIdReferenceValidator(typeof(ProtoSound))] public string? MusicID { get; set; }
    [Field(7)] public string? PathLocKey { get; set; }
    [Field(8)] public string? PathDescriptionLocKey { get; set; }
    [Field(9)] public EPathLayout PathLayout { get; set; }
}
