using Orvane.Core.Tasks;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit;

/// <summary>
/// What services need of a network, and whether there is one. Until <see cref="QkitDependencyCoreNetOstel"/> or the program brings a client,
/// nothing goes out.
/// </summary>
public sealed class QkitDependencyCoreNet : Qkit.Dependency<QkitDependencyCoreUtil>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory(static _ => new NetSettings.Builder().Build());
        builder.SetFactory<WebClientBase>(static _ => new WebClientNoOp());
        builder.SetFactory<NetStatusBase>(static made =>
            new NetStatus(made.Get<WebClientBase>()!, made.Get<ThreadDispatcherBase>()!, made.Get<NetSettings>()!));
        builder.SetFactory<TransportFactoryBase>(static _ =>
            new TcpTransportFactory(OrvaneServicesUrls.Server?.StartsWith("https:", StringComparison.Ordinal) == true));
        builder.SetFactory<NetPackageBase>(static made => new NetPackage(
            made.Get<WebClientBase>()!, made.Get<ThreadDispatcherBase>()!, made.Get<NetSettings>()!, made.Get<NetStatusBase>(),
            made.Get<TransportFactoryBase>()));
    }
}
