using Orvane.Core.Util;

/// <summary>A kind of event with nothing but what all share.</summary>
public class ToyEvent : ToyEventKind
{
    /// <summary>An event without conditions.</summary>
    public static BaseEvent_InstanceData At(long start, long duration, string name = "Toy001_c001", int levelUnlock = 0) =>
        new(
            new() { id = EventCalendar.NameOf(name), schedule = "Toy", state = EScheduleState.Live, levelUnlock = levelUnlock }, name,
            new(name, start, duration));
}

public abstract class ToyEventKind : EventKind<ToyTrigger, ToyContext>
{
    public override string EventTypeId => "Toy";
    public override string StatId => "toy";
    protected override string ScheduleId => "Toy";
    public override void OpenFromHome() { }

    protected override void Configure(SolidMachine<ToyTrigger> machine)
    {
        machine.State<Toy_NotStartedState>().On(ToyTrigger.ActivateForAll).GoesTo<Toy_ActiveForAllState>();
        machine.State<Toy_ActiveForAllState>()
            .On(ToyTrigger.ActivateForMe)
            .GoesTo<Toy_ActiveForMeState>()
            .On(ToyTrigger.ResetEvent)
            .GoesTo<Toy_NotStartedState>();
        machine.State<Toy_ActiveForMeState>().On(ToyTrigger.StartEvent).GoesTo<Toy_ActiveState>().On(ToyTrigger.ResetEvent).GoesTo<Toy_NotStartedState>();
        machine.State<Toy_ActiveState>().On(ToyTrigger.ResetEvent).GoesTo<Toy_NotStartedState>();
    }
}

public enum ToyTrigger { ActivateForAll, ActivateForMe, StartEvent, ResetEvent }

public class ToyContext : EventTypeContext;

public class Toy_NotStartedState : BaseEvent_NotStartedState<ToyTrigger, ToyContext>;

public class Toy_ActiveForAllState : BaseEvent_ActiveForAllState<ToyTrigger, ToyContext>;

public class Toy_ActiveForMeState : BaseEvent_ActiveForMeState<ToyTrigger, ToyContext>
{
    protected override void OnStartEvent()
    {
        _context!.ActivateEvent();
        Fire(ToyTrigger.StartEvent);
    }

    protected override bool ShowDialog() => false;
}

public class Toy_ActiveState : BaseEvent_State<ToyTrigger, ToyContext>
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;

    protected override void DoEnteringFromStorage() => DoEntering();
    protected override void DoEntering() => JXEngineNotifications.PeriodicUpdate30sec += Look;
    protected override void DoExiting() => JXEngineNotifications.PeriodicUpdate30sec -= Look;

    private void Look()
    {
        if (!_context!.IsCurrentEventAvailableForAll()) Fire(ToyTrigger.ResetEvent);
    }
}
