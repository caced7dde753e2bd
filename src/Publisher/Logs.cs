/*
 * Stores the log entries that games post, singly or in batches, in one table; both routes end in
 * Keep, which inserts the rows and then drops the oldest.
 */
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <summary>What games report about themselves, as long as "SplunkLog" is true in runtime.txt. It is for whoever looks into the publisher's file.</summary>
public sealed class Logs : PublisherService
{
    private const int Kept = 100_000;

    public override string Tables => "CREATE TABLE IF NOT EXISTS logs (id INTEGER PRIMARY KEY, time INTEGER, level TEXT, record TEXT);";

    public override void AddRoutes(Routes routes)
    {
        // Without a list of entries nothing is inserted, and an entry without a record is kept
        // with an empty one.
        routes.Post(
            "log/batch",
            static call => Keep(
                call,
                (OrvaneUtil.GetList<JsonMap>(call.Json, "entries") ?? []).Select(static entry =>
                    (OrvaneUtil.GetOrDefault(entry, "level", ""), OrvaneUtil.GetDictionary(entry, "record") ?? []))),
            Access.Anyone);
        routes.Post("log/{level}", static call => Keep(call, [(call["level"], call.Json)]), Access.Anyone);
    }

    private static PublisherReply Keep(Call call, IEnumerable<(string Level, JsonMap Record)> entries)
    {
        if (call.Request.Network != "") return PublisherReply.Error(404, "publisher", "Only the game that brings this publisher along reports here.");
        foreach (var (level, record) in entries)
            call.Database.Run("INSERT INTO logs (time, level, record) VALUES ($0, $1, $2)", call.Now, level, Json.Serialize(record)!);
        // Once per call, after all inserts: with 100,005 as the highest id, rows 1 to 5 go. In an
        // empty table MAX is NULL, so nothing matches.
        call.Database.Run("DELETE FROM logs WHERE id <= (SELECT MAX(id) FROM logs) - $0", Kept);
        return PublisherReply.Done();
    }
}
