using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>
/// What players do, as their games count it. It stays with the game that brings this publisher along, so one from outside is refused. A record has a
/// group and a place in it: however often it comes, it stands here once. <c>sqlite3 publisher.db "SELECT * FROM events"</c> shows them.
/// </summary>
public sealed class Counts : PublisherService
{
    private const int Kept = 200_000; // about 75 MB, after most of a year

    public override string Tables =>
        "CREATE TABLE IF NOT EXISTS events (id INTEGER PRIMARY KEY, batch TEXT, place INTEGER, time INTEGER, player INTEGER, name TEXT, record TEXT, UNIQUE (batch, place));";

    internal override PersonalTable[] Personal => [new("events", "player", "What the game has counted", PersonalTable.Nobody)];

    public override void AddRoutes(Routes routes)
    {
        Add(routes, "events", KeepGroups);
        Add(routes, "logBatch", KeepGroups);
        Add(routes, "logMulti", static call => KeepList(call, "data"));
        Add(routes, "logMultiCount", static call => KeepList(call, "logs"));
        Add(routes, "buildSendKey", static _ => PublisherReply.Text(Guid.NewGuid().ToString("N")));
        Add(routes, "rebuildSendKey", static _ => PublisherReply.Text(Guid.NewGuid().ToString("N")));
        Add(routes, "getAnalyticsFlow", DescribeFlow);
        Add(routes, "getSandboxAndAnalyticsFlow", DescribeFlow);
        Add(routes, "{api}", static call =>
        {
            Keep(call, RequestId(call), 0, NameOf(call["api"]), call.Json);
            return PublisherReply.Text("true");
        });
    }

    /// <summary>One call out of many that came together.</summary>
    internal static object Answer(Call call, int place, string what, JsonMap arguments)
    {
        var group = $"{RequestId(call)}-{place}";
        switch (what)
        {
            case "initDeferredTrack" or "buildSendKey" or "rebuildSendKey": return Guid.NewGuid().ToString("N");
            case "setDeferredTrack":
                Keep("batchedTrackCalls", static entry =>
                    (NameOf(OrvaneUtil.GetOrDefault(entry, "callback", "")["track.".Length..]), (JsonMap)entry["params"]));
                break;
            case "logMultiCount": Keep("logs", static entry => ("count", entry)); break;
            case "setUserIp": break; // nobody needs to know where a player sits
            default: Counts.Keep(call, group, 0, NameOf(what), arguments); break;
        }

        return true;

        void Keep(string key, Func<JsonMap, (string Name, JsonMap Record)> read)
        {
            var entries = OrvaneUtil.GetList<JsonMap>(arguments, key) ?? [];
            for (var i = 0; i < entries.Count; i++) Counts.Keep(call, group, i, read(entries[i]).Name, read(entries[i]).Record);
        }
    }

    /// <summary>"logCount" tells of a "count".</summary>
    private static string NameOf(string api) => api.StartsWith("log", StringComparison.Ordinal) && api.Length > 3
        ? char.ToLowerInvariant(api[3]) + api[4..]
        : throw new PublisherError(404, "publisher", "There is no such call.");

    private static void Keep(Call call, string group, int place, string name, JsonMap record)
    {
        foreach (var secret in OrvaneUtil.GetList<string>(record, "encryptFields") ?? []) record.Remove(secret); // nobody here has a use for it
        var player = long.TryParse(call.Text("qid"), CultureInfo.InvariantCulture, out var id) ? id : call.Player;
        call.Database.Run(
            "INSERT OR IGNORE INTO events (batch, place, time, player, name, record) VALUES ($0, $1, $2, $3, $4, $5)", group, place, call.Now,
            player, name, Json.Serialize(record)!);
    }

    /// <summary>The same for each try of one call.</summary>
    private static string RequestId(Call call) => call.Request.Headers.GetValueOrDefault("x-request-id") ?? Guid.NewGuid().ToString();

    private static void Add(Routes routes, string name, Func<Call, PublisherReply> answer) => routes.Post("track/" + name, call =>
    {
        if (call.Request.Network != "") return PublisherReply.Error(404, "publisher", "Only the game that brings this publisher along counts here.");
        var reply = answer(call);
        call.Database.Run("DELETE FROM events WHERE id <= (SELECT MAX(id) FROM events) - $0", Kept);
        return reply;
    }, Access.Anyone);

    private static PublisherReply KeepGroups(Call call)
    {
        var groups = OrvaneUtil.GetList<JsonMap>(call.Json, "batches") ?? [];
        foreach (var group in groups)
        {
            foreach (var record in OrvaneUtil.GetList<JsonMap>(group, "records") ?? [])
                Keep(
                    call, OrvaneUtil.GetOrDefault(group, "batchUuid", ""), OrvaneUtil.GetOrDefault(record, "index", 0),
                    OrvaneUtil.GetOrDefault(record, "qtrackEvent", ""), record);
        }

        return PublisherReply.Json(new JsonMap { ["batches"] = groups.Count });
    }

    private static PublisherReply KeepList(Call call, string key)
    {
        var records = OrvaneUtil.GetList<JsonMap>(call.Json, key) ?? [];
        var group = RequestId(call);
        for (var i = 0; i < records.Count; i++) Keep(call, group, i, OrvaneUtil.GetOrDefault(records[i], "qtrackEvent", "count"), records[i]);
        return PublisherReply.Json(records.Select(static _ => true));
    }

    private static PublisherReply DescribeFlow(Call call) =>
        PublisherReply.Json(new JsonMap { ["data"] = new JsonMap { ["analyticsFlow"] = "own", ["isSandbox"] = false } });
}
