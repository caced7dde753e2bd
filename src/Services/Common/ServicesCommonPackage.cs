using Orvane.Core.Platform;
using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Common;

/// <summary>A client with its settings: all services made from one package share them.</summary>
public sealed class ServicesCommonPackage : ServicesCommonPackageBase
{
    private readonly ServicesSettings? settings;
    private readonly ServiceClientBase? client;
    private bool disposed;

    public ServicesCommonPackage(NetPackageBase? net, ServicesSettings? settings, DeviceInfoBase? deviceInfo)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(net, "net");
        checks.NotNull(settings, "settings");
        checks.NotNull(deviceInfo, "deviceInfo");
        if (!checks.IsSuccessful) return;
        this.settings = settings;
        client = new ServiceClient(net!.WebClient, settings, deviceInfo);
    }

    public ServicesCommonPackage(NetPackageBase? net, ServicesSettings? settings) : this(net, settings, DeviceInfo.Instance)
    {
    }

    public override ServicesSettings? Settings => Preconditions.False(disposed, "disposed") ? settings : null;
    public override ServiceClientBase? Client => Preconditions.False(disposed, "disposed") ? client : null;

    protected override void Dispose(bool disposing)
    {
        if (!disposing || disposed) return;
        disposed = true;
        client?.Dispose();
    }
}
