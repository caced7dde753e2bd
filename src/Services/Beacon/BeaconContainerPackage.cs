/*
 * Bundles a service and a client that already exist; both are kept only when neither is null, so
 * one missing argument leaves both properties null.
 */
namespace Orvane.Qkit.Services.Beacon;

/// <inheritdoc cref="Guilds.GuildsContainerPackage"/>
public sealed class BeaconContainerPackage : BeaconPackageBase
{
    public BeaconContainerPackage(BeaconServiceBase? service, BeaconClientBase? client)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(service, "service");
        checks.NotNull(client, "client");
        if (checks.IsSuccessful) (Service, Client) = (service, client);
    }

    public override BeaconServiceBase? Service { get; }
    public override BeaconClientBase? Client { get; }
}
