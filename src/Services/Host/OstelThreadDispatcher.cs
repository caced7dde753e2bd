using Orvane.Core.OstelScriptHelper;
using Stage;

namespace Orvane.Core.OstelUtil;

/// <summary>The services' way to the game's thread. Its object outlives all scenes.</summary>
public sealed class OstelThreadDispatcher : ThreadDispatcherBase
{
    public const string ObjectName = "Ostel Thread Dispatcher";

    private readonly ManualHeartBeat heartBeat = new();
    private readonly SceneObject gameObject = new(ObjectName);

    public OstelThreadDispatcher()
    {
        Scenes.Keep(gameObject);
        Script = gameObject.Add<OstelThreadDispatcherScript>();
        Script.HeartBeat = heartBeat;
    }

    public OstelThreadDispatcherScript Script { get; }

    public override bool IsOnThread => MainThread.IsCurrent;

    public override void Invoke(Action action)
    {
        if (Preconditions.False(IsDisposed, "disposed")) Script.Invoke(action);
    }

    public override ITimer StartTimer(TimeSpan delay, Action action) => Preconditions.False(IsDisposed, "disposed") ? Script.StartTimer(delay, action) : null!;

    /// <summary>The one beat of this dispatcher, once a tick.</summary>
    public override IHeartBeat GenerateHeartBeat() => Preconditions.False(IsDisposed, "disposed") ? heartBeat : null!;

    protected override void Dispose(bool disposing)
    {
        if (IsDisposed) return;
        IsDisposed = true;
        if (disposing) gameObject.DestroyNow();
    }
}
