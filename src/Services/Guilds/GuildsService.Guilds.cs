using System.Net;
using System.Text;
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <content>To found a guild, to change it and to find one.</content>
public sealed partial class GuildsService
{
    public override Task<Result<GuildId, GuildError>> GuildCreate(GuildCreateParameters? parameters, string? initiatorPlayerId = null) =>
        GuildCreate(parameters, default, initiatorPlayerId);

    public override Task<Result<GuildId, GuildError>> GuildCreate(
        GuildCreateParameters? parameters, GuildAdditionOptions additions, string? initiatorPlayerId = null)
    {
        if (parameters == null) return Refuse<GuildId>("GuildCreateParameters cannot be null");
        var path = BuildUrlWithOptionalQueryParam(parameters.ProfanityLocales, additions.AddLocale, additions.AddExtendedAttributes);
        return Ask(
            WebMethod.Post, path, parameters.ToString(),
            static reader => GuildBlob.Parse(reader)?.GuildId ?? throw new ParseException("A new guild has no record"), initiatorPlayerId);
    }

    public override Task<Result<GuildBlob?, GuildError>> GuildGet(GuildId guildId) => Get($"guild/{guildId}", GuildBlob.Parse);

    public override Task<Result<GuildBlob?, GuildError>> GuildGet(GuildId guildId, GuildAdditionOptions additions) =>
        Get($"guild/{guildId}{BuildQueryParams(additions.ToList())}", GuildBlob.Parse);

    public override Task<Result<GuildBlobFull?, GuildError>> GuildGetFull(
        GuildId guildId, bool addPresence = false, bool addMemberMeta = false, bool addPlayerMeta = false) =>
        GuildGetFull(guildId, ToAdditions(addPresence, addMemberMeta, addPlayerMeta));

    public override Task<Result<GuildBlobFull?, GuildError>> GuildGetFull(GuildId guildId, GetGuildFullAdditionalParams additions) =>
        Get($"guild/{guildId}/full{BuildQueryParams(additions.ToList())}", GuildBlobFull.Parse);

    public override Task<Result<IReadOnlyDictionary<GuildId, GuildBlobFull>, GuildError>> GuildGetFull(
        IEnumerable<GuildId>? guildIds, bool addPresence = false, bool addMemberMeta = false, bool addPlayerMeta = false) =>
        GuildGetFull(guildIds, ToAdditions(addPresence, addMemberMeta, addPlayerMeta));

    public override Task<Result<IReadOnlyDictionary<GuildId, GuildBlobFull>, GuildError>> GuildGetFull(
        IEnumerable<GuildId>? guildIds, GetGuildFullAdditionalParams additions) =>
        Ask(WebMethod.Post, $"batch/full{BuildQueryParams(additions.ToList())}", Ids(guildIds),
            reader => ById(ListMember("guildList", GuildBlobFull.Parse)(reader), static guild => guild.GuildId, static guild => guild));

    public override Task<Result<GuildError>> GuildDelete(GuildId guildId, string? initiatorPlayerId = null) =>
        Tell(WebMethod.Delete, $"guild/{guildId}", initiatorPlayerId);

    public override Task<Result<GuildBlob?, GuildError>> GuildUpdate(
        GuildId guildId, GuildUpdateParameters? updateParameters, string? initiatorPlayerId = null) =>
        GuildUpdate(guildId, updateParameters, default, initiatorPlayerId);

    public override Task<Result<GuildBlob?, GuildError>> GuildUpdate(
        GuildId guildId, GuildUpdateParameters? updateParameters, GuildAdditionOptions additions, string? initiatorPlayerId = null)
    {
        if (updateParameters == null) return Refuse<GuildBlob?>("GuildUpdateParameters should not be null");
        var path = BuildUrlWithOptionalQueryParam(updateParameters.ProfanityLocales, additions.AddLocale, additions.AddExtendedAttributes, guildId);
        return Ask(WebMethod.Put, path, updateParameters.ToString(), GuildBlob.Parse, initiatorPlayerId);
    }

    public override Task<Result<GuildSearch?, GuildError>> Search(
        string? search = "*", int? limit = null, int? offset = null, IDictionary<string, string>? customFields = null,
        IDictionary<string, int[]>? customRanges = null,
        IEnumerable<KeyValuePair<string, GuildFieldSort>>? sortFields = null, IDictionary<string, bool>? flags = null, bool escape = false,
        GuildResultFormat? resultFormat = null,
        bool addPresence = false)
    {
        var path = new StringBuilder("guild/search?search=").Append(string.IsNullOrEmpty(search) ? "*" : WebUtility.UrlEncode(search));
        Add("limit", limit == null ? null : Number(limit.Value));
        Add("offset", offset == null ? null : Number(offset.Value));
        Add("customFields", customFields == null ? null : Json.Serialize(customFields));
        Add("customRanges", customRanges == null ? null : Json.Serialize(customRanges));
        Add("sortFields", sortFields == null ? null : ToJson(sortFields));
        Add("resultFormat", resultFormat == null ? null : GuildsUtil.ToGuildService(resultFormat.Value));
        Add("flags", flags == null ? null : Json.Serialize(flags));
        Add("addition", addPresence ? "presence" : null);
        Add("escape", escape ? "true" : null);
        return Get(path.ToString(), GuildSearch.Parse);

        void Add(string name, string? value)
        {
            if (value != null) path.Append('&').Append(name).Append('=').Append(Escape(value));
        }
    }

    public override Task<Result<GuildRecommendations?, GuildError>> RecommendedGuilds(
        int? limit = null, int? offset = null, JsonMap? contextValues = null, Pid? appAuthPid = null)
    {
        if (!Preconditions.True(serviceClient.HasUserAuth || serviceClient.HasInternalAuth, "Nobody is signed in"))
            return Refuse<GuildRecommendations?>("Nobody is signed in");
        var pairs = new List<KeyValuePair<string, string?>>();
        if (limit != null) pairs.Add(new("limit", Number(limit.Value)));
        if (offset != null) pairs.Add(new("offset", Number(offset.Value)));
        var path = $"player/{appAuthPid ?? serviceClient.Session?.PlayerId}/recommendation/guild{BuildQueryParams(pairs)}";
        return Ask(WebMethod.Post, path, Json.Serialize(new JsonMap { ["context"] = contextValues ?? [] }), GuildRecommendations.Parse);
    }

    public override Task<Result<GuildAttributeValidationResponse?, GuildError>> ValidateGuildAttributes(
        string? guildName, string? guildAlias, string? guildDescription, string[]? profanityLocales)
    {
        var pairs = new List<KeyValuePair<string, string?>>();
        if (guildName != null) pairs.Add(new("name", Escape(guildName)));
        if (guildAlias != null) pairs.Add(new("alias", Escape(guildAlias)));
        if (guildDescription != null) pairs.Add(new("description", Escape(guildDescription)));
        if (pairs.Count == 0) return Refuse<GuildAttributeValidationResponse?>("At least one of name/alias/description should be present");
        if (profanityLocales is { Length: > 0 }) pairs.Add(new("locales", Names(profanityLocales)));
        return Get($"guild/attributes/validate{BuildQueryParams(pairs)}", GuildAttributeValidationResponse.Parse);
    }

    private static GetGuildFullAdditionalParams ToAdditions(bool addPresence, bool addMemberMeta, bool addPlayerMeta)
    {
        var builder = new GetGuildFullAdditionalParams.Builder();
        if (addPresence) builder.SetPresence();
        if (addMemberMeta) builder.SetMemberMeta();
        if (addPlayerMeta) builder.SetPlayerMeta();
        return builder.Build();
    }

    private static string ToJson(IEnumerable<KeyValuePair<string, GuildFieldSort>> sortFields)
    {
        var fragment = new JsonFragment();
        fragment.ArrayBegin();
        foreach (var (field, sort) in sortFields)
        {
            fragment.ObjectBegin();
            fragment.Put(field, GuildsUtil.ToGuildService(sort));
            fragment.ObjectEnd();
        }
        fragment.ArrayEnd();
        return fragment.ToString();
    }
}
