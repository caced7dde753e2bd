using MarzelMatch.Data;

/// <summary>A region of the level map, with its levels.</summary>
[ProtoDerivedFromData(250)]
public class ProtoRegion : ProtoData, IComparable, IPostLoadFixup
{
    [Field(50), IconReferenceValidator] public string? mainMenuIconName { get; set; }
    [Field(60), StringReferenceValidator("Regions")] public string? nameLocKey { get; set; }
    [Field(70), StringReferenceValidator("Regions")] public string? fictionLocKey { get; set; }
    [Field(80), StringReferenceValidator("Regions")] public string? fictionSolutionLocKey { get; set; }
    [Field(90), NoEffect("its story begins with a sentence on the map, and the map has its music")] public string? ProblemVignetteMusic { get; set; }
    [Field(100), ProtoIdReferenceValidator(typeof(ProtoSound))] public string? SolutionVignetteMusic { get; set; }
    [Field(110), NoEffect] public bool disabled { get; set; }
    [Field(120)] public ProtoArcadeLevel[]? levels { get; set; }
    [Field(130)] public bool omitFromProgression { get; set; } // its levels are numbered within the region

    public int sortIndex { get; set; }

    public int CompareTo(object? obj) =>
        obj is ProtoRegion other ? sortIndex.CompareTo(other.sortIndex) : throw new ArgumentException("Object is not a ProtoRegion");

    public void PostLoadFixup(JXProtoDatabase database)
    {
        foreach (var level in levels ?? []) level.Region = this;
    }
}
