namespace Orvane.Qkit.Services.Track;

/// <summary>What somebody is in his squad, as a text: "LEADER:1".</summary>
public readonly struct QTrackGuildsRoleRank(QTrackGuildsRoleRank.GuildRole role, int rank)
{
    public enum GuildRole { Leader = 0, Member = 1, User = 2, System = 3 }

    public static implicit operator string(QTrackGuildsRoleRank value) => value.ToString();

    public override string ToString() =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{(role is >= GuildRole.Leader and <= GuildRole.User ? role.ToString().ToUpperInvariant() : "SYSTEM")}:{rank}");
}
