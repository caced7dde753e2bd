/*
 * Each Tell looks for null and hands the delegate to the Each of the same shape, which walks the
 * invocation list on the calling thread. Hears decides just before a listener's turn whether it is
 * called, and Report logs what it throws, so the walk goes on. The delegate is an immutable
 * snapshot: whoever subscribes during the walk is first called by the next Tell, and whoever
 * unsubscribes is still called in this one unless its target is gone. TellEach does the same walk
 * but leaves the call itself to its caller.
 */
using System.Runtime.CompilerServices;

/// <summary>
/// Tells all who listen to an event, also when one of them fails: its error is logged, and the others hear of it all the same. Who is gone hears nothing, also
/// when another listener has just sent him away. Often nobody listens, and that costs no more than a look.
/// </summary>
public static class Listeners
{
    /// <summary>
    /// An extension method can be called on a null event, so callers need no check of their own.
    /// The compiler fills in the last parameter with the source text of the event: HeartBeat.Tell()
    /// passes "HeartBeat", which ends up in the log.
    /// </summary>
    public static void Tell(this Action? listeners, [CallerArgumentExpression(nameof(listeners))] string what = "")
    {
        if (listeners != null) Each(listeners, what);
    }

    public static void Tell<T>(this Action<T>? listeners, T argument, [CallerArgumentExpression(nameof(listeners))] string what = "")
    {
        if (listeners != null) Each(listeners, argument, what);
    }

    public static void Tell<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second, [CallerArgumentExpression(nameof(listeners))] string what = "")
    {
        if (listeners != null) Each(listeners, first, second, what);
    }

    public static void Tell<T1, T2, T3>(
        this Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third, [CallerArgumentExpression(nameof(listeners))] string what = "")
    {
        if (listeners != null) Each(listeners, first, second, third, what);
    }

    public static void Tell<T1, T2, T3, T4>(
        this Action<T1, T2, T3, T4>? listeners, T1 first, T2 second, T3 third, T4 fourth, [CallerArgumentExpression(nameof(listeners))] string what = "")
    {
        if (listeners != null) Each(listeners, first, second, third, fourth, what);
    }

    public static void Tell<T1, T2, T3, T4, T5>(
        this Action<T1, T2, T3, T4, T5>? listeners, T1 first, T2 second, T3 third, T4 fourth, T5 fifth,
        [CallerArgumentExpression(nameof(listeners))] string what = "")
    {
        if (listeners != null) Each(listeners, first, second, third, fourth, fifth, what);
    }

    /// <summary>
    /// T need not derive from EventArgs, and a null sender is handed on as it is.
    /// </summary>
    public static void Tell<T>(this EventHandler<T>? listeners, object? sender, T arguments, [CallerArgumentExpression(nameof(listeners))] string what = "")
    {
        if (listeners != null) Each(listeners, sender, arguments, what);
    }

    /// <summary>
    /// EventHandler does not convert to EventHandler&lt;EventArgs&gt;, so it needs an overload of
    /// its own.
    /// </summary>
    public static void Tell(this EventHandler? listeners, object? sender, EventArgs arguments, [CallerArgumentExpression(nameof(listeners))] string what = "")
    {
        if (listeners != null) Each(listeners, sender, arguments, what);
    }

    /// <summary>For events that say more at once than the others.</summary>
    public static void TellEach<TListener>(this TListener? listeners, Action<TListener> call, [CallerArgumentExpression(nameof(listeners))] string what = "")
        where TListener : Delegate
    {
        // A null delegate gives an empty enumeration, so no check is needed before the loop.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            // The call has to invoke the listener it is given, as in l => l(a, b). What it throws
            // itself is logged as that listener's failure.
            try { if (Hears(listener)) call(listener); }
            catch (Exception error) { Report(listener, what, error); }
        }
    }

    private static void Each(Action listeners, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            // Hears is asked at each listener's turn, not once before the loop: if A, B and C
            // listen and A makes B gone, B is skipped and C still called. It stands inside the
            // try, so an IsGone that throws is logged too.
            try { if (Hears(listener)) listener(); }
            catch (Exception error) { Report(listener, what, error); }
        }
    }

    /// <summary>
    /// The argument goes straight to each delegate, without the lambda that TellEach would need to
    /// carry it.
    /// </summary>
    private static void Each<T>(Action<T> listeners, T argument, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { if (Hears(listener)) listener(argument); }
            catch (Exception error) { Report(listener, what, error); }
        }
    }

    private static void Each<T1, T2>(Action<T1, T2> listeners, T1 first, T2 second, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { if (Hears(listener)) listener(first, second); }
            catch (Exception error) { Report(listener, what, error); }
        }
    }

    private static void Each<T1, T2, T3>(Action<T1, T2, T3> listeners, T1 first, T2 second, T3 third, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { if (Hears(listener)) listener(first, second, third); }
            catch (Exception error) { Report(listener, what, error); }
        }
    }

    private static void Each<T1, T2, T3, T4>(Action<T1, T2, T3, T4> listeners, T1 first, T2 second, T3 third, T4 fourth, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { if (Hears(listener)) listener(first, second, third, fourth); }
            catch (Exception error) { Report(listener, what, error); }
        }
    }

    private static void Each<T1, T2, T3, T4, T5>(Action<T1, T2, T3, T4, T5> listeners, T1 first, T2 second, T3 third, T4 fourth, T5 fifth, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { if (Hears(listener)) listener(first, second, third, fourth, fifth); }
            catch (Exception error) { Report(listener, what, error); }
        }
    }

    private static void Each<T>(EventHandler<T> listeners, object? sender, T arguments, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            // The listeners share one arguments value; if it is an object, what one listener
            // changes in it is seen by the next.
            try { if (Hears(listener)) listener(sender, arguments); }
            catch (Exception error) { Report(listener, what, error); }
        }
    }

    private static void Each(EventHandler listeners, object? sender, EventArgs arguments, string what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { if (Hears(listener)) listener(sender, arguments); }
            catch (Exception error) { Report(listener, what, error); }
        }
    }

    /// <summary>
    /// A static method has no target and therefore hears. Only the target itself is asked: for a
    /// lambda that captures locals this is its closure object, not the object whose method made it.
    /// </summary>
    private static bool Hears(Delegate listener) => listener.Target is not ICanBeGone { IsGone: true };

    private static void Report(Delegate listener, string what, Exception error)
    {
        // A lambda may live in a nested generated class; climbing out of it names the class a
        // reader knows. A method without a declaring type leaves the owner null, which the ?. lets
        // through.
        var owner = listener.Method.DeclaringType;
        while (owner?.Name.StartsWith('<') == true) owner = owner.DeclaringType; // the compiler's own home for lambdas
        // When Clock.Tick throws on HeartBeat, the log says "Clock.Tick failed when it heard of
        // HeartBeat".
        Debug.LogException(error, $"{owner?.Name}.{listener.Method.Name} failed when it heard of {what}");
    }
}
