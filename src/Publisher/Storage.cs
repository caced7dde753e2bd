using System.Globalization;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>
/// Texts and counters that players keep here: their saved game, what friends have left for them, the points of a team. Each has a version that
/// grows with every change, and who writes says which one he has seen. What reward links give lies here, too, and belongs to nobody.
/// </summary>
public sealed partial class Storage(string? folder) : PublisherService
{
    /// <summary>What others may read of a player: how he shows himself.</summary>
    private const string PublicName = "summary";

    private const string Regular = "blob";
    private const string Append = "appendBlob";
    private const string Private = "privateBlob";
    private const string Counter = "incBlob";
    private const string Prefix = "storage/v1/app/{app}/";
    private const int LongestAppended = 256 << 10;

    private readonly Campaigns _campaigns = new(folder);

    public override string Tables =>
        """
        CREATE TABLE IF NOT EXISTS blobs (owner TEXT, name TEXT, kind TEXT, cas INTEGER, expires INTEGER, value, PRIMARY KEY (owner, name, kind));
        CREATE INDEX IF NOT EXISTS blobs_expire ON blobs (expires) WHERE expires > 0;
        """;

    internal override PersonalTable[] Personal => [new("blobs", "owner", "Saved games, notes and counters")];

    public override void AddRoutes(Routes routes)
    {
        foreach (var kind in (string[])[Regular, Private])
        {
            var path = Prefix + kind + "/{name}/user/{owner}";
            routes.Post(path, call => AnswerOne(call, kind, Create));
            routes.Get(path, call => AnswerOne(call, kind, Read));
            routes.Put(path, call => AnswerOne(call, kind, Save));
            routes.Delete(path, call => AnswerOne(call, kind, Delete));
        }

        var appended = Prefix + Append + "/{name}/user/{owner}";
        routes.Get(appended, call => AnswerOne(call, Append, Read));
        routes.Put(appended, static call => AnswerOne(call, Append, static (call, key) => AppendText(call, key, OrvaneUtil.GetOrDefault(Payload(call), "value", ""))));
        routes.Delete(appended, static call => AnswerOne(call, Append, Delete));
        var counted = Prefix + Counter + "/{name}/user/{owner}";
        routes.Post(counted, static call => AnswerOne(call, Counter, CreateCounter));
        routes.Get(counted, call => AnswerOne(call, Counter, Read));
        routes.Put(counted, static call => AnswerOne(call, Counter, static (call, key) => Count(
            call, key, OrvaneUtil.GetOrDefault(Payload(call), "value", 0), Is(Payload(call), "create-on-null"), Is(Payload(call), "return-blob"))));

        foreach (var kind in (string[])[Regular, Append, Counter])
        {
            routes.Post(Prefix + kind + "/{name}/users/get", call => AnswerAll(call, Payload(call), kind, Read));
            routes.Post(Prefix + kind + "s/users/get", call => AnswerAll(call, Payload(call), kind, Read));
        }

        routes.Post(Prefix + Append + "/{name}/users/put", static call => AnswerEach<string>(call, Append, AppendText));
        routes.Post(Prefix + Counter + "/{name}/users/put", static call => AnswerEach<int>(
            call, Counter, static (call, key, amount) => Count(call, key, amount, true, Is(Payload(call), "return-blob"))));
    }

    private static JsonMap Create(Call call, Key key) => Find(call, key) == null ? Write(call, key, 1, Payload(call)) : IsPresent();

    private JsonMap Read(Call call, Key key)
    {
        var blob = MayRead(call, key) ? Find(call, key) : null;
        if (blob == null && _campaigns.Find(key.Owner, key.Name) is { } campaign) blob = new Blob(0, 0, campaign);
        if (blob == null) return Fail("No data.");
        if (call.Query("if-cas-differ") is { } known && known == Say(blob.Cas)) return Entry("1.1", new JsonMap { ["cas"] = blob.Cas });
        var data = new JsonMap { ["cas"] = blob.Cas };
        if (call.Query("cas-only") != "1") data["blob"] = blob.Value;
        if (call.Query("delete-on-get") == "true" && key.Owner == Call.Id(call.Player)) Remove(call, key);
        return Entry("1.0", data);
    }

    /// <summary>Over a version that was seen, or where nothing is. What was lost here may come back from a player who still has its version.</summary>
    private static JsonMap Save(Call call, Key key)
    {
        var payload = Payload(call);
        var seen = OrvaneUtil.GetOrDefault(payload, "cas", "");
        if (Find(call, key) is { } blob) return seen == Say(blob.Cas) ? Write(call, key, blob.Cas + 1, payload) : IsPresent();
        return Is(payload, "create-on-null") ? Write(call, key, Math.Max(1, OrvaneUtil.GetOrDefault(payload, "cas", 0L) + 1), payload) : Fail("No data.");
    }

    private static JsonMap Delete(Call call, Key key)
    {
        if (Find(call, key) is not { } blob) return Fail("No data.");
        if (call.Query("cas") is { } seen && seen != Say(blob.Cas)) return Fail(null);
        Remove(call, key);
        return Entry("1.0", []);
    }

    private static JsonMap AppendText(Call call, Key key, string text)
    {
        var blob = Find(call, key);
        var whole = blob?.Value + text;
        if (whole.Length > LongestAppended) return Fail("Too much data.");
        Write(call, key, (blob?.Cas ?? 0) + 1, whole, blob?.Expires ?? ExpiryOf(call, Payload(call)));
        var entry = Entry("1.0", []);
        entry["appendBlobSize"] = whole.Length;
        return entry;
    }

    private static JsonMap CreateCounter(Call call, Key key)
    {
        var value = OrvaneUtil.GetOrDefault(Payload(call), "value", 0);
        if (value < 0) return Fail("Negative value is not allowed.");
        if (Find(call, key) != null) return IsPresent();
        Write(call, key, 1, value, ExpiryOf(call, Payload(call)));
        return Entry("1.0", []);
    }

    private static JsonMap Count(Call call, Key key, int amount, bool mayCreate, bool isAsked)
    {
        var blob = Find(call, key);
        if (blob == null && !mayCreate) return Fail("No data.");
        var value = long.Parse(blob?.Value ?? "0", CultureInfo.InvariantCulture) + amount;
        if (value < 0) return Fail("Negative value is not allowed.");
        Write(call, key, (blob?.Cas ?? 0) + 1, value, blob?.Expires ?? ExpiryOf(call, Payload(call)));
        return Entry("1.0", isAsked ? new JsonMap { ["blob"] = value } : []);
    }

    /// <summary>Counters are there for all who count; everything else is its owner's.</summary>
    private static bool MayRead(Call call, Key key) => key.Owner == Call.Id(call.Player) || key.Kind == Counter || key is { Kind: Regular, Name: PublicName };

    private static JsonMap IsPresent()
    {
        var entry = Fail("Post save.Cannot create.Data present.");
        ((JsonMap)entry["error_data"])["deleteWithCas"] = "Incorrect CAS";
        return entry;
    }

    private static string Say(long number) => number.ToString(CultureInfo.InvariantCulture);
}
