using LinkedListAllocFree;
using Orvane.Core.CustomCoroutines;
using Orvane.Core.Tasks;

namespace CoreRack;

/// <summary>A number of steps of the board's clock, at least one. They count from here on, not from the moment at which it is yielded.</summary>
public class WaitForFrames : LinkedListNode, IRoutineWaitWithCRObject
{
    private bool _done;
    private int _countdown;
    private CustomRoutine? routineToResume;

    public WaitForFrames(int steps)
    {
        _countdown = Math.Max(1, steps);
        RackRoutines.Register(this);
    }

    public bool IsDone => _done;

    public void SetRoutineObject(CustomRoutine routine) => routineToResume = routine;

    public void Cancel() => RackRoutines.Unregister(this);

    public void NotifyWhenDone(Action callback, ThreadDispatcherBase dispatcher)
    {
    }

    internal void CountDown()
    {
        if (--_countdown > 0) return;
        RackRoutines.Unregister(this);
        _done = true;
        routineToResume?.Step();
    }
}
