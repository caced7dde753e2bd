using Orvane.Core.Tasks;

namespace Orvane.Qkit.Net;

/// <summary>What all services have in common: the way to the network, and whether there is one.</summary>
public abstract class NetPackageBase : Disposable
{
    public abstract WebClientBase? WebClient { get; }
    public abstract NetSettings? Settings { get; }
    public abstract NetStatusBase? NetStatus { get; }
    public abstract TransportFactoryBase? TransportFactory { get; }
}
