namespace Orvane.Qkit;

/// <summary>
/// One instance of each type that a <see cref="Builder"/> was told about, made in the order in which they need each other. Exactly the type counts,
/// not what it derives from.
/// </summary>
public sealed partial class Qkit : IDisposable
{
    private readonly QkitState _state;

    private Qkit(QkitState state) => _state = state;

    public delegate T Factory<out T>(Initializer initializer);

    /// <summary>Gives the instance that is kept: the same one, or another around it.</summary>
    public delegate T Decorator<T>(Initializer initializer, T instance);

    public object? Get(Type type)
    {
        ArgumentNullException.ThrowIfNull(type);
        return _state.Instances.TryGetValue(type, out var instance) ? instance : throw NotRegistered(type);
    }

    public T? Get<T>() => (T?)Get(typeof(T));

    /// <summary>The youngest first. What fails there doesn't keep the others.</summary>
    public void Dispose()
    {
        while (_state.InstancesCreatedOrder.TryPop(out var made))
        {
            if (_state.InstancesDisposalActions.Remove(made.Type, out var actions))
            {
                for (var i = actions.Count - 1; i >= 0; i--) Try(actions[i]);
            }

            if (made.Instance is IDisposable disposable) Try(disposable.Dispose);
        }

        _state.Instances.Clear();
        _state.InstancesDisposalActions.Clear();
    }

    private static InvalidOperationException NotRegistered(Type type) =>
        new($"Attempting to get {type.Name} which has not been registered with set or set factory");

    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception)
        {
            // the next one still wants its turn
        }
    }

    private sealed class QkitState(Dictionary<Type, List<Action>> disposalActions)
    {
        public Dictionary<Type, object?> Instances { get; } = [];
        public Stack<(Type Type, object? Instance)> InstancesCreatedOrder { get; } = [];
        public Dictionary<Type, List<Action>> InstancesDisposalActions { get; } = disposalActions.ToDictionary(
            static pair => pair.Key, static pair => pair.Value.ToList());
    }
}
