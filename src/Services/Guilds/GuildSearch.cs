using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>One page of what was found.</summary>
public sealed class GuildSearch
{
    public IReadOnlyList<GuildBlob?>? Guilds { get; private set; }
    public int Limit { get; private set; }
    public int Offset { get; private set; }

    public static GuildSearch? Parse(string json) => Parse(new JsonReader(json));

    public static GuildSearch? Parse(JsonReader reader) => GuildJson.ReadRecord<GuildSearch>(reader, static (page, key, value) =>
    {
        switch (key)
        {
            case "resultSet": page.Guilds = GuildBlob.ParseList(value) ?? page.Guilds; break;
            case "limit": page.Limit = value.ReadNumber(); break;
            case "offset": page.Offset = value.ReadNumber(); break;
            default: value.IgnoreObject(); break;
        }
    });
}
