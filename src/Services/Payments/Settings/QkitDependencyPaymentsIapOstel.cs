/*
 * Registers a factory for each piece of the purchasing stack: settings, catalog service, purchase
 * service, catalog serializer, purchaser, and the package that wraps the purchaser. The factories
 * find their collaborators by type through the made argument. InAppPurchaseSettings is the shared
 * root, as the other factories all take it, and the purchaser ties together the services
 * registered beside it.
 */
using Orvane.Core.Platform;
using Orvane.Payments.IAP;
using Orvane.Payments.IAP.Impl;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;

namespace Orvane.Qkit;

/// <summary>Buying, without money until a program's own settings name a shop.</summary>
public sealed class QkitDependencyPaymentsIapOstel
    : Qkit.Dependency<(
        QkitDependencyCoreNet, QkitDependencyCorePlatform, QkitDependencyCoreUtil, QkitDependencyServicesCommon, QkitDependencyServicesTrack)>
{
    public override void Init(Qkit.Builder builder)
    {
        // QkitSettings has to be registered, because a null would throw when AppId is read. The
        // dispatcher is asked for without that demand and may be null.
        builder.SetFactory(static made => new InAppPurchaseSettings.Builder
        {
            OrvaneAppId = made.Get<QkitSettings>()!.AppId,
            GameVersion = made.Get<QkitSettings>()!.AppVersion,
            StaticAssetsUrl = OrvaneServicesUrls.Of(made.Get<OrvaneServicesEnvironment>()),
            ThreadDispatcher = made.Get<ThreadDispatcherBase>(),
        }.Build());
        builder.SetFactory<InAppPurchasePackageBase>(static made =>
            new InAppPurchaseContainerPackage(made.Get<InAppPurchaserBase>()!, made.Get<InAppPurchaseSettings>()!));
        builder.SetFactory<CatalogServiceBase>(static made => new CatalogService(made.Get<WebClientBase>()!, made.Get<InAppPurchaseSettings>()!));
        builder.SetFactory(static made =>
            new InAppPurchaseService(made.Get<ServiceClientBase>()!, made.Get<InAppPurchaseSettings>()!, made.Get<DeviceInfoBase>()));
        builder.SetFactory<JsonCatalogSerializerCommon>(static made => new FileCatalogSerializer(made.Get<InAppPurchaseSettings>()!));
        // The tracker is created here and not registered, so it belongs to this purchaser alone.
        builder.SetFactory<InAppPurchaserBase>(static made => InAppPurchaser.CreateWithCatalogFromFile(
            made.Get<CatalogServiceBase>()!, made.Get<InAppPurchaseService>()!, new InAppPurchaseTracker(made.Get<TrackServiceBase>()),
            made.Get<InAppPurchaseSettings>()!, made.Get<JsonCatalogSerializerCommon>()!, made.Get<PreferencesBase>()!, made.Get<ThreadDispatcherBase>(),
            null, made.Get<ServiceClientBase>()));
    }
}
