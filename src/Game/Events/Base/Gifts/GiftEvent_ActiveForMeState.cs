public class GiftEvent_ActiveForMeState : BaseEvent_ActiveForMeState<EventTrigger, GiftEventContext>
{
    protected override bool ShowDialog() => _manager is IGiftEvent kind && kind.ShowEventInfoDialog();

    protected override void OnStartEvent()
    {
        if (_context!.Join()) (_manager as IGiftEvent)?.Begin();
        Fire(EventTrigger.StartEvent);
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
