/// <summary>A power-up with its price in gears.</summary>
public class ProtoOrderBoardPowerupDataItem
{
    public string? powerupId { get; set; }
    public string? powerupName { get; set; }
    public int gearsRequired { get; set; }
}
