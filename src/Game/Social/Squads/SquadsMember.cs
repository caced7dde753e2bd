using Orvane.Qkit.Services.Guilds;

/// <summary>Somebody of a squad, as its lists show him.</summary>
public sealed class SquadsMember(string playerId, int level, int rank, long score, string? name, string? pictureUrl, GuildRole role)
    : BaseLeaderboardMember(playerId, rank, score, name, pictureUrl)
{
    public GuildRole Role { get; } = role;

    /// <summary>How far he is on his journey.</summary>
    public int Level { get; set; } = level;
}
