using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Storage;

public sealed class StoragePackage : StoragePackageBase
{
    private readonly StorageService? service;
    private bool disposed;

    public StoragePackage(ServicesCommonPackageBase? servicesCommon)
    {
        if (Preconditions.NotNull(servicesCommon, "servicesCommon")) service = new StorageService(servicesCommon!.Client!, servicesCommon.Settings!);
    }

    public override StorageServiceBase? Service => Preconditions.False(disposed, "disposed") ? service : null;

    protected override void Dispose(bool disposing) => disposed = true;
}
