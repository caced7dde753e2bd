using Orvane.Core.QLogger;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Payments.IAP;
using Orvane.Qkit;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Beacon;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Conversation;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.LeaderboardV2;
using Orvane.Qkit.Services.Log;
using Orvane.Qkit.Services.Storage;
using Orvane.Qkit.Services.Track;
using Orvane.Qkit.Services.Vario;
using Xunit;

namespace Tests;

/// <summary>All services for a program that isn't the game: nobody puts them together by hand.</summary>
public class ServicesTogetherTests : TogetherTest
{
    [Fact]
    public void APlayerSignsInAndHearsNews()
    {
        var builder = NewBuilder();
        builder.SetFactory<Orvane.Qkit.Services.Beacon.TransportBase>(made => new TransportLocal(made.Get<ThreadDispatcherBase>()!, (send, end) =>
        {
            var line = Publisher.Lines.Open(send, end);
            return (line.Receive, line.Close);
        }));
        builder.AddDecorator<ServiceClientBase>(static (_, client) => new ServiceClientDecorator(client!));
        using var services = builder.Build(true);
        Assert.Same(services.Get<ServiceClientBase>(), services.Get<ServicesCommonPackageBase>()!.Client); // whoever replaces it does so for all
        var renewals = 0;
        services.Get<ServiceClientBase>()!.RenewSession = () => Task.FromResult(++renewals == 0);
        for (var i = 0; i < 2; i++)
        {
            services.Get<BeaconClientBase>()!.EstablishSession("a token that is over", Snid.Anonymous, "7");
            Tick(30);
        }

        Assert.Equal(1, renewals); // within a minute
        services.Get<ServiceClientBase>()!.SetSession(NewPlayer().Session);
        var own = services.Get<ServiceClientBase>()!.Session!.PlayerId;

        Assert.True(End(services.Get<StorageServiceBase>()!.SaveBlob(new BlobId(own, "note"), "tea at four", null, false, null, true)).IsSuccessful);
        Assert.Equal("tea at four", End(services.Get<StorageServiceBase>()!.GetBlob(new BlobId(own, "note"), BlobType.Regular)).Blob!.Blob);
        Assert.True(services.Get<BeaconClientBase>()!.IsAuthenticated);
        var pongs = 0;
        services.Get<BeaconClientBase>()!.PongReceived += (_, _) => pongs++;
        foreach (var isPaused in (bool[])[true, false]) services.Get<IApplicationLifecycleProducer>()!.Pause(isPaused);
        Tick(2);
        Assert.Equal(1, pongs);
        Assert.IsType<BeaconGuildsNotifier>(services.Get<GuildsPackageBase>()!.Notifier);
        Assert.Same(services.Get<InAppPurchasePackageBase>()!.InAppPurchaser, services.Get<InAppPurchaserBase>());
    }

    [Fact]
    public void WhoeverPutsAServiceOfHisOwnThereDoesSoForAll()
    {
        var player = NewPlayer();
        object?[] own =
        [
            new BeaconService(player), new ConversationService(player), new GuildsService(player), new LeaderboardV2ServiceJson(player, Settings),
            new StorageService(player, Settings), new VarioService(player, Settings),
        ];
        var builder = NewBuilder();
        foreach (var service in own) builder.Set(service!.GetType().BaseType!, service);
        using var services = builder.Build();
        Assert.Equal(
            own,
            [
                services.Get<BeaconPackageBase>()!.Service, services.Get<ConversationPackageBase>()!.Service, services.Get<GuildsPackageBase>()!.Service,
                services.Get<LeaderboardPackageBase>()!.Leaderboard, services.Get<StoragePackageBase>()!.Service, services.Get<VarioPackageBase>()!.Service,
            ]);
    }

    [Fact]
    public void EachPartOfTheCountingCanBeReplacedByItself()
    {
        var builder = NewBuilder();
        builder.Set<ITrackCallPriorityResolver>(new NothingWaits());
        builder.AddDecorator<BatchedTrackSettings.Builder>(static (_, settings) =>
        {
            settings!.LogInvalidTrackCalls = true;
            return settings;
        });
        using var services = builder.Build();
        var (said, sent) = (new Said(), new List<bool>());
        LoggerRules.RegisterAppender("test", said);
        LoggerRules.Set(new LoggerRule(LogLevel.Warn, "Track", "test"));
        services.Get<ServiceClientBase>()!.SetSession(NewPlayer().Session);
        services.Get<NetStatusBase>()!.IsOnline = true;
        var counts = services.Get<BatchedTrackServiceBase>()!;
        counts.OnAfterSent += (_, batch) => sent.Add(batch.IsHighPriority);
        Assert.Same(counts, services.Get<TrackPackageBase>()!.Service);

        counts.LogCount("apples", 3);
        counts.LogCount("", 3);
        counts.SendImmediately();
        Tick(10);
        LoggerRules.Set();
        Assert.True(sent[0]);
        Assert.Contains(nameof(EachPartOfTheCountingCanBeReplacedByItself), said.Last);
    }

    [Fact]
    public void WhatLoggersWriteIsToldTogether()
    {
        var builder = NewBuilder();
        builder.Set(new BatchLogSettings(new BatcherSettings(maxBatchSize: 3)));
        var services = builder.Build();
        var logger = LoggerFactory.Instance.ForName("Orvane.Core.Net.Teapot");
        foreach (var word in (string[])["cold", "warm"]) logger.Warn(word);
        logger.Info("nobody needs to know");
        services.Get<BatchedLogService>()!.Log(BatchedLogService.Performance, new() { ["msg"] = "in a minute" });
        Tick(10);
        Assert.Empty(Told());
        logger.Warn("hot");
        Tick(10);
        Assert.Equal(["WARN cold 3.4.7", "WARN warm 3.4.7", "WARN hot 3.4.7"], Told());
        logger.Error("gone");
        Tick(10);
        Assert.Equal("ERROR gone 3.4.7", Told()[^1]); // at once: the program may be at its end
        services.Dispose();
        logger.Error("silence");
        Tick(10);
        Assert.Equal(4, Told().Count);

        List<string> Told() => Publisher.Database.Rows(
            "SELECT level, json_extract(record, '$.msg'), json_extract(record, '$.PackageVersion') FROM logs ORDER BY id",
            static row => $"{row[0]} {row[1]} {row[2]}");
    }

    private Qkit.Builder NewBuilder()
    {
        var builder = new Qkit.Builder(new QkitSettings("7", "1.0"));
        builder.RegisterAll();
        builder.Set(Settings);
        builder.SetFactory<WebClientBase>(_ => NewWebClient());
        return builder;
    }

    private sealed class NothingWaits : ITrackCallPriorityResolver
    {
        public bool IsHighPriorityTrackCall(TrackCallBase call) => true;
    }

    private sealed class Said : IAppender
    {
        public string Last { get; private set; } = "";

        public void WriteMessage(LogLevel level, string loggerName, string text, Exception? exception) => Last = text;
    }
}
