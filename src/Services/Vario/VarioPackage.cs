using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Vario;

public sealed class VarioPackage : VarioPackageBase
{
    private readonly VarioService? service;
    private bool disposed;

    public VarioPackage(ServicesCommonPackageBase? servicesCommon)
    {
        if (Preconditions.NotNull(servicesCommon, "servicesCommon")) service = new VarioService(servicesCommon!.Client!, servicesCommon.Settings!);
    }

    public override VarioServiceBase? Service => Preconditions.False(disposed, "disposed") ? service : null;

    protected override void Dispose(bool disposing) => disposed = true;
}
