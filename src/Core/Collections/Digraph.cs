namespace Orvane.Core.Util;

/// <summary>A directed graph by lists of successors.</summary>
public sealed class Digraph<T>(IEqualityComparer<T>? comparer = null) where T : notnull
{
    private readonly IEqualityComparer<T> _comparer = comparer ?? EqualityComparer<T>.Default;

    /// <summary>The successors of each vertex that has any, in the order in which they were added.</summary>
    public Dictionary<T, List<T>> Successors { get; } = new(comparer);

    public void AddEdge(T vertex, T successor)
    {
        if (!Successors.TryGetValue(vertex, out var successors)) Successors[vertex] = successors = [];
        successors.Add(successor);
    }

    /// <summary>
    /// Groups of vertices that reach each other, after Tarjan: a group stands behind every group that it leads to.
    /// </summary>
    public List<HashSet<T>> GetStronglyConnectedComponents()
    {
        var components = new List<HashSet<T>>();
        var indices = new Dictionary<T, int>(_comparer);
        var lows = new Dictionary<T, int>(_comparer);
        var open = new Stack<T>();
        var isOpen = new HashSet<T>(_comparer);
        // An own stack instead of recursion: a long chain must not end the process.
        var path = new Stack<(T Vertex, int Next)>();

        foreach (var root in Successors.Keys)
        {
            if (indices.ContainsKey(root)) continue;
            Enter(root);
            while (path.TryPop(out var step))
            {
                var successors = Successors.GetValueOrDefault(step.Vertex);
                if (successors != null && step.Next < successors.Count)
                {
                    path.Push((step.Vertex, step.Next + 1));
                    var successor = successors[step.Next];
                    if (!indices.TryGetValue(successor, out var index)) Enter(successor);
                    else if (isOpen.Contains(successor)) lows[step.Vertex] = Math.Min(lows[step.Vertex], index);
                    continue;
                }
                if (path.TryPeek(out var parent)) lows[parent.Vertex] = Math.Min(lows[parent.Vertex], lows[step.Vertex]);
                if (lows[step.Vertex] == indices[step.Vertex]) components.Add(Close(step.Vertex));
            }
        }
        return components;

        void Enter(T vertex)
        {
            indices[vertex] = lows[vertex] = indices.Count;
            open.Push(vertex);
            isOpen.Add(vertex);
            path.Push((vertex, 0));
        }

        HashSet<T> Close(T vertex)
        {
            var component = new HashSet<T>(_comparer);
            T member;
            do
            {
                member = open.Pop();
                isOpen.Remove(member);
                component.Add(member);
            }
            while (!_comparer.Equals(member, vertex));
            return component;
        }
    }
}
