using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>A plain object whose routines and waits run on the board's clock. Whoever owns it stops them.</summary>
public abstract class RackRoutineHelper
{
    private readonly RackRoutineSet routines = new();

    public CustomRoutine? StartRoutine(IEnumerator? routine) => routines.Start(routine);

    public void StopRoutine(CustomRoutine? routine) => routines.Stop(routine);

    public void StopAllRoutines() => routines.StopAll();

    public class Time : RackTime;

    public class WaitForSeconds(float seconds) : WaitForFrames(RackTime.GetFrames(seconds));

    public class WaitForEndOfFrame() : WaitForFrames(1);

    public class WaitWhile(Func<bool> predicate) : CoreRack.WaitWhile(predicate);
}
