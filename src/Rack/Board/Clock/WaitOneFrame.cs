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

    /// <summary>Who would do nothing but wait again does so without a step.</summary>
    internal void Finish(WaitOneFrame next)
    {
        _done = true;
        for (var i = 0; i < waitingRoutines.Count; i++)
        {
            var routine = waitingRoutines[i];
            if (routine.TryRest()) next.waitingRoutines.Add(routine);
            else routine.Step();
        }

        waitingRoutines.Clear();
        _done = false;
    }
}
