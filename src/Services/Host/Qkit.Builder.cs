using System.Reflection;
using System.Runtime.CompilerServices;

namespace Orvane.Qkit;

public sealed partial class Qkit
{
    private static void Add<T>(Dictionary<Type, List<T>> lists, Type type, T entry, [CallerArgumentExpression(nameof(entry))] string? name = null)
    {
        ArgumentNullException.ThrowIfNull(type);
        ArgumentNullException.ThrowIfNull(entry, name);
        if (!lists.TryGetValue(type, out var list)) lists[type] = list = [];
        list.Add(entry);
    }

    /// <summary>Each <see cref="Build"/> makes another container with instances of its own.</summary>
    public sealed class Builder
    {
        private readonly BuilderState _state = new();

        public Builder(QkitSettings settings) => Set(settings);

        public interface ITypeLocator
        {
            IEnumerable<Type> GetTypes();
        }

        /// <summary>All descriptors that the locator knows; without one, those of all modules.</summary>
        public void RegisterAll(ITypeLocator? locator = null)
        {
            foreach (var type in (locator ?? new DefaultTypeLocator()).GetTypes())
                if (!type.IsAbstract && type.IsAssignableTo(typeof(Dependency))) Register(type);
        }

        /// <summary>What it needs comes first, so that it can replace that.</summary>
        public void Register(Type dependency)
        {
            if (!_state.DependenciesRegistered.Add(dependency)) return;
            var descriptor = (Dependency)Activator.CreateInstance(dependency)!;
            foreach (var needed in descriptor.Dependencies) Register(needed);
            descriptor.Init(this);
        }

        public void Register<T>() where T : Dependency => Register(typeof(T));

        public void Set(Type type, object? instance) => SetFactory(type, _ => instance);

        public void Set<T>(T instance) => Set(typeof(T), instance);

        public void SetFactory(Type type, Factory<object?> factory)
        {
            ArgumentNullException.ThrowIfNull(type);
            ArgumentNullException.ThrowIfNull(factory);
            _state.FactoryMethods[type] = factory;
        }

        public void SetFactory<T>(Factory<T> factory)
        {
            ArgumentNullException.ThrowIfNull(factory);
            SetFactory(typeof(T), initializer => factory(initializer));
        }

        public void AddDecorator(Type type, Decorator<object?> decorator) => Add(_state.DecoratorLists, type, decorator);

        public void AddDecorator<T>(Decorator<T?> decorator)
        {
            ArgumentNullException.ThrowIfNull(decorator);
            AddDecorator(typeof(T), (initializer, instance) => decorator(initializer, (T?)instance));
        }

        public bool RemoveDecorators(Type type) => _state.DecoratorLists.Remove(type);

        public bool RemoveDecorators<T>() => RemoveDecorators(typeof(T));

        public void OnDispose(Type type, Action action) => Add(_state.InstancesDisposalActions, type, action);

        public void OnDispose<T>(Action action) => OnDispose(typeof(T), action);

        /// <param name="validateDependencyUnions">Fails before anything is made when a descriptor misses one that it expects beside another.</param>
        public Qkit Build(bool validateDependencyUnions = false)
        {
            var initializer = new Initializer(_state);
            if (validateDependencyUnions) Validate();
            return initializer.Build();
        }

        private void Validate()
        {
            foreach (var descriptor in _state.DependenciesRegistered)
                foreach (var union in descriptor.GetCustomAttributes<DependencyUnionExpectedAttribute>())
                {
                    if (!union.IsRequired || !IsRegistered(union.IfPresentDependencyClassName) || IsRegistered(union.ThenRequiredDependencyClassName)) continue;
                    throw new InvalidOperationException(
                        $"The class {descriptor.Name} requires {union.ThenRequiredDependencyClassName} if {union.IfPresentDependencyClassName} is registered. Please either register the package "
                        + $"{union.ThenRequiredPackageName} containing {union.ThenRequiredDependencyClassName} or remove the package {union.IfPresentPackageName} containing {union.IfPresentDependencyClassName}");
                }
        }

        private bool IsRegistered(string className) =>
            _state.DependenciesRegistered.Any(type => type.Name.Equals(className, StringComparison.OrdinalIgnoreCase));

        public sealed class DefaultTypeLocator : ITypeLocator
        {
            public IEnumerable<Type> GetTypes() => AppDomain.CurrentDomain.GetAssemblies()
                .Where(static assembly => !assembly.IsDynamic)
                .SelectMany(static assembly => assembly.GetExportedTypes());
        }
    }

    internal sealed class BuilderState
    {
        public HashSet<Type> DependenciesRegistered { get; } = [];

        /// <summary>Keeps the order in which the types first had one.</summary>
        public OrderedDictionary<Type, Factory<object?>> FactoryMethods { get; } = [];

        public Dictionary<Type, List<Decorator<object?>>> DecoratorLists { get; } = [];
        public Dictionary<Type, List<Action>> InstancesDisposalActions { get; } = [];
    }
}
