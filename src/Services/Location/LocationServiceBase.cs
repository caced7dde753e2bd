namespace Orvane.Qkit.Services.Location;

/// <summary>Where the player's connection comes from.</summary>
public abstract class LocationServiceBase : IDisposable
{
    public abstract Task<LocationResult> GetLocation();

    public virtual void Dispose() => GC.SuppressFinalize(this);
}
