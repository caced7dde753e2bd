/// <summary>
/// Empties the legend meter; without a LegendsManager nothing happens.
/// </summary>
public sealed class LumaraWheelResetUserWands(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => LegendsManager.Instance.OrNull()?.EmptyLegendMeter();
}
