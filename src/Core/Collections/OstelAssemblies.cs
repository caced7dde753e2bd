using System.Reflection;
using System.Runtime.Loader;

namespace Orvane.Core.OstelUtil;

/// <summary>What this program is made of, without other copies of it, which may run beside it in the same process.</summary>
public static class OstelAssemblies
{
    private const string Ours = "MarzelMatch.";

    private static readonly Lazy<IReadOnlyList<Assembly>> scriptAssemblies = new(Find);

    /// <summary>Its assemblies, those of the tests included, and also those that nothing has needed yet. Looked for once.</summary>
    public static IReadOnlyList<Assembly> GetScriptAssemblies() => scriptAssemblies.Value;

    private static List<Assembly> Find()
    {
        var found = new List<Assembly>();
        var seen = new HashSet<string>();
        var own = AssemblyLoadContext.GetLoadContext(typeof(OstelAssemblies).Assembly);
        var open = new Queue<Assembly>(
            AppDomain.CurrentDomain.GetAssemblies().Where(assembly => IsOurs(assembly.GetName()) && AssemblyLoadContext.GetLoadContext(assembly) == own));
        while (open.TryDequeue(out var assembly))
        {
            if (!seen.Add(assembly.FullName!)) continue;
            found.Add(assembly);
            foreach (var name in assembly.GetReferencedAssemblies())
                if (IsOurs(name) && !seen.Contains(name.FullName)) open.Enqueue(Assembly.Load(name));
        }

        return found;
    }

    private static bool IsOurs(AssemblyName name) => name.Name!.StartsWith(Ours, StringComparison.Ordinal);
}
