namespace Orvane.Qkit.Services.Vario;

public abstract class VarioPackageBase : IVarioPackage, IDisposable
{
    public abstract VarioServiceBase? Service { get; }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);
}
