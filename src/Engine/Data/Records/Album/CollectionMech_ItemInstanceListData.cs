using MarzelMatch.Data;

/// <summary>What there is to collect of one kind, in the order of the album.</summary>
[ProtoDerivedFromData(880)]
public class CollectionMech_ItemInstanceListData : ProtoData
{
    /// <summary>The content that all of them share, if they come later than the program.</summary>
    [Field(2)] public string? BaseUIBundleName { get; set; }

    [Field(3)] public CollectionMech_Individual_Instance[]? Instances { get; set; }
}
