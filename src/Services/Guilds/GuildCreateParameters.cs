/*
 * Gathers what is needed to create a guild and writes it as JSON members. The constructor asks for
 * the creator and the name; the rest is optional and is set through properties before writing.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

public sealed class GuildCreateParameters(Pid creatorPlayerId, string? name) : GuildRecord
{
    public Pid CreatorPlayerId { get; set; } = creatorPlayerId;
    public string? Name { get; set; } = name;
    public string? Description { get; set; }
    public string? Alias { get; set; }
    public GuildInviteStatus? InviteStatus { get; set; }
    /// <summary>
    /// Starts as an empty map, so entries can be added at once; an empty or null map is not
    /// written.
    /// </summary>
    public JsonMap? Meta { get; set; } = [];
    public JsonMap? ExtendedAttributes { get; set; } = [];
    public int? AdditionalMaxMembers { get; set; }
    public int? Level { get; set; }

    /// <summary>Texts with bad words of these languages are refused.</summary>
    public string[]? ProfanityLocales { get; set; }

    /// <inheritdoc cref="ProfanityLocales"/>
    public string[]? Locales
    {
        // Both names share one array, so setting either replaces what the other returns.
        get => ProfanityLocales;
        set => ProfanityLocales = value;
    }

    public string? Locale { get; set; }

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.Put("creatorPlayerId", CreatorPlayerId.ToString());
        fragment.Put("name", Name);
        // An empty text counts as unset here, unlike in GuildAttributesUpdateParameters, where an
        // empty description is written. Numbers are tested for null alone, so a Level of 0 is
        // written.
        if (!string.IsNullOrEmpty(Description)) fragment.Put("description", Description);
        if (!string.IsNullOrEmpty(Alias)) fragment.Put("alias", Alias);
        if (InviteStatus is { } status) fragment.Put("inviteStatus", GuildsUtil.ToGuildService(status));
        if (Meta is { Count: > 0 }) fragment.PutMap("meta", Meta);
        if (ExtendedAttributes is { Count: > 0 }) fragment.PutMap("extendedAttributes", ExtendedAttributes);
        if (AdditionalMaxMembers is { } members) fragment.Put("additionalMaxMembers", members);
        if (Level is { } level) fragment.Put("level", level);
        if (Locale != null) fragment.Put("locale", Locale);
    }
}
