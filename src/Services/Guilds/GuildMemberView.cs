/*
 * Holds one member of a guild as read from a member list. Parse fills the view through
 * GuildJson.ReadRecord, and the nested "player" object is read by ReadPlayer into the same view.
 * That object also decides the result: if it is null, the member counts as gone and Parse returns
 * null. GuildMembersView and GuildBlobFull parse their lists with it.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>A member as his guild sees him.</summary>
public sealed class GuildMemberView : GuildRecord
{
    public Pid PlayerId { get; private set; }
    public GuildRole Roles { get; private set; }

    /// <summary>All roles as they were sent, also those that only the game knows.</summary>
    public IReadOnlyList<string>? CustomRoles { get; private set; }

    public DateTime JoinDate { get; private set; }
    public PresenceContainer? Presence { get; private set; }

    /// <summary>What he left in this guild.</summary>
    public IReadOnlyDictionary<string, object>? Meta { get; private set; }

    /// <summary>What is his own, whatever guild he is in.</summary>
    public IReadOnlyDictionary<string, object>? PlayerMeta { get; private set; }

    public static GuildMemberView? Parse(string json) => Parse(new JsonReader(json));

    /// <summary>Null also for a member whose player is gone.</summary>
    public static GuildMemberView? Parse(JsonReader reader)
    {
        // Stays true when there is no "player" key at all; only a null one turns it to false.
        var isThere = true;
        var view = GuildJson.ReadRecord<GuildMemberView>(reader, (view, key, value) =>
        {
            switch (key)
            {
                case "playerId": view.PlayerId = value.ReadPid(); break;
                case "roles": (view.Roles, view.CustomRoles) = GuildsUtil.ReadRoles(value) ?? (view.Roles, view.CustomRoles); break;
                case "joinDate": view.JoinDate = value.ReadSeconds(); break;
                case "presence": view.Presence = PresenceContainer.Parse(value) ?? view.Presence; break;
                case "memberMeta": view.Meta = GuildsUtil.ParseReadOnlyDictionary(value) ?? view.Meta; break;
                // The &= always evaluates its right side, so the value is consumed even if isThere
                // is already false, and a later player can't turn it true again.
                case "player": isThere &= GuildJson.ReadRecord(value, view, ReadPlayer) != null; break;
                default: value.IgnoreObject(); break;
            }
        });
        // Decided after the whole object is read, so the reader stands behind it and the next list
        // item can follow.
        return isThere ? view : null;
    }

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.PutRoles(Roles);
        fragment.Put("joinDate", TimeUtil.DateTimeToTimestamp(JoinDate));
        fragment.Put("playerId", PlayerId.ToString());
        fragment.PutRecord("presence", Presence);
    }

    private static void ReadPlayer(GuildMemberView view, string key, JsonReader value)
    {
        if (key == "meta") view.PlayerMeta = GuildsUtil.ParseReadOnlyDictionary(value) ?? view.PlayerMeta;
        else value.IgnoreObject();
    }
}
