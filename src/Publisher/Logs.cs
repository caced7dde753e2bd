using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>What games report about themselves, as long as "SplunkLog" is true in runtime.txt. It is for whoever looks into the publisher's file.</summary>
public sealed class Logs : PublisherService
{
    private const int Kept = 100_000;

    public override string Tables => "CREATE TABLE IF NOT EXISTS logs (id INTEGER PRIMARY KEY, time INTEGER, level TEXT, record TEXT);";

    public override void AddRoutes(Routes routes) => routes.Post("log/{level}", static call =>
    {
        if (call.Request.Network != "") return PublisherReply.Error(404, "publisher", "Only the game that brings this publisher along reports here.");
        call.Database.Run("INSERT INTO logs (time, level, record) VALUES ($0, $1, $2)", call.Now, call["level"], Json.Serialize(call.Json)!);
        call.Database.Run("DELETE FROM logs WHERE id <= (SELECT MAX(id) FROM logs) - $0", Kept);
        return PublisherReply.Done();
    }, Access.Anyone);
}
