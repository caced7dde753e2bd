using Orvane.Core.JsonUtil;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <content>Who is in a guild, who wants to be, and who may do what there.</content>
public sealed partial class GuildsService
{
    private const string NoRole = "role cannot be null or empty";

    public override Task<Result<RequestJoinGuildResponseCode, GuildError>> PlayerRequestGuild(
        Pid playerId, GuildId guildId, string? initiatorPlayerId = null) =>
        GuildsUtil.ParseDataResponse(
            Send(WebMethod.Put, RequestPath(guildId, playerId), emptyPayload, CreateInitiatorPlayerIdHeader(initiatorPlayerId)),
            GuildsUtil.GuildErrors, GuildError.Unknown, GuildError.Internal, GuildsUtil.GuildSuccessCodes);

    public override Task<Result<GuildError>> PlayerRequestGuildCancel(Pid playerId, GuildId guildId, string? initiatorPlayerId = null) =>
        Tell(WebMethod.Delete, RequestPath(guildId, playerId), initiatorPlayerId);

    public override Task<Result<GuildError>> GuildRequestRespond(GuildId guildId, Pid playerId, bool accept, string? initiatorPlayerId = null) =>
        Tell(WebMethod.Post, RequestPath(guildId, playerId), initiatorPlayerId, ToAnswer(accept));

    public override Task<Result<GuildError>> GuildInvitePlayer(GuildId guildId, Pid playerId, string? initiatorPlayerId = null) =>
        Tell(WebMethod.Put, InvitePath(guildId, playerId), initiatorPlayerId);

    public override Task<Result<GuildError>> GuildInvitePlayerCancel(GuildId guildId, Pid playerId, string? initiatorPlayerId = null) =>
        Tell(WebMethod.Delete, InvitePath(guildId, playerId), initiatorPlayerId);

    public override Task<Result<GuildError>> PlayerInviteRespond(Pid playerId, GuildId guildId, bool accept, string? initiatorPlayerId = null) =>
        Tell(WebMethod.Post, InvitePath(guildId, playerId), initiatorPlayerId, ToAnswer(accept));

    public override Task<Result<IReadOnlyList<GuildId>?, GuildError>> PlayerRequestsSent(Pid playerId) =>
        Get($"player/{playerId}/request", GuildIdListGuildResponse);
    public override Task<Result<IReadOnlyList<GuildId>?, GuildError>> PlayerInvitesRecieved(Pid playerId) =>
        Get($"player/{playerId}/invite", GuildIdListGuildResponse);
    public override Task<Result<List<GuildJoinInfo<GuildId>>?, GuildError>> PlayerRequestsSentFull(Pid playerId) =>
        Get($"player/{playerId}/request/full", GuildsUtil.ParseForGuildId);
    public override Task<Result<List<GuildJoinInfo<GuildId>>?, GuildError>> PlayerInvitesReceivedFull(Pid playerId) =>
        Get($"player/{playerId}/invite/full", GuildsUtil.ParseForGuildId);
    public override Task<Result<IReadOnlyList<Pid>?, GuildError>> GuildInvitesSent(GuildId guildId) => Get($"guild/{guildId}/invite", PidListGuildResponse);
    public override Task<Result<IReadOnlyList<Pid>?, GuildError>> GuildRequestsReceived(GuildId guildId) =>
        Get($"guild/{guildId}/request", PidListGuildResponse);
    public override Task<Result<IReadOnlyList<Pid>?, GuildError>> GuildRequestsRecieved(GuildId guildId) => GuildRequestsReceived(guildId);
    public override Task<Result<List<GuildJoinInfo<Pid>>?, GuildError>> GuildInvitesSentFull(GuildId guildId) =>
        Get($"guild/{guildId}/invite/full", GuildsUtil.ParseForPid);
    public override Task<Result<List<GuildJoinInfo<Pid>>?, GuildError>> GuildRequestsReceivedFull(GuildId guildId) =>
        Get($"guild/{guildId}/request/full", GuildsUtil.ParseForPid);

    public override Task<Result<IReadOnlyList<GuildMemberView?>?, GuildError>> GuildMembers(
        GuildId guildId, GuildRole roles = GuildRole.None, GetGuildMembersAdditionalParams? additionalParams = null) =>
        GuildMembers(guildId, GuildsUtil.ToGuildServiceFlags(roles).ToHashSet(), additionalParams);

    public override Task<Result<IReadOnlyList<GuildMemberView?>?, GuildError>> GuildMembers(
        GuildId guildId, ISet<string>? roles, GetGuildMembersAdditionalParams? additionalParams = null)
    {
        var query = additionalParams == null ? "" : BuildQueryParams(additionalParams.ToList());
        return Get($"guild/{guildId}/members{(roles is { Count: > 0 } ? "/roles/" + Names(roles) : "")}{query}", ReadMembers);
    }

    public override Task<Result<IReadOnlyDictionary<GuildId, IReadOnlyList<GuildMemberView?>?>, GuildError>> GuildMembers(IEnumerable<GuildId>? guildIds) =>
        GuildMembers(guildIds, addPresence: false);

    public Task<Result<IReadOnlyDictionary<GuildId, IReadOnlyList<GuildMemberView?>?>, GuildError>> GuildMembers(
        IEnumerable<GuildId>? guildIds, bool addPresence) =>
        Ask(WebMethod.Post, $"batch/members{Presence(addPresence)}", Ids(guildIds),
            static reader => ById(ListMember("members", GuildMembersView.Parse)(reader), static view => view.GuildId, static view => view.Members));

    public override Task<Result<GuildMemberBlob?, GuildError>> MemberGet(GuildId guildId, Pid playerId, bool addPresence = false) =>
        Get(MemberPath(guildId, playerId) + Presence(addPresence), GuildMemberBlob.Parse);

    public override Task<Result<IReadOnlyList<GuildMemberView?>?, GuildError>> MemberAdd(GuildId guildId, Pid playerId) =>
        Ask(WebMethod.Put, MemberPath(guildId, playerId), emptyPayload, static reader =>
            GuildCreateSuccess<GuildMembersView?>.Parse(reader, GuildMembersView.Parse)?.Object?.Members);

    public override Task<Result<IReadOnlyList<GuildMemberView?>?, GuildError>> MemberRemove(GuildId guildId, Pid playerId, string? initiatorPlayerId = null) =>
        Ask(WebMethod.Delete, MemberPath(guildId, playerId), emptyPayload, ReadMembers, initiatorPlayerId);

    public override Task<Result<IReadOnlyList<Pid>?, GuildError>> MembersBanned(GuildId guildId) => Get($"guild/{guildId}/members/banned", ReadBanned);

    public override Task<Result<GuildError>> MemberBan(GuildId guildId, Pid playerId, string? initiatorPlayerId = null) =>
        Tell(WebMethod.Put, MemberPath(guildId, playerId) + "/banned", initiatorPlayerId);

    public override Task<Result<IReadOnlyList<Pid>?, GuildError>> MemberUnban(GuildId guildId, Pid playerId, string? initiatorPlayerId = null) =>
        Ask(WebMethod.Delete, MemberPath(guildId, playerId) + "/banned", emptyPayload, ReadBanned, initiatorPlayerId);

    public override Task<Result<GuildError>> MemberRoleAdd(GuildId guildId, Pid playerId, GuildRole role, string? initiatorPlayerId = null) =>
        MemberRoleAdd(guildId, playerId, GuildsUtil.ToGuildService(role), initiatorPlayerId);

    public override Task<Result<GuildError>> MemberRoleAdd(GuildId guildId, Pid playerId, string? role, string? initiatorPlayerId = null) =>
        string.IsNullOrEmpty(role) ? Refuse(NoRole) : Tell(WebMethod.Put, $"{MemberPath(guildId, playerId)}/role/{Escape(role)}", initiatorPlayerId);

    public override Task<Result<GuildError>> MemberRoleRemove(GuildId guildId, Pid playerId, GuildRole role, string? initiatorPlayerId = null) =>
        MemberRoleRemove(guildId, playerId, GuildsUtil.ToGuildService(role), initiatorPlayerId);

    public override Task<Result<GuildError>> MemberRoleRemove(GuildId guildId, Pid playerId, string? role, string? initiatorPlayerId = null) =>
        string.IsNullOrEmpty(role) ? Refuse(NoRole) : Tell(WebMethod.Delete, $"{MemberPath(guildId, playerId)}/role/{Escape(role)}", initiatorPlayerId);

    private static string RequestPath(GuildId guild, Pid player) => $"guild/{guild}/request/player/{player}";
    private static string InvitePath(GuildId guild, Pid player) => $"player/{player}/invite/guild/{guild}";
    private static string MemberPath(GuildId guild, Pid player) => $"guild/{guild}/members/player/{player}";
    private static string ToAnswer(bool accept) => Json.Serialize(new JsonMap { ["action"] = accept ? "accept" : "decline" })!;
    private static IReadOnlyList<GuildMemberView?>? ReadMembers(JsonReader reader) => GuildMembersView.Parse(reader)?.Members;
    private static IReadOnlyList<Pid>? ReadBanned(JsonReader reader) => GuildMembersBannedView.Parse(reader)?.Banned;
}
