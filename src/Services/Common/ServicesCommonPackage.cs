/*
 * Builds one ServiceClient from the web client of a net package, the settings and the device info,
 * and owns it until disposal. Both properties check the disposed flag as they are read, so after
 * Dispose they yield null.
 */
using Orvane.Core.Platform;
using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Common;

/// <summary>A client with its settings: all services made from one package share them.</summary>
public sealed class ServicesCommonPackage : ServicesCommonPackageBase
{
    private readonly ServicesSettings? _settings;
    private readonly ServiceClientBase? _client;
    private bool _disposed;

    public ServicesCommonPackage(NetPackageBase? net, ServicesSettings? settings, DeviceInfoBase? deviceInfo)
    {
        // The checks are gathered before the one exit; if one fails, both fields stay null and no
        // client is made.
        var checks = new MultiPreconditions();
        checks.NotNull(net, "net");
        checks.NotNull(settings, "settings");
        checks.NotNull(deviceInfo, "deviceInfo");
        if (!checks.IsSuccessful) return;
        _settings = settings;
        _client = new ServiceClient(net!.WebClient, settings, deviceInfo);
    }

    public ServicesCommonPackage(NetPackageBase? net, ServicesSettings? settings) : this(net, settings, DeviceInfo.Instance)
    {
    }

    public override ServicesSettings? Settings => Preconditions.False(_disposed, "disposed") ? _settings : null;
    public override ServiceClientBase? Client => Preconditions.False(_disposed, "disposed") ? _client : null;

    protected override void Dispose(bool disposing)
    {
        if (!disposing || _disposed) return;
        // Set before the client is disposed, so that a nested or second call returns at once.
        _disposed = true;
        _client?.Dispose();
    }
}
