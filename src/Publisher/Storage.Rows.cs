using System.Text;
using Orvane.Core.Util;

namespace Orvane.Publishing;

public sealed partial class Storage
{
    private const string TooMuch = "Too much data.";

    private static Blob? Find(Call call, Key key) => call.Database.Rows(
        "SELECT cas, expires, value FROM blobs WHERE owner = $0 AND name = $1 AND kind = $2 AND (expires = 0 OR expires > $3)",
        static row => new Blob(row.GetInt64(0), row.GetInt64(1), row.GetString(2)), key.Owner, key.Name, key.Kind, call.Now).FirstOrDefault();

    /// <summary>Whoever writes doesn't read what was there: with a long save, all others would wait for that.</summary>
    private static long? VersionOf(Call call, Key key) => call.Database.Value<long?>(
        "SELECT cas FROM blobs WHERE owner = $0 AND name = $1 AND kind = $2 AND (expires = 0 OR expires > $3)", key.Owner, key.Name, key.Kind, call.Now);

    private static JsonMap Write(Call call, Key key, long cas, JsonMap payload)
    {
        var value = OrvaneUtil.GetOrDefault(payload, "value", "");
        if (IsTooLong(key, key is { Kind: Regular, Name: PublicName } ? Encoding.UTF8.GetByteCount(Json.Serialize(value)!) : value.Length))
            return Fail(TooMuch);
        Write(call, key, cas,
            key is { Kind: Regular, Name: PublicName } ? Faces.RenameOnPage(value, name => Circle.Show(call, name)) : value,
            ExpiryOf(call, payload));
        return Entry("1.0", new JsonMap { ["cas"] = cas });
    }

    private static void Write(Call call, Key key, long cas, object value, long expires)
    {
        call.Database.Run("DELETE FROM blobs WHERE expires > 0 AND expires <= $0", call.Now);
        call.Database.Run(
            """
            INSERT INTO blobs (owner, name, kind, cas, expires, value, maker) VALUES ($0, $1, $2, $3, $4, $5, $6)
            ON CONFLICT (owner, name, kind) DO UPDATE SET cas = excluded.cas, expires = excluded.expires, value = excluded.value
            """,
            key.Owner, key.Name, key.Kind, cas, expires, value, call.Player);
    }

    private static bool IsTooLong(Key key, int length) =>
        length > (key is { Kind: Regular, Name: PublicName } ? LongestPublic : LongestBlob) || key.Name.Length > LongestName || key.Owner.Length > LongestName;

    private static void Remove(Call call, Key key) =>
        call.Database.Run("DELETE FROM blobs WHERE owner = $0 AND name = $1 AND kind = $2", key.Owner, key.Name, key.Kind);

    private static long ExpiryOf(Call call, JsonMap payload) => OrvaneUtil.GetOrDefault(payload, "ttl", 0L) is > 0 and var seconds ? call.Now + seconds : 0;

    private static JsonMap Payload(Call call) => OrvaneUtil.GetDictionary(call.Json, "payload") ?? [];

    private static bool Is(JsonMap payload, string name) => OrvaneUtil.GetOrDefault(payload, name, "") == "true";

    private static PublisherReply AnswerOne(Call call, string kind, Func<Call, Key, JsonMap> answer)
    {
        var key = new Key(call["owner"], call["name"], kind);
        if (kind is Regular or Private && call.Request.Method != "GET" || call.Request.Method == "DELETE") call.DemandPlayer(key.Owner);
        return Reply([(key, answer(call, key))]);
    }

    /// <summary>One blob of each of several players: the same for all, or for each the name that stands in its place.</summary>
    private static PublisherReply AnswerAll(Call call, JsonMap payload, string kind, Func<Call, Key, JsonMap> answer)
    {
        var names = OrvaneUtil.GetList<string>(payload, "blob-names");
        var keys = Owners(payload)
            .Select((owner, i) => new Key(owner, names == null ? call["name"] : names.ElementAtOrDefault(i) ?? "", kind))
            .Distinct()
            .ToList();
        return Reply(keys.ConvertAll(key => (key, answer(call, key))));
    }

    /// <summary>One value is for all.</summary>
    private static PublisherReply AnswerEach<T>(Call call, string kind, Func<Call, Key, T, JsonMap> answer)
    {
        var values = OrvaneUtil.GetList<T>(Payload(call), "values") ?? [];
        var owners = Owners(Payload(call));
        if (values.Count != 1 && values.Count != owners.Count) throw new PublisherError(400, "publisher", "There is a value for each, or one for all.");
        return Reply([.. owners.Select((owner, i) => (Owner: owner, Value: values[values.Count == 1 ? 0 : i])).DistinctBy(static entry => entry.Owner)
            .Select(entry => (Key: new Key(entry.Owner, call["name"], kind), entry.Value)).Select(entry => (entry.Key, answer(call, entry.Key, entry.Value)))]);
    }

    private static List<string> Owners(JsonMap payload) => OrvaneUtil.GetList<string>(payload, "ids") is not { } ids ? []
        : ids.Count <= MostAtOnce && ids.Count(static id => id == Teams) <= MostTeamsAtOnce ? ids
        : throw new PublisherError(400, "publisher.tooMany", $"Not more than {MostAtOnce} at once.");

    private static PublisherReply Reply(List<(Key Key, JsonMap Entry)> entries)
    {
        var data = new JsonMap();
        foreach (var (key, entry) in entries)
        {
            if (!data.TryGetValue(key.Name, out var players)) data[key.Name] = players = new JsonMap();
            ((JsonMap)players)[key.Owner] = entry;
        }
        return PublisherReply.Json(new JsonMap { ["data"] = data });
    }

    private static JsonMap Entry(string status, JsonMap data) => new() { ["status_code"] = status, ["data"] = data };

    private static JsonMap Fail(string? reason) => new()
    {
        ["status_code"] = "0.0",
        ["error_data"] = reason == null ? new JsonMap { ["deleteWithCas"] = "Incorrect CAS" } : new JsonMap { ["reason"] = reason },
    };

    private sealed record Key(string Owner, string Name, string Kind);

    private sealed record Blob(long Cas, long Expires, string Value);
}
