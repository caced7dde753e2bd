using Orvane.Core.Tasks;

/// <summary>Runs on the game's own thread what others hand over.</summary>
public sealed class MainThreadDispatcher : ThreadDispatcherBase
{
    public override bool IsOnThread => MainThread.IsCurrent;

    public override void Invoke(Action action)
    {
        if (IsOnThread) action();
        else MainThread.Post(action);
    }
}
