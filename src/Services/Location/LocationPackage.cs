using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Location;

public sealed class LocationPackage(ServicesCommonPackageBase servicesCommon) : LocationPackageBase
{
    public override LocationServiceBase Service { get; } = new LocationService(servicesCommon.Client!);

    public override void Dispose() => Service.Dispose();
}
