/*
 * Posts messages to chosen players or to an app and turns the outcome into a Result. Both methods
 * check internal auth and their arguments first, then wait for the request to end, rule out
 * cancellation and faults with CheckEnd, and only then read the answer. Failures found here carry
 * code 0, or 1 when the call was refused before sending; others carry the code the server gave.
 */
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>Tells players something over their lines. Only the game's own servers may.</summary>
public abstract class BeaconServiceBase
{
    public abstract Task<Result<BeaconServiceError>> PublishToPlayerIds(ISet<Pid>? playerIds, string? serviceName, string? message);
    public abstract Task<Result<BeaconServiceError>> PublishToApp(string? type, string? message);
}

public sealed class BeaconService(ServiceClientBase serviceClient) : BeaconServiceBase
{
    private const int Ok = 200;

    public override async Task<Result<BeaconServiceError>> PublishToPlayerIds(ISet<Pid>? playerIds, string? serviceName, string? message)
    {
        var checks = new MultiPreconditions();
        checks.True(serviceClient.HasInternalAuth);
        checks.False(CollectionsUtil.IsEmpty(playerIds), "playerIds cannot be null or empty");
        checks.NotNullOrEmpty(serviceName, "serviceName");
        checks.NotNullOrEmpty(message, "message");
        if (!checks.IsSuccessful) return Refuse(checks);
        // The keys are what goes over the wire, so renaming a parameter must not change them. The
        // ids are sent as their text.
        var body = new JsonMap
        {
            ["toQids"] = playerIds!.Select(static player => player.ToString()).ToList(),
            ["serviceName"] = serviceName!,
            ["msg"] = message!
        };
        var ended = await serviceClient.RequestString("/beacon/sendHalvardMessage", WebMethod.Post, body).CallbackDisposeRequestOnSuccess().Ended();
        // Has to come before ended.Result, which throws for a canceled or faulted task.
        if (CheckEnd(ended) is { } failure) return failure;
        var answer = ended.Result;
        // The status becomes the error's code: a 403 without the two headers gives code 403,
        // category "unknown" and "unknown service failure". With no response at all, IsSuccessful
        // decides below.
        if (answer.Response is { Status: not Ok } response)
            return Error(response.Status, response.GetHeader("Error-Category") ?? "unknown", response.GetHeader("Error-Message") ?? "unknown service failure");
        return answer.IsSuccessful ? Result<BeaconServiceError>.Success() : Error(0, "service.failed", "Service returned unsuccessful ");
    }

    public override async Task<Result<BeaconServiceError>> PublishToApp(string? type, string? message)
    {
        var checks = new MultiPreconditions();
        checks.True(serviceClient.HasInternalAuth);
        checks.NotNull(type, "type");
        checks.NotNull(message, "message");
        if (!checks.IsSuccessful) return Refuse(checks);
        var call = serviceClient.RequestString("/beacon/publish-to-app", WebMethod.Post, new JsonMap { ["type"] = type!, ["msg"] = message! });
        // The expected answer is a bare boolean; a null in its place counts as false.
        var ended = await ServiceUtils.ParseQsr(call!, static reader => reader.ReadBool() ?? false, BeaconServiceError.Parse).Ended();
        // The right side of the first ?? is evaluated only when the task ran to its end. Then true
        // is success, false is "client.failed", and a parsed error is passed on with its own code.
        // A missing result or a null error falls through to "service.failed".
        return CheckEnd(ended) ?? ended.Result?.Result.Match(
            static isDone =>
                isDone ? Result<BeaconServiceError>.Success() : Error(0, "client.failed", "Service returned successful qsr response with false boolean"),
            static error => error == null ? null : Result<BeaconServiceError>.Error(error, error.Message))
            ?? Error(0, "service.failed", "Service returned unsuccessful ");
    }

    /// <summary>
    /// Code 1 means that no request was made.
    /// </summary>
    private static Result<BeaconServiceError> Refuse(MultiPreconditions checks) => Error(1, "client.precondition", checks.ErrorMessage);

    private static Result<BeaconServiceError> Error(int code, string category, string message, Exception? exception = null) =>
        Result<BeaconServiceError>.Error(new BeaconServiceError(code, category, message), message, null, exception);

    /// <summary>
    /// Null means that the task completed normally. It must have ended before this is called, since
    /// a running one would give null as well.
    /// </summary>
    private static Result<BeaconServiceError>? CheckEnd(Task ended) =>
        ended.IsCanceled ? Error(0, "client.canceled", "Task was canceled.")
            : ended.IsFaulted ? Error(0, "client.faulted", "Task was faulted.", ended.Exception)
            : null;
}
