using System.Reflection;

/// <summary>
/// The getters and functions of view models by the names of their type and their own: "LivesViewModel_Amount". Filled from any thread; the main
/// thread looks a member up by itself rather than wait.
/// </summary>
public class ViewModelMethodCache
{
    private const BindingFlags Members = BindingFlags.Public | BindingFlags.Instance;

    private readonly Dictionary<string, MethodInfo> functionInfoCache = [];
    private readonly Dictionary<string, MethodInfo> propertyInfoCache = [];

    /// <summary>What a model offers to bind, without what every component has.</summary>
    public static IEnumerable<PropertyInfo> PropertiesOf(Type type) =>
        type.GetProperties(Members)
            .Where(static p =>
                typeof(ViewModelBase).IsAssignableFrom(p.DeclaringType) && p.GetMethod is { IsPublic: true } getter && getter.GetParameters().Length == 0);

    public MethodInfo? GetPropertyInfo(ViewModelBase caller, string name) => Get(propertyInfoCache, caller.GetType(), name, FindProperty);

    public MethodInfo? GetFunctionInfo(ViewModelBase caller, string name) => Get(functionInfoCache, caller.GetType(), name, FindFunction);

    public void TryAddPropertyToCache(Type type, string name) => TryAdd(propertyInfoCache, type, name, FindProperty);

    public void TryAddMethodToCache(Type type, string name) => TryAdd(functionInfoCache, type, name, FindFunction);

    private static MethodInfo? FindProperty(Type type, string name) => type.GetProperty(name, Members)?.GetMethod is { IsPublic: true } getter ? getter : null;

    private static MethodInfo? FindFunction(Type type, string name) => type.GetMethod(name, Members, []);

    private static MethodInfo? Get(Dictionary<string, MethodInfo> cache, Type type, string name, Func<Type, string, MethodInfo?> find)
    {
        if (!Monitor.TryEnter(cache)) return find(type, name);
        try
        {
            Span<char> key = stackalloc char[type.Name.Length + 1 + name.Length];
            type.Name.CopyTo(key);
            key[type.Name.Length] = '_';
            name.CopyTo(key[(type.Name.Length + 1)..]);
            return cache.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out var known) ? known : Add(cache, type, name, find);
        }
        finally
        {
            Monitor.Exit(cache);
        }
    }

    private static void TryAdd(Dictionary<string, MethodInfo> cache, Type type, string name, Func<Type, string, MethodInfo?> find)
    {
        lock (cache)
            if (!cache.ContainsKey(BuildMethodKey(type.Name, name))) Add(cache, type, name, find);
    }

    /// <summary>A name that the type doesn't have is looked for each time.</summary>
    private static MethodInfo? Add(Dictionary<string, MethodInfo> cache, Type type, string name, Func<Type, string, MethodInfo?> find)
    {
        if (find(type, name) is not { } method) return null;
        DelegateSupport.PreCacheMethodInvoke(method);
        return cache[BuildMethodKey(type.Name, name)] = method;
    }

    private static string BuildMethodKey(string typeName, string memberName) => $"{typeName}_{memberName}";
}
