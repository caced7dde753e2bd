/*
 * Reads a guild and its members from one JSON object into a single record. The outer Parse hands
 * the "guild" object to the inherited ReadMember and the "members" object to ReadMembers; both
 * fill the same instance, so the two keys may come in either order. WriteMembers puts the members
 * first and then lets the base class write the guild's own data.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>A guild with its members.</summary>
public sealed class GuildBlobFull : GuildBlob
{
    public IReadOnlyDictionary<Pid, GuildMemberView>? Members { get; set; }

    public new static GuildBlobFull? Parse(string json) => Parse(new JsonReader(json));

    public new static GuildBlobFull? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildBlobFull>(reader, static (guild, key, value) =>
    {
        switch (key)
        {
            case "guild": GuildJson.ReadRecord(value, guild, ReadMember); break;
            case "members": GuildJson.ReadRecord(value, guild, ReadMembers); break;
            case "guildId": guild.GuildId = value.ReadGuildId(); break;
            default: value.IgnoreObject(); break;
        }
    });

    /// <summary>
    /// The list sits one level down, as in {"members":{"members":[...]}}, so other keys of the
    /// wrapper are skipped. A null list leaves Members as it was.
    /// </summary>
    private static void ReadMembers(GuildBlobFull guild, string key, JsonReader value)
    {
        if (key != "members")
        {
            value.IgnoreObject();
            return;
        }
        if (JsonReaderUtils.ParseList(value, GuildMemberView.Parse) is not { } views) return;
        var members = new Dictionary<Pid, GuildMemberView>();
        // Add throws on a second view with the same PlayerId.
        foreach (var view in views) members.Add(view!.PlayerId, view);
        guild.Members = members.AsReadOnly();
    }

    protected override void WriteMembers(JsonFragment fragment)
    {
        if (Members != null)
        {
            fragment.ObjectKey("members");
            fragment.ObjectBegin();
            foreach (var (player, member) in Members) fragment.PutRecord(player.ToString() ?? "", member);
            fragment.ObjectEnd();
        }
        base.WriteMembers(fragment);
    }
}
