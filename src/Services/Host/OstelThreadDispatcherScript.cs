using Orvane.Core.OstelUtil;
using Stage;

namespace Orvane.Core.OstelScriptHelper;

/// <summary>The part of the dispatcher that stands on the stage.</summary>
public sealed class OstelThreadDispatcherScript : Component
{
    private volatile bool _destroyed;

    public bool IsDestroyed => _destroyed;

    /// <summary>Beats once a tick, after what other threads have handed over.</summary>
    public ManualHeartBeat? HeartBeat { get; set; }

    /// <summary>At once on the game's thread; from any other one in the next tick, in the order of the calls.</summary>
    public void Invoke(Action action)
    {
        if (MainThread.IsCurrent) action();
        else MainThread.Post(() =>
        {
            if (!_destroyed) action();
        });
    }

    public ITimer StartTimer(TimeSpan delay, Action action) => new OstelTimer(delay, action, this);

    protected override void OnFrame() => HeartBeat?.Pump();

    protected override void OnDestroyed() => _destroyed = true;
}
