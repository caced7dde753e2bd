namespace Orvane.Core.Tasks;

/// <summary>Something that ends. Whoever derives from it lets go of what he holds in <see cref="Dispose(bool)"/>, which may be called twice.</summary>
public abstract class Disposable : IDisposable
{
    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
    }
}
