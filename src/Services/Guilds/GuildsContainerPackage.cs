namespace Orvane.Qkit.Services.Guilds;

/// <summary>Hands out what a container has made, and ends nothing of it. Whoever puts a service of his own there does so for all.</summary>
public sealed class GuildsContainerPackage : GuildsPackageBase
{
    public GuildsContainerPackage(GuildsServiceBase? service, GuildsNotifierBase? notifier)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(service, "service");
        checks.NotNull(notifier, "notifier");
        if (checks.IsSuccessful) (Service, Notifier) = (service, notifier);
    }

    public override GuildsServiceBase? Service { get; }
    public override GuildsNotifierBase? Notifier { get; }
}
