using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.LeaderboardV2;

namespace Orvane.Qkit;

/// <summary>Rankings.</summary>
public sealed class QkitDependencyServicesLeaderboards : Qkit.Dependency<QkitDependencyServicesCommon>
{
    public override void Init(Qkit.Builder builder)
    {
        builder.SetFactory<LeaderboardPackageBase>(static made => new LeaderboardV2Package(made.Get<ServicesCommonPackageBase>()));
        builder.SetFactory(static made => made.Get<LeaderboardPackageBase>()!.Leaderboard!);
    }
}
