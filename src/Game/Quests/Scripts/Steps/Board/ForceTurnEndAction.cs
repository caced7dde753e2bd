/// <summary>The player's turn against an opponent is over.</summary>
public sealed class ForceTurnEndAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => RackActionTurnEnd.QueueAction(GameSession.Rack!, null, .5f);
}
