using System.Reflection;

/// <summary>
/// Calls getters and functions that are known only by their names, almost as fast as if they were written down. Any thread may prepare them;
/// the main thread never waits for another one here.
/// </summary>
public static class DelegateSupport
{
    /// <summary>Never null, even while a second game begins in this process: the thread of the first may still be at work here.</summary>
    private static readonly Dictionary<MethodInfo, Func<object, BindableValue>> _methods = [];

    /// <summary>One that isn't prepared, or can't be looked up right now, is called the slow way.</summary>
    public static BindableValue FastInvoke(MethodInfo method, object target, object?[] arguments)
    {
        var methods = _methods;
        if (!Monitor.TryEnter(methods)) return InvokeSlowly(method, target, arguments);
        Func<object, BindableValue>? invoker;
        try { invoker = methods.GetValueOrDefault(method); }
        finally { Monitor.Exit(methods); }
        return invoker != null ? invoker(target) : InvokeSlowly(method, target, arguments);
    }

    /// <summary>Prepares a method without parameters.</summary>
    public static void PreCacheMethodInvoke(MethodInfo method)
    {
        var methods = _methods;
        lock (methods)
        {
            if (methods.ContainsKey(method) || method.GetParameters().Length > 0 || method.ContainsGenericParameters) return;
            var maker = method.ReturnType == typeof(void)
                ? typeof(DelegateSupport).GetMethod(nameof(OfAction), BindingFlags.NonPublic | BindingFlags.Static)!.MakeGenericMethod(method.DeclaringType!)
                : typeof(DelegateSupport).GetMethod(nameof(OfFunction), BindingFlags.NonPublic | BindingFlags.Static)!
                    .MakeGenericMethod(method.DeclaringType!, method.ReturnType);
            methods[method] = (Func<object, BindableValue>)maker.Invoke(null, [method])!;
        }
    }

    private static Func<object, BindableValue> OfFunction<T, R>(MethodInfo method)
    {
        var call = method.CreateDelegate<Func<T, R>>();
        return target => BindableValue.Of(call((T)target));
    }

    private static Func<object, BindableValue> OfAction<T>(MethodInfo method)
    {
        var call = method.CreateDelegate<Action<T>>();
        return target =>
        {
            call((T)target);
            return default;
        };
    }

    private static BindableValue InvokeSlowly(MethodInfo method, object target, object?[] arguments) =>
        BindableValue.OfObject(method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null));
}
