/*
 * Holds a point value for each of seven tools and hands them out as pairs of tool id and points.
 * Points is put together from the fields at each reading, so it follows later changes to them. A
 * new tool needs both a field with an unused number and an entry in that list; with the field
 * alone, its value would never show up in Points.
 */
using MarzelMatch.Data;

/// <summary>How much the use of each tool counts for what is usual for a player.</summary>
[ProtoDerivedFromData(951)]
public class PowerUpUsageTuning_InstanceData : ProtoData
{
    [Field(1)] public int powerup_surprisebox_points { get; set; }
    [Field(2)] public int powerup_taffyshower_points { get; set; }
    [Field(3)] public int powerup_crossbeam_points { get; set; }
    [Field(4)] public int powerup_shovel_points { get; set; }
    [Field(5)] public int powerup_basket_points { get; set; }
    [Field(6)] public int powerup_rowclear_points { get; set; }
    [Field(7)] public int powerup_super_plump_points { get; set; }

    /// <summary>By the tools' ids.</summary>
    public IEnumerable<KeyValuePair<string, int>> Points =>
    [
        new("powerup_surprisebox", powerup_surprisebox_points),
        new("powerup_taffyshower", powerup_taffyshower_points),
        new("powerup_crossbeam", powerup_crossbeam_points),
        new("powerup_shovel", powerup_shovel_points), new("powerup_basket", powerup_basket_points), new("powerup_rowclear", powerup_rowclear_points),
        new("powerup_super_plump", powerup_super_plump_points),
    ];
}
