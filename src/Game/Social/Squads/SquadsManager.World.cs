using Orvane.Qkit.Services.LeaderboardV2;

/// <content>All squads of the world, by what they have won.</content>
public sealed partial class SquadsManager
{
    private const int SquadsShown = 50;
    private const int SecondsBetweenWorlds = 300;

    private long _lastFetchTime;

    public static event Action? OnGlobalLeaderboardRefreshed;

    /// <summary>The best, as they stood when somebody last asked.</summary>
    public IReadOnlyList<SquadLBEntry> GlobalLeaderboardSquads { get; private set; } = [];

    /// <summary>Its leader has changed how the squad looks: the others see it there, too.</summary>
    public void UpdateGlobalLeaderboard()
    {
        if (!InGuild || Packages.Leaderboard?.Leaderboard is not { } boards) return;
        boards.IncrementScore(new LeaderboardId(JXProtoDatabase.GetSetting("squads_global_leaderboard_id")), 0, targetPid: new(_currGuildId))
            .ContinueWithCallback(_ => RefreshGlobalLeaderboardTopMembers(true));
    }

    /// <param name="force">Also when they were read just now.</param>
    public void RefreshGlobalLeaderboardTopMembers(bool force)
    {
        if (Packages.Leaderboard?.Leaderboard is not { } boards || (!force && JXTime.CurrentServerTime < _lastFetchTime + SecondsBetweenWorlds)) return;
        _lastFetchTime = JXTime.CurrentServerTime;
        boards.GetLeaderboardData(
            new LeaderboardId(JXProtoDatabase.GetSetting("squads_global_leaderboard_id")),
            null, 0, SquadsShown, "", false, true, null, true).ContinueWithCallback(
            answer =>
            {
                if (answer is not { IsSuccessful: true }) return;
                List<SquadLBEntry> squads = [.. answer.Entries.Select(static entry => new SquadLBEntry(entry, true))];
                squads.SortAndUpdateRanksByTrophies();
                GlobalLeaderboardSquads = squads;
                OnGlobalLeaderboardRefreshed.Tell();
            });
    }
}
