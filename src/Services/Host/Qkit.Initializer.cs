namespace Orvane.Qkit;

public sealed partial class Qkit
{
    /// <summary>Factories ask it for what they need.</summary>
    public sealed class Initializer
    {
        private readonly BuilderState _builder;
        private readonly QkitState _state;
        private readonly Stack<Type> _cycleStack = [];

        internal Initializer(BuilderState builder) => (_builder, _state) = (builder, new QkitState(builder.InstancesDisposalActions));

        /// <summary>Heard for all containers, with the type's full name.</summary>
        public static event Action<string>? OnTypeConstructionStarted;

        /// <inheritdoc cref="OnTypeConstructionStarted"/>
        public static event Action<string>? OnTypeConstructionFinished;

        public object? Get(Type type)
        {
            ArgumentNullException.ThrowIfNull(type);
            if (_state.Instances.TryGetValue(type, out var instance)) return instance;
            if (!_builder.FactoryMethods.TryGetValue(type, out var factory)) throw NotRegistered(type);
            if (_cycleStack.Contains(type))
                throw new InvalidOperationException(
                    $"Cycle detected when executing factory for {type.Name}\n{string.Join(" -> ", _cycleStack.Append(type).Select(static entry => entry.Name))}");
            Tell(OnTypeConstructionStarted, type);
            _cycleStack.Push(type);
            try
            {
                instance = factory(this);
                foreach (var decorator in _builder.DecoratorLists.GetValueOrDefault(type) ?? []) instance = decorator(this, instance);
                _state.Instances[type] = instance;
                _state.InstancesCreatedOrder.Push((type, instance));
            }
            finally
            {
                _cycleStack.Pop();
            }

            Tell(OnTypeConstructionFinished, type);
            return instance;
        }

        public T? Get<T>() => (T?)Get(typeof(T));

        /// <summary>Runs before the instance of that type is disposed of.</summary>
        public void OnDispose(Type type, Action action) => Add(_state.InstancesDisposalActions, type, action);

        public void OnDispose<T>(Action action) => OnDispose(typeof(T), action);

        internal Qkit Build()
        {
            foreach (var type in _builder.FactoryMethods.Keys.ToArray()) Get(type);
            return new Qkit(_state);
        }

        private static void Tell(Action<string>? listeners, Type type)
        {
            foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Try(() => listener(type.FullName!));
        }
    }
}
