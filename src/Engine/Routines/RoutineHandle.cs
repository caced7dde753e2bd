using System.Collections;

/// <summary>Holds one running routine: a new one takes the old one's place.</summary>
public class RoutineHandle
{
    private Component? _host;

    /// <summary>Started through this handle and not stopped since; it stays when the routine ends by itself.</summary>
    public Routine? Handle { get; private set; }

    public void Start(IEnumerator routine, Component host)
    {
        Stop();
        Handle = host.StartRoutine(routine);
        _host = host;
    }

    public void Stop()
    {
        if (Handle == null || !_host.Exists()) return;
        Handle.Stop();
        Handle = null;
    }
}
