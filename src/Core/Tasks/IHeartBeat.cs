namespace Orvane.Core.Tasks;

/// <summary>A regular tick, normally one a frame.</summary>
public interface IHeartBeat : IDisposable
{
    event Action? HeartBeat;
}

/// <summary>A heartbeat that beats when its owner calls <see cref="Pump"/>.</summary>
public sealed class ManualHeartBeat : IHeartBeat
{
    public event Action? HeartBeat;

    /// <summary>Calls the listeners in their order, also when one of them fails.</summary>
    public void Pump() => HeartBeat.Tell();

    public void Dispose()
    {
    }
}
