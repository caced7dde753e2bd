/*
 * Sends guild requests over the service client and turns the answers into results. Each method
 * here builds a relative path and a reader, then goes through Get or Ask, which meet in Send,
 * where the common address prefix is added; GuildsUtil.ParseGuildResponse then applies the reader
 * to the answer. Tell takes the same way for calls whose success carries no value. The readers
 * depend on the position of the JSON reader: an object has to be entered before its keys are read,
 * and a key's value has to be read or skipped before the next key.
 */
using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>The guilds behind the publisher's services. Texts of players go into an address escaped.</summary>
public sealed partial class GuildsService(ServiceClientBase serviceClient) : GuildsServiceBase
{
    /// <summary>
    /// Tell sends this empty object when a call has nothing to say, so its body is not null unless
    /// a caller passes null.
    /// </summary>
    private const string emptyPayload = "{}";
    private const string preconditionPlayerIdsNotNull = "playerIds cannot be null";
    private const string preconditionPlayerIdsNotEmpty = "playerIds cannot be empty";

    public override Task<Result<GuildSessionStart?, GuildError>> PlayerStart(Pid playerId) => Get($"player/{playerId}/start", GuildSessionStart.Parse);

    public override Task<Result<GuildPlayerBlob?, GuildError>> PlayerGet(Pid playerId, bool addPresence = false) =>
        Get($"player/{playerId}{Presence(addPresence)}", GuildPlayerBlob.Parse);

    /// <summary>
    /// The answer is an object whose "players" list is turned into a map by the id inside each
    /// player. Unlike GetGuildIds, a null or empty input is not refused here.
    /// </summary>
    public override Task<Result<IReadOnlyDictionary<Pid, GuildPlayerBlob>, GuildError>> PlayerGet(IEnumerable<Pid>? playerIds, bool addPresence = false) =>
        Ask(WebMethod.Post, $"batch/player{Presence(addPresence)}", Ids(playerIds),
            static reader => ById(ListMember("players", GuildPlayerBlob.Parse)(reader), static player => player.PlayerId, static player => player));

    /// <summary>
    /// The result type has no room for null, so an answer that is not an object, or has no
    /// "guildId", throws instead of giving an empty id. Other keys are skipped to keep the reader
    /// in step.
    /// </summary>
    public override Task<Result<GuildId, GuildError>> PlayerGuildId(Pid playerId) => Get($"player/{playerId}/guildid", static reader =>
    {
        GuildId? id = null;
        if (reader.ReadObjectStart())
        {
            while (reader.ReadKey() is { } key)
            {
                if (key == "guildId") id = reader.ReadGuildId();
                else reader.IgnoreObject();
            }
        }
        return id ?? throw new ParseException("An answer about a player's guild has no id");
    });

    public override Task<Result<IReadOnlyDictionary<Pid, IReadOnlyList<GuildId>>, GuildError>> GetGuildIds(IEnumerable<Pid>? playerIds)
    {
        // Copied once, because the sequence is checked for emptiness and then serialized; a lazy
        // one would otherwise run twice.
        var players = playerIds?.ToArray();
        if (players == null) return Refuse<IReadOnlyDictionary<Pid, IReadOnlyList<GuildId>>>(preconditionPlayerIdsNotNull);
        if (players.Length == 0) return Refuse<IReadOnlyDictionary<Pid, IReadOnlyList<GuildId>>>(preconditionPlayerIdsNotEmpty);
        return Ask(WebMethod.Post, "batch/player/guildIds", Ids(players), ReadGuildIds);
    }

    private static IReadOnlyDictionary<Pid, IReadOnlyList<GuildId>> ReadGuildIds(JsonReader reader)
    {
        var guilds = new Dictionary<Pid, IReadOnlyList<GuildId>>();
        // The map is read just when "playerGuildIds" is the first key; otherwise the result is an
        // empty map, not an error.
        if (!reader.ReadObjectStart() || reader.ReadKey() is not { } first || first != "playerGuildIds") return guilds.AsReadOnly();
        // The list that ParseList builds is not used: entries fill the map as they are read, and
        // the zeros merely satisfy the delegate.
        JsonReaderUtils.ParseList(reader, entry =>
        {
            string? player = null;
            if (!entry.ReadObjectStart()) return 0;
            while (entry.ReadKey() is { } key)
            {
                // "guildIds" is taken once the entry's "playerId" is known; before that it is
                // skipped like an unknown key.
                if (key == "playerId") player = entry.ReadString()?.ToString();
                else if (key == "guildIds" && player != null)
                {
                    var ids = new List<GuildId>();
                    // A null list counts as empty, so the player still gets an entry. Values that
                    // are not text holding a whole number are left out.
                    foreach (var value in entry.ReadList() ?? [])
                    {
                        if (value is string text && StringUtil.TryParseInvariant(text, out long id)) ids.Add(new GuildId(id));
                    }
                    guilds[new Pid(player)] = ids.AsReadOnly();
                    // Cleared so that a further "guildIds" in the same entry cannot replace the
                    // list just stored.
                    player = null;
                }
                else entry.IgnoreObject();
            }
            return 0;
        });
        return guilds.AsReadOnly();
    }

    // What all calls have in common

    private Task<Result<T, GuildError>> Get<T>(string path, Func<JsonReader, T> read) => Ask(WebMethod.Get, path, null, read);

    /// <summary>
    /// Without an initiator no extra header is sent, which is how Get calls it.
    /// </summary>
    private Task<Result<T, GuildError>> Ask<T>(WebMethod method, string path, string? body, Func<JsonReader, T> read, string? initiator = null) =>
        GuildsUtil.ParseGuildResponse(Send(method, path, body, CreateInitiatorPlayerIdHeader(initiator)), read);

    private Task<Result<GuildError>> Tell(WebMethod method, string path, string? initiator, string body = emptyPayload) =>
        GuildsUtil.ParseGuildResponse(Send(method, path, body, CreateInitiatorPlayerIdHeader(initiator)));

    /// <summary>
    /// The path must come without a leading slash and with its texts already escaped, since it is
    /// inserted as it stands.
    /// </summary>
    private Task<ServiceClientResult<string?>> Send(WebMethod method, string path, string? body, Dictionary<string, string>? headers) =>
        serviceClient.RequestString($"/guilds/v3/app/{serviceClient.Settings?.OrvaneAppId}/{path}", method, body, null, null, headers)
            .CallbackDisposeRequestOnSuccess();

    /// <summary>
    /// An initiator given without internal authorization is dropped silently; the request still
    /// goes out, without the header.
    /// </summary>
    private Dictionary<string, string>? CreateInitiatorPlayerIdHeader(string? initiatorPlayerId) =>
        initiatorPlayerId != null && serviceClient.HasInternalAuth ? new Dictionary<string, string> { ["Player-Id"] = initiatorPlayerId } : null;

    /// <summary>
    /// Answers with a finished task and InvalidParameters, so no request is made.
    /// </summary>
    private static Task<Result<T, GuildError>> Refuse<T>(string message) => Task.FromResult(Result<T, GuildError>.Error(GuildError.InvalidParameters, message));

    private static Task<Result<GuildError>> Refuse(string message) => Task.FromResult(Result<GuildError>.Error(GuildError.InvalidParameters, message));

    private static string Escape(string? text) => Uri.EscapeDataString(text ?? "");
    /// <summary>
    /// Escaping comes before joining, so a comma inside a name cannot pass for a separator: "a,b"
    /// and "c" become "a%2Cb,c".
    /// </summary>
    private static string Names(IEnumerable<string> names) => string.Join(',', names.Select(Escape));
    /// <summary>
    /// Null adds nothing to the path, while an empty sequence still adds the slash.
    /// </summary>
    private static string NamesSuffix(IEnumerable<string>? names) => names == null ? "" : "/" + Names(names);
    /// <summary>
    /// Brings its own question mark, so it has to be the first query part of an address.
    /// </summary>
    private static string Presence(bool isWanted) => isWanted ? "?addition=presence" : "";
    private static string Ids<T>(IEnumerable<T>? ids) => Json.Serialize(ids?.Select(static id => id!.ToString()).ToList())!;

    /// <summary>
    /// Keys and values are not escaped here; callers do that first.
    /// </summary>
    private static string BuildQueryParams(List<KeyValuePair<string, string?>> pairs) =>
        pairs.Count == 0 ? "" : "?" + string.Join('&', pairs.Select(static pair => $"{pair.Key}={pair.Value}"));

    /// <summary>
    /// Without a guild id the path is "guild", with one it is the attributes path of that guild.
    /// Null or empty locales leave out the parameter.
    /// </summary>
    private static string BuildUrlWithOptionalQueryParam(string[]? profanityLocales, bool addLocale, bool addExtendedAttributes, GuildId? guildId = null)
    {
        var pairs = new List<KeyValuePair<string, string?>>();
        if (profanityLocales is { Length: > 0 }) pairs.Add(new("locales", Names(profanityLocales)));
        pairs.AddRange(new GuildAdditionOptions(addLocale, addExtendedAttributes).ToList());
        return "guild" + (guildId == null ? "" : $"/{guildId}/attributes") + BuildQueryParams(pairs);
    }

    /// <summary>The list in one member of the data; null when there is none.</summary>
    private static Func<JsonReader, IReadOnlyList<T?>?> ListMember<T>(string name, Func<JsonReader, T?> item) where T : class => reader =>
    {
        IReadOnlyList<T?>? list = null;
        if (!reader.ReadObjectStart()) return null;
        // Reads on to the end of the object after the list is found, so a repeated member replaces
        // the earlier list.
        while (reader.ReadKey() is { } key)
        {
            if (key == name) list = ServiceUtils.ParseReadOnlyCollection(reader, item);
            else reader.IgnoreObject();
        }
        return list;
    };

    /// <summary>The later one of a repeated id counts; an answer without a list is an empty one.</summary>
    private static IReadOnlyDictionary<TId, TValue> ById<T, TId, TValue>(
        IEnumerable<T?>? items, Func<T, TId> id, Func<T, TValue> value) where TId : notnull where T : class
    {
        var map = new Dictionary<TId, TValue>();
        foreach (var item in items ?? [])
        {
            // Null items are skipped, as they have no id to be filed under.
            if (item != null) map[id(item)] = value(item);
        }
        return map.AsReadOnly();
    }

    private static IReadOnlyList<GuildId>? GuildIdListGuildResponse(JsonReader reader) => ServiceUtils.ParseReadOnlyCollection(reader, GuildJson.ReadGuildId);
    private static IReadOnlyList<Pid>? PidListGuildResponse(JsonReader reader) => ServiceUtils.ParseReadOnlyCollection(reader, GuildJson.ReadPid);
    /// <summary>
    /// Culture-invariant, so a negative number's sign does not vary with the device's language.
    /// </summary>
    private static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);
}
