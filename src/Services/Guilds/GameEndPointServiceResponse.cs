/*
 * Unpacks a reply in two layers: the constructor looks for "data" in the outer object and lets
 * ReadMember fill this object from what lies in it. An empty reply leaves both blobs null and the
 * code at its zero value.
 */
using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>What became of it, and how the squad and the player stand now.</summary>
public sealed class GameEndPointServiceResponse
{
    public GameEndPointServiceResponse(string? text)
    {
        if (string.IsNullOrEmpty(text)) return;
        GuildJson.ReadRecord(new JsonReader(text), this, static (answer, key, value) =>
        {
            if (key == "data") GuildJson.ReadRecord(value, answer, ReadMember);
            else value.IgnoreObject();
        });
    }

    public ResponseCode responseCode { get; private set; }
    public GuildBlob? GuildBlob { get; private set; }
    public GuildPlayerBlob? GuildPlayerBlob { get; private set; }

    private static void ReadMember(GameEndPointServiceResponse answer, string key, JsonReader value)
    {
        switch (key)
        {
            case "response_code": answer.responseCode = (ResponseCode)(value.ReadInt() ?? (int)answer.responseCode); break;
            // This "data" lies inside the outer one and holds the guild; "data2" holds the player.
            case "data": answer.GuildBlob = GuildBlob.Parse(value); break;
            case "data2": answer.GuildPlayerBlob = GuildPlayerBlob.Parse(value); break;
            default: value.IgnoreObject(); break;
        }
    }
}
