using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>The routines that one object has started, so that it can stop them all.</summary>
internal sealed class RackRoutineSet
{
    private const int MostPasses = 5;
    private const int FirstTidying = 64;

    /// <summary>Most owners never start any.</summary>
    private List<CustomRoutine>? _routines;
    private int _tidyAt = FirstTidying;

    public CustomRoutine? Start(IEnumerator? routine)
    {
        var started = RackRoutines.StartCR(routine);
        if (started is not { HasEnded: false }) return started;
        (_routines ??= []).Add(started);
        if (_routines.Count >= _tidyAt) ForgetEnded();
        return started;
    }

    public void Stop(CustomRoutine? routine)
    {
        if (routine == null) return;
        _routines?.Remove(routine);
        RackRoutines.StopCR(routine);
    }

    /// <summary>What ends may start others; those are followed for a few rounds.</summary>
    public void StopAll()
    {
        if (_routines == null) return;
        for (var pass = 0; pass < MostPasses && _routines.Count > 0; pass++)
        {
            var routines = _routines.ToArray();
            _routines.Clear();
            foreach (var routine in routines) RackRoutines.StopCR(routine);
        }

        _routines.Clear();
    }

    private void ForgetEnded()
    {
        _routines!.RemoveAll(static routine => routine.HasEnded);
        _tidyAt = Math.Max(FirstTidying, _routines.Count * 2);
    }
}
