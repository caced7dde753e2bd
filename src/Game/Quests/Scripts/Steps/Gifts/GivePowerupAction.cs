public sealed class GivePowerupAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GamePowerupManager.Instance.OrNull()?.SetFreePowerup(GetText(1), GetInt(2));
}
