using MarzelMatch.Data;

/// <summary>A spot of a room where a decoration can be placed.</summary>
[ProtoDerivedFromData(593)]
public class ProtoSocket : ProtoData
{
    [Field(2)] public bool keystoneSocket { get; set; }
    [Field(3)] public int levelThreshold { get; set; }
    [Field(4)] public string? parentSocketId { get; set; } // id of the parent ProtoSocket
    [Field(5)] public string? defaultSocketItemId { get; set; }
    [Field(7)] public int costAmount { get; set; }
    [Field(8)] public bool suppressMarket { get; set; }
    [Field(10), ProtoIdReferenceValidator(typeof(ProtoQuest))] public string? ftueId { get; set; }
    [Field(11)] public string? grantedSocketItemId { get; set; }
    [Field(12)] public bool alwaysMaterialize { get; set; }
    [Field(13), ProtoIdReferenceValidator(typeof(ProtoQuest))] public string? purchaseFtueId { get; set; }
    [Field(14)] public string? memberGroupId { get; set; }
    [Field(15)] public string? dependentGroupId { get; set; }
    [Field(16)] public bool skipPurchase { get; set; }
    [Field(18)] public bool noArt { get; set; }
    [Field(19)] public int zoneNum { get; set; } // number of the zone that holds the socket
    [Field(20)] public string? stageKey { get; set; }
    [Field(21)] public int stageId { get; set; }
    [Field(22)] public bool hidePadlock { get; set; }
    [Field(23)] public int cxpLevel { get; set; }
    [Field(24)] public string? maintenanceSocketIDs { get; set; }
    [Field(25)] public string? overrideSocketID { get; set; }
    [Field(26)] public float deltaX { get; set; }
    [Field(27)] public float deltaY { get; set; }
    [Field(28)] public float deltaZ { get; set; }
    [Field(30)] public string[]? previewChildSockets { get; set; }
}
