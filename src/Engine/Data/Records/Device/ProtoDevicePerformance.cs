using MarzelMatch.Data;

/// <summary>The performance profile of one device model.</summary>
[ProtoDerivedFromData(360)]
public class ProtoDevicePerformance : ProtoData
{
    [Field(2)] public string? model { get; set; }
    [Field(3)] public ProtoDevicePerformanceLevel devicePerformanceLevel { get; set; }
    [Field(4)] public int resolutionScaleOverride { get; set; }
    [Field(5), NoEffect("devicePerformanceLevel says it")] public int qualitySettingOverride { get; set; }
    [Field(6)] public bool renderToTexture { get; set; }
    [Field(7)] public int DPICap { get; set; }
    [Field(8)] public bool lockDPL { get; set; }
    [Field(9)] public bool useLowResImpactText { get; set; }
    [Field(10)] public bool useReducedAudio { get; set; }
    [Field(11)] public bool forceNoShadow { get; set; }
    [Field(12)] public ProtoDevicePerformanceLevel factoryDevicePerformanceLevel { get; set; }
    [Field(13), NoEffect("no desktop's display has a notch")] public bool hasNotch { get; set; }
    [Field(14), NoEffect("devicePerformanceLevel says it")] public ProtoQualityLevel qualityLevel { get; set; }
    [Field(15)] public bool forceNoMemoryPooling { get; set; }
    [Field(16)] public bool forceNoAssetCaching { get; set; }
}
