using Orvane.Core.Tasks;

namespace Orvane.Core.CustomCoroutines;

/// <summary>What a routine can yield to be continued later.</summary>
public interface IRoutineWait
{
    /// <summary>A wait that is over already doesn't interrupt the routine.</summary>
    bool IsDone { get; }

    /// <summary>The waiting routine was stopped.</summary>
    void Cancel();

    /// <summary>Calls back once when the wait is over.</summary>
    void NotifyWhenDone(Action callback, ThreadDispatcherBase dispatcher);
}

/// <summary>A wait that continues the routine itself, through <see cref="CustomRoutine.Step"/>, and so needs no callback.</summary>
public interface IRoutineWaitWithCRObject : IRoutineWait
{
    void SetRoutineObject(CustomRoutine routine);
}

/// <summary>
/// Something for which a routine waits by asking, as if it yielded nothing until then: it is asked in each of the routine's turns, and the routine's own
/// steps rest meanwhile.
/// </summary>
public abstract class RoutineCondition
{
    public abstract bool IsMet { get; }
}

/// <summary>Gives a meaning to yielded values that the runner doesn't know.</summary>
public interface IRoutineAdapter : IDisposable
{
    /// <summary>What to wait for; null when the value is not this adapter's business.</summary>
    IRoutineWait? Convert(object? value);

    /// <summary>
    /// The same for who yields nothing, which is by far the most frequent: who knows for sure what that means lets the routine wait in here. False when he
    /// wants to be asked as for any other value.
    /// </summary>
    bool LetsWait(CustomRoutine routine) => false;
}
