using Orvane.Core.JsonUtil;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <content>What guilds, players and members own: attributes, currencies, and whatever else the game notes down.</content>
public sealed partial class GuildsService
{
    private const string NoTransactions = "transactions cannot be null or empty";
    private const string NoMetaNames = "metaNames cannot be null or empty";
    private const string NoCurrencies = "currencies cannot be null or empty";

    public override Task<Result<GuildAttributes?, GuildError>> GuildAttributesGet(GuildId guildId) => Get($"guild/{guildId}/attributes", GuildAttributes.Parse);

    public override Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> GuildAttributesGet(GuildId guildId, ISet<string>? attributes) =>
        attributes == null
            ? Refuse<IReadOnlyDictionary<string, object>?>("attributes cannot be null")
            : Get($"guild/{guildId}/attributes/{Names(attributes)}", GuildsUtil.ParseReadOnlyDictionary);

    public override Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> GuildExtendedAttributesGet(GuildId guildId) =>
        Get($"guild/{guildId}/extendedAttributes", GuildsUtil.ParseReadOnlyDictionary);

    public override Task<Result<GuildBlob?, GuildError>> GuildAttributesUpdate(
        GuildId guildId, JsonMap? attributeValues, string[]? profanityLocales = null, string? initiatorPlayerId = null, bool addLocale = false,
        bool addExtendedAttributes = false) =>
        Ask(
            WebMethod.Put, BuildUrlWithOptionalQueryParam(profanityLocales, addLocale, addExtendedAttributes, guildId),
            Json.Serialize(attributeValues), GuildBlob.Parse, initiatorPlayerId);

    public override Task<Result<GuildBlob?, GuildError>> GuildAttributesUpdate(
        GuildId guildId, GuildAttributesUpdateParameters attributeValues, string[]? profanityLocales = null, string? initiatorPlayerId = null) =>
        GuildAttributesUpdate(guildId, attributeValues, default, profanityLocales, initiatorPlayerId);

    public override Task<Result<GuildBlob?, GuildError>> GuildAttributesUpdate(
        GuildId guildId, GuildAttributesUpdateParameters attributeValues, GuildAdditionOptions additions, string[]? profanityLocales = null,
        string? initiatorPlayerId = null) =>
        Ask(
            WebMethod.Put, BuildUrlWithOptionalQueryParam(profanityLocales, additions.AddLocale, additions.AddExtendedAttributes, guildId),
            attributeValues.ToString(), GuildBlob.Parse, initiatorPlayerId);

    public override Task<Result<GuildBlob?, GuildError>> GuildExtendedAttributesUpdate(
        GuildId guildId, JsonMap? extendedAttributeValues, string? initiatorPlayerId = null) =>
        Ask(WebMethod.Patch, $"guild/{guildId}/extendedAttributes", Json.Serialize(extendedAttributeValues), GuildBlob.Parse, initiatorPlayerId);

    public override Task<Result<IReadOnlyDictionary<string, int>?, GuildError>> GuildCurrenciesGet(GuildId guildId, ISet<string>? currencies = null) =>
        CurrenciesGet($"guild/{guildId}", currencies);

    public override Task<Result<GuildBlob?, GuildError>> GuildCurrenciesUpdate(
        GuildId guildId, IDictionary<string, int>? currencyValues, string? initiatorPlayerId = null) =>
        Ask(WebMethod.Put, $"guild/{guildId}/currencies", Json.Serialize(currencyValues), GuildBlob.Parse, initiatorPlayerId);

    public override Task<Result<IReadOnlyList<GuildCurrencyTransactionResult?>?, GuildError>> GuildCurrenciesTransaction(
        GuildId guildId, IEnumerable<GuildCurrencyTransaction>? transactions, string? initiatorPlayerId = null)
    {
        var all = transactions?.ToList();
        if (CollectionsUtil.IsEmpty(all)) return Refuse<IReadOnlyList<GuildCurrencyTransactionResult?>?>(NoTransactions);
        return Ask(
            WebMethod.Post, $"guild/{guildId}/currencies/transaction", GuildsUtil.ToJson(all)!.ToString(),
            static reader => GuildCreateSuccess<IReadOnlyList<GuildCurrencyTransactionResult?>?>
                .Parse(reader, static item => ServiceUtils.ParseReadOnlyCollection(item, GuildCurrencyTransactionResult.Parse))?.Object,
            initiatorPlayerId);
    }

    public override Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> GuildMetaGet(GuildId guildId, ISet<string>? metaNames = null) =>
        MetaGet($"guild/{guildId}", metaNames);

    public override Task<Result<IReadOnlyDictionary<GuildId, IReadOnlyDictionary<string, object>>, GuildError>> GuildMetaGet(IEnumerable<GuildId>? guildIds)
    {
        var guilds = guildIds?.ToList();
        return CollectionsUtil.IsEmpty(guilds)
            ? Refuse<IReadOnlyDictionary<GuildId, IReadOnlyDictionary<string, object>>>("guildIds cannot be null or empty")
            : Ask(WebMethod.Post, "batch/meta", Ids(guilds), ReadMetaList);
    }

    public override Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> GuildMetaGroupGet(
        GuildId guildId, string? metaGroup, ISet<string>? metaNames) =>
        string.IsNullOrEmpty(metaGroup) ? Refuse<IReadOnlyDictionary<string, object>?>("metaGroup cannot be null or empty")
        : CollectionsUtil.IsEmpty(metaNames) ? Refuse<IReadOnlyDictionary<string, object>?>(NoMetaNames)
        : Get($"guild/{guildId}/meta/{Escape(metaGroup)}/{Names(metaNames)}", GuildsUtil.ParseReadOnlyDictionary);

    public override Task<Result<GuildBlob?, GuildError>> GuildMetaUpdate(GuildId guildId, JsonMap? metas, string? initiatorPlayerId = null) =>
        Ask(WebMethod.Put, $"guild/{guildId}/meta", Json.Serialize(metas), GuildBlob.Parse, initiatorPlayerId);

    public override Task<Result<GuildBlob?, GuildError>> GuildMetaGroupUpdate(
        GuildId guildId, string metaGroup, JsonMap? metaGroupAttributes, string? initiatorPlayerId = null) =>
        Ask(WebMethod.Put, $"guild/{guildId}/meta/{Escape(metaGroup)}", Json.Serialize(metaGroupAttributes), GuildBlob.Parse, initiatorPlayerId);

    public override Task<Result<GuildBlob?, GuildError>> GuildMetaDelete(GuildId guildId, ISet<string>? metaNames, string? initiatorPlayerId = null) =>
        CollectionsUtil.IsEmpty(metaNames)
            ? Refuse<GuildBlob?>(NoMetaNames)
            : Ask(WebMethod.Delete, $"guild/{guildId}/meta/{Names(metaNames)}", emptyPayload, GuildBlob.Parse, initiatorPlayerId);

    public override Task<Result<GuildBlob?, GuildError>> GuildMetaPatch(
        GuildId guildId, IList<JsonPatchOperation>? operations, string? initiatorPlayerId = null)
    {
        var headers = CreateInitiatorPlayerIdHeader(initiatorPlayerId) ?? [];
        headers["Content-Type"] = "application/json-patch+json";
        return GuildsUtil.ParseGuildResponse(
            Send(WebMethod.Patch, $"guild/{guildId}/meta", JsonPatchOperationUtil.ToJson(operations).ToString(), headers),
            GuildBlob.Parse);
    }

    public override Task<Result<IReadOnlyDictionary<string, int>?, GuildError>> PlayerCurrenciesGet(Pid playerId, ISet<string>? currencies = null) =>
        CurrenciesGet(OwnerPath(playerId), currencies);

    public override Task<Result<GuildPlayerBlob?, GuildError>> PlayerCurrenciesUpdate(
        Pid playerId, IDictionary<string, int>? currencyValues, string? initiatorPlayerId = null) =>
        Update($"{OwnerPath(playerId)}/currencies", currencyValues, initiatorPlayerId);

    public override Task<Result<GuildPlayerBlob?, GuildError>> PlayerCurrenciesDelete(
        Pid playerId, ISet<string>? currencies, string? initiatorPlayerId = null) =>
        Delete($"{OwnerPath(playerId)}/currencies", currencies, NoCurrencies, initiatorPlayerId);

    public override Task<Result<GuildPlayerBlob?, GuildError>> PlayerCurrenciesTransaction(
        Pid playerId, IEnumerable<GuildCurrencyTransaction>? transactions, string? initiatorPlayerId = null) =>
        Transact(OwnerPath(playerId), transactions, initiatorPlayerId);

    public override Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> PlayerMetaGet(Pid playerId, ISet<string>? metaNames = null) =>
        MetaGet(OwnerPath(playerId), metaNames);

    public override Task<Result<GuildPlayerBlob?, GuildError>> PlayerMetaUpdate(Pid playerId, JsonMap? metas, string? initiatorPlayerId = null) =>
        Update($"{OwnerPath(playerId)}/meta", metas, initiatorPlayerId);

    public override Task<Result<GuildPlayerBlob?, GuildError>> PlayerMetaDelete(Pid playerId, ISet<string>? metaNames, string? initiatorPlayerId = null) =>
        Delete($"{OwnerPath(playerId)}/meta", metaNames, NoMetaNames, initiatorPlayerId);

    public override Task<Result<IReadOnlyDictionary<string, int>?, GuildError>> MemberCurrenciesGet(
        GuildId guildId, Pid playerId, ISet<string>? currencies = null) =>
        CurrenciesGet(OwnerPath(playerId, guildId), currencies);

    public override Task<Result<GuildPlayerBlob?, GuildError>> MemberCurrenciesUpdate(
        GuildId guildId, Pid playerId, IDictionary<string, int>? currencyValues, string? initiatorPlayerId = null) =>
        Update($"{OwnerPath(playerId, guildId)}/currencies", currencyValues, initiatorPlayerId);

    public override Task<Result<GuildPlayerBlob?, GuildError>> MemberCurrenciesDelete(
        GuildId guildId, Pid playerId, ISet<string>? currencies, string? initiatorPlayerId = null) =>
        Delete($"{OwnerPath(playerId, guildId)}/currencies", currencies, NoCurrencies, initiatorPlayerId);

    public override Task<Result<GuildPlayerBlob?, GuildError>> MemberCurrenciesTransaction(
        GuildId guildId, Pid playerId, IEnumerable<GuildCurrencyTransaction>? transactions, string? initiatorPlayerId = null) =>
        Transact(OwnerPath(playerId, guildId), transactions, initiatorPlayerId);

    public override Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> MemberMetaGet(
        GuildId guildId, Pid playerId, ISet<string>? metaNames = null) =>
        MetaGet(OwnerPath(playerId, guildId), metaNames);

    public override Task<Result<GuildPlayerBlob?, GuildError>> MemberMetaUpdate(
        GuildId guildId, Pid playerId, JsonMap? metas, string? initiatorPlayerId = null) =>
        Update($"{OwnerPath(playerId, guildId)}/meta", metas, initiatorPlayerId);

    public override Task<Result<GuildPlayerBlob?, GuildError>> MemberMetaDelete(
        GuildId guildId, Pid playerId, ISet<string>? metaNames, string? initiatorPlayerId = null) =>
        Delete($"{OwnerPath(playerId, guildId)}/meta", metaNames, "meta names cannot be null or empty", initiatorPlayerId);

    private static string OwnerPath(Pid player) => $"player/{player}";
    private static string OwnerPath(Pid player, GuildId guild) => $"player/{player}/guild/{guild}";

    private Task<Result<IReadOnlyDictionary<string, int>?, GuildError>> CurrenciesGet(string owner, ISet<string>? names) =>
        Get($"{owner}/currencies{NamesSuffix(names)}", GuildsUtil.ParseIntReadOnlyDictionary);

    private Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> MetaGet(string owner, ISet<string>? names) =>
        Get($"{owner}/meta{NamesSuffix(names)}", GuildsUtil.ParseReadOnlyDictionary);

    private Task<Result<GuildPlayerBlob?, GuildError>> Update(string path, object? values, string? initiator) =>
        Ask(WebMethod.Put, path, Json.Serialize(values), GuildPlayerBlob.Parse, initiator);

    private Task<Result<GuildPlayerBlob?, GuildError>> Delete(string path, ISet<string>? names, string whenEmpty, string? initiator) =>
        CollectionsUtil.IsEmpty(names)
            ? Refuse<GuildPlayerBlob?>(whenEmpty)
            : Ask(WebMethod.Delete, $"{path}/{Names(names)}", emptyPayload, GuildPlayerBlob.Parse, initiator);

    private Task<Result<GuildPlayerBlob?, GuildError>> Transact(string owner, IEnumerable<GuildCurrencyTransaction>? transactions, string? initiator)
    {
        var all = transactions?.ToList();
        return CollectionsUtil.IsEmpty(all)
            ? Refuse<GuildPlayerBlob?>(NoTransactions)
            : Ask(WebMethod.Post, $"{owner}/currencies/transaction", GuildsUtil.ToJson(all)!.ToString(), GuildPlayerBlob.Parse, initiator);
    }

    private static IReadOnlyDictionary<GuildId, IReadOnlyDictionary<string, object>> ReadMetaList(JsonReader reader)
    {
        var metas = new Dictionary<GuildId, IReadOnlyDictionary<string, object>>();
        if (!reader.ReadObjectStart()) return metas.AsReadOnly();
        while (reader.ReadKey() is { } key)
        {
            if (key != "metaList") reader.IgnoreObject();
            else JsonReaderUtils.ParseList(reader, entry =>
            {
                GuildId? guild = null;
                JsonMap? meta = null;
                if (!entry.ReadObjectStart()) return 0;
                while (entry.ReadKey() is { } member)
                {
                    if (member == "guildId") guild = entry.ReadGuildId();
                    else if (member == "meta") meta = entry.ReadDictionary();
                    else entry.IgnoreObject();
                }
                if (guild != null && meta != null) metas[guild.Value] = meta.AsReadOnly();
                return 0;
            });
        }
        return metas.AsReadOnly();
    }
}
