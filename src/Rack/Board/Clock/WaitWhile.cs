/*
 * Holds a routine until a predicate turns false. The constructor subscribes to RackEndOfFrame, and
 * each raise asks the predicate again until OnEndOfFrame unsubscribes, sets _done and calls the
 * callback.
 */
using Orvane.Core.CustomCoroutines;
using Orvane.Core.Tasks;

namespace CoreRack;

/// <summary>Until a condition turns false; it is asked at the end of each step.</summary>
public class WaitWhile : IRoutineWait
{
    private readonly Func<bool> _predicate;
    private bool _done;
    private Action? _callback;

    public WaitWhile(Func<bool> predicate)
    {
        _predicate = predicate;
        RackNotifications.RackEndOfFrame += OnEndOfFrame;
    }

    public bool IsDone => _done;

    public void Cancel() => RackNotifications.RackEndOfFrame -= OnEndOfFrame;

    public void NotifyWhenDone(Action callback, ThreadDispatcherBase dispatcher) => _callback = callback;

    private void OnEndOfFrame()
    {
        if (_predicate()) return;
        // Unsubscribing comes before the callback, so that a raise from within it can't finish
        // this wait twice.
        RackNotifications.RackEndOfFrame -= OnEndOfFrame;
        _done = true;
        _callback?.Invoke();
    }
}
