using Orvane.Qkit.Services.Beacon;
using Orvane.Qkit.Services.Guilds;

namespace Orvane.Qkit;

/// <summary>Squads, with their news.</summary>
public sealed class QkitDependencyServicesGuildsBeacon : Qkit.Dependency<(QkitDependencyServicesGuilds, QkitDependencyServicesBeacon)>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<GuildsNotifierBase>(static made => new BeaconGuildsNotifier(made.Get<BeaconClientBase>()!));
    }
}
