/*
 * Hands out the leaderboard service it was given, or null if the precondition on it fails.
 */
namespace Orvane.Qkit.Services.LeaderboardV2;

/// <inheritdoc cref="Guilds.GuildsContainerPackage"/>
public sealed class LeaderboardContainerPackage(LeaderboardServiceBase? leaderboard) : LeaderboardPackageBase
{
    public override LeaderboardServiceBase? Leaderboard { get; } = Preconditions.NotNull(leaderboard, "leaderboard") ? leaderboard : null;
}
