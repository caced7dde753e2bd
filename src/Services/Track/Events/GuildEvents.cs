namespace Orvane.Qkit.Services.Track;

public enum QTrackGuildSource { GuildsService = 0, Nakama = 1 }

public enum QTrackGuildEnvironment { Dev = 0, Stage = 1, Prod2 = 2 }

public static class QTrackGuildEnumsHelper
{
    public static QTrackGuildSource ParseGuildSource(string? text) => text == "nakama" ? QTrackGuildSource.Nakama : QTrackGuildSource.GuildsService;

    public static QTrackGuildEnvironment ParseGuildEnvironment(string? text) =>
        text == "stage" ? QTrackGuildEnvironment.Stage : text == "prod2" ? QTrackGuildEnvironment.Prod2 : QTrackGuildEnvironment.Dev;
}

/// <summary>What somebody is in his squad, as a text: "LEADER:1".</summary>
public readonly struct QTrackGuildsRoleRank(QTrackGuildsRoleRank.GuildRole role, int rank)
{
    public enum GuildRole { Leader = 0, Member = 1, User = 2, System = 3 }

    public static implicit operator string(QTrackGuildsRoleRank value) => value.ToString();

    public override string ToString() =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{(role is >= GuildRole.Leader and <= GuildRole.User ? role.ToString().ToUpperInvariant() : "SYSTEM")}:{rank}");
}

/// <summary>Something happened in a squad. What, stands at the end of the name.</summary>
public abstract class QTrackGuildEvent : QTrackCount
{
    protected QTrackGuildEvent(string name) : base(name, "1.0.0") => Kingdom = name["count.guilds_".Length..];

    public QTrackGuildEnvironment Environment { set => Attribute = Word(value, "dev", "stage", "prod2"); }
    public QTrackGuildSource GuildSource { set => Counter = Word(value, "guilds_service", "nakama"); }
    public long? GuildId { set => Value = value; }
    public string? RoleRank { set => Phylum = value; }
}

public sealed class QTrackGuildsAcceptInvite() : QTrackGuildEvent("count.guilds_accept_invite")
{
    public long? MemberCount { set => Genus = Text(value); }
}

public sealed class QTrackGuildsAcceptRequest() : QTrackGuildEvent("count.guilds_accept_request")
{
    public long? MemberCount { set => Genus = Text(value); }
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsAddMember() : QTrackGuildEvent("count.guilds_add_member")
{
    public long? MemberCount { set => Genus = Text(value); }
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsAddRole() : QTrackGuildEvent("count.guilds_add_role")
{
    public long? TargetPlayer { set => Family = Text(value); }
    public string? RoleAdded { set => Genus = value; }
}

public sealed class QTrackGuildsCancelInvitePlayer() : QTrackGuildEvent("count.guilds_cancel_invite_player")
{
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsCancelRequestToJoin() : QTrackGuildEvent("count.guilds_cancel_request_to_join");

public sealed class QTrackGuildsComplianceCancelRequestToJoin() : QTrackGuildEvent("count.guilds_compliance_cancel_request_to_join")
{
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsComplianceDeleteGuild() : QTrackGuildEvent("count.guilds_compliance_delete_guild")
{
    public enum EGuildInviteStatus { Open = 0, Closed = 1, Secret = 2 }

    public EGuildInviteStatus GuildInviteStatus { set => Genus = Word(value, "open", "closed", "secret"); }
}

public sealed class QTrackGuildsComplianceRemoveMember() : QTrackGuildEvent("count.guilds_compliance_remove_member")
{
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsCreateGuild() : QTrackGuildEvent("count.guilds_create_guild")
{
    public enum EGuildInviteStatus { Open = 0, Closed = 1, Secret = 2 }

    public EGuildInviteStatus GuildInviteStatus { set => Genus = Word(value, "open", "closed", "secret"); }
}

public sealed class QTrackGuildsDeclineInvite() : QTrackGuildEvent("count.guilds_decline_invite");

public sealed class QTrackGuildsDeclineRequest() : QTrackGuildEvent("count.guilds_decline_request")
{
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsDeleteGuild() : QTrackGuildEvent("count.guilds_delete_guild");

public sealed class QTrackGuildsGuildPlayerBan() : QTrackGuildEvent("count.guilds_guild_player_ban")
{
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsGuildPlayerUnban() : QTrackGuildEvent("count.guilds_guild_player_unban")
{
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsInvitePlayer() : QTrackGuildEvent("count.guilds_invite_player")
{
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsJoin() : QTrackGuildEvent("count.guilds_join")
{
    public long? MemberCount { set => Genus = Text(value); }
}

public sealed class QTrackGuildsKickOut() : QTrackGuildEvent("count.guilds_kick_out")
{
    public long? MemberCount { set => Genus = Text(value); }
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsLeaveGuild() : QTrackGuildEvent("count.guilds_leave_guild")
{
    public long? MemberCount { set => Genus = Text(value); }
}

public sealed class QTrackGuildsPlayerPruneDemote() : QTrackGuildEvent("count.guilds_player_prune_demote")
{
    public string? RoleRemoved { set => Genus = value; }
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsPlayerPruneRemove() : QTrackGuildEvent("count.guilds_player_prune_remove")
{
    public long? MemberCount { set => Genus = Text(value); }
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsRemoveRole() : QTrackGuildEvent("count.guilds_remove_role")
{
    public string? RoleRemoved { set => Genus = value; }
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsRequestToJoin() : QTrackGuildEvent("count.guilds_request_to_join");

public sealed class QTrackGuildsSystemBan() : QTrackGuildEvent("count.guilds_system_ban")
{
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsSystemUnban() : QTrackGuildEvent("count.guilds_system_unban")
{
    public long? TargetPlayer { set => Family = Text(value); }
}

public sealed class QTrackGuildsUpdateGuildAttrib() : QTrackGuildEvent("count.guilds_update_guild_attribute")
{
    public string? AttributeName { set => Genus = value; }
    public string? AttributeValue { set => Family = value; }
}

public sealed class QTrackGuildsUpdateGuildCurrency() : QTrackGuildEvent("count.guilds_update_guild_currency")
{
    public enum ERollUpStatus { NonrollUp = 0, Rollup = 1 }

    public ERollUpStatus RollUpStatus { set => Class = Word(value, "nonroll_up", "rollup"); }
}

public sealed class QTrackGuildsUpdateGuildMeta() : QTrackGuildEvent("count.guilds_update_guild_meta");

public sealed class QTrackGuildsUpdatePlayerAttrib() : QTrackGuildEvent("count.guilds_update_player_attribute");

public sealed class QTrackGuildsUpdatePlayerCurrency() : QTrackGuildEvent("count.guilds_update_player_currency")
{
    public enum ERollUpStatus { NonrollUp = 0, RollUp = 1 }

    public ERollUpStatus RollUpStatus { set => Class = Word(value, "nonroll_up", "roll_up"); }
}

public sealed class QTrackGuildsUpdatePlayerMeta() : QTrackGuildEvent("count.guilds_update_player_meta");

public sealed class QTrackGuildsUpdatePlayerguildAttrib() : QTrackGuildEvent("count.guilds_update_playerguild_attribute");

public sealed class QTrackGuildsUpdatePlayerguildCurrency() : QTrackGuildEvent("count.guilds_update_playerguild_currency")
{
    public enum ERollUpStatus { NonrollUp = 0, RollUp = 1 }

    public ERollUpStatus RollUpStatus { set => Class = Word(value, "nonroll_up", "roll_up"); }
}

public sealed class QTrackGuildsUpdatePlayerguildMeta() : QTrackGuildEvent("count.guilds_update_playerguild_meta");
