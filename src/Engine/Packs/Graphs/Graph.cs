namespace Orvane.Glenmark;

/// <summary>Who needs whom, among things with names.</summary>
public class Graph
{
    /// <summary>Begins with each container, and goes on to what it needs.</summary>
    public Graph(IGraphable source)
    {
        var waiting = new Queue<string>(source.GetContainers());
        while (waiting.TryDequeue(out var node))
        {
            if (NodesAndTheirDependencies.ContainsKey(node)) continue;
            var needed = NodesAndTheirDependencies[node] = [.. source.GetDependencies(node)];
            foreach (var name in needed)
            {
                if (!NodesAndTheirParents.TryGetValue(name, out var parents)) NodesAndTheirParents[name] = parents = [];
                parents.Add(node);
                waiting.Enqueue(name);
            }
        }
    }

    public Dictionary<string, HashSet<string>> NodesAndTheirDependencies { get; } = [];
    public Dictionary<string, HashSet<string>> NodesAndTheirParents { get; } = [];
    public IEnumerable<string> Nodes => NodesAndTheirDependencies.Keys;
    public int Count => NodesAndTheirDependencies.Count;

    /// <summary>What the node needs.</summary>
    public HashSet<string> this[string node] => NodesAndTheirDependencies[node];

    public HashSet<string> ParentsOf(string node) => NodesAndTheirParents.GetValueOrDefault(node) ?? [];

    public bool ContainsNode(string node) => NodesAndTheirDependencies.ContainsKey(node);

    /// <summary>Those that nobody else needs.</summary>
    public List<string> FindRoots() => [.. Nodes.Where(node => ParentsOf(node).All(parent => parent == node))];

    /// <summary>Each way from the node up to one that nobody needs; the end lies on top.</summary>
    public List<Stack<string>> FindRootsOf(string node) => FindWays(node, ParentsOf);

    /// <summary>Each way from the node down to one that needs nobody.</summary>
    public List<Stack<string>> FindChildrenOf(string node) => FindWays(node, name => NodesAndTheirDependencies.GetValueOrDefault(name) ?? []);

    /// <summary>The ways up and down from the node.</summary>
    /// <param name="baseLineage">Ways that are known already; they come first.</param>
    public List<Stack<string>> FindLineageFor(string node, IEnumerable<Stack<string>>? baseLineage = null) =>
        [.. baseLineage ?? [], .. FindRootsOf(node), .. FindChildrenOf(node)];

    /// <summary>Whatever the reference needs can be reached here, too.</summary>
    public bool IsIsomorphicTo(Graph reference, out Dictionary<string, HashSet<string>> nodesWithMissingDependencies)
    {
        nodesWithMissingDependencies = [];
        foreach (var node in Nodes)
        {
            if (!reference.ContainsNode(node)) continue;
            var reached = Reach(node);
            HashSet<string> missing = [.. reference[node].Where(name => !reached.Contains(name))];
            if (missing.Count > 0) nodesWithMissingDependencies[node] = missing;
        }

        return nodesWithMissingDependencies.Count == 0;
    }

    /// <summary>A way that would come back to itself ends before that.</summary>
    private static List<Stack<string>> FindWays(string start, Func<string, HashSet<string>> next)
    {
        var ways = new List<Stack<string>>();
        var open = new Queue<List<string>>([[start]]);
        while (open.TryDequeue(out var way))
        {
            var further = next(way[^1]).Where(name => !way.Contains(name)).ToArray();
            if (further.Length == 0) ways.Add(new(way));
            foreach (var name in further) open.Enqueue([.. way, name]);
        }

        return ways;
    }

    private HashSet<string> Reach(string start)
    {
        var reached = new HashSet<string>();
        var waiting = new Queue<string>(this[start]);
        while (waiting.TryDequeue(out var node))
            if (reached.Add(node))
                foreach (var name in this[node]) waiting.Enqueue(name);
        return reached;
    }
}
