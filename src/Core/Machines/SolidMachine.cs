namespace Orvane.Core.Util;

/// <summary>
/// A state machine whose states are classes and whose transitions are fired by triggers. Saved games hold the full names
/// of state classes, so renaming one loses them.
/// </summary>
public sealed class SolidMachine<TTrigger>(object? context = null, StateInstantiationMode instantiationMode = StateInstantiationMode.Singleton)
    where TTrigger : notnull
{
    private readonly Dictionary<Type, StateConfiguration> _states = [];
    private readonly Queue<TTrigger> _triggers = new();
    private StateConfiguration? _initial;
    private StateConfiguration? _stored;
    private StateConfiguration? _current;
    private Action<Type, TTrigger>? _invalidTrigger;
    private bool _hasChosenInitial;
    private bool _isProcessing;

    /// <summary>Raised after each transition and after a start in the initial state, not after one from storage.</summary>
    public event EventHandler<TransitionedEventArgs>? Transitioned;

    public object? Context { get; } = context;

    /// <summary>Null before the start and after the stop.</summary>
    public ISolidState? CurrentState { get; private set; }

    /// <summary>What the current state accepts.</summary>
    public IEnumerable<TTrigger> ValidTriggers => _current?.Triggers ?? [];

    /// <summary>The state's configuration, made at the first call. The first state is the initial one unless another is marked.</summary>
    public StateConfiguration State<TState>() where TState : class, ISolidState, new()
    {
        if (_states.TryGetValue(typeof(TState), out var state)) return state;
        state = new StateConfiguration(this, typeof(TState), static () => new TState());
        _states.Add(typeof(TState), state);
        _initial ??= state;
        return state;
    }

    /// <summary>Who hears of a trigger that the current state doesn't accept; without one it is an error.</summary>
    public void OnInvalidTrigger(Action<Type, TTrigger> handler) => _invalidTrigger = handler;

    /// <summary>
    /// The next start goes to the state of this full class name; older saves have it without its namespace. A name that isn't configured changes nothing.
    /// </summary>
    public void SetStateFromStorage(string? className)
    {
        foreach (var state in _states.Values)
        {
            if (className == state.Type.FullName || className == state.Type.Name) _stored = state;
        }
    }

    public void Start()
    {
        if (_initial == null) throw new InvalidOperationException("State machine has no states!");
        var stored = _stored;
        _stored = null;
        // Outside the queue: what the entry triggers happens at once.
        if (stored != null)
        {
            Become(stored);
            CurrentState!.EnteringFromStorage(Context);
            return;
        }
        Become(_initial);
        CurrentState!.Entering(Context);
        Transitioned?.Invoke(this, new TransitionedEventArgs(null, _initial.Type));
    }

    /// <summary>Leaves the current state. What it triggers on its way out is dropped.</summary>
    public void Stop()
    {
        bool wasProcessing;
        lock (_triggers)
        {
            wasProcessing = _isProcessing;
            _isProcessing = true;
        }
        try
        {
            CurrentState?.Exiting(Context);
        }
        finally
        {
            _current = null;
            CurrentState = null;
            lock (_triggers)
            {
                _triggers.Clear();
                _isProcessing = wasProcessing;
            }
        }
    }

    /// <summary>Goes where the current state leads on this trigger; during a transition, as soon as that has ended.</summary>
    public void Trigger(TTrigger trigger)
    {
        if (_current == null) throw new InvalidOperationException("State machine is not started!");
        lock (_triggers)
        {
            _triggers.Enqueue(trigger);
            if (_isProcessing) return;
            _isProcessing = true;
        }
        try
        {
            while (TakeTrigger(out var next)) Process(next);
        }
        catch
        {
            // An error in a state must not leave the machine deaf.
            lock (_triggers) _isProcessing = false;
            throw;
        }
    }

    private bool TakeTrigger(out TTrigger trigger)
    {
        lock (_triggers)
        {
            if (_triggers.TryDequeue(out trigger!)) return true;
            return _isProcessing = false;
        }
    }

    private void Process(TTrigger trigger)
    {
        var source = _current;
        if (source == null) return; // stopped meanwhile
        if (!source.TryGetTarget(trigger, out var targetType))
        {
            if (_invalidTrigger == null) throw new InvalidOperationException($"Trigger {trigger} is not valid for state {source.Type.Name}!");
            _invalidTrigger(source.Type, trigger);
            return;
        }
        var target = _states[targetType];
        CurrentState!.Exiting(Context);
        if (_current != source) return; // stopped on the way out
        Become(target);
        CurrentState!.Entering(Context);
        Transitioned?.Invoke(this, new TransitionedEventArgs(source.Type, target.Type));
    }

    private void Become(StateConfiguration state)
    {
        _current = state;
        CurrentState = state.GetInstance(instantiationMode);
    }

    /// <summary>What a state does on which trigger.</summary>
    public sealed class StateConfiguration
    {
        private readonly SolidMachine<TTrigger> _machine;
        private readonly Func<ISolidState> _create;
        private readonly Dictionary<TTrigger, Type> _targets = [];
        private ISolidState? _instance;

        internal StateConfiguration(SolidMachine<TTrigger> machine, Type type, Func<ISolidState> create)
        {
            _machine = machine;
            Type = type;
            _create = create;
        }

        internal Type Type { get; }
        internal IEnumerable<TTrigger> Triggers => _targets.Keys;

        public StateConfiguration IsInitialState()
        {
            if (_machine._hasChosenInitial) throw new InvalidOperationException("State machine already has an initial state!");
            _machine._hasChosenInitial = true;
            _machine._initial = this;
            return this;
        }

        public TriggerConfiguration On(TTrigger trigger)
        {
            if (_targets.ContainsKey(trigger)) throw new InvalidOperationException($"Trigger {trigger} is already configured for state {Type.Name}!");
            return new TriggerConfiguration(this, trigger);
        }

        internal bool TryGetTarget(TTrigger trigger, out Type target) => _targets.TryGetValue(trigger, out target!);

        internal ISolidState GetInstance(StateInstantiationMode mode) =>
            mode == StateInstantiationMode.PerTransition ? _create() : _instance ??= _create();

        internal StateConfiguration AddTarget<TState>(TTrigger trigger) where TState : class, ISolidState, new()
        {
            _targets.Add(trigger, typeof(TState));
            _machine.State<TState>();
            return this;
        }
    }

    public readonly struct TriggerConfiguration
    {
        private readonly StateConfiguration _state;
        private readonly TTrigger _trigger;

        internal TriggerConfiguration(StateConfiguration state, TTrigger trigger)
        {
            _state = state;
            _trigger = trigger;
        }

        /// <summary>Names the target and returns to the configuration of the state that the transition leaves.</summary>
        public StateConfiguration GoesTo<TState>() where TState : class, ISolidState, new() => _state.AddTarget<TState>(_trigger);
    }
}
