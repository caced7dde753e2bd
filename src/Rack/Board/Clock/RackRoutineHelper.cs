using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>A plain object whose routines and waits run on the board's clock. Whoever owns it stops them.</summary>
public abstract class RackRoutineHelper
{
    /// <summary>Most never start any.</summary>
    private RackRoutineSet? routines;

    public CustomRoutine? StartRoutine(IEnumerator? routine) => (routines ??= new()).Start(routine);

    public void StopAllRoutines() => routines?.StopAll();

    public class Time : RackTime;

    public sealed class WaitForEndOfFrame() : WaitForFrames(1);
}
