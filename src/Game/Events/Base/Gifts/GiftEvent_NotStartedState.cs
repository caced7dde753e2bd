public class GiftEvent_NotStartedState : BaseEvent_NotStartedState<EventTrigger, GiftEventContext>
{
    /// <summary>Whoever hasn't come by to fetch his gifts of the last one has them all the same.</summary>
    protected override void DoEntering()
    {
        _context!.GrantPendingRewards();
        base.DoEntering();
    }
}
