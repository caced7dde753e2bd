/// <summary>The machine brings a slingshot, so that it can be tried.</summary>
public sealed class LoadSlingShotOnRack(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => OrderBoardMachineManager.DebugLoadObPowerup(RackBonuses.BOOST_SLINGSHOT, true, Vector2.Zero);
}
