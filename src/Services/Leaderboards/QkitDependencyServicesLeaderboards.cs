using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.LeaderboardV2;

namespace Orvane.Qkit;

/// <summary>Rankings.</summary>
public sealed class QkitDependencyServicesLeaderboards : Qkit.Dependency<QkitDependencyServicesCommon>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<LeaderboardPackageBase>(static made => new LeaderboardContainerPackage(made.Get<LeaderboardServiceBase>()));
        builder.SetFactory<LeaderboardServiceBase>(static made => new LeaderboardV2ServiceJson(made.Get<ServiceClientBase>()!, made.Get<ServicesSettings>()!));
    }
}
