using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Storage;

namespace Orvane.Qkit;

/// <summary>What players keep at the publisher.</summary>
public sealed class QkitDependencyServicesStorage : Qkit.Dependency<QkitDependencyServicesCommon>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<StoragePackageBase>(static made => new StorageContainerPackage(made.Get<StorageServiceBase>()));
        builder.SetFactory<StorageServiceBase>(static made => new StorageService(made.Get<ServiceClientBase>()!, made.Get<ServicesSettings>()!));
    }
}
