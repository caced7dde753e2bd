namespace Orvane.Qkit.Services.Track;

/// <summary>Who keeps the squad.</summary>
public enum QTrackGuildSource { GuildsService = 0, Nakama = 1 }

public enum QTrackGuildEnvironment { Dev = 0, Stage = 1, Prod2 = 2 }

/// <summary>What somebody is in his squad, as a text: "LEADER:1".</summary>
public readonly struct QTrackGuildsRoleRank(QTrackGuildsRoleRank.GuildRole role, int rank)
{
    public enum GuildRole { Leader = 0, Member = 1, User = 2, System = 3 }

    public static implicit operator string(QTrackGuildsRoleRank value) => value.ToString();

    public override string ToString() =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{(role is >= GuildRole.Leader and <= GuildRole.User ? role.ToString().ToUpperInvariant() : "SYSTEM")}:{rank}");
}

/// <summary>Something was done with a squad.</summary>
public abstract class QTrackGuildEvent : QTrackCount
{
    protected QTrackGuildEvent(string action) : base("count.guilds_" + action, "1.0.0") => Kingdom = action;

    public QTrackGuildSource GuildSource { set => Counter = Word(value, "guilds_service", "nakama"); }
    public QTrackGuildEnvironment Environment { set => Attribute = Word(value, "dev", "stage", "prod2"); }
    public long? GuildId { set => Value = value; }

    /// <summary>Of who did it.</summary>
    public string? RoleRank { set => Phylum = value; }
}

public sealed class QTrackGuildsCreateGuild() : QTrackGuildEvent("create_guild")
{
    public enum EGuildInviteStatus { Open = 0, Closed = 1, Secret = 2 }

    public EGuildInviteStatus GuildInviteStatus { set => Genus = Word(value, "open", "closed", "secret"); }
}

public sealed class QTrackGuildsJoin() : QTrackGuildEvent("join")
{
    public long? MemberCount { set => Genus = Text(value); }
}

public sealed class QTrackGuildsLeaveGuild() : QTrackGuildEvent("leave_guild")
{
    public long? MemberCount { set => Genus = Text(value); }
}

public sealed class QTrackGuildsKickOut() : QTrackGuildEvent("kick_out")
{
    public long? MemberCount { set => Genus = Text(value); }
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsUpdateGuildMeta() : QTrackGuildEvent("update_guild_meta");

public sealed class QTrackGuildsUpdatePlayerguildMeta() : QTrackGuildEvent("update_playerguild_meta");
