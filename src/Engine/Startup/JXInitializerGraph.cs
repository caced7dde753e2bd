/// <summary>
/// Start-up steps and what each waits for. A class counts as ready when all its steps are done, and all they depend on.
/// </summary>
public class JXInitializerGraph
{
    private readonly Digraph<object> graph = new();
    private readonly OrderedDictionary<object, bool> nodes = [];
    private readonly HashSet<Type> typesProvided = [];
    private readonly List<(Type Type, object Asker)> typesRequired = [];

    /// <param name="dependencies">Classes, or single steps of other classes. A base class stands for the one that derives from it.</param>
    public void AddInitializer(JXInitializerRoutine step, params object?[] dependencies)
    {
        var owner = step.Method.DeclaringType!;
        nodes.TryAdd(step, true);
        nodes.TryAdd(owner, true);
        AddEdge(owner, step);
        typesProvided.Add(owner);
        foreach (var dependency in dependencies)
        {
            var required = dependency as Type ?? (dependency as JXInitializerRoutine)?.Method.DeclaringType
                ?? throw new ArgumentException("Each dependency must be either a Type or a JXStartupRoutine.");
            typesRequired.Add((required, step));
            nodes.TryAdd(required, true);
            var requiredStep = dependency as JXInitializerRoutine;
            if (requiredStep != null) nodes.TryAdd(requiredStep, true);
            AddEdge(owner, required);
            AddEdge(owner, requiredStep);
            AddEdge(step, required);
            AddEdge(step, requiredStep);
        }
    }

    public void AddEdge(object? node, object? dependency)
    {
        if (node != null && dependency != null) graph.AddEdge(node, dependency);
    }

    /// <summary>
    /// Everything in an order in which it can run: whatever is ready first comes first, then whatever was added first. Null
    /// when there is no such order; <see cref="Fault"/> then says why.
    /// </summary>
    public List<object>? TopologicalSort()
    {
        PutInForBases();
        if (Fault != null) return null;
        var order = new List<object>();
        var visited = new HashSet<object>();
        var queued = new HashSet<object>();
        var ready = new Queue<object>(nodes.Keys.Where(node => !graph.Successors.ContainsKey(node)));
        queued.UnionWith(ready);
        while (ready.TryDequeue(out var next))
        {
            visited.Add(next);
            order.Add(next);
            foreach (var node in nodes.Keys)
                if (!queued.Contains(node) && graph.Successors[node].TrueForAll(visited.Contains))
                {
                    queued.Add(node);
                    ready.Enqueue(node);
                }
        }

        return order;
    }

    /// <summary>What keeps the steps from ever running: a ring of dependencies, or a class that has no step.</summary>
    public string? Fault
    {
        get
        {
            if (graph.GetStronglyConnectedComponents().Find(component => component.Count > 1) is { } ring)
                return "These wait for each other: " + string.Join(", ", nodes.Keys.Where(ring.Contains).Select(NodeName));
            var missing = typesRequired.Find(required => !typesProvided.Contains(required.Type));
            return missing.Type == null ? null : $"{NodeName(missing.Asker)} waits for {missing.Type.FullName}, which has no start-up step";
        }
    }

    /// <summary>Whoever waits for a base class waits for the class that has the step.</summary>
    private void PutInForBases()
    {
        foreach (var required in typesRequired.Select(static required => required.Type).Distinct().Except(typesProvided).ToArray())
        {
            if (typesProvided.FirstOrDefault(required.IsAssignableFrom) is not { } actual) continue;
            foreach (var dependencies in graph.Successors.Values)
                for (var i = 0; i < dependencies.Count; i++)
                    if (dependencies[i] as Type == required) dependencies[i] = actual;
            nodes.Remove(required);
            typesRequired.RemoveAll(entry => entry.Type == required);
        }
    }

    public bool CanRun(ISet<object> finished, object node) =>
        finished.Contains(node) || !graph.Successors.TryGetValue(node, out var dependencies) || dependencies.TrueForAll(finished.Contains);

    public static string NodeName(object node) => node switch
    {
        Type type => type.FullName!,
        JXInitializerRoutine step => $"{step.Method.DeclaringType!.FullName}.{step.Method.Name}",
        _ => node.ToString()!,
    };
}
