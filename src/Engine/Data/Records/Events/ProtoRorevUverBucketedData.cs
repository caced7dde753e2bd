using MarzelMatch.Data;

/// <summary>A table of bucket tunings.</summary>
[ProtoDerivedFromData(753)]
public class ProtoRorevUverBucketedData : ProtoData
{
    [Field(2)] public ProtoRorevUverBucketedDataItem[]? bucketedData { get; set; }
}
