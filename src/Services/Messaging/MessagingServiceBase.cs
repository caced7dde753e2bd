using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Messaging;

/// <summary>Letters and notifications that the publisher writes to players, and whether they want them.</summary>
public abstract class MessagingServiceBase
{
    public abstract Task<Result<SavePushNotificationContactError>> SavePushNotificationContact(
        PushNotificationPlatform platform, string productId, string token, string locale);

    public abstract Task<Result<SavePushNotificationContactError>> SavePushNotificationContact(
        PushNotificationPlatform platform, string productId, string token, string locale, Qid appAuthTarget, string? deviceCredential = null);

    public abstract Task<Result<SendPushNotificationError>> SendPushNotification(Pid recipient, PushNotificationParameters parameters);

    public abstract Task<Result<Result<SendPushNotificationError>[], SendBatchPushNotificationError>> SendBatchPushNotification(
        IReadOnlyList<Pid> recipients, PushNotificationParameters parameters);

    public abstract Task<Result<Result<SendPushNotificationError>[], SendBatchPushNotificationError>> SendBatchPushNotification(
        IReadOnlyDictionary<Pid, PushNotificationParameters> batchParameters);

    public abstract Task<Result<SaveEmailContactError>> SaveEmailContact(string emailAddress, string locale, bool? optedIn = null, string? ipAddress = null);

    public abstract Task<Result<SaveEmailContactError>> SaveEmailContact(
        string emailAddress, string locale, Qid appAuthTarget, bool? optedIn = null, string? ipAddress = null);

    public abstract Task<Result<SendEmailError>> SendEmail(Pid recipient, BasicNotificationParameters parameters);

    public abstract Task<Result<Result<SendEmailError>[], SendBatchEmailError>> SendBatchEmail(
        IReadOnlyList<Pid> recipients, BasicNotificationParameters parameters);

    public abstract Task<Result<Result<SendEmailError>[], SendBatchEmailError>> SendBatchEmail(
        IReadOnlyDictionary<Pid, BasicNotificationParameters> batchParameters);

    public abstract Task<Result<SendA2UError>> SendA2U(Pid recipient, BasicNotificationParameters parameters);

    public abstract Task<Result<Result<SendA2UError>[], SendBatchA2UError>> SendBatchA2U(IReadOnlyList<Pid> recipients, BasicNotificationParameters parameters);

    public abstract Task<Result<Result<SendA2UError>[], SendBatchA2UError>> SendBatchA2U(IReadOnlyDictionary<Pid, BasicNotificationParameters> batchParameters);

    public abstract Task<Result<ShowOptInConsentResult, ShowOptInConsentError>> ShouldShowConsentPrompt(string emailAddress, string? ipAddress = null);

    public abstract Task<Result<OptInStatusError>> SetOptInStatus(bool optIn, Pid? appAuthPid = null);

    public abstract Task<Result<OptInStatusResult, OptInStatusError>> GetOptInStatus(Pid? appAuthPid = null);
}
