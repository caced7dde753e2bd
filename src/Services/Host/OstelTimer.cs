using System.Collections;
using Orvane.Core.OstelScriptHelper;
using Stage;

namespace Orvane.Core.OstelUtil;

/// <summary>Waits also while the game stands still: an answer that doesn't come is late all the same.</summary>
public sealed class OstelTimer : ITimer
{
    private readonly OstelThreadDispatcherScript _script;
    private readonly Action _action;
    private Routine? _routine;

    public OstelTimer(TimeSpan delay, Action action, OstelThreadDispatcherScript script)
    {
        _script = script;
        _action = action;
        RestartWithTime(delay);
    }

    public void Cancel()
    {
        if (!_script.IsDestroyed) _script.Invoke(() => _routine?.Stop());
    }

    public void RestartWithTime(float seconds) => RestartWithTime(TimeSpan.FromSeconds(seconds));

    public void RestartWithTime(TimeSpan delay)
    {
        if (_script.IsDestroyed) return;
        _script.Invoke(() =>
        {
            _routine?.Stop();
            _routine = _script.StartRoutine(Run((float)delay.TotalSeconds));
        });
    }

    private IEnumerator Run(float seconds)
    {
        yield return Wait.UnscaledSeconds(seconds);
        _action();
    }
}
