/// <summary>The machine brings a slingshot, so that it can be tried.</summary>
public sealed class LoadSlingShotOnRack(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GameSession.Rack.OrNull()?.Bonuses.AwardOrderBoardMachineGoalReward(RackBonuses.BOOST_SLINGSHOT, true, Vector2.Zero);
}
