/// <summary>What all services have in common: the way to the network.</summary>
public sealed class NetPackage(NetStatus status)
{
    public NetStatus NetStatus { get; } = status;
}
