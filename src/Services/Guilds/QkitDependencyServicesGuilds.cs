using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Guilds;

namespace Orvane.Qkit;

/// <summary>Squads. Of news nobody hears without the line.</summary>
[Qkit.DependencyUnionExpected("Orvane.Qkit.QkitDependencyServicesBeacon", "Orvane.Qkit.QkitDependencyServicesGuildsBeacon", true)]
public sealed class QkitDependencyServicesGuilds : Qkit.Dependency<QkitDependencyServicesCommon>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<GuildsNotifierBase>(static _ => new GuildsNotifierNoOp());
        builder.SetFactory<GuildsPackageBase>(static made => new GuildsContainerPackage(made.Get<GuildsServiceBase>(), made.Get<GuildsNotifierBase>()));
        builder.SetFactory<GuildsServiceBase>(static made => new GuildsService(made.Get<ServiceClientBase>()!));
    }
}
