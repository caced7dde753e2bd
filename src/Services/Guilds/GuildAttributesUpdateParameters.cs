/*
 * Collects changes to a guild's attributes and writes them as JSON members. Null marks a property
 * as unset, so WriteMembers leaves its key out, and AttributesChangedEventArgs uses the same type
 * to carry what changed.
 */
using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>What isn't set stays as it is.</summary>
public sealed class GuildAttributesUpdateParameters : GuildRecord
{
    public string? Name { get; set; }
    public string? Description { get; set; }
    public string? Alias { get; set; }
    public GuildInviteStatus? InviteStatus { get; set; }
    public int? MemberCount { get; set; }
    public int? AdditionalMaxMembers { get; set; }
    public int? Level { get; set; }
    public string? Locale { get; set; }

    /// <summary>
    /// Only null is skipped: an empty Description is written as an empty text and a Level of 0 as
    /// 0, so both count as changes.
    /// </summary>
    protected override void WriteMembers(JsonFragment fragment)
    {
        if (Name != null) fragment.Put("name", Name);
        if (Description != null) fragment.Put("description", Description);
        if (Alias != null) fragment.Put("alias", Alias);
        if (InviteStatus is { } status) fragment.Put("inviteStatus", GuildsUtil.ToGuildService(status));
        if (MemberCount is { } count) fragment.Put("memberCount", count);
        if (AdditionalMaxMembers is { } members) fragment.Put("additionalMaxMembers", members);
        if (Level is { } level) fragment.Put("level", level);
        if (Locale != null) fragment.Put("locale", Locale);
    }
}
