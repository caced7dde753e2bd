using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>The guilds, and the news of them.</summary>
public sealed class GuildsPackage : GuildsPackageBase
{
    private readonly GuildsServiceBase? _service;
    private readonly GuildsNotifierBase? _notifier;
    private bool _disposed;

    public GuildsPackage(ServicesCommonPackageBase? servicesCommon, GuildsNotifierBase? notifier)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(servicesCommon, "servicesCommon");
        checks.NotNull(notifier, "notifier");
        if (!checks.IsSuccessful) return;
        _service = new GuildsService(servicesCommon!.Client!);
        _notifier = notifier;
    }

    public override GuildsServiceBase? Service => _service;
    public override GuildsNotifierBase? Notifier => _notifier;

    protected override void Dispose(bool disposing)
    {
        if (_disposed || !disposing) return;
        _disposed = true;
        _notifier?.Dispose();
    }
}
