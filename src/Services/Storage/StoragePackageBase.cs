using Orvane.Core.Tasks;

namespace Orvane.Qkit.Services.Storage;

public abstract class StoragePackageBase : Disposable, IStoragePackage
{
    public abstract StorageServiceBase? Service { get; }
}
