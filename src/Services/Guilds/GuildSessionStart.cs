using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>All that a player needs of his guild when he comes.</summary>
public sealed class GuildSessionStart : GuildRecord
{
    public GuildBlobFull? FullGuild { get; private set; }
    public IReadOnlyDictionary<Pid, DateTime>? LastActivities { get; private set; }
    public GuildPlayerBlob? User { get; private set; }

    public static GuildSessionStart? Parse(string json) => Parse(new JsonReader(json));

    public static GuildSessionStart? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildSessionStart>(reader, static (start, key, value) =>
    {
        switch (key)
        {
            case "fullGuild": start.FullGuild = GuildBlobFull.Parse(value) ?? start.FullGuild; break;
            case "lastActivities": start.LastActivities = ReadActivities(value) ?? start.LastActivities; break;
            case "user": start.User = GuildPlayerBlob.Parse(value) ?? start.User; break;
            default: value.IgnoreObject(); break;
        }
    });

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.PutRecord("guild", FullGuild);
        fragment.PutMap("lastActivities",
            LastActivities?.ToDictionary(static entry => entry.Key.ToString() ?? "", static entry => TimeUtil.DateTimeToTimestamp(entry.Value)));
        fragment.PutRecord("user", User);
    }

    private static IReadOnlyDictionary<Pid, DateTime>? ReadActivities(JsonReader reader)
    {
        if (reader.ReadDictionary() is not { } seconds) return null;
        var activities = new Dictionary<Pid, DateTime>();
        foreach (var (player, time) in seconds) activities[new Pid(player)] = TimeUtil.TimestampToDateTime((double)time);
        return activities.AsReadOnly();
    }
}
