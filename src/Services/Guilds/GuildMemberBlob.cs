/*
 * Holds a player's membership in one guild, as listed in GuildPlayerBlob. Parse lets
 * GuildJson.ReadRecord create the blob and fill it key by key through the callback, and
 * WriteMembers turns it into JSON members again. Keys may come in any order, and a missing one
 * leaves the default.
 */
using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>A player's place in one guild.</summary>
public sealed class GuildMemberBlob : GuildRecord
{
    public GuildId GuildId { get; private set; }
    public IReadOnlyDictionary<string, int>? Currencies { get; private set; }
    public IReadOnlyDictionary<string, object>? Meta { get; private set; }
    public DateTime LastActivity { get; private set; }
    public GuildRole Roles { get; private set; }
    public IReadOnlyList<string>? CustomRoles { get; private set; }
    public PresenceContainer? Presence { get; private set; }

    public static GuildMemberBlob? Parse(string json) => Parse(new JsonReader(json));

    public static GuildMemberBlob? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildMemberBlob>(reader, static (member, key, value) =>
    {
        switch (key)
        {
            case "guildId": member.GuildId = value.ReadGuildId(); break;
            case "currencies": member.Currencies = GuildsUtil.ParseIntReadOnlyDictionary(value) ?? member.Currencies; break;
            case "meta": member.Meta = value.ReadMeta(); break;
            // Counted in seconds, unlike the milliseconds of a currency transaction's date;
            // WriteMembers must convert back with the matching DateTimeToTimestamp.
            case "lastActivity": member.LastActivity = value.ReadSeconds(); break;
            // One value gives two properties: ReadRoles returns the flags and the texts together,
            // and a null keeps both as they were, so they change only as a pair.
            case "roles": (member.Roles, member.CustomRoles) = GuildsUtil.ReadRoles(value) ?? (member.Roles, member.CustomRoles); break;
            case "presence": member.Presence = PresenceContainer.Parse(value) ?? member.Presence; break;
            default: value.IgnoreObject(); break;
        }
    });

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.PutMap("currencies", Currencies);
        fragment.PutMap("meta", Meta);
        fragment.Put("lastActivity", TimeUtil.DateTimeToTimestamp(LastActivity));
        fragment.PutRoles(Roles);
        fragment.Put("guildId", GuildId.ToString());
        fragment.PutRecord("presence", Presence);
    }
}
