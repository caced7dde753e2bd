namespace Orvane.Qkit.Services.Guilds;

public abstract class GuildsPackageBase : IDisposable
{
    public abstract GuildsServiceBase? Service { get; }
    public abstract GuildsNotifierBase? Notifier { get; }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);
}
