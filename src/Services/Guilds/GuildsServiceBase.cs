/*
 * Sets the contract that GuildsService fulfils for players, guilds, members and the search over
 * guilds. The class holds no state and no code, so sending and reading are left to the derived
 * class. A result with two type arguments carries a value on success, one with GuildError alone
 * tells just success or failure. Where the value type is nullable, a caller has to check for null
 * even after a success. Default values are taken from the type through which a call is made, so an
 * override should repeat the ones declared here.
 */
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>
/// Guilds, who is in them, and what they and their members own. Every call ends with a result, never with an exception. An initiator speaks for
/// somebody else: that counts only for the game's own servers.
/// </summary>
public abstract class GuildsServiceBase
{
    /// <summary>
    /// The value is nullable, so success alone does not promise a session start to read.
    /// </summary>
    public abstract Task<Result<GuildSessionStart?, GuildError>> PlayerStart(Pid playerId);
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> PlayerGet(Pid playerId, bool addPresence = false);
    /// <summary>
    /// The map itself is not nullable. GuildsService files players under the id found in the
    /// answer, so a player the answer leaves out has no key; look ids up with TryGetValue.
    /// </summary>
    public abstract Task<Result<IReadOnlyDictionary<Pid, GuildPlayerBlob>, GuildError>> PlayerGet(IEnumerable<Pid>? playerIds, bool addPresence = false);
    /// <summary>
    /// Not nullable: GuildsService throws a ParseException while reading an answer that has no id,
    /// rather than handing out an empty one.
    /// </summary>
    public abstract Task<Result<GuildId, GuildError>> PlayerGuildId(Pid playerId);
    /// <summary>
    /// GuildsService refuses a null or empty sequence with InvalidParameters before sending
    /// anything. The value is a list for each player, and a player without guilds may have an empty
    /// list or no key.
    /// </summary>
    public abstract Task<Result<IReadOnlyDictionary<Pid, IReadOnlyList<GuildId>>, GuildError>> GetGuildIds(IEnumerable<Pid>? playerIds);

    /// <summary>
    /// Success carries a response code, so a caller has to look at the value as well as at the
    /// error. In GuildsService the request helpers turn an initiator into a header if the client
    /// has internal authorization, and otherwise ignore it.
    /// </summary>
    public abstract Task<Result<RequestJoinGuildResponseCode, GuildError>> PlayerRequestGuild(Pid playerId, GuildId guildId, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildError>> PlayerRequestGuildCancel(Pid playerId, GuildId guildId, string? initiatorPlayerId = null);
    public abstract Task<Result<IReadOnlyList<GuildId>?, GuildError>> PlayerRequestsSent(Pid playerId);
    /// <summary>
    /// The spelling is part of the public name; renaming it breaks overrides and callers.
    /// PlayerInvitesReceivedFull is spelled differently.
    /// </summary>
    public abstract Task<Result<IReadOnlyList<GuildId>?, GuildError>> PlayerInvitesRecieved(Pid playerId);
    /// <summary>
    /// Gives a join info for each guild instead of the bare id. The type argument is GuildId
    /// because the player is the known side; the guild's own lists use Pid.
    /// </summary>
    public abstract Task<Result<List<GuildJoinInfo<GuildId>>?, GuildError>> PlayerRequestsSentFull(Pid playerId);
    public abstract Task<Result<List<GuildJoinInfo<GuildId>>?, GuildError>> PlayerInvitesReceivedFull(Pid playerId);
    /// <summary>
    /// One call for both answers: true accepts the invitation, false declines it.
    /// GuildRequestRespond is its counterpart on the guild's side.
    /// </summary>
    public abstract Task<Result<GuildError>> PlayerInviteRespond(Pid playerId, GuildId guildId, bool accept, string? initiatorPlayerId = null);

    /// <summary>
    /// The names are optional here but not in PlayerCurrenciesDelete, where a caller has to write
    /// out even a null.
    /// </summary>
    public abstract Task<Result<IReadOnlyDictionary<string, int>?, GuildError>> PlayerCurrenciesGet(Pid playerId, ISet<string>? currencies = null);
    /// <summary>
    /// Hands back the player rather than the currency map, so new amounts are read from the blob,
    /// if there is one.
    /// </summary>
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> PlayerCurrenciesUpdate(
        Pid playerId, IDictionary<string, int>? currencyValues, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> PlayerCurrenciesDelete(Pid playerId, ISet<string>? currencies, string? initiatorPlayerId = null);
    /// <summary>
    /// Gives one player blob for the whole sequence; GuildCurrenciesTransaction gives a list of
    /// results instead.
    /// </summary>
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> PlayerCurrenciesTransaction(
        Pid playerId, IEnumerable<GuildCurrencyTransaction>? transactions, string? initiatorPlayerId = null);

    /// <summary>
    /// Values are typed as object, unlike the int values of currencies, so check the type before
    /// casting.
    /// </summary>
    public abstract Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> PlayerMetaGet(Pid playerId, ISet<string>? metaNames = null);
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> PlayerMetaUpdate(Pid playerId, JsonMap? metas, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> PlayerMetaDelete(Pid playerId, ISet<string>? metaNames, string? initiatorPlayerId = null);

    public abstract Task<Result<GuildId, GuildError>> GuildCreate(GuildCreateParameters? parameters, string? initiatorPlayerId = null);
    /// <summary>
    /// The options have no default and stand before the initiator, so a string as second argument
    /// chooses the other overload.
    /// </summary>
    public abstract Task<Result<GuildId, GuildError>> GuildCreate(
        GuildCreateParameters? parameters, GuildAdditionOptions additions, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildBlob?, GuildError>> GuildGet(GuildId guildId);
    public abstract Task<Result<GuildBlob?, GuildError>> GuildGet(GuildId guildId, GuildAdditionOptions additions);
    /// <summary>
    /// Presence, member meta and player meta are left out unless asked for. The three flags are
    /// neighbouring booleans, so name them in a call; a swapped pair still compiles.
    /// </summary>
    public abstract Task<Result<GuildBlobFull?, GuildError>> GuildGetFull(
        GuildId guildId, bool addPresence = false, bool addMemberMeta = false, bool addPlayerMeta = false);
    public abstract Task<Result<GuildBlobFull?, GuildError>> GuildGetFull(GuildId guildId, GetGuildFullAdditionalParams additions);
    /// <summary>
    /// For several guilds the map is not nullable, while the call for one guild may succeed with
    /// null.
    /// </summary>
    public abstract Task<Result<IReadOnlyDictionary<GuildId, GuildBlobFull>, GuildError>> GuildGetFull(
        IEnumerable<GuildId>? guildIds, bool addPresence = false, bool addMemberMeta = false, bool addPlayerMeta = false);
    public abstract Task<Result<IReadOnlyDictionary<GuildId, GuildBlobFull>, GuildError>> GuildGetFull(
        IEnumerable<GuildId>? guildIds, GetGuildFullAdditionalParams additions);
    public abstract Task<Result<GuildError>> GuildDelete(GuildId guildId, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildBlob?, GuildError>> GuildUpdate(
        GuildId guildId, GuildUpdateParameters? updateParameters, string? initiatorPlayerId = null);
    /// <summary>
    /// With options given, the initiator moves to fourth place; in the shorter overload it is
    /// third.
    /// </summary>
    public abstract Task<Result<GuildBlob?, GuildError>> GuildUpdate(
        GuildId guildId, GuildUpdateParameters? updateParameters, GuildAdditionOptions additions, string? initiatorPlayerId = null);

    /// <summary>
    /// A call with just the guild id lands here, because the overload with role names requires its
    /// roles. Entries of the list may be null, as may the list.
    /// </summary>
    public abstract Task<Result<IReadOnlyList<GuildMemberView?>?, GuildError>> GuildMembers(
        GuildId guildId, GuildRole roles = GuildRole.None, GetGuildMembersAdditionalParams? additionalParams = null);
    /// <summary>
    /// Takes roles by name, which reaches roles that GuildRole does not list. A literal null for
    /// the roles chooses this overload, since an enum cannot be null.
    /// </summary>
    public abstract Task<Result<IReadOnlyList<GuildMemberView?>?, GuildError>> GuildMembers(
        GuildId guildId, ISet<string>? roles, GetGuildMembersAdditionalParams? additionalParams = null);
    /// <summary>
    /// The map is not nullable, but the list of a guild may be, and so may its entries; check both
    /// before use. There is no role filter here.
    /// </summary>
    public abstract Task<Result<IReadOnlyDictionary<GuildId, IReadOnlyList<GuildMemberView?>?>, GuildError>> GuildMembers(IEnumerable<GuildId>? guildIds);
    public abstract Task<Result<GuildError>> GuildInvitePlayer(GuildId guildId, Pid playerId, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildError>> GuildInvitePlayerCancel(GuildId guildId, Pid playerId, string? initiatorPlayerId = null);
    /// <summary>
    /// Invitations go from the guild to a player, requests from a player to the guild; the lists
    /// hold players in both cases.
    /// </summary>
    public abstract Task<Result<IReadOnlyList<Pid>?, GuildError>> GuildInvitesSent(GuildId guildId);
    public abstract Task<Result<IReadOnlyList<Pid>?, GuildError>> GuildRequestsReceived(GuildId guildId);
    /// <summary>
    /// Unlike the short form, this returns a List, not a read-only view, with a join info in place
    /// of each bare id.
    /// </summary>
    public abstract Task<Result<List<GuildJoinInfo<Pid>>?, GuildError>> GuildInvitesSentFull(GuildId guildId);
    public abstract Task<Result<List<GuildJoinInfo<Pid>>?, GuildError>> GuildRequestsReceivedFull(GuildId guildId);

    /// <inheritdoc cref="GuildRequestsReceived"/>
    public abstract Task<Result<IReadOnlyList<Pid>?, GuildError>> GuildRequestsRecieved(GuildId guildId);
    /// <summary>
    /// The guild's answer to a player's request, with the guild id first; in PlayerInviteRespond
    /// the player comes first.
    /// </summary>
    public abstract Task<Result<GuildError>> GuildRequestRespond(GuildId guildId, Pid playerId, bool accept, string? initiatorPlayerId = null);

    public abstract Task<Result<GuildAttributes?, GuildError>> GuildAttributesGet(GuildId guildId);
    /// <summary>
    /// The second argument decides the shape: without it the result is a typed GuildAttributes,
    /// with it, even when null, a map of names to untyped values.
    /// </summary>
    public abstract Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> GuildAttributesGet(GuildId guildId, ISet<string>? attributes);
    public abstract Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> GuildExtendedAttributesGet(GuildId guildId);
    /// <summary>
    /// This form takes its additions as two booleans at the end, while the typed forms take an
    /// options object or none. In GuildsService, null or empty locales add no locales parameter to
    /// the address.
    /// </summary>
    public abstract Task<Result<GuildBlob?, GuildError>> GuildAttributesUpdate(
        GuildId guildId, JsonMap? attributeValues, string[]? profanityLocales = null, string? initiatorPlayerId = null, bool addLocale = false,
        bool addExtendedAttributes = false);
    public abstract Task<Result<GuildBlob?, GuildError>> GuildAttributesUpdate(
        GuildId guildId, GuildAttributesUpdateParameters attributeValues, string[]? profanityLocales = null, string? initiatorPlayerId = null);
    /// <summary>
    /// The options come before the locales here, so positional arguments of the shorter overload do
    /// not fit; name the optional ones.
    /// </summary>
    public abstract Task<Result<GuildBlob?, GuildError>> GuildAttributesUpdate(
        GuildId guildId, GuildAttributesUpdateParameters attributeValues, GuildAdditionOptions additions, string[]? profanityLocales = null,
        string? initiatorPlayerId = null);
    /// <summary>
    /// Takes no profanity locales, unlike the calls that update ordinary attributes.
    /// </summary>
    public abstract Task<Result<GuildBlob?, GuildError>> GuildExtendedAttributesUpdate(
        GuildId guildId, JsonMap? extendedAttributeValues, string? initiatorPlayerId = null);

    public abstract Task<Result<IReadOnlyDictionary<string, int>?, GuildError>> GuildCurrenciesGet(GuildId guildId, ISet<string>? currencies = null);
    public abstract Task<Result<GuildBlob?, GuildError>> GuildCurrenciesUpdate(
        GuildId guildId, IDictionary<string, int>? currencyValues, string? initiatorPlayerId = null);
    /// <summary>
    /// Success can still hold a null list or null entries, so check both before reading a single
    /// result. The player and member forms return a player blob instead.
    /// </summary>
    public abstract Task<Result<IReadOnlyList<GuildCurrencyTransactionResult?>?, GuildError>> GuildCurrenciesTransaction(
        GuildId guildId, IEnumerable<GuildCurrencyTransaction>? transactions, string? initiatorPlayerId = null);

    public abstract Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> GuildMetaGet(GuildId guildId, ISet<string>? metaNames = null);
    /// <summary>
    /// Covers several guilds and has no name filter. Neither the map nor the inner maps are
    /// nullable, in contrast to the call for one guild.
    /// </summary>
    public abstract Task<Result<IReadOnlyDictionary<GuildId, IReadOnlyDictionary<string, object>>, GuildError>> GuildMetaGet(IEnumerable<GuildId>? guildIds);
    /// <summary>
    /// The names have no default, so a caller has to pass null explicitly. The group may be null by
    /// its type here, but not in GuildMetaGroupUpdate.
    /// </summary>
    public abstract Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> GuildMetaGroupGet(
        GuildId guildId, string? metaGroup, ISet<string>? metaNames);
    public abstract Task<Result<GuildBlob?, GuildError>> GuildMetaUpdate(GuildId guildId, JsonMap? metas, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildBlob?, GuildError>> GuildMetaGroupUpdate(
        GuildId guildId, string metaGroup, JsonMap? metaGroupAttributes, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildBlob?, GuildError>> GuildMetaDelete(GuildId guildId, ISet<string>? metaNames, string? initiatorPlayerId = null);
    /// <summary>
    /// A JSON patch applies its operations in sequence, so the order of the list matters: adding a
    /// value and then testing it differs from testing it first.
    /// </summary>
    public abstract Task<Result<GuildBlob?, GuildError>> GuildMetaPatch(
        GuildId guildId, IList<JsonPatchOperation>? operations, string? initiatorPlayerId = null);

    public abstract Task<Result<GuildMemberBlob?, GuildError>> MemberGet(GuildId guildId, Pid playerId, bool addPresence = false);
    /// <summary>
    /// Has no initiator, unlike MemberRemove. Both return a list of member views, which may be null
    /// or hold null entries.
    /// </summary>
    public abstract Task<Result<IReadOnlyList<GuildMemberView?>?, GuildError>> MemberAdd(GuildId guildId, Pid playerId);
    public abstract Task<Result<IReadOnlyList<GuildMemberView?>?, GuildError>> MemberRemove(GuildId guildId, Pid playerId, string? initiatorPlayerId = null);
    public abstract Task<Result<IReadOnlyList<Pid>?, GuildError>> MembersBanned(GuildId guildId);
    public abstract Task<Result<GuildError>> MemberBan(GuildId guildId, Pid playerId, string? initiatorPlayerId = null);
    /// <summary>
    /// Returns a list of players, whereas MemberBan tells just success or failure.
    /// </summary>
    public abstract Task<Result<IReadOnlyList<Pid>?, GuildError>> MemberUnban(GuildId guildId, Pid playerId, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildError>> MemberRoleAdd(GuildId guildId, Pid playerId, GuildRole role, string? initiatorPlayerId = null);
    /// <summary>
    /// For roles given by name. A literal null as role chooses this overload, because GuildRole is
    /// an enum.
    /// </summary>
    public abstract Task<Result<GuildError>> MemberRoleAdd(GuildId guildId, Pid playerId, string? role, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildError>> MemberRoleRemove(GuildId guildId, Pid playerId, GuildRole role, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildError>> MemberRoleRemove(GuildId guildId, Pid playerId, string? role, string? initiatorPlayerId = null);

    public abstract Task<Result<IReadOnlyDictionary<string, int>?, GuildError>> MemberCurrenciesGet(
        GuildId guildId, Pid playerId, ISet<string>? currencies = null);
    /// <summary>
    /// Returns the player blob, not the GuildMemberBlob that MemberGet returns, so the two results
    /// cannot share code without a conversion.
    /// </summary>
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> MemberCurrenciesUpdate(
        GuildId guildId, Pid playerId, IDictionary<string, int>? currencyValues, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> MemberCurrenciesDelete(
        GuildId guildId, Pid playerId, ISet<string>? currencies, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> MemberCurrenciesTransaction(
        GuildId guildId, Pid playerId, IEnumerable<GuildCurrencyTransaction>? transactions, string? initiatorPlayerId = null);
    /// <summary>
    /// The guild id comes before the player id in the member calls. Where both types are involved
    /// the compiler catches a swap, but not one between neighbouring strings.
    /// </summary>
    public abstract Task<Result<IReadOnlyDictionary<string, object>?, GuildError>> MemberMetaGet(GuildId guildId, Pid playerId, ISet<string>? metaNames = null);
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> MemberMetaUpdate(
        GuildId guildId, Pid playerId, JsonMap? metas, string? initiatorPlayerId = null);
    public abstract Task<Result<GuildPlayerBlob?, GuildError>> MemberMetaDelete(
        GuildId guildId, Pid playerId, ISet<string>? metaNames, string? initiatorPlayerId = null);

    /// <summary>A name, or a part of one; "*" for all.</summary>
    public abstract Task<Result<GuildSearch?, GuildError>> Search(
        string? search = "*", int? limit = null, int? offset = null, IDictionary<string, string>? customFields = null,
        IDictionary<string, int[]>? customRanges = null,
        IEnumerable<KeyValuePair<string, GuildFieldSort>>? sortFields = null, IDictionary<string, bool>? flags = null, bool escape = false,
        GuildResultFormat? resultFormat = null,
        bool addPresence = false);

    /// <param name="appAuthPid">For whom, when it isn't for the player who is signed in.</param>
    public abstract Task<Result<GuildRecommendations?, GuildError>> RecommendedGuilds(
        int? limit = null, int? offset = null, JsonMap? contextValues = null, Pid? appAuthPid = null);

    /// <summary>
    /// The four arguments have no defaults, so a part that is not to be given has to be passed as
    /// null. Name, alias and description are all strings: a swapped order compiles and pairs the
    /// wrong text with a field.
    /// </summary>
    public abstract Task<Result<GuildAttributeValidationResponse?, GuildError>> ValidateGuildAttributes(
        string? guildName, string? guildAlias, string? guildDescription, string[]? profanityLocales);
}
