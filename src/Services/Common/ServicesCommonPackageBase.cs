namespace Orvane.Qkit.Services.Common;

public abstract class ServicesCommonPackageBase : IDisposable
{
    public abstract ServicesSettings? Settings { get; }
    public abstract ServiceClientBase? Client { get; }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
    }
}
