/*
 * Pairs a search service with the disposal of its package.
 */
namespace Orvane.Qkit.Services.Finder;

public abstract class FinderPackageBase : IDisposable
{
    public abstract FinderServiceBase Service { get; }
    public abstract void Dispose();
}
