/*
 * Builds the JSON leaderboard service from the client and settings of the common package and hands
 * it out until disposal; without a common package, or once disposed, Leaderboard is null.
 */
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.LeaderboardV2;

public interface ILeaderboardV2Package
{
    LeaderboardServiceBase? Leaderboard { get; }
}

public abstract class LeaderboardPackageBase : Disposable, ILeaderboardV2Package
{
    public abstract LeaderboardServiceBase? Leaderboard { get; }
}

public sealed class LeaderboardV2Package : LeaderboardPackageBase
{
    private readonly LeaderboardServiceBase? _leaderboard;
    private bool _disposed;

    public LeaderboardV2Package(ServicesCommonPackageBase? servicesCommon)
    {
        if (Preconditions.NotNull(servicesCommon, "servicesCommon"))
            _leaderboard = new LeaderboardV2ServiceJson(servicesCommon!.Client!, servicesCommon.Settings!);
    }

    public override LeaderboardServiceBase? Leaderboard => Preconditions.False(_disposed, "disposed") ? _leaderboard : null;

    /// <summary>
    /// Only a call with true sets the flag, and it stays set. The client came from the common
    /// package and isn't disposed here.
    /// </summary>
    protected override void Dispose(bool disposing) => _disposed |= disposing;
}
