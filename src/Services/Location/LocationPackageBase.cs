namespace Orvane.Qkit.Services.Location;

public abstract class LocationPackageBase : IDisposable
{
    public abstract LocationServiceBase Service { get; }
    public abstract void Dispose();
}
