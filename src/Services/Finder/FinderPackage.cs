/*
 * Builds the search service together with itself, so the common package's Client and Settings must
 * exist beforehand.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Finder;

public sealed class FinderPackage(ServicesCommonPackageBase servicesCommon) : FinderPackageBase
{
    public override FinderServiceBase Service { get; } = new FinderService(servicesCommon.Client!, servicesCommon.Settings!);

    public override void Dispose() => Service.Dispose();
}
