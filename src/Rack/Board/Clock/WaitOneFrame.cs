using Orvane.Core.CustomCoroutines;
using Orvane.Core.Tasks;

namespace CoreRack;

/// <summary>The next step, for all routines that wait for it together.</summary>
public sealed class WaitOneFrame : IRoutineWaitWithCRObject
{
    private const int INITIAL_CAPACITY = 512;

    private readonly List<CustomRoutine> waitingRoutines = new(INITIAL_CAPACITY);
    private bool _done;

    public bool IsDone => _done;

    public bool HasRoutines => waitingRoutines.Count > 0;

    public void SetRoutineObject(CustomRoutine routine) => waitingRoutines.Add(routine);

    public void Cancel()
    {
    }

    public void NotifyWhenDone(Action callback, ThreadDispatcherBase dispatcher)
    {
    }

    internal void Finish()
    {
        _done = true;
        for (var i = 0; i < waitingRoutines.Count; i++) waitingRoutines[i].Step();
        waitingRoutines.Clear();
        _done = false;
    }
}
