/*
 * Pairs a guild's id with the views of its members. Each entry is parsed by GuildMemberView.Parse,
 * which can return null, so code that walks Members must expect null entries.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

public sealed class GuildMembersView : GuildRecord
{
    public GuildId GuildId { get; private set; }

    /// <summary>With an empty place for each member whose player is gone.</summary>
    public IReadOnlyList<GuildMemberView?>? Members { get; private set; }

    public static GuildMembersView? Parse(string json) => Parse(new JsonReader(json));

    public static GuildMembersView? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildMembersView>(reader, static (view, key, value) =>
    {
        switch (key)
        {
            case "guildId": view.GuildId = value.ReadGuildId(); break;
            case "members": view.Members = ServiceUtils.ParseReadOnlyCollection(value, GuildMemberView.Parse) ?? view.Members; break;
            default: value.IgnoreObject(); break;
        }
    });

    protected override void WriteMembers(JsonFragment fragment)
    {
        // PutRecords writes a null entry as null, so the places of the others are kept; a null
        // Members leaves the key out.
        fragment.PutRecords("members", Members);
        fragment.Put("guildId", GuildId.ToString());
    }
}
