using MarzelMatch.Data;

/// <summary>A decoration for a socket.</summary>
[ProtoDerivedFromData(591)]
public class ProtoSocketItem : ProtoData
{
    [Field(2)] public string? socketId { get; set; } // id of the ProtoSocket the item belongs to
    [Field(3)] public string? itemTemplateName { get; set; }
    [Field(4)] public string? costItem { get; set; }
    [Field(5)] public int costAmount { get; set; }
    [Field(6)] public int levelUnlock { get; set; }
    [Field(7)] public int teaseEarly { get; set; } // shown this many levels before levelUnlock
    [Field(8)] public int sortKey { get; set; } // second to levelUnlock
    [Field(9)] public string? marketTemplateName { get; set; }
    [Field(10)] public string? uiTemplateName { get; set; }
    [Field(12)] public ProtoExpression? buyableExpression { get; set; }
    [Field(13)] public bool keystoneItem { get; set; }
    [Field(14)] public ProtoSocketItemDependency[]? dependencies { get; set; }
}
