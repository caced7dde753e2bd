/*
 * Builds its service from the common package's client and settings on construction, and disposes
 * it along with itself.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.UserData;

public sealed class UserDataPackage(ServicesCommonPackageBase servicesCommon) : UserDataPackageBase
{
    public override UserDataServiceBase Service { get; } = new UserDataService(servicesCommon.Client!, servicesCommon.Settings!);

    public override void Dispose() => Service.Dispose();
}
