/// <summary>A friend lends something in the middle of a level, as soon as there is one.</summary>
public sealed class NeighborBoostAwardBoost(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update()
    {
        if (NeighborBoostManager.Instance.OrNull() is not { } friends)
        {
            Complete();
            return;
        }

        if (GameSession.Rack.OrNull() is not { WinLose.IsOver: false }) return;
        friends.AwardBoost();
        Complete();
    }
}
