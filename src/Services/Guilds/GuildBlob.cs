/*
 * Holds one guild as it was read from JSON. Both single-guild Parse overloads end in
 * GuildJson.ReadRecord, which creates the blob and calls ReadMember for each key; WriteMembers
 * turns the properties back into members. The setters and ReadMember are protected, which lets
 * GuildBlobFull fill the same properties from a nested object.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

public class GuildBlob : GuildRecord
{
    public GuildId GuildId { get; protected set; }
    public GuildAttributes? Attributes { get; protected set; }
    public IReadOnlyDictionary<string, int>? Currencies { get; protected set; }
    public IReadOnlyDictionary<string, object>? Meta { get; protected set; }
    public IReadOnlyDictionary<string, object>? ExtendedAttributes { get; protected set; }

    public static GuildBlob? Parse(string json) => Parse(new JsonReader(json));
    public static GuildBlob? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildBlob>(reader, ReadMember);
    public static IReadOnlyList<GuildBlob?>? ParseList(JsonReader reader) => ServiceUtils.ParseReadOnlyCollection(reader, Parse);

    protected static void ReadMember(GuildBlob guild, string key, JsonReader value)
    {
        // Each branch must consume its value, or the reader would take the rest of it for the next
        // key. Null under attributes, currencies or extendedAttributes keeps what the guild
        // already has, while null under guildId or meta throws a ParseException.
        switch (key)
        {
            case "guildId": guild.GuildId = value.ReadGuildId(); break;
            case "attributes": guild.Attributes = GuildAttributes.Parse(value) ?? guild.Attributes; break;
            case "currencies": guild.Currencies = GuildsUtil.ParseIntReadOnlyDictionary(value) ?? guild.Currencies; break;
            case "meta": guild.Meta = value.ReadMeta(); break;
            case "extendedAttributes": guild.ExtendedAttributes = GuildsUtil.ParseReadOnlyDictionary(value) ?? guild.ExtendedAttributes; break;
            default: value.IgnoreObject(); break;
        }
    }

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.PutRecord("attributes", Attributes);
        fragment.PutMap("currencies", Currencies);
        fragment.PutMap("meta", Meta);
        fragment.PutMap("extendedAttributes", ExtendedAttributes);
        fragment.Put("guildId", GuildId.ToString());
    }
}
