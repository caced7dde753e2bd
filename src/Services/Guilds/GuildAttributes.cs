/*
 * Carries a guild's settings between JSON and the program. Parse creates the object through
 * GuildJson.ReadRecord and sets one property for a key it knows; WriteMembers puts the same
 * members out under the same keys. A key missing from the JSON leaves its property at the default:
 * null, 0, false or the earliest DateTime.
 */
using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>A guild's settings.</summary>
public sealed class GuildAttributes : GuildRecord
{
    /// <summary>
    /// The limits are applied in Parse alone; the setters and WriteMembers take a text as it is.
    /// The alias shares the name's limit.
    /// </summary>
    private const int LongestName = 30;
    private const int LongestDescription = 300;

    public string? Name { get; set; }
    public string? Description { get; set; }
    public string? Alias { get; set; }
    public GuildInviteStatus InviteStatus { get; set; }
    public int MemberCount { get; set; }
    public int AdditionalMaxMembers { get; set; }
    public int Level { get; set; }
    public DateTime LastUpdated { get; set; }
    public bool Active { get; set; }
    public string? Locale { get; set; }

    public static GuildAttributes? Parse(string json) => Parse(new JsonReader(json));

    public static GuildAttributes? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildAttributes>(reader, static (attributes, key, value) =>
    {
        switch (key)
        {
            case "name": attributes.Name = StringUtil.OneLine(value.ReadText(), LongestName); break;
            case "description": attributes.Description = StringUtil.OneLine(value.ReadText(), LongestDescription); break;
            case "alias": attributes.Alias = StringUtil.OneLine(value.ReadText(), LongestName); break;
            // A word the table doesn't hold leaves the status as it was, so an unfamiliar one
            // doesn't fail the whole record.
            case "inviteStatus": attributes.InviteStatus = GuildsUtil.GuildInviteStatuses.GetValueOrDefault(value.ReadText(), attributes.InviteStatus); break;
            case "memberCount": attributes.MemberCount = value.ReadNumber(); break;
            case "additionalMaxMembers": attributes.AdditionalMaxMembers = value.ReadNumber(); break;
            case "level": attributes.Level = value.ReadNumber(); break;
            case "lastUpdated": attributes.LastUpdated = value.ReadMilliseconds(); break;
            case "active": attributes.Active = value.ReadFlag(); break;
            case "locale": attributes.Locale = value.ReadText(); break;
            // An unknown key's value has to be read past, or the reader wouldn't stand at the next
            // key.
            default: value.IgnoreObject(); break;
        }
    });

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.Put("name", Name);
        fragment.Put("description", Description);
        fragment.Put("alias", Alias);
        fragment.Put("inviteStatus", GuildsUtil.ToGuildService(InviteStatus));
        fragment.Put("memberCount", MemberCount);
        fragment.Put("additionalMaxMembers", AdditionalMaxMembers);
        fragment.Put("level", Level);
        // Milliseconds again, as Parse reads them.
        fragment.Put("lastUpdated", TimeUtil.DateTimeToMillisecondsTimestamp(LastUpdated));
        fragment.Put("active", Active);
        fragment.Put("locale", Locale);
    }
}
