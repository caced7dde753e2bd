namespace Orvane.Qkit.Net;

public sealed class NetPackage(
    WebClientBase webClient, ThreadDispatcherBase threadDispatcher, NetSettings settings, NetStatusBase? netStatus = null,
    TransportFactoryBase? transportFactory = null) : NetPackageBase
{
    private bool _disposed;

    public override WebClientBase WebClient { get; } = webClient;
    public override NetSettings Settings { get; } = settings;
    public override NetStatusBase NetStatus { get; } = netStatus ?? new NetStatus(webClient, threadDispatcher, settings);

    public override TransportFactoryBase TransportFactory { get; } = transportFactory ?? new TcpTransportFactory();

    protected override void Dispose(bool disposing)
    {
        if (!disposing || _disposed) return;
        _disposed = true;
        NetStatus.Dispose();
    }
}
