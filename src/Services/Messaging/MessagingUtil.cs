using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Messaging;

public static class MessagingUtil
{
    public static Task<Result<ShowOptInConsentResult, ShowOptInConsentError>> ParseShouldShowConsentPrompt(Task<ServiceClientResult<JsonMap>> task) =>
        ParseDataResponse(task, ShowOptInConsentError.Unknown, ShowOptInConsentError.InternalError, static data =>
            CollectionsUtil.GetNullableBool(data, "ask_consent") is { } asks ? (new ShowOptInConsentResult(asks), "") : (null, "unable to get ask_consent"));

    public static Task<Result<OptInStatusResult, OptInStatusError>> ParseOptOutResponse(Task<ServiceClientResult<JsonMap>> task, string appId) =>
        ParseDataResponse(task, OptInStatusError.Unknown, OptInStatusError.InternalError, data => ReadOptOut(data, appId));

    /// <param name="read">Gives the value, or what is wrong with the answer.</param>
    public static async Task<Result<TResult, TError>> ParseDataResponse<TResult, TError>(
        Task<ServiceClientResult<JsonMap>> task, TError unknown, TError internalError, Func<JsonMap, (
            TResult? Value, string Fault)> read) where TResult : class where TError : struct
    {
        var check = await ServiceUtils.CheckIfResponseSuccessful(task, unknown, internalError).InPlace();
        if (!check.IsSuccessful) return Result<TResult, TError>.Error(internalError, check.ErrorInfo!.Message);
        var (value, fault) = read(CollectionsUtil.GetDictionary(task.Result.ResponseValue, "data") ?? []);
        return value != null ? Result<TResult, TError>.Success(value) : Result<TResult, TError>.Error(internalError, fault);
    }

    private static (OptInStatusResult? Value, string Fault) ReadOptOut(JsonMap data, string appId)
    {
        if (CollectionsUtil.GetNullableInt(CollectionsUtil.GetDictionary(data, "global") ?? [], "opt_out") is not { } general)
            return (null, "unable to parse opt_out inside global");
        if (general == 1) return (new OptInStatusResult(false), "");
        foreach (var app in (data.GetValueOrDefault("apps") as JsonList ?? []).OfType<JsonMap>())
        {
            if (app.GetValueOrDefault("app_id") is not string id) return (null, "unable to parse  in apps");
            if (id != appId) continue;
            return CollectionsUtil.GetNullableInt(app, "opt_out") is { } own
                ? (new OptInStatusResult(own != 1), "")
                : (null, $"unable to parse opt_out inside app_id : {appId}");
        }

        return (null, $"Didn't find app_id : {appId} in the response.");
    }
}
