using System.Globalization;
using System.Text;
using Microsoft.Data.Sqlite;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>
/// The side of the money: what is on offer, and whether something was really paid. There is only a test shop, which charges nothing and takes
/// everybody's word: it is open to the game in whose process it lives, and to others when somebody says so. Its catalog comes with the game;
/// "catalog.json" beside the database takes its place. "shop.txt" there changes what it does:
/// <code>
/// open = 1            to everybody who plays on this server
/// answer = 500        to every purchase: 202 is on its way, 428 was never paid, 500 is out of order
/// most a day = 3      purchases of a player, in place of one; further ones are refused before he pays
/// month = 240         seconds, so that a subscription can be watched
/// cancel = 2000001    this player's subscriptions end with the period that runs
/// </code>
/// </summary>
public sealed class Shop(string? folder) : PublisherService
{
    internal const string FileName = "shop.txt";
    internal const string CatalogName = "catalog.json";
    private const string Root = "iap/v3/";
    private const int SecondsOfDay = 86400;

    /// <summary>What costs nothing would otherwise make everything else in the game worth nothing.</summary>
    private const int MostADay = 1;
    private const int MostAtOnce = 100;
    private const int LongestText = 200;

    private readonly TextLines _settings = new(folder, FileName);
    private readonly TextLines _catalog = new(folder, CatalogName);
    private (string? Catalog, long Month) _read;
    private Dictionary<string, Product> _products = [];

    /// <summary>Content may be newer than the program. Null sells nothing.</summary>
    public string? Catalog { get; set; } = ShopCatalog.Own;

    public override string Tables =>
        """
        CREATE TABLE IF NOT EXISTS purchases (id TEXT PRIMARY KEY, player INTEGER, product TEXT, request TEXT, time INTEGER, due INTEGER, cancelled INTEGER);
        CREATE INDEX IF NOT EXISTS purchases_of_players ON purchases (player, time);
        """;

    internal override PersonalTable[] Personal => [new("purchases", "player", "Purchases")];

    /// <summary>Whether a line of the file changes something.</summary>
    internal static bool IsRead(string line) => TextLines.Split(line, '=').Name is "open" or "answer" or "most a day" or "month" or "cancel";

    /// <summary>How much it gives in a day, as a line of an experiment: so the game's buttons know when that is enough.</summary>
    internal static string Describe(string[] settings) =>
        string.Create(CultureInfo.InvariantCulture, $"shop: on | a_day = {ReadNumber(settings, "most a day") ?? MostADay}");

    public override void AddRoutes(Routes routes)
    {
        routes.Get("catalog/{app}/{file}",
            _ => ReadCatalog() is { } catalog
                ? new PublisherReply(200, Encoding.UTF8.GetBytes(catalog))
                : PublisherReply.Error(404, "shop", "There is nothing on offer."),
            Access.Anyone);
        routes.Post(Root + "products", Describe);
        routes.Post(Root + "transactions/initialize", Screen);
        routes.Post(Root + "transactions", Validate);
        routes.Post(Root + "failed_transactions", _ => PublisherReply.Done());
        routes.Get(Root + "transactions", GetHistory);
        routes.Get(Root + "subscriptions/getUserSubscriptions", GetSubscriptions);
    }

    private sealed record Product(string Id, string Name, string Description, decimal Price, long Period);

    private sealed record Purchase(string Id, long Player, string Product, long Time, long Due, long Cancelled);

    private PublisherReply Describe(Call call)
    {
        if (!IsOpen(call)) return PublisherReply.Error(403, "shop", "The shop is closed.");
        var products = Products();
        var known = (OrvaneUtil.GetList<string>(call.Json, "product_ids") ?? []).Distinct().Select(id => products.GetValueOrDefault(id)).OfType<Product>();
        return PublisherReply.Json(new JsonMap
        {
            ["products"] = known.Select(static product => new JsonMap
            {
                ["product_id"] = product.Id,
                ["name"] = product.Name,
                ["description"] = product.Description,
                ["display_price"] = string.Create(CultureInfo.InvariantCulture, $"Test {product.Price:0.00}"),
                ["currency"] = "XXX",
                ["price_amount"] = product.Price,
            }).ToList(),
        });
    }

    private PublisherReply Screen(Call call)
    {
        return MayBuy(call) ? PublisherReply.Done() : PublisherReply.Json(new JsonMap { ["screen_result"] = new JsonMap { ["success"] = false } });
    }

    /// <summary>What lies further ahead was bought while the clock was.</summary>
    private bool MayBuy(Call call) =>
        call.Database.Value<long>(
            "SELECT count(*) FROM purchases WHERE player = $0 AND time BETWEEN $1 AND $2", call.Player, call.Now - SecondsOfDay + 1,
            call.Now + SecondsOfDay) < (Setting("most a day") ?? MostADay);

    /// <summary>The same purchase gets the same answer, however often a game asks that was cut off.</summary>
    private PublisherReply Validate(Call call)
    {
        var (id, product) = (call.Text("transaction_identifier"), call.Text("product_id"));
        if (Setting("answer") is > 0 and not 200 and < 600 and var status) return Refuse((int)status);
        var store = CollectionsUtil.GetString(CollectionsUtil.GetDictionaryOrDefault(call.Json, "device"), "store");
        if (!IsOpen(call)) return Refuse(403); // that says nothing about the purchase: where the shop is open, it is asked about again
        if (store != "simulator" || id is "" or { Length: > LongestText }) return Refuse(428);
        var purchase = Find(call, id);
        if (purchase == null)
        {
            if (!Products().ContainsKey(product) || !MayBuy(call)) return Refuse(428);
            var due = DateTime.TryParse(
                call.Text("delayed_until"), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out var delayed)
                ? (long)(delayed - DateTime.UnixEpoch).TotalSeconds
                : call.Now;
            call.Database.Run("INSERT INTO purchases VALUES ($0, $1, $2, $3, $4, $5, 0)", id, call.Player, product, call.Text("request_id"), call.Now, due);
            purchase = Find(call, id)!;
        }
        if (purchase.Player != call.Player) return Refuse(403); // it was paid: he who did it brings it home
        if (purchase.Product != product) return Refuse(428);
        return purchase.Due > call.Now ? Refuse(202) : PublisherReply.Json(new JsonMap { ["transaction"] = new JsonMap { ["transaction_identifier"] = id } });
    }

    private static PublisherReply GetHistory(Call call)
    {
        var size = Number(call, "per_page", MostAtOnce);
        var purchases = call.Database.Rows(
            "SELECT id, player, product, time, due, cancelled FROM purchases WHERE player = $0 ORDER BY time DESC, id LIMIT $1 OFFSET $2", Read,
            call.Player, size, (Number(call, "page", 1) - 1) * size);
        return PublisherReply.Json(new JsonMap
        {
            ["transaction_history"] = purchases.Select(static purchase => new JsonMap
            {
                ["transaction_identifier"] = purchase.Id,
                ["os"] = "simulator",
                ["product_id"] = purchase.Product,
                ["occurred_at"] = Date(purchase.Time),
            }).ToList(),
        });
    }

    /// <summary>They renew themselves until somebody cancels them. Of each there is one, the latest bought.</summary>
    private PublisherReply GetSubscriptions(Call call)
    {
        if (Settings("cancel").Contains(Call.Id(call.Player)))
            call.Database.Run("UPDATE purchases SET cancelled = $1 WHERE player = $0 AND cancelled = 0", call.Player, call.Now);
        var products = Products();
        var purchases = call.Database.Rows(
            "SELECT id, player, product, time, due, cancelled FROM purchases WHERE player = $0 AND due <= $1 ORDER BY time DESC, id", Read,
            call.Player, call.Now);
        var subscriptions = new JsonList();
        foreach (var purchase in purchases.DistinctBy(static purchase => purchase.Product))
        {
            if (!products.TryGetValue(purchase.Product, out var product) || product.Period == 0) continue;
            var renewed = purchase.Due + ((purchase.Cancelled > 0 ? purchase.Cancelled : call.Now) - purchase.Due) / product.Period * product.Period;
            var expires = renewed + product.Period;
            if (expires <= call.Now && call.Query("active") == "True") continue;
            subscriptions.Add(new JsonMap
            {
                ["appId"] = 0,
                ["product_id"] = purchase.Product,
                ["original_transaction_id"] = purchase.Id,
                ["vendor_id"] = "simulator",
                ["playerId"] = Call.Id(call.Player),
                ["qid"] = Call.Id(call.Account),
                ["created_at"] = Date(purchase.Time),
                ["started_at"] = Date(purchase.Due),
                ["renewed_at"] = Date(renewed),
                ["updatedAt"] = Date(renewed),
                ["expires_at"] = Date(expires),
                ["cancelled_at"] = purchase.Cancelled > 0 ? Date(purchase.Cancelled) : null!,
            });
        }
        return PublisherReply.Json(new JsonMap { ["subscriptions"] = subscriptions });
    }

    private bool IsOpen(Call call) => call.Request.Network == "" || Setting("open") == 1;

    /// <summary>One that can't be read would close the shop.</summary>
    internal static bool IsCatalog(string text) => Json.Deserialize(text) is JsonMap map && map.GetValueOrDefault("catalog") is JsonList;

    private string? ReadCatalog() => string.Join('\n', _catalog.Read()) is var own && IsCatalog(own) ? own : Catalog;

    private Dictionary<string, Product> Products()
    {
        var now = (Catalog: ReadCatalog(), Month: Setting("month") ?? 30 * SecondsOfDay);
        if (now == _read) return _products;
        _read = now;
        var entries = Json.Deserialize(now.Catalog) is JsonMap catalog ? OrvaneUtil.GetList<object>(catalog, "catalog") ?? [] : [];
        return _products = entries.OfType<JsonMap>()
            .Select(entry => ReadProduct(entry, now.Month))
            .DistinctBy(static product => product.Id)
            .ToDictionary(static product => product.Id);
    }

    private static Product ReadProduct(JsonMap entry, long month)
    {
        var name = OrvaneUtil.GetOrDefault(entry, "name", "");
        var period = entry.GetValueOrDefault("billing_period") as JsonMap;
        var seconds = period == null
            ? 0
            : Math.Max(1, CollectionsUtil.GetInt(period, "duration", 1)) * (CollectionsUtil.GetString(period, "unit_of_time", "").ToLowerInvariant() switch
            {
                "day" => Math.Max(1, month / 30),
                "week" => Math.Max(1, month * 7 / 30),
                "year" => month * 12,
                _ => month,
            });
        return new Product(
            OrvaneUtil.GetOrDefault(entry, "product_id", ""),
            name,
            CollectionsUtil.GetString(CollectionsUtil.GetDictionaryOrDefault(entry, "metadata"), "description", name),
            CollectionsUtil.GetDecimal(entry, "usd_amount"),
            seconds);
    }

    private IEnumerable<string> Settings(string name) => Find(_settings.Read(), name);

    private long? Setting(string name) => ReadNumber(_settings.Read(), name);

    private static IEnumerable<string> Find(string[] settings, string name) =>
        settings
            .Select(static line => line.Split('=', 2))
            .Where(parts => parts.Length == 2 && parts[0].Trim() == name)
            .Select(static parts => parts[1].Trim());

    private static long? ReadNumber(string[] settings, string name) =>
        long.TryParse(Find(settings, name).FirstOrDefault(), NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? value : null;

    private static Purchase? Find(Call call, string id) =>
        call.Database.Rows("SELECT id, player, product, time, due, cancelled FROM purchases WHERE id = $0", Read, id).FirstOrDefault();

    private static Purchase Read(SqliteDataReader row) =>
        new(row.GetString(0), row.GetInt64(1), row.GetString(2), row.GetInt64(3), row.GetInt64(4), row.GetInt64(5));

    /// <summary>A body all the same: the client reads one with every answer.</summary>
    private static PublisherReply Refuse(int status) =>
        status < 400 ? new PublisherReply(status, "{}"u8.ToArray()) : PublisherReply.Error(status, "shop", "This purchase isn't valid now.");

    private static string Date(long time) => DateTime.UnixEpoch.AddSeconds(time).ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);

    private static long Number(Call call, string name, long otherwise) =>
        long.TryParse(call.Query(name), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? Math.Clamp(number, 1, MostAtOnce) : otherwise;
}
