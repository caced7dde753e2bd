using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

public sealed class PresenceContainer : GuildRecord
{
    public GuildPresenceStatus Status { get; set; }
    public DateTime? LastUpdate { get; set; }

    public static PresenceContainer? Parse(string json) => Parse(new JsonReader(json));

    public static PresenceContainer? Parse(JsonReader reader) => GuildJson.ReadRecord<PresenceContainer>(reader, static (presence, key, value) =>
    {
        switch (key)
        {
            case "status": presence.Status = GuildsUtil.GuildPresenceStatuses[value.ReadText()]; break;
            case "lastStatusUpdate": presence.LastUpdate = value.ReadSeconds(); break;
            default: value.IgnoreObject(); break;
        }
    });

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.Put("status", Status.ToString().ToLowerInvariant());
        if (LastUpdate is { } date) fragment.Put("lastStatusUpdate", TimeUtil.DateTimeToTimestamp(date));
    }
}
