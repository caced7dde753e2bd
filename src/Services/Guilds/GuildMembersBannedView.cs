/*
 * Holds the players banned from one guild. Parse reads the ids through GuildJson.ReadRecord, and
 * WriteMembers writes them back as texts under the same keys.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

public sealed class GuildMembersBannedView : GuildRecord
{
    public GuildId GuildId { get; private set; }
    public IReadOnlyList<Pid>? Banned { get; private set; }

    public static GuildMembersBannedView? Parse(string json) => Parse(new JsonReader(json));

    public static GuildMembersBannedView? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildMembersBannedView>(reader, static (view, key, value) =>
    {
        switch (key)
        {
            case "guildId": view.GuildId = value.ReadGuildId(); break;
            // A null list keeps Banned as it was, but a null entry makes ReadPid throw, so the
            // whole parse fails.
            case "bannedUsers": view.Banned = ServiceUtils.ParseReadOnlyCollection(value, GuildJson.ReadPid) ?? view.Banned; break;
            default: value.IgnoreObject(); break;
        }
    });

    protected override void WriteMembers(JsonFragment fragment)
    {
        if (Banned != null) fragment.PutTexts("bannedUsers", Banned.Select(static player => player.ToString()));
        fragment.Put("guildId", GuildId.ToString());
    }
}
