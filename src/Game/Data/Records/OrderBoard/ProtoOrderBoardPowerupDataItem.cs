using MarzelMatch.Data;

/// <summary>A power-up with its price in gears.</summary>
public class ProtoOrderBoardPowerupDataItem
{
    [Field(1)] public string? powerupId { get; set; }
    [Field(2)] public string? powerupName { get; set; }
    [Field(3)] public int gearsRequired { get; set; }
}
