using LinkedListAllocFree;
using Orvane.Core.CustomCoroutines;
using Orvane.Core.Tasks;

namespace CoreRack;

/// <summary>A number of steps of the board's clock, at least one. They count from here on, not from the moment at which it is yielded.</summary>
public class WaitForFrames : LinkedListNode, IRoutineWaitWithCRObject
{
    private bool _done;
    private readonly int _due;
    private CustomRoutine? routineToResume;

    public WaitForFrames(int steps)
    {
        _due = RackRoutines.Beat + Math.Max(1, steps);
        RackRoutines.Register(this, _due);
    }

    public bool IsDone => _done;

    public void SetRoutineObject(CustomRoutine routine) => routineToResume = routine;

    public void Cancel() => RackRoutines.Unregister(this);

    public void NotifyWhenDone(Action callback, ThreadDispatcherBase dispatcher)
    {
    }

    protected virtual void OnDue() => routineToResume?.Step();

    /// <summary>Ends it when its beat has come; otherwise the answer is the beat in which it will.</summary>
    internal int Finish(int beat)
    {
        if (beat < _due) return _due;
        RackRoutines.Release(this);
        _done = true;
        OnDue();
        return int.MaxValue;
    }
}
