using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Payments.IAP.Impl;

public sealed partial class InAppPurchaseService
{
    private const string UserSubscriptionInformation = "/v3/subscriptions/getUserSubscriptions?active={0}";

    public override async Task<Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>> GetUserSubscriptionsInformation(bool active)
    {
        const string Name = nameof(GetUserSubscriptionsInformation) + "::";
        if (string.IsNullOrEmpty(_settings.GameSku)) return Failed($"{Name} Game SKU was null or empty.");
        var ended = await Ask(WebMethod.Get, string.Format(UserSubscriptionInformation, active)).Ended();
        if (!ended.IsCompletedSuccessfully) return Failed("Task faulted or cancelled.");
        if (!ended.Result.IsSuccessful) return Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>.Error(ended.Result.ErrorInfo!, useErrorInfo: true);
        if (ended.Result.Response is { Status: not 200 } response) return Failed($"{Name} Default case with response status = {response.Status}");
        if (CollectionsUtil.GetObject(ended.Result.ResponseValue, "subscriptions") is not JsonList subscriptions) return Failed("Could not parse subscription array. Array is null.");
        return Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>.Success(
            subscriptions.Cast<JsonMap>().Select(SubscriptionInfo.FromDictionary).GroupBy(static subscription => subscription.ProductId)
                .ToDictionary(static product => product.Key, static product => product.MaxBy(static subscription => subscription.ExpiresAt)!)); // who begins anew has two

        static Result<Dictionary<string, SubscriptionInfo>, ErrorInfo> Failed(string message) =>
            Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>.Error(new ErrorInfo(null, message), useErrorInfo: true);
    }
}
