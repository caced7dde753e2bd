namespace CoreRack;

public sealed partial class RackTarget
{
    /// <summary>A goal for one thing on its way to the slot of the display that counts such things.</summary>
    public static RackTarget ForCondition(RackDef rackDef, RackWinLose.Condition condition, string className) => new(rackDef)
    {
        bIsFakeTarget = false,
        Goal = condition._value,
        FlyToUI = $"CollectorMaster{condition._collectorIndex + 1}",
        CollectMethod = CollectType.FlyTo,
        ClassName = className,
    };
}
