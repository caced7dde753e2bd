using MarzelMatch.SocialAuth;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Auth;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Common;
using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

public class SystemSignInTests : StageTest
{
    private readonly ScriptedCarrier _publisher = new();
    private readonly List<ServiceSession> _registered = [];

    [Fact]
    public void ADesktopSaysThatItHasNone()
    {
        Packages.Init();
        var channel = JXGameManager.GetChannel(Snid.SignInWithApple)!;
        Assert.Equal("ServiceLoginFailed Login sequence not ready", Say(channel.Enable()));
        Assert.Equal("NotEnabled Channel Not Enabled", Say(channel.Authenticate()));
        Assert.False(channel.IsEnabled);
    }

    /// <summary>Answers come on threads of their own.</summary>
    [Fact]
    public void TheStepsOfASignInMayComeFromAnyThread()
    {
        Parallel.For(0, 1_000_000, static i =>
        {
            if (i % 1000 == 0) SocialAuthLogHelper.ClearBreadcrumbQueue();
            else SocialAuthLogHelper.EnqueueBreadcrumb("step");
        });
        SocialAuthLogHelper.ClearBreadcrumbQueue();
    }

    /// <summary>
    /// What the publisher answers to the system's code, and what comes of it. A token that was had once is used again without asking the system.
    /// </summary>
    [Theory]
    [InlineData(SiwaCredentialState.IS_AUTHORIZED, 200, """{"accessToken":"token","expiration":5}""", "", "signed in", "token")]
    [InlineData(SiwaCredentialState.IS_AUTHORIZED, 200, "{}", "", "NoToken ", null)]
    [InlineData(SiwaCredentialState.IS_AUTHORIZED, 403, "{}", "pbr.auth.AuthCodeInvalid", "NoToken ", null)]
    [InlineData(SiwaCredentialState.USER_NOT_FOUND, 200, "{}", "", "NoToken ", null)]
    public void ThePublisherTradesTheCodeForAToken(SiwaCredentialState state, int status, string answer, string category, string expected, string? token)
    {
        var services = StartServices();
        var phone = new Phone(state);
        var channel = new SocialAuthSIWAChannel(phone, services, new Strategy(_registered), new QidsService(services.Client!), Packages.Preferences!);
        if (state == SiwaCredentialState.IS_AUTHORIZED) _publisher.Answer(status, answer, status == 200 ? null : "HTTP/1.1 403", ("Error-Category", category));
        for (var i = 0; i < 2; i++) _publisher.Answer(text: """{"apple-1":{"18":"5","created":true}}""");
        Assert.Equal(expected, Say(channel.Enable()));
        Assert.Equal(token, _registered.LastOrDefault()?.Token);
        if (token == null) return;
        Assert.Equal(("7", "code", "54"), (Header("app-id"), Header("auth-code"), Header("network-id")));
        for (var i = 0; i < 60 && !Packages.IsOnline; i++) Tick();
        Assert.Equal("signed in", Say(channel.Authenticate()));
        Assert.Equal((1, 2, 3), (phone.Asked, _registered.Count, _publisher.Questions.Count));
        channel.Disable();
        Assert.Null(SecretStore.Read("siwa_authCode"));

        string? Header(string name) => _publisher.Questions[0].Headers.GetValueOrDefault(name);
    }

    [Theory]
    [InlineData(SiwaCredentialState.IS_AUTHORIZED, """{"accessToken":"token"}""", "signed in", "")]
    [InlineData(SiwaCredentialState.IS_AUTHORIZED, "{}", "NoToken ", "Shared Authenticate failed.")]
    [InlineData(SiwaCredentialState.REVOKED_AUTHORIZATION, "{}", "NoToken ", "Shared Authenticate failed.")]
    public void ByItselfItForgetsWhomTheSystemNoLongerVouchesFor(SiwaCredentialState state, string answer, string expected, string told)
    {
        var services = StartServices();
        var phone = new Phone(state);
        var channel = new SIWAChannel(phone, services, new Strategy(_registered), new QidsService(services.Client!), Packages.Preferences!);
        var errors = "";
        SIWAChannel.OnAppleSignInError += (_, message) => errors = message;
        if (state == SiwaCredentialState.IS_AUTHORIZED) _publisher.Answer(text: answer);
        for (var i = 0; i < 2; i++) _publisher.Answer(text: """{"apple-1":{"18":"5","created":true}}""");
        Assert.Equal((expected, expected == "signed in"), (Say(channel.Enable()), channel.IsEnabled));
        Assert.StartsWith(told, errors);
        if (told != "") return;
        phone.State = SiwaCredentialState.REVOKED_AUTHORIZATION;
        Assert.Equal("ServiceLoginFailed " + SocialAuthSIWAChannel.NotLoggedIn, Say(channel.Authenticate()));
        Assert.Equal((false, false), (channel.IsEnabled, channel.HasLoggedIntoNativeSIWA()));
        Assert.True(channel.Disconnect().IsCompletedSuccessfully);
    }

    [Fact]
    public void NobodyPlaysWithTheTokenOfSomebodyElse()
    {
        var services = StartServices();
        var phone = new Phone(SiwaCredentialState.IS_AUTHORIZED);
        var channel = new SIWAChannel(phone, services, new Strategy(_registered), new QidsService(services.Client!), Packages.Preferences!);
        foreach (var user in (string[])["apple-1", "apple-2"])
        {
            phone.User = user;
            _publisher.Answer(text: $$"""{"accessToken":"of {{user}}"}""");
            _publisher.Answer(text: $"{{\"{user}\":{{\"18\":\"5\",\"created\":true}}}}");
            Assert.Equal(("signed in", "of " + user), (Say(channel.Enable()), _registered.Last().Token));
        }
    }

    /// <summary>Whatever follows an answer touches the game.</summary>
    [Fact]
    public void WhatFollowsAnAnswerRunsOnTheGamesThread()
    {
        var services = StartServices();
        Preferences.Set("siwa_token", "an old one");
        var phone = new Phone(SiwaCredentialState.IS_AUTHORIZED);
        var channel = new SocialAuthSIWAChannel(phone, services, new Strategy(_registered), new QidsService(services.Client!), Packages.Preferences!);
        _publisher.Answer(text: """{"accessToken":"token","expiration":5}""");
        _publisher.Answer(text: """{"apple-1":{"18":"5","created":true}}""");
        var posted = new JXSynchronizationContext();
        SynchronizationContext.SetSynchronizationContext(posted);
        try
        {
            var connecting = channel.Enable();
            for (var i = 0; i < 120 && !connecting.IsCompleted; i++)
            {
                Tick();
                posted.DispatchPendingActions();
            }

            Assert.True(connecting.IsCompletedSuccessfully);
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(null);
        }

        Assert.Equal(Environment.CurrentManagedThreadId, phone.Thread);
        Assert.False(Preferences.HasKey("siwa_token"));
    }

    private ServicesCommonPackage StartServices()
    {
        Packages.Init();
        var settings = new NetSettings.Builder().Build();
        var net = new NetPackage(new OstelWebClient(settings) { CreateOstelWebRequestProxy = _publisher.Create }, Packages.MainThreadDispatcher!, settings);
        var services = new ServicesCommonPackage(net, new ServicesSettings.Builder { OrvaneAppId = "7", OrvaneServiceUrl = "http://here/" }.Build());
        services.Client!.SetInternalAuth();
        return services;
    }

    private static string Say(Task<ConnectResult> connecting)
    {
        for (var i = 0; i < 60 && !connecting.IsCompleted; i++) Tick();
        return connecting.Result is { IsSuccessful: false } failed ? $"{failed.ErrorValue} {failed.ErrorInfo!.Message}" : "signed in";
    }

    private sealed class Phone(SiwaCredentialState state) : SiwaWrapper
    {
        public SiwaCredentialState State { get; set; } = state;
        public string User { get; set; } = "apple-1";
        public int Asked { get; private set; }

        /// <summary>On which it was asked for the second time.</summary>
        public int Thread { get; private set; }

        public override bool IsOSSIWAReady => true;

        public override Task<Result<SiwaCredentialState, SiwaFailureReason>> GetCredentialState(string userId)
        {
            Thread = Environment.CurrentManagedThreadId;
            return Task.FromResult(Result<SiwaCredentialState, SiwaFailureReason>.Success(State));
        }

        protected override Task<Result<SiwaLoginInfo, SiwaFailureReason>> Ask()
        {
            Asked++;
            var answer = new TaskCompletionSource<Result<SiwaLoginInfo, SiwaFailureReason>>();
            MainThread.Post(() => answer.SetResult(Result<SiwaLoginInfo, SiwaFailureReason>.Success(new SiwaLoginInfo("Anna", null, User, "code", ""))));
            return answer.Task;
        }
    }

    private sealed class Strategy(List<ServiceSession> registered) : AuthStrategyBase
    {
        public override Task<Result> RegisterSession(ServiceSession session) => Task.FromResult(Result.Success());

        public override Task<Result> RegisterSession(ServiceSession session, bool isNewQid)
        {
            registered.Add(session);
            return Task.FromResult(Result.Success());
        }

        public override Task<Result> Associate(Qid qid) => Task.FromResult(Result.Success());
        public override Task<Result> Disassociate(Qid qid) => Task.FromResult(Result.Success());
    }
}
