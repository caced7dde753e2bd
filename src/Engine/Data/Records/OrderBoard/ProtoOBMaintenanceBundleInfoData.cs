using MarzelMatch.Data;

/// <summary>A content bundle of the order board's maintenance.</summary>
[ProtoDerivedFromData(744)]
public class ProtoOBMaintenanceBundleInfoData : ProtoData
{
    [Field(2)] public string? bundleName { get; set; }
    [Field(3), NoEffect] public int groupNum { get; set; }
}
