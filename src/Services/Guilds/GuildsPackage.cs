using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>The guilds, and the news of them.</summary>
public sealed class GuildsPackage : GuildsPackageBase
{
    private readonly GuildsServiceBase? service;
    private readonly GuildsNotifierBase? notifier;
    private bool disposed;

    public GuildsPackage(ServicesCommonPackageBase? servicesCommon, GuildsNotifierBase? notifier)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(servicesCommon, "servicesCommon");
        checks.NotNull(notifier, "notifier");
        if (!checks.IsSuccessful) return;
        service = new GuildsService(servicesCommon!.Client!);
        this.notifier = notifier;
    }

    public override GuildsServiceBase? Service => service;
    public override GuildsNotifierBase? Notifier => notifier;

    protected override void Dispose(bool disposing)
    {
        if (disposed || !disposing) return;
        disposed = true;
        notifier?.Dispose();
    }
}
