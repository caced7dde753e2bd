using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

public sealed class GuildRecommendations : GuildRecord
{
    /// <summary>Chosen for this player, not for anybody.</summary>
    public bool IsFromPersonalization { get; private set; }

    public IReadOnlyList<GuildBlob?>? RecommendedGuilds { get; private set; }

    public static GuildRecommendations? Parse(string json) => Parse(new JsonReader(json));

    public static GuildRecommendations? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildRecommendations>(reader, static (found, key, value) =>
    {
        switch (key)
        {
            case "personalized": found.IsFromPersonalization = value.ReadFlag(); break;
            case "guilds": found.RecommendedGuilds = GuildBlob.ParseList(value) ?? found.RecommendedGuilds; break;
            default: value.IgnoreObject(); break;
        }
    });

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.Put("personalized", IsFromPersonalization);
        fragment.PutRecords("guilds", RecommendedGuilds);
    }
}
