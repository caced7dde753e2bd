using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.Platform;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Messaging;

public class MessagingService(ServiceClientBase serviceClient) : MessagingServiceBase
{
    private const string PushNotificationChannel = "pn";
    private const string EmailChannel = "email";
    private const string AppToUserChannel = "a2u";

    protected ServiceSession? Session => serviceClient.Session;

    public override Task<Result<SavePushNotificationContactError>> SavePushNotificationContact(
        PushNotificationPlatform platform, string productId, string token, string locale) =>
        SavePushNotificationContact(
            platform, productId, token, locale, Session?.Qid ?? default, Session?.DeviceIdentifier?.ToString(CultureInfo.InvariantCulture));

    public override Task<Result<SavePushNotificationContactError>> SavePushNotificationContact(
        PushNotificationPlatform platform, string productId, string token, string locale, Qid appAuthTarget, string? deviceCredential = null)
    {
        var checks = NeedsAuth();
        checks.False(platform == PushNotificationPlatform.Unknown, "Unknown push notification platform");
        checks.NotNullOrEmpty(productId, "productId");
        checks.NotNullOrEmpty(token, "token");
        checks.NotNullOrEmpty(locale, "locale");
        var body = new JsonMap
        {
            ["client_id"] = (int)DeviceInfo.GetClientId(),
            ["device_id"] = DeviceInfo.DeviceUniqueIdentifier,
            ["platform"] = platform == PushNotificationPlatform.ApnsSandbox ? "APNS_SANDBOX" : platform.ToString().ToUpperInvariant(),
            ["product_id"] = productId,
            ["token"] = token,
            ["locale"] = locale,
        };
        if (!string.IsNullOrEmpty(deviceCredential)) body["device_credential"] = deviceCredential;
        return Call<SavePushNotificationContactError>(checks, WebMethod.Put, $"{PushNotificationChannel}/id/{appAuthTarget}", body);
    }

    public override Task<Result<SendPushNotificationError>> SendPushNotification(Pid recipient, PushNotificationParameters parameters) =>
        Send<SendPushNotificationError>(PushNotificationChannel, recipient, parameters);

    public override Task<Result<Result<SendPushNotificationError>[], SendBatchPushNotificationError>> SendBatchPushNotification(
        IReadOnlyList<Pid> recipients, PushNotificationParameters parameters) =>
        SendBatch<SendPushNotificationError, SendBatchPushNotificationError>(PushNotificationChannel,
            recipients?.Select(player => parameters?.ToDictionary(player)));

    public override Task<Result<Result<SendPushNotificationError>[], SendBatchPushNotificationError>> SendBatchPushNotification(
        IReadOnlyDictionary<Pid, PushNotificationParameters> batchParameters) =>
        SendBatch<SendPushNotificationError, SendBatchPushNotificationError>(PushNotificationChannel,
            batchParameters?.Select(static pair => pair.Value?.ToDictionary(pair.Key)));

    public override Task<Result<SaveEmailContactError>> SaveEmailContact(string emailAddress, string locale, bool? optedIn = null, string? ipAddress = null) =>
        SaveEmailContact(emailAddress, locale, Session?.Qid ?? default, optedIn, ipAddress);

    public override Task<Result<SaveEmailContactError>> SaveEmailContact(
        string emailAddress, string locale, Qid appAuthTarget, bool? optedIn = null, string? ipAddress = null)
    {
        var checks = NeedsAuth();
        checks.NotNullOrEmpty(emailAddress, "emailAddress");
        checks.NotNullOrEmpty(locale, "locale");
        var body = new JsonMap { ["email"] = emailAddress, ["locale"] = locale };
        if (optedIn is { } wanted) body["opt_out"] = wanted ? 0 : 1;
        if (ipAddress != null) body["player_ip"] = ipAddress;
        return Call<SaveEmailContactError>(checks, WebMethod.Put, $"{EmailChannel}/id/{appAuthTarget}", body);
    }

    public override Task<Result<SendEmailError>> SendEmail(Pid recipient, BasicNotificationParameters parameters) =>
        Send<SendEmailError>(EmailChannel, recipient, parameters);

    public override Task<Result<Result<SendEmailError>[], SendBatchEmailError>> SendBatchEmail(
        IReadOnlyList<Pid> recipients, BasicNotificationParameters parameters) =>
        SendBatch<SendEmailError, SendBatchEmailError>(EmailChannel, recipients?.Select(player => parameters?.ToDictionary(player)));

    public override Task<Result<Result<SendEmailError>[], SendBatchEmailError>> SendBatchEmail(
        IReadOnlyDictionary<Pid, BasicNotificationParameters> batchParameters) =>
        SendBatch<SendEmailError, SendBatchEmailError>(EmailChannel, batchParameters?.Select(static pair => pair.Value?.ToDictionary(pair.Key)));

    public override Task<Result<SendA2UError>> SendA2U(Pid recipient, BasicNotificationParameters parameters) =>
        Send<SendA2UError>(AppToUserChannel, recipient, parameters);

    public override Task<Result<Result<SendA2UError>[], SendBatchA2UError>> SendBatchA2U(
        IReadOnlyList<Pid> recipients, BasicNotificationParameters parameters) =>
        SendBatch<SendA2UError, SendBatchA2UError>(AppToUserChannel, recipients?.Select(player => parameters?.ToDictionary(player)));

    public override Task<Result<Result<SendA2UError>[], SendBatchA2UError>> SendBatchA2U(
        IReadOnlyDictionary<Pid, BasicNotificationParameters> batchParameters) =>
        SendBatch<SendA2UError, SendBatchA2UError>(AppToUserChannel, batchParameters?.Select(static pair => pair.Value?.ToDictionary(pair.Key)));

    public override Task<Result<ShowOptInConsentResult, ShowOptInConsentError>> ShouldShowConsentPrompt(string emailAddress, string? ipAddress = null)
    {
        var checks = NeedsAuth();
        checks.NotNullOrEmpty(emailAddress, "emailAddress");
        if (!checks.IsSuccessful)
            return Task.FromResult(Result<ShowOptInConsentResult, ShowOptInConsentError>.Error(ShowOptInConsentError.PreconditionFailure, checks.ErrorMessage));
        var body = new JsonMap { ["email"] = emailAddress };
        if (ipAddress != null) body["player_ip"] = ipAddress;
        return MessagingUtil.ParseShouldShowConsentPrompt(serviceClient.RequestJson(Path($"{EmailChannel}/consent"), WebMethod.Post, body));
    }

    public override Task<Result<OptInStatusError>> SetOptInStatus(bool optIn, Pid? appAuthPid = null) =>
        SetOptOut(NeedsAuth(), (appAuthPid ?? Session?.PlayerId).ToString(), optIn);

    public override Task<Result<OptInStatusResult, OptInStatusError>> GetOptInStatus(Pid? appAuthPid = null) =>
        NeedsAuth().IsSuccessful
        ? GetOptOut((appAuthPid ?? Session?.PlayerId).ToString())
        : Task.FromResult(Result<OptInStatusResult, OptInStatusError>.Error(OptInStatusError.PreconditionFailure));

    /// <param name="number">Proves that the address is his.</param>
    protected Task<Result<OptInStatusError>> SetOptOut(MultiPreconditions checks, string? id, bool optIn, string? number = null)
    {
        var body = new OptOutStatusParams([new OptOutStatus(serviceClient.Settings!.OrvaneAppId!, optIn ? 0 : 1)]).ToDictionary(!optIn);
        if (number != null) body["number"] = number;
        return Call<OptInStatusError>(checks, WebMethod.Post, $"{EmailChannel}/id/{id}/optouts", body);
    }

    protected Task<Result<OptInStatusResult, OptInStatusError>> GetOptOut(string? id) =>
        MessagingUtil.ParseOptOutResponse(
            serviceClient.RequestJson(Path($"{EmailChannel}/id/{id}/optouts"), WebMethod.Get),
            serviceClient.Settings!.OrvaneAppId!);

    /// <summary>All errors of this service have the same numbers for what is wrong on this side.</summary>
    private static TError Error<TError>(int number) where TError : struct, Enum => (TError)Enum.ToObject(typeof(TError), number);

    private static Result<TError> ReadOne<TError>(object? entry) where TError : struct, Enum
    {
        var answer = (JsonMap)entry!;
        return CollectionsUtil.GetIntOrThrow(answer, "status_code") == 0
            ? Result<TError>.Success()
            : Result<TError>.Error(ServiceUtils.GetErrorInfo(answer, Error<TError>(-1)));
    }

    private string Path(string place) => $"messaging/v1/app/{serviceClient.Settings!.OrvaneAppId}/channel/{place}";

    private MultiPreconditions NeedsAuth()
    {
        var checks = new MultiPreconditions();
        checks.True(serviceClient.HasUserAuth || serviceClient.HasInternalAuth, "Nobody is signed in.");
        return checks;
    }

    private Task<Result<TError>> Call<TError>(MultiPreconditions checks, WebMethod method, string place, JsonMap body)
        where TError : struct, Enum => checks.IsSuccessful
        ? ServiceUtils.CheckIfResponseSuccessful(serviceClient.RequestJson(Path(place), method, body), Error<TError>(-1), Error<TError>(-3))
        : Task.FromResult(Result<TError>.Error(Error<TError>(-2), checks.ErrorMessage));

    private Task<Result<TError>> Send<TError>(string channel, Pid recipient, BasicNotificationParameters? parameters) where TError : struct, Enum
    {
        var checks = NeedsAuth();
        checks.NotNull(parameters, "parameters");
        return Call<TError>(checks, WebMethod.Post, $"{channel}/id/{recipient}/send", parameters?.ToDictionary() ?? []);
    }

    private Task<Result<Result<TError>[], TBatchError>> SendBatch<TError, TBatchError>(string channel, IEnumerable<JsonMap?>? messages)
        where TError : struct, Enum where TBatchError : struct, Enum
    {
        var checks = NeedsAuth();
        var batch = messages?.ToArray<object?>();
        checks.True(batch != null && !batch.Contains(null), "recipients and parameters");
        return checks.IsSuccessful
            ? ServiceUtils.ExtractResponse(
                serviceClient.RequestJsonWithString(Path($"{channel}/batchsend"), WebMethod.Post, Json.Serialize(batch)),
                Error<TBatchError>(-1), Error<TBatchError>(-3),
                static answer => CollectionsUtil.GetListOrThrow<object>(answer, "data").Select(ReadOne<TError>).ToArray())
            : Task.FromResult(Result<Result<TError>[], TBatchError>.Error(Error<TBatchError>(-2), checks.ErrorMessage));
    }
}
