using Orvane.Core.Util;

/// <summary>
/// What all kinds of events share: a state machine that starts when the saved game is there, and the section in which it is saved. A kind adds its states
/// in <see cref="Configure"/>, its counters in its context, and the rules that only it has.
/// </summary>
public abstract class EventKind<TTrigger, TContext> : EventTypeManager where TTrigger : struct, Enum where TContext : EventTypeContext, new()
{
    private const string StateKey = "State";
    private const string ContextKey = "Context";

    private readonly SolidMachine<TTrigger> _machine;

    /// <summary>What was saved last, until the machine runs: a save that comes before must not lose it.</summary>
    private JsonMap? _restored;

    protected EventKind()
    {
        EventContext = new() { manager = this };
        EventContext.Machine = _machine = new(EventContext);
    }

    public TContext EventContext { get; private set; }

    public override IEventTypeContext? Context
    {
        get => EventContext;
        protected set => EventContext = (TContext)value!;
    }

    public override BaseEvent_BaseState? GetState() => _machine.CurrentState as BaseEvent_BaseState;

    /// <summary>What the current state doesn't know is ignored.</summary>
    public void Fire(TTrigger trigger)
    {
        if (_machine.CurrentState != null) _machine.Trigger(trigger);
    }

    public override BlobSaveDictionary? GetBlobDataToSave()
    {
        // The first state may already give what was owed, and save that.
        if (GetState() is { } state)
        {
            var data = new BlobSaveDictionary { { StateKey, state.GetType().FullName }, { ContextKey, EventContext.GetBlobDataToSave() } };
            SaveBeside(data);
            return data;
        }

        return _restored != null ? new(((System.Collections.IDictionary)_restored).GetEnumerator(), true) : null;
    }

    public override void RestoreFromBlobData(JsonMap data)
    {
        _machine.Stop(); // a save can also come while the game runs
        _restored = data;
        if (data.GetValueOrDefault(ContextKey) is JsonMap context) EventContext.RestoreFromBlobData(context);
        RestoreBeside(data);
    }

    public override void GoOnWithRunning()
    {
        if (GetState() is not { } state || !EventContext.GoOnWithRunning(state.GetType().FullName!)) return;
        _machine.Stop();
        _machine.Start();
    }

    /// <summary>What a kind saves beside its state and its context.</summary>
    protected virtual void SaveBeside(BlobSaveDictionary data) { }

    /// <summary>Comes after the context.</summary>
    protected virtual void RestoreBeside(JsonMap data) { }

    /// <summary>Names the states and what leads from one to another. The first is the one in which the kind begins.</summary>
    protected abstract void Configure(SolidMachine<TTrigger> machine);

    protected override void OnCreated()
    {
        base.OnCreated();
        _machine.OnInvalidTrigger(static (_, _) => { });
        Configure(_machine);
        _machine.Transitioned += OnTransitioned;
        JXEntityChunkManager.LoadAddedEntitiesComplete += StartMachine;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        JXEntityChunkManager.LoadAddedEntitiesComplete -= StartMachine;
        _machine.Transitioned -= OnTransitioned;
        _machine.Stop();
    }

    private void StartMachine()
    {
        if (_machine.CurrentState != null) return;
        _machine.SetStateFromStorage(EventContext.GoOn(_restored == null ? "" : OrvaneUtil.GetOrDefault(_restored, StateKey, "")!));
        try
        {
            _machine.Start();
        }
        finally
        {
            _restored = null;
        }
    }

    private void OnTransitioned(object? sender, TransitionedEventArgs args)
    {
        if (GetState() is { } state) EventManager.RaiseEventTransition(EventContext, state);
    }
}
