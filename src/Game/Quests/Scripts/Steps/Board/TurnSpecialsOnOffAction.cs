/// <summary>Which special pieces a match may leave behind.</summary>
public sealed class TurnSpecialsOnOffAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FTUEManager.Instance.OrNull()?.TurnSpecialsOnOff(GetBool(1), GetBool(2), GetBool(3), GetBool(4));
}
