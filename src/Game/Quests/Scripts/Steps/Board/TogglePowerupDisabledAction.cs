/// <summary>
/// Disables the powerup named in text 1 when bool 2 is true, and lifts that when false.
/// </summary>
public sealed class TogglePowerupDisabledAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GamePowerupManager.Instance.OrNull()?.SetPowerupDisabled(GetText(1), GetBool(2));
}
