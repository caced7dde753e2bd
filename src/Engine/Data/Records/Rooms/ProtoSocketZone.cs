using MarzelMatch.Data;

/// <summary>A zone of sockets.</summary>
[ProtoDerivedFromData(594)]
public class ProtoSocketZone : ProtoData
{
    [Field(2)] public int levelThreshold { get; set; }
    [Field(3)] public string? parentSocketId { get; set; }
    [Field(4)] public int zoneNumber { get; set; } // its sockets name it as their zoneNum
    [Field(5), ProtoIdReferenceValidator(typeof(ProtoQuest))] public string? ftueId { get; set; }
    [Field(6)] public string? iconName { get; set; }
    [Field(7)] public KeyValuePair<string, int>[]? RewardInfo { get; set; }
    [Field(8), NoEffect] public int cxpLevel { get; set; }

    public HashSet<ProtoSocket>? ProtoSockets { get; set; }
}
