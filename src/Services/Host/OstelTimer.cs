using System.Collections;
using Orvane.Core.OstelScriptHelper;
using Stage;

namespace Orvane.Core.OstelUtil;

/// <summary>Waits also while the game stands still: an answer that doesn't come is late all the same.</summary>
public sealed class OstelTimer : ITimer
{
    private readonly OstelThreadDispatcherScript script;
    private readonly Action action;
    private Routine? _routine;

    public OstelTimer(TimeSpan delay, Action action, OstelThreadDispatcherScript script)
    {
        this.script = script;
        this.action = action;
        RestartWithTime(delay);
    }

    public void Cancel()
    {
        if (!script.IsDestroyed) script.Invoke(() => _routine?.Stop());
    }

    public void RestartWithTime(float seconds) => RestartWithTime(TimeSpan.FromSeconds(seconds));

    public void RestartWithTime(TimeSpan delay)
    {
        if (script.IsDestroyed) return;
        script.Invoke(() =>
        {
            _routine?.Stop();
            _routine = script.StartRoutine(Run((float)delay.TotalSeconds));
        });
    }

    private IEnumerator Run(float seconds)
    {
        yield return Wait.UnscaledSeconds(seconds);
        action();
    }
}
