/*
 * Builds the service and the client from the parts given and owns the client until it is disposed.
 * If an argument is missing, neither is built and both properties stay null. After disposal both
 * getters fail their precondition and yield null instead of the stored object.
 */
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Beacon;

public abstract class BeaconPackageBase : Disposable
{
    public abstract BeaconServiceBase? Service { get; }
    public abstract BeaconClientBase? Client { get; }
}

/// <summary>The line to the publisher, over whatever carries it.</summary>
public sealed class BeaconPackage : BeaconPackageBase
{
    /// <summary>
    /// The getters pass the property's name along with this text, for the {0}.
    /// </summary>
    private const string Disposed = "BeaconPackage object is disposed. {0}:\"Property\"";

    private readonly BeaconServiceBase? _service;
    private readonly BeaconClientBase? _client;
    private bool _disposed;

    public BeaconPackage(
        ServicesCommonPackageBase? servicesCommon, TransportBase? transport, ThreadDispatcherBase? threadDispatcher, BeaconSettings? beaconSettings)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(servicesCommon, "servicesCommon");
        checks.NotNull(transport, "transport");
        checks.NotNull(threadDispatcher, "threadDispatcher");
        checks.NotNull(beaconSettings, "beaconSettings");
        // The null-forgiving marks on the four arguments below rest on this return.
        if (!checks.IsSuccessful) return;
        _service = new BeaconService(servicesCommon!.Client!);
        _client = new BeaconClient(transport!, threadDispatcher!, beaconSettings!);
    }

    public override BeaconServiceBase? Service => Preconditions.False(_disposed, Disposed, nameof(Service)) ? _service : null;
    public override BeaconClientBase? Client => Preconditions.False(_disposed, Disposed, nameof(Client)) ? _client : null;

    protected override void Dispose(bool disposing)
    {
        if (_disposed || !disposing) return;
        _disposed = true;
        // The field is read because the property yields null once _disposed is set. It is null
        // itself when the constructor's checks failed.
        _client?.Dispose();
    }
}
