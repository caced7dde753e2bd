namespace Orvane.Qkit.Services.Storage;

public abstract class StoragePackageBase : IStoragePackage, IDisposable
{
    public abstract StorageServiceBase? Service { get; }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);
}
