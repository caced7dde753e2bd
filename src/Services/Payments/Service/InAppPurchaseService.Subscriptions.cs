using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Payments.IAP.Impl;

public sealed partial class InAppPurchaseService
{
    private const string IOSReclaimResource = "/v3/subscriptions/ios/reclaim";
    private const string AndroidReclaimResource = "/v3/subscriptions/google_play/reclaim";
    private const string ReclaimResource = "/v3/reclaim";
    private const string SubscriptionIntroductoryPricingEligibilityResource = "/v3/subscriptions/{0}/getSubscriptionIntroPriceEligible";
    private const string UserSubscriptionInformation = "/v3/subscriptions/getUserSubscriptions?active={0}";

    private static ErrorInfo NotAuthorized => Invalid("Not Authorized", "Client does not have user authentication.");

    public override Task<Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>> GetUserSubscriptionsInformation(bool active)
    {
        const string Name = nameof(GetUserSubscriptionsInformation) + "::";
        if (string.IsNullOrEmpty(settings.GameSku)) return Task.FromResult(Failed($"{Name} Game SKU was null or empty."));
        return Ask(WebMethod.Get, string.Format(UserSubscriptionInformation, active)).Callback(static ended =>
        {
            if (!ended.IsCompletedSuccessfully) return Failed("Task faulted or cancelled.");
            if (!ended.Result.IsSuccessful) return Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>.Error(ended.Result.ErrorInfo!, useErrorInfo: true);
            if (ended.Result.Response is { Status: not 200 } response) return Failed($"{Name} Default case with response status = {response.Status}");
            if (CollectionsUtil.GetObject(ended.Result.ResponseValue, "subscriptions") is not JsonList subscriptions) return Failed("Could not parse subscription array. Array is null.");
            return Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>.Success(
                subscriptions.Cast<JsonMap>().Select(SubscriptionInfo.FromDictionary).ToDictionary(static subscription => subscription.ProductId));
        });

        static Result<Dictionary<string, SubscriptionInfo>, ErrorInfo> Failed(string message) =>
            Result<Dictionary<string, SubscriptionInfo>, ErrorInfo>.Error(new ErrorInfo(null, message), useErrorInfo: true);
    }

    private static ErrorInfo Invalid(string reason, string message) => new(new InvalidOperationException(reason), message);

    private JsonMap ReclaimBody(string key, object value) => new() { ["gameSku"] = settings.GameSku, ["device"] = DeviceDict, ["clientId"] = ClientId, [key] = value };
}
