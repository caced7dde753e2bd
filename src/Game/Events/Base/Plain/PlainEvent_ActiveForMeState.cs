/// <summary>It begins for the player with the sheet that tells him of it.</summary>
public class PlainEvent_ActiveForMeState : BaseEvent_ActiveForMeState<EventTrigger, EventTypeContext>
{
    protected override bool ShowDialog() => _manager is IPlainEvent kind && kind.ShowEventMainDialog();

    protected override void OnStartEvent()
    {
        _context!.Join();
        Fire(EventTrigger.StartEvent);
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
