using MarzelMatch.Data;

/// <summary>The goals of one machine of the order board: pieces and the points each asks for.</summary>
[ProtoDerivedFromData(730)]
public class ProtoOrderBoardMachineGoalData : ProtoData
{
    [Field(2), NoEffect("the record's own id is its name")] public string? machineId { get; set; }
    [Field(3)] public string? iconName { get; set; } // its pictures: -standing, -running, -standing-pencil
    [Field(4)] public int totalGoalCount { get; set; }
    [Field(5)] public string? reward { get; set; }
    [Field(6)] public string? rewardCount { get; set; } // integer as text
    [Field(7)] public string? fruit1 { get; set; }
    [Field(8)] public string? point1 { get; set; }
    [Field(9)] public string? fruit2 { get; set; }
    [Field(10)] public string? point2 { get; set; }
    [Field(11)] public string? fruit3 { get; set; }
    [Field(12)] public string? point3 { get; set; }
    [Field(13)] public string? fruit4 { get; set; }
    [Field(14)] public string? point4 { get; set; }
    [Field(15)] public string? fruit5 { get; set; }
    [Field(16)] public string? point5 { get; set; }
    [Field(17), NoEffect("its texts go by its number")] public string? locMachineNameKey { get; set; }
    [Field(18)] public string? goalIcon { get; set; }
    [Field(19)] public string? rewardIcon { get; set; }
}
