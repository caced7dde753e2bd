using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>A routine of the board that yields nothing waits for the next step.</summary>
public sealed class YieldReturnNullAdapter : IRoutineAdapter
{
    public IRoutineWait? Convert(object? value) => value == null ? RackRoutines.NextFrame : null;

    public bool LetsWait(CustomRoutine routine)
    {
        if (RackRoutines.NextFrame is not { } next) return false;
        next.SetRoutineObject(routine);
        return true;
    }

    public void Dispose()
    {
    }
}
