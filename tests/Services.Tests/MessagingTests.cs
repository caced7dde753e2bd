/*
 * Checks what the messaging service answers when a request can't be met, and how a batch is taken
 * apart. Two of the tests talk to the publisher through a new player's client. The batch test uses
 * a scripted carrier instead, so that it can choose the answer and read the exact request that was
 * sent.
 */
using System.Text;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Messaging;
using Xunit;

namespace Tests;

public class MessagingTests : TogetherTest
{
    /// <summary>A publisher without a mail server says so, and doesn't ask for an address.</summary>
    [Fact]
    public void WhereNobodyWritesLettersNobodyIsAskedForHisAddress()
    {
        var service = new MessagingServiceV2(NewPlayer());
        Assert.False(End(service.ShouldShowConsentPrompt("anna@example.org")).SuccessValue.ShowConsent);
        Assert.False(End(service.GetOptInStatusV2()).IsSuccessful);
        Assert.False(End(service.SetOptInStatusV2(true, "123456")).IsSuccessful);
        Assert.False(End(service.SaveEmailContact("anna@example.org", "en_US")).IsSuccessful);
    }

    [Fact]
    public void WhatIsWrittenToSeveralIsAnsweredForEach()
    {
        var carrier = new ScriptedCarrier();
        using var client = new ServiceClient(new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = carrier.Create }, Settings);
        var service = new MessagingServiceV2(client);
        var parameters = new PushNotificationParameters(3, locale: "en") { AndroidOptions = new PnOptionsAndroid("k") };
        // Without internal auth the batch is refused before anything is sent: the carrier's first
        // question, read below, is already that of the second attempt.
        Assert.Equal(SendBatchPushNotificationError.PreconditionFailure, End(service.SendBatchPushNotification([new Pid(5)], parameters)).ErrorValue);
        client.SetInternalAuth();
        // The request as a whole succeeds while its parts may not. Results are matched to players
        // by position, so the first is a success and the second carries code 4047, which becomes
        // RequestThrottled.
        carrier.Answer(text: """{"data":[{"status_code":0},{"status_code":1,"error":{"code":4047,"message":"Later."}}]}""");
        var sent = End(service.SendBatchPushNotification([new Pid(5), new Pid(6)], parameters)).SuccessValue;
        Assert.Equal((true, SendPushNotificationError.RequestThrottled, "Later."), (sent[0].IsSuccessful, sent[1].ErrorValue, sent[1].ErrorInfo!.Message));
        // The shared parameters are repeated in full for each player and only the qid differs.
        Assert.Equal(
            """POST http://here/messaging/v1/app/7/channel/pn/batchsend [{"template_id":3,"locale":"en","qid":"5","android":{"collapse_key":"k"}},{"template_id":3,"locale":"en","qid":"6","android":{"collapse_key":"k"}}]""",
            $"{carrier.Questions[0].Verb} {carrier.Questions[0].Url} {Encoding.UTF8.GetString(carrier.Questions[0].Body!)}");
        // This answer lacks the list of results, so reading it fails; the caller gets an error
        // value and no exception.
        carrier.Answer();
        var failed = End(service.SendBatchPushNotification([], parameters));
        Assert.Equal(
            (SendBatchPushNotificationError.Unknown, "An exception occurred while parsing the response."), (failed.ErrorValue, failed.ErrorInfo!.Message));
    }

    [Fact]
    public void AContactWithoutAPlatformOrATokenIsNoContact()
    {
        // Both faults are made at once, because the message has to name them together and not stop
        // at the first.
        var failed = End(new MessagingServiceV2(NewPlayer()).SavePushNotificationContact(PushNotificationPlatform.Unknown, "p", "", "en"));
        Assert.Equal(SavePushNotificationContactError.PreconditionFailure, failed.ErrorValue);
        Assert.Contains("Unknown push notification platform", failed.ErrorInfo!.Message);
        Assert.Contains("token", failed.ErrorInfo.Message);
    }
}
