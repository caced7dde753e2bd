/*
 * Names the roles, states, sort orders and result forms used with guilds.
 */
namespace Orvane.Qkit.Services.Guilds;

/// <summary>
/// The values are distinct bits, so roles combine: Member | Leader is 3. A new role needs the next
/// free power of two, 512.
/// </summary>
[Flags]
public enum GuildRole
{
    None = 0,
    Member = 1,
    Leader = 2,
    Owner = 4,
    Creator = 8,
    Invitee = 16,
    Requester = 32,
    User = 64,
    Self = 128,
    System = 256,
}

public enum GuildInviteStatus
{
    Open = 0,
    Closed = 1,
    Secret = 2,
}

public enum GuildPresenceStatus
{
    Online = 0,
    Offline = 1,
}

public enum GuildFieldSort
{
    Ascending = 0,
    Descending = 1,
}

public enum GuildResultFormat
{
    Guild = 0,
    Members = 1,
    Full = 2,
}

/// <summary>What became of a wish to join.</summary>
public enum RequestJoinGuildResponseCode
{
    RequestJoinOpenGuildCreated = 0,
    RequestJoinClosedGuildCreated = 1,
    RequestJoinInviteAcceptSucceeded = 2,
}
