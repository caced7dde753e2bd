public sealed class LumaraWheelSetWandsNeeded(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => LegendsManager.GetInstance.OrNull()?.SetMeterGoalCount(GetInt(1));
}
