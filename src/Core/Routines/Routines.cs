using System.Collections;
using Orvane.Core.Tasks;

namespace Orvane.Core.CustomCoroutines;

/// <summary>
/// Runs resumable routines that belong to no component: each continues when what it waits for is over, on the
/// dispatcher's thread.
/// </summary>
public sealed class Routines(ThreadDispatcherBase dispatcher, params IRoutineAdapter[] adapters) : IDisposable
{
    private bool _isDisposed;

    /// <summary>Raised, with the routine as the sender, for an error that no parent routine takes.</summary>
    public event EventHandler<UnhandledRoutineExceptionEventArgs>? UnhandledException;

    internal ThreadDispatcherBase Dispatcher { get; } = dispatcher;
    internal IRoutineAdapter[] Adapters { get; } = adapters;

    /// <summary>Starts the routine, whose first steps run at once, up to its first wait. Null when disposed.</summary>
    public CustomRoutine? Begin(CustomRoutine routine)
    {
        if (_isDisposed) return null;
        routine.Begin(this);
        return routine;
    }

    /// <summary>As <see cref="Begin(CustomRoutine)"/>, with the routine of this enumerator.</summary>
    public CustomRoutine? Begin(IEnumerator steps) => Begin(CustomRoutine.Of(steps));

    public void Dispose()
    {
        if (_isDisposed) return;
        _isDisposed = true;
        foreach (var adapter in Adapters) adapter.Dispose();
    }

    internal void Report(CustomRoutine routine, Exception error, string stack)
    {
        if (UnhandledException is { } listeners) listeners(routine, new UnhandledRoutineExceptionEventArgs(error, stack));
        else Debug.LogException(error, $"A routine failed and was ended: {stack}");
    }
}

public sealed class UnhandledRoutineExceptionEventArgs(Exception exception, string stack) : EventArgs
{
    public Exception Exception { get; } = exception;

    /// <summary>The routine in which it happened and those that waited for it.</summary>
    public string Stack { get; } = stack;
}
