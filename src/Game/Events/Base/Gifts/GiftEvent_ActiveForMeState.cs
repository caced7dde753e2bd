public class GiftEvent_ActiveForMeState : BaseEvent_ActiveForMeState<EventTrigger, GiftEventContext>
{
    protected override bool ShowDialog() => _manager is IGiftEvent kind && kind.ShowEventInfoDialog();

    protected override void OnStartEvent()
    {
        _context!.Join();
        Fire(EventTrigger.StartEvent);
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
