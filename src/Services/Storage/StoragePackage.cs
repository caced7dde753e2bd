using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Storage;

public sealed class StoragePackage : StoragePackageBase
{
    private readonly StorageService? _service;
    private bool _disposed;

    public StoragePackage(ServicesCommonPackageBase? servicesCommon)
    {
        if (Preconditions.NotNull(servicesCommon, "servicesCommon")) _service = new StorageService(servicesCommon!.Client!, servicesCommon.Settings!);
    }

    public override StorageServiceBase? Service => Preconditions.False(_disposed, "disposed") ? _service : null;

    protected override void Dispose(bool disposing) => _disposed = true;
}
