/// <summary>It begins for the player with the sheet that tells him of it.</summary>
public class PlainEvent_ActiveForMeState : BaseEvent_ActiveForMeState<EventTrigger, EventTypeContext>
{
    protected override bool ShowDialog()
    {
        if (_manager is not IPlainEvent kind || !kind.ShowEventMainDialog()) return false;
        kind.Begin();
        Fire(EventTrigger.StartEvent);
        JXGameManager.SaveUserBlobImmediate(true);
        return true;
    }

    /// <summary>Nobody joins by himself.</summary>
    protected override void OnStartEvent() { }
}
