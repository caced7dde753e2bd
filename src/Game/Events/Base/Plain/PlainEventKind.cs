using Orvane.Core.Util;

/// <summary>An event that nobody has to join: one sheet tells of it, and from then on it holds until its time is up.</summary>
public abstract class PlainEventKind<TContext> : EventKind<EventTrigger, TContext>, IPlainEvent where TContext : EventTypeContext, new()
{
    public override string DlcLevelUnlockSettingId => "gather_event_master_dlc_level_lock";

    public override void OpenFromHome() => ShowEventMainDialog();

    public virtual bool ShowEventMainDialog()
    {
        if (EventContext.ActivateEvent() == null) return false;
        var dialog = new EventInfoDialog(EventContext, MakeInfoScene(), PlayText);
        Dialogs.Open(dialog).OnCompleted(() =>
        {
            if (!dialog.IsStarted) return;
            TrackPage("motd_click");
            GoToLevel();
        });
        if (!dialog.Exists()) return false;
        TrackPage("motd_view");
        GetState()?.StartEventIfEligible();
        return true;
    }

    public virtual void End() { }

    /// <summary>For <see cref="EventInfoDialog"/>.</summary>
    protected abstract Element MakeInfoScene();

    protected virtual void TrackPage(string what) { }

    protected override void Configure(SolidMachine<EventTrigger> machine)
    {
        machine.State<PlainEvent_NotStartedState>().On(EventTrigger.ActivateForAll).GoesTo<PlainEvent_ActiveForAllState>();
        machine.State<PlainEvent_ActiveForAllState>().On(EventTrigger.ResetEvent).GoesTo<PlainEvent_NotStartedState>()
            .On(EventTrigger.ActivateForMe).GoesTo<PlainEvent_ActiveForMeState>();
        machine.State<PlainEvent_ActiveForMeState>()
            .On(EventTrigger.ResetEvent)
            .GoesTo<PlainEvent_NotStartedState>()
            .On(EventTrigger.StartEvent)
            .GoesTo<PlainEvent_ActiveState>();
        machine.State<PlainEvent_ActiveState>().On(EventTrigger.ResetEvent).GoesTo<PlainEvent_NotStartedState>();
    }
}
