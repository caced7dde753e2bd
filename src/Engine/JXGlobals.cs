using System.Globalization;
using System.Text;

/// <summary>Finds the managers: components on a few long-lived objects that are registered here once.</summary>
public static class JXGlobals
{
    private static List<SceneObject> registeredObjects = [];
    private static Dictionary<Type, Component> managerCache = [];
    private static DateTime bootTime;
    private static DateTime overrideTime;
    private static StringBuilder sbLogTimers = new();

    /// <summary>The thread on which the game was booted.</summary>
    public static Thread? MainThread { get; set; }

    public static void Register(SceneObject thing)
    {
        if (!registeredObjects.Contains(thing)) registeredObjects.Add(thing);
    }

    /// <summary>Forgets the manager of that type, and the object if one is given.</summary>
    public static void Unregister<T>(SceneObject? thing) where T : Component
    {
        managerCache.Remove(typeof(T));
        registeredObjects.Remove(thing!);
    }

    public static void Reset()
    {
        registeredObjects.Clear();
        managerCache.Clear();
    }

    /// <summary>The first manager of that type, or null while there is none.</summary>
    public static T? GetManager<T>() where T : Component
    {
        if (managerCache.TryGetValue(typeof(T), out var known))
        {
            if (known.Exists()) return known as T;
            managerCache.Remove(typeof(T)); // it went with its scene, and the next scene may have one
        }

        foreach (var thing in registeredObjects)
        {
            if (!thing.Exists() || thing.Get<T>() is not { } found) continue;
            managerCache.Add(typeof(T), found);
            return found;
        }

        return null;
    }

    /// <summary>The component whose type has that name.</summary>
    public static T? GetManager<T>(string managerName) where T : Component
    {
        foreach (var thing in registeredObjects)
            if (thing.Exists() && thing.All<Component>().FirstOrDefault(c => c.GetType().Name == managerName) is T found) return found;
        return null;
    }

    public static T[] GetManagers<T>() where T : Component => [.. registeredObjects.Where(o => o.Exists()).SelectMany(o => o.All<T>())];

    public static void SetStartTime() => bootTime = JXDateTime.Now;

    public static DateTime GetStartTime() => bootTime;

    /// <summary>A line of the boot's timing.</summary>
    public static void LogTime(string label, DateTime start) =>
        sbLogTimers.Append(CultureInfo.InvariantCulture, $"{label} took {(JXDateTime.Now - start).TotalSeconds} seconds.\n");

    public static void LogBootTimeTaken(string label) => LogTime("[Boot] " + label, bootTime);

    public static void SetOverrideStartTime(string label)
    {
        sbLogTimers.Append("[Start] ").Append(label).Append('\n');
        overrideTime = JXDateTime.Now;
    }

    public static void LogOverrideTimeTaken(string label) => LogTime("[Timer] " + label, overrideTime);

    /// <summary>Sends the timing, if that is asked for, and begins it anew.</summary>
    public static void DumpStringBuilder()
    {
        if (JXProtoDatabase.GetSetting("splunk_logtimers_enabled") == 1) JXDebugLog.SplunkLog(sbLogTimers.ToString(), "LogTime");
        sbLogTimers.Clear();
    }
}
