using Orvane.Core.Util;

/// <summary>A state that knows its kind, and what is known about the player's part in it.</summary>
public abstract class BaseEvent_State<TriggerType, ContextType>
    : BaseEvent_BaseState, ISolidState where TriggerType : struct, Enum where ContextType : class, IEventTypeContext
{
    private const string kTransitionEnter = "Entering";
    private const string kTransitionExit = "Exiting";
    private const int kSampleRate = 1;

    protected SolidMachine<TriggerType>? _machine;
    protected ContextType? _context;
    protected EventTypeManager? _manager;

    public override EventTypeManager? EventTypeManager => _manager.OrNull();

    /// <summary>The publisher hears when players come here and when they go; not that a game was loaded here.</summary>
    protected virtual bool IsReported => false;

    public void EnteringFromStorage(object? context)
    {
        if (Take(context)) DoEnteringFromStorage();
    }

    public void Entering(object? context)
    {
        if (!Take(context)) return;
        if (IsReported) SplunkLogEventTransition(kTransitionEnter);
        DoEntering();
    }

    public void Exiting(object? context)
    {
        if (!Take(context)) return;
        DoExiting();
        if (IsReported) SplunkLogEventTransition(kTransitionExit);
    }

    /// <summary>The game was loaded in this state.</summary>
    protected virtual void DoEnteringFromStorage() { }
    protected virtual void DoEntering() { }
    protected virtual void DoExiting() { }

    /// <summary>What the state doesn't know is ignored.</summary>
    protected void Fire(TriggerType trigger)
    {
        if (_machine?.CurrentState != null) _machine.Trigger(trigger);
    }

    /// <summary>All kinds have a few triggers of the same names.</summary>
    protected void Fire(string trigger) => Fire(Enum.Parse<TriggerType>(trigger));

    private void SplunkLogEventTransition(string transition) => JXDebugLog.SplunkLogSampled(
        $"event={GetType().Name}&transition={transition}&eventId={_context?.CurrentEventId ?? "null"}", "EventTransition", "",
        "EventTrasnsitionSampleRate", kSampleRate);

    private bool Take(object? context)
    {
        _context = context as ContextType;
        _machine = _context?.Machine as SolidMachine<TriggerType>;
        _manager = _context?.manager;
        return _machine != null;
    }
}
