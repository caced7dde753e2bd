using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Orvane.Core.Util;

public static class ReflectionHelper
{
    private static ConcurrentDictionary<string, Type>? _types;

    /// <summary>
    /// Makes an object of the type with this full name, found anywhere in the loaded code. False when there is none, when
    /// it doesn't take these arguments, fails in its construction or is no <typeparamref name="T"/>.
    /// </summary>
    public static bool TryResolve<T>(string fullTypeName, [NotNullWhen(true)] out T? instance, params object?[] arguments) where T : class
    {
        instance = null;
        try
        {
            if (Find(fullTypeName) is { } type && typeof(T).IsAssignableFrom(type)) instance = Activator.CreateInstance(type, arguments) as T;
        }
        catch
        {
            // The answer says it.
        }
        return instance != null;
    }

    private static Type? Find(string name)
    {
        var types = LazyInitializer.EnsureInitialized(ref _types);
        if (types.TryGetValue(name, out var known)) return known;
        foreach (var assembly in LoadedAssemblies.All)
        {
            if (assembly.GetType(name) is { } type) return types[name] = type;
        }
        return null;
    }
}
