/*
 * Carries the data of guild events to their handlers. GuildEventArgs holds what all of them share,
 * GuildEventArgsWithMemberView adds a member's view, and each sealed class stands for one kind of
 * event, with its own data if it has some. Primary constructors pass the shared values up to the
 * base, and the properties have no setters. Lists, maps and parameter objects are kept by
 * reference, so handlers of one event see the same instance.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>Something happened in a guild.</summary>
/// <param name="playerId">Who did it, or whom it is about.</param>
public abstract class GuildEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId) : EventArgs
{
    public DateTime Timestamp { get; } = timestamp;
    public long AppId { get; } = appId;
    public GuildId GuildId { get; } = guildId;
    public Pid PlayerId { get; } = playerId;
}

/// <summary>
/// Base of the events that can show the member as well as name him. The view may be null, so
/// handlers must check it and can fall back on PlayerId.
/// </summary>
public abstract class GuildEventArgsWithMemberView(DateTime timestamp, long appId, GuildId guildId, Pid playerId, GuildMemberView? memberView)
    : GuildEventArgs(timestamp, appId, guildId, playerId)
{
    public GuildMemberView? MemberView { get; } = memberView;
}

/// <summary>
/// Adds no data of its own: the type alone tells an invitation from a request, so handlers must
/// tell them apart by class.
/// </summary>
public sealed class InvitationRecievedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId)
    : GuildEventArgs(timestamp, appId, guildId, playerId);

public sealed class RequestRecievedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId)
    : GuildEventArgs(timestamp, appId, guildId, playerId);

public sealed class PlayerJoinedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, GuildMemberView? memberView)
    : GuildEventArgsWithMemberView(timestamp, appId, guildId, playerId, memberView);

public sealed class PlayerLeftEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId) : GuildEventArgs(timestamp, appId, guildId, playerId);

/// <summary>
/// Has the same data as PlayerLeftEventArgs; only the type says that the player was ejected.
/// </summary>
public sealed class PlayerEjectedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId) : GuildEventArgs(timestamp, appId, guildId, playerId);

public sealed class RoleAddedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, GuildRole role, GuildMemberView? memberView)
    : GuildEventArgsWithMemberView(timestamp, appId, guildId, playerId, memberView)
{
    /// <summary>
    /// A role outside GuildRole has no named value here and comes as text in
    /// CustomRoleAddedEventArgs.
    /// </summary>
    public GuildRole Role { get; } = role;
}

public sealed class RoleRemovedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, GuildRole role, GuildMemberView? memberView)
    : GuildEventArgsWithMemberView(timestamp, appId, guildId, playerId, memberView)
{
    public GuildRole Role { get; } = role;
}

/// <summary>A role that only the game knows.</summary>
public sealed class CustomRoleAddedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, string customRole, GuildMemberView? memberView)
    : GuildEventArgsWithMemberView(timestamp, appId, guildId, playerId, memberView)
{
    public string CustomRole { get; } = customRole;
}

/// <inheritdoc cref="CustomRoleAddedEventArgs"/>
public sealed class CustomRoleRemovedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, string customRole, GuildMemberView? memberView)
    : GuildEventArgsWithMemberView(timestamp, appId, guildId, playerId, memberView)
{
    public string CustomRole { get; } = customRole;
}

public sealed class PresenceChangedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, GuildPresenceStatus status)
    : GuildEventArgs(timestamp, appId, guildId, playerId)
{
    public GuildPresenceStatus Status { get; } = status;
}

/// <summary>Only what changed is set.</summary>
public sealed class AttributesChangedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, GuildAttributesUpdateParameters attributesChanged)
    : GuildEventArgs(timestamp, appId, guildId, playerId)
{
    /// <summary>
    /// Null properties are unchanged ones, so a handler should test each before using it;
    /// MemberCount, for example, is null unless the count changed.
    /// </summary>
    public GuildAttributesUpdateParameters AttributesChanged { get; } = attributesChanged;
}

/// <summary>
/// The map may be null, so handlers must check it before reading. AttributesChangedEventArgs can't
/// carry these values, because its parameters have no place for extended attributes.
/// </summary>
public sealed class ExtendedAttributesChangedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, JsonMap? extendedAttributesChanged)
    : GuildEventArgs(timestamp, appId, guildId, playerId)
{
    public JsonMap? ExtendedAttributesChanged { get; } = extendedAttributesChanged;
}

public sealed class MetaAttributesChangedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, JsonMap? metaAttributesChanged)
    : GuildEventArgs(timestamp, appId, guildId, playerId)
{
    public JsonMap? MetaAttributesChanged { get; } = metaAttributesChanged;
}

public sealed class MetaPatchRequestReceivedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, List<JsonPatchOperation> metaPatchRequests)
    : GuildEventArgs(timestamp, appId, guildId, playerId)
{
    /// <summary>
    /// The list itself can still be modified, and a handler that does so changes it for the next
    /// one.
    /// </summary>
    public List<JsonPatchOperation> MetaPatchRequests { get; } = metaPatchRequests;
}

public sealed class CurrencyTransactionReceivedEventArgs(DateTime timestamp, long appId, GuildId guildId, Pid playerId, JsonMap? updatedCurrencies)
    : GuildEventArgs(timestamp, appId, guildId, playerId)
{
    public JsonMap? UpdatedCurrencies { get; } = updatedCurrencies;
}
