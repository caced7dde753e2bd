/*
 * Sends a squad's actions to the game's own endpoint. The public methods write the action and its
 * numbers as a path, and Ask puts the squad's address before it, posts it and has the reply made
 * into a GameEndPointServiceResponse or a GuildError.
 */
using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>What a squad does as a whole: its booster, the end of a week's race, and its raid.</summary>
public sealed class GameEndPointService(ServiceClientBase serviceClient)
{
    /// <summary>
    /// Two quotation marks, so an empty JSON string and not a body of no length.
    /// </summary>
    private const string EmptyBody = "\"\"";

    public Task<Result<GameEndPointServiceResponse, GuildError>> Boost(long guildId) => Ask(guildId, "boost");
    /// <summary>
    /// The template's id is escaped to stay one part of the path: "a/b" goes out as a%2Fb.
    /// </summary>
    public Task<Result<GameEndPointServiceResponse, GuildError>> Finalize(long guildId, string templateId, long rewardTime) =>
        Ask(guildId, $"finalize/{Uri.EscapeDataString(templateId)}/{rewardTime}");

    /// <summary>
    /// The path tells the four numbers apart by their places alone, so their order matters.
    /// </summary>
    public Task<Result<GameEndPointServiceResponse, GuildError>> StartRorevUver(long guildId, long startTime, long duration, long targetScore, long bucket) =>
        Ask(guildId, $"startRush/{startTime}/{duration}/{targetScore}/{bucket}");

    public Task<Result<GameEndPointServiceResponse, GuildError>> EndRorevUver(long guildId) => Ask(guildId, "endRush");

    private Task<Result<GameEndPointServiceResponse, GuildError>> Ask(long guild, string what) => ServiceUtils.ExtractResponse(
        serviceClient.RequestString(
            string.Create(
                CultureInfo.InvariantCulture, $"/{OrvaneConstants.GameEndpoint}/squad/app/{serviceClient.Settings!.OrvaneAppId}/guild/{guild}/{what}"),
            WebMethod.Post, EmptyBody),
        GuildsUtil.GuildErrors, GuildError.Unknown, GuildError.Internal, static text => new GameEndPointServiceResponse(text));
}
