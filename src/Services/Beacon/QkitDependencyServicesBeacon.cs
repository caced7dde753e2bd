using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Core.WebSocket;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Beacon;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit;

/// <summary>
/// The line over which news come. It signs in when the client has somebody who plays. Behind a proxy or a strict network only HTTP gets through.
/// </summary>
[Qkit.DependencyUnionExpected("Orvane.Qkit.QkitDependencyServicesConversation", "Orvane.Qkit.QkitDependencyServicesConversationBeacon", false)]
public sealed class QkitDependencyServicesBeacon
    : Qkit.Dependency<(QkitDependencyCoreNet, QkitDependencyCoreWebSocket, QkitDependencyCoreUtil, QkitDependencyServicesCommon)>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory(static _ => new BeaconSettings.Builder().Build()!);
        builder.SetFactory<Services.Beacon.TransportBase>(static made => new TransportInTurn(
            new TransportTcp(made.Get<TransportFactoryBase>()!, made.Get<ThreadDispatcherBase>()!, made.Get<BeaconSettings>()!),
            new TransportWebSocket(made.Get<ThreadDispatcherBase>()!, made.Get<BeaconSettings>()!, made.Get<WebSocketFactoryBase>()!)));
        builder.SetFactory<BeaconPackageBase>(static made => new BeaconContainerPackage(made.Get<BeaconServiceBase>(), made.Get<BeaconClientBase>()));
        builder.SetFactory<BeaconServiceBase>(static made => new BeaconService(made.Get<ServiceClientBase>()!));
        builder.SetFactory<BeaconClientBase>(static made =>
            new BeaconClient(made.Get<Services.Beacon.TransportBase>()!, made.Get<ThreadDispatcherBase>()!, made.Get<BeaconSettings>()!));
        builder.AddDecorator<BeaconClientBase>(static (made, line) =>
        {
            made.OnDispose<BeaconClientBase>(new BeaconSignIn(made.Get<ServiceClientBase>()!, line!).Dispose);
            made.Get<IApplicationLifecycleConsumer>()!.OnAppPaused += line!.OnAppPause; // a computer that has slept learns at once whether it still stands
            return line;
        });
    }
}
