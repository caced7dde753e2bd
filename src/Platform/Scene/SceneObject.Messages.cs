using System.Reflection;

namespace Stage;

/// <summary>Calls by name, for whoever knows only from data what is to be called: the events of an animation, for instance.</summary>
public sealed partial class SceneObject
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static Dictionary<(Type, string), MethodInfo?> _calls = [];

    /// <summary>
    /// Calls the method of that name on each component that has it, with the argument if it takes one. False if none has it.
    /// </summary>
    public bool Send(string method, object? argument = null)
    {
        var isHeard = false;
        for (var i = 0; i < _components.Count; i++)
        {
            var component = _components[i];
            if (component.IsGone || Find(component.GetType(), method) is not { } call) continue;
            isHeard = true;
            try { call.Invoke(component, BindingFlags.DoNotWrapExceptions, null, call.GetParameters().Length == 0 ? null : [argument], null); }
            catch (Exception error) { StageLog.Error($"{component} failed when it was sent {method}", error); }
        }

        return isHeard;
    }

    /// <summary>The same here and on all active objects below.</summary>
    public bool SendBelow(string method, object? argument = null)
    {
        if (!IsActiveInScene) return false;
        var isHeard = Send(method, argument);
        for (var i = 0; i < _children.Count; i++) isHeard |= _children[i].SendBelow(method, argument);
        return isHeard;
    }

    private static MethodInfo? Find(Type type, string method)
    {
        if (_calls.TryGetValue((type, method), out var known)) return known;
        MethodInfo? call = null;
        for (var t = type; t != typeof(SceneNode) && call == null; t = t.BaseType!)
            call = t.GetMethods(Any | BindingFlags.DeclaredOnly)
                .FirstOrDefault(m => m.Name == method && m.GetParameters().Length <= 1 && !m.ContainsGenericParameters);
        return _calls[(type, method)] = call;
    }
}
