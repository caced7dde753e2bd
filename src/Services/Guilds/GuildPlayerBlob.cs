/*
 * Holds a player with his own currencies and meta and his memberships in guilds. Parse reads it
 * through GuildJson.ReadRecord and hands the entries of "guilds" to GuildMemberBlob.Parse;
 * WriteMembers uses the same keys.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>A player as the guilds know him.</summary>
public sealed class GuildPlayerBlob : GuildRecord
{
    public Pid PlayerId { get; private set; }
    public IReadOnlyDictionary<string, int>? Currencies { get; private set; }
    public IReadOnlyDictionary<string, object>? Meta { get; private set; }
    public IReadOnlyList<GuildMemberBlob?>? Guilds { get; private set; }
    public PresenceContainer? Presence { get; private set; }

    public static GuildPlayerBlob? Parse(string json) => Parse(new JsonReader(json));

    public static GuildPlayerBlob? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildPlayerBlob>(reader, static (player, key, value) =>
    {
        switch (key)
        {
            case "playerId": player.PlayerId = value.ReadPid(); break;
            case "currencies": player.Currencies = GuildsUtil.ParseIntReadOnlyDictionary(value) ?? player.Currencies; break;
            // A null throws here, while a missing key leaves Meta null.
            case "meta": player.Meta = value.ReadMeta(); break;
            // A null list becomes an empty one, so Guilds is null only if the key never came.
            // WriteMembers keeps the difference: an empty list is written as [], a null one is
            // left out.
            case "guilds": player.Guilds = ServiceUtils.ParseReadOnlyCollection(value, GuildMemberBlob.Parse) ?? []; break;
            case "presence": player.Presence = PresenceContainer.Parse(value) ?? player.Presence; break;
            default: value.IgnoreObject(); break;
        }
    });

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.PutMap("currencies", Currencies);
        fragment.PutMap("meta", Meta);
        fragment.PutRecords("guilds", Guilds);
        fragment.Put("playerId", PlayerId.ToString());
        fragment.PutRecord("presence", Presence);
    }
}
