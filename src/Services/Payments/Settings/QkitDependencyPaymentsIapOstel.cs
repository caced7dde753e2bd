using Orvane.Core.Platform;
using Orvane.Payments.IAP;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit;

/// <summary>Buying, without money until a program's own settings name a shop.</summary>
public sealed class QkitDependencyPaymentsIapOstel
    : Qkit.Dependency<(QkitDependencyCoreNet, QkitDependencyCorePlatform, QkitDependencyCoreUtil, QkitDependencyServicesCommon)>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory(static made => new InAppPurchaseSettings.Builder
        {
            OrvaneAppId = made.Get<QkitSettings>()!.AppId,
            GameVersion = made.Get<QkitSettings>()!.AppVersion,
            StaticAssetsUrl = OrvaneServicesUrls.Of(made.Get<OrvaneServicesEnvironment>()),
            ThreadDispatcher = made.Get<ThreadDispatcherBase>(),
        }.Build());
        builder.SetFactory<InAppPurchasePackageBase>(static made => new InAppPurchasePackage(
            made.Get<NetPackageBase>()!, made.Get<ServicesCommonPackageBase>()!, null, made.Get<InAppPurchaseSettings>()!,
            made.Get<PreferencesBase>()!, made.Get<ThreadDispatcherBase>(),
            made.Get<DeviceInfoBase>()));
        builder.SetFactory(static made => made.Get<InAppPurchasePackageBase>()!.InAppPurchaser!);
    }
}
