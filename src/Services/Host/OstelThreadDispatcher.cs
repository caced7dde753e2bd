using Orvane.Core.OstelScriptHelper;
using Stage;

namespace Orvane.Core.OstelUtil;

/// <summary>The services' way to the game's thread. Its object outlives all scenes.</summary>
public sealed class OstelThreadDispatcher : ThreadDispatcherBase
{
    public const string ObjectName = "Ostel Thread Dispatcher";

    private readonly ManualHeartBeat _heartBeat = new();
    private readonly SceneObject _gameObject = new(ObjectName);

    public OstelThreadDispatcher()
    {
        Scenes.Keep(_gameObject);
        Script = _gameObject.Add<OstelThreadDispatcherScript>();
        Script.HeartBeat = _heartBeat;
    }

    public OstelThreadDispatcherScript Script { get; }

    public override bool IsOnThread => MainThread.IsCurrent;

    public override void Invoke(Action action)
    {
        if (Preconditions.False(IsDisposed, "disposed")) Script.Invoke(action);
    }

    public override ITimer StartTimer(TimeSpan delay, Action action) => Preconditions.False(IsDisposed, "disposed") ? Script.StartTimer(delay, action) : null!;

    /// <summary>The one beat of this dispatcher, once a tick.</summary>
    public override IHeartBeat GenerateHeartBeat() => Preconditions.False(IsDisposed, "disposed") ? _heartBeat : null!;

    protected override void Dispose(bool disposing)
    {
        if (IsDisposed) return;
        IsDisposed = true;
        if (disposing) _gameObject.DestroyNow();
    }
}
