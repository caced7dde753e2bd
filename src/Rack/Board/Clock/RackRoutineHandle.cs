using System.Collections;
using Orvane.Core.CustomCoroutines;

namespace CoreRack;

/// <summary>Holds one routine at a time: a new one ends the one before.</summary>
public sealed class RackRoutineHandle
{
    private CustomRoutine? _handle;
    private RackBehaviour? _host;

    /// <summary>Stays true when the routine has ended by itself, until it is stopped here.</summary>
    public bool Running => _handle != null;

    public void Start(IEnumerator routine, RackBehaviour host)
    {
        Stop();
        _handle = host.StartRoutine(routine);
        _host = host;
    }

    public void Stop()
    {
        if (_handle == null || !_host.Exists()) return;
        _host.StopRoutine(_handle);
        _handle = null;
    }
}
