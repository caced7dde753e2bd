/// <summary>
/// Disables all powerups when parameter 1 is true, and lifts that when it is false.
/// </summary>
public sealed class ToggleAllPowerupsDisabledAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GamePowerupManager.Instance.OrNull()?.SetAllPowerupsDisabled(GetBool(1));
}
