using System.Reflection;
using Orvane.Core.OstelUtil;

/// <summary>Owns the cache of view models' members, and fills it on a thread of its own while the game starts.</summary>
public class ViewModelCacheManager : Component
{
    private static ViewModelMethodCache methodCache = new();

    public static ViewModelCacheManager? Instance { get; private set; }

    public static MethodInfo? GetPropertyInfo(ViewModelBase caller, string name) => methodCache.GetPropertyInfo(caller, name);

    public static MethodInfo? GetFunctionInfo(ViewModelBase caller, string name) => methodCache.GetFunctionInfo(caller, name);

    protected override void OnCreated() => Instance = this;

    protected override void OnFirstRun()
    {
        var cache = methodCache;
        new Thread(() => Fill(cache)) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "View models" }.Start();
    }

    private static void Fill(ViewModelMethodCache cache)
    {
        foreach (var type in TypeScanner.FindInheritedTypes(OstelAssemblies.GetScriptAssemblies(), typeof(ViewModelBase)))
        {
            if (type.IsAbstract || type.ContainsGenericParameters) continue;
            foreach (var property in ViewModelMethodCache.PropertiesOf(type)) cache.TryAddPropertyToCache(type, property.Name);
            foreach (var function in type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
                if (function.GetParameters().Length == 0 && !function.IsSpecialName) cache.TryAddMethodToCache(type, function.Name);
        }
    }
}
