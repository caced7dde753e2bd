using System.Collections;
using Orvane.Core.OstelScriptHelper;
using Stage;

namespace Orvane.Core.OstelUtil;

/// <summary>A beat of its own for who wants to end it without ending that of others: once a tick, and no listener's error keeps it from the next one.</summary>
public sealed class OstelHeartBeat : IHeartBeat
{
    private readonly OstelThreadDispatcherScript _script;
    private Routine? _routine;
    private bool _disposed;

    public OstelHeartBeat(OstelThreadDispatcherScript script)
    {
        _script = script;
        script.Invoke(() => _routine = script.StartRoutine(Beat()));
    }

    public event Action? HeartBeat;

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        if (!_script.IsDestroyed) _script.Invoke(() => _routine?.Stop());
    }

    private IEnumerator Beat()
    {
        while (!_disposed)
        {
            HeartBeat.Tell();
            yield return null;
        }
    }
}
