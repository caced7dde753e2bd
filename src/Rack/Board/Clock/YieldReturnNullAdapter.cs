using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>A routine of the board that yields nothing waits for the next step.</summary>
public sealed class YieldReturnNullAdapter : IRoutineAdapter
{
    public IRoutineWait? Convert(object? value) => value == null ? RackRoutines.NextFrame : null;

    public void Dispose()
    {
    }
}
