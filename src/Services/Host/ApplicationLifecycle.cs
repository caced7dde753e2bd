namespace Orvane.Core.Util;

/// <summary>For a service that has to know when the player leaves the program for another one, and when he is back.</summary>
public interface IApplicationLifecycleConsumer
{
    event Action<bool>? OnAppPaused;
}

public interface IApplicationLifecycleProducer
{
    void Pause(bool isPaused);
}

/// <summary>Stands between the program's window and the services, which don't know of it.</summary>
public sealed class ApplicationLifecycle : IApplicationLifecycleProducer, IApplicationLifecycleConsumer
{
    public event Action<bool>? OnAppPaused;

    public void Pause(bool isPaused) => OnAppPaused.Tell(isPaused);
}
