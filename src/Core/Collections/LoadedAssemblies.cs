using System.Reflection;
using System.Runtime.Loader;

namespace Orvane.Core.Util;

/// <summary>All assemblies that are loaded, without those of other copies of this program, which may run beside it in the same process.</summary>
public static class LoadedAssemblies
{
    public static IEnumerable<Assembly> All
    {
        get
        {
            var own = AssemblyLoadContext.GetLoadContext(typeof(LoadedAssemblies).Assembly);
            return AppDomain.CurrentDomain.GetAssemblies().Where(assembly => !IsOurs(assembly) || AssemblyLoadContext.GetLoadContext(assembly) == own);
        }
    }

    public static bool IsOurs(Assembly assembly) => assembly.GetName().Name is { } name && name.StartsWith("MarzelMatch.", StringComparison.Ordinal);
}
