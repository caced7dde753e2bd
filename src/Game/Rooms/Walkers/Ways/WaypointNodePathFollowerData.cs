/// <summary>How somebody goes on from a waypoint: what he does on leaving it, and how fast he is up to the next one.</summary>
public sealed record WaypointNodePathFollowerData(
    string Trigger = "", ESpeedAdjustmentType SpeedAdjustmentType = ESpeedAdjustmentType.Restore, float SpeedAdjustmentValue = 0)
{
    public float GetSpeed(float baseSpeed) => SpeedAdjustmentType switch
    {
        ESpeedAdjustmentType.Restore => baseSpeed,
        ESpeedAdjustmentType.Set => SpeedAdjustmentValue,
        ESpeedAdjustmentType.Multiply => baseSpeed * SpeedAdjustmentValue,
        _ => 0,
    };
}

public enum ESpeedAdjustmentType
{
    Restore = 0,
    Set = 1,
    Multiply = 2,
}
