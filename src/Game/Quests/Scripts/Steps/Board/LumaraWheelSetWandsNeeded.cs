/// <summary>
/// Takes the legend meter's goal count from parameter 1; without a LegendsManager nothing happens.
/// </summary>
public sealed class LumaraWheelSetWandsNeeded(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => LegendsManager.Instance.OrNull()?.SetMeterGoalCount(GetInt(1));
}
