using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>A component whose routines and waits run on the board's clock and end with it.</summary>
public abstract class RackBehaviour : RackBehaviourBase
{
    /// <summary>Most never start any.</summary>
    private RackRoutineSet? routines;

    public new CustomRoutine? StartRoutine(IEnumerator? routine) => (routines ??= new()).Start(routine);

    public void StopRoutine(CustomRoutine? routine)
    {
        if (routines != null) routines.Stop(routine);
        else RackRoutines.StopCR(routine);
    }

    public void StopAllRoutines() => routines?.StopAll();

    public void StartUpdateRoutine(Action? doUpdate, int numFrames) => StartRoutine(UpdateRoutine(doUpdate, numFrames));

    /// <summary>Calls an action every so many steps, the first time when that many have passed.</summary>
    public IEnumerator UpdateRoutine(Action? doUpdate, int numFrames)
    {
        for (var counter = 0; ; counter++)
        {
            if (counter >= numFrames && counter > 0)
            {
                doUpdate?.Invoke();
                counter = 0;
            }

            yield return null;
        }
    }

    public static WaitForDeferredObjectDestruction DoWaitForDeferredObjectDestruction() => new();

    protected override void OnDestroyed() => StopAllRoutines();

    public sealed class Time : RackTime;

    public class WaitWhile(Func<bool> predicate) : CoreRack.WaitWhile(predicate);

    /// <summary>Until the stage has cleared away what was destroyed in this tick.</summary>
    public sealed class WaitForDeferredObjectDestruction() : WaitWhile(new Waiter().IsWaiting)
    {
        private sealed class Waiter
        {
            private readonly int initialFrame = StageClock.Ticks;

            public bool IsWaiting() => StageClock.Ticks == initialFrame;
        }
    }
}
