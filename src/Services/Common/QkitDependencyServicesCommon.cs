/*
 * Registers how the shared service client and its settings are made. The settings take their app
 * id, dispatcher and environment from the builder's other entries, and the client takes the
 * settings, so each factory relies on those it asks for.
 */
using Orvane.Core.Platform;
using Orvane.Core.Tasks;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit;

/// <summary>The client that all services share. Whoever signs in hands it his session.</summary>
public sealed class QkitDependencyServicesCommon : Qkit.Dependency<(QkitDependencyCoreNet, QkitDependencyCorePlatform, QkitDependencyCoreUtil)>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.Set(OrvaneServicesEnvironment.Production);
        builder.SetFactory(static made => new ServicesSettings.Builder
        {
            OrvaneAppId = made.Get<QkitSettings>()!.AppId,
            ThreadDispatcher = made.Get<ThreadDispatcherBase>(),
            OrvaneServicesEnvironment = made.Get<OrvaneServicesEnvironment>(),
        }.Build());
        builder.SetFactory<ServicesCommonPackageBase>(static made => new ServicesCommonContainerPackage(made.Get<ServiceClientBase>()));
        // May pass null: ServiceClient checks the web client and the settings itself, and falls
        // back to DeviceInfo.Instance.
        builder.SetFactory<ServiceClientBase>(static made =>
            new ServiceClient(made.Get<WebClientBase>(), made.Get<ServicesSettings>(), made.Get<DeviceInfoBase>()));
    }
}
