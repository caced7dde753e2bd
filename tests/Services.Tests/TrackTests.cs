using Orvane.Core.JsonUtil;
using Orvane.Core.OstelUtil;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Track;
using Stage;
using Xunit;

namespace Tests;

/// <summary>What is counted reaches the publisher's table once, whatever happens on the way.</summary>
public sealed class TrackTests : TogetherTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly ManualThreadDispatcher _main = new(true);
    private readonly ManualHeartBeat _beat = new();

    public TrackTests() => NewPlayer(); // one with a round number would also report how much he reports

    public override void Dispose()
    {
        TimeUtil.OverrideCurrentDateTime(null);
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void AnHourWithoutNetworkArrivesOnceAlsoAfterACrash()
    {
        var player = NewPlayer();
        var network = new Network();
        using var first = Open(player, network, "first");
        for (var i = 0; i < 1101; i++) Assert.True(End(first.Service!.LogCount("gameplay", i)).IsSuccessful);
        first.Service!.LogMilestone("level_up", "7");
        Pass(minutes: 60);
        Assert.Equal(0, Publisher.Database.Value<int>("SELECT COUNT(*) FROM events"));

        // Only its files are left of it: whoever opens them takes them away from the first one, which still counts as alive here.
        using (Open(player, new Network { IsOnline = true }, "first"))
        {
            SpinWait.SpinUntil(() =>
            {
                _main.ProcessQueue();
                Pass(minutes: 1);
                return Publisher.Database.Value<int>("SELECT COUNT(*) FROM events WHERE name IN ('count', 'milestone')") == 1102;
            }, 60_000);
        }

        network.IsOnline = true;
        Pass(minutes: 1); // the first one brings the same
        Assert.Equal(1101, Counts());
        Assert.Equal(1101 * 1100 / 2, Publisher.Database.Value<int>("SELECT SUM(json_extract(record, '$.value')) FROM events WHERE name = 'count'"));
        Assert.Equal(1, Publisher.Database.Value<int>("SELECT COUNT(*) FROM events WHERE name = 'milestone'"));
        Assert.Equal(99, Publisher.Database.Value<int>("SELECT MAX(place) FROM events"));
        Assert.Equal(player.Session!.PlayerId.Value, Publisher.Database.Value<long>("SELECT MIN(player) FROM events"));
        Assert.Empty(Directory.GetFiles(_folder, "*.txt", SearchOption.AllDirectories));
    }

    /// <summary>Somebody leaves the game open and the network off: the last of it is enough.</summary>
    [Fact]
    public void ALongTimeWithoutNetworkFillsNoDisk()
    {
        var settings = BatchedTrackSettings.DefaultBuilder;
        settings.NormalPrioritySettings = new BatcherSettings(50, 1, 1000, 5.0, 5);
        var player = NewPlayer();
        using (var package = Open(player, new Network(), "long", settings))
            for (var i = 0; i < 1020; i++) package.Service!.LogCount("gameplay", i);
        var files = Directory.GetFiles(Path.Combine(_folder, "long", "trackCallsNormal"), "*.txt", SearchOption.AllDirectories);
        Assert.InRange(files.Sum(static file => File.ReadLines(file).Count()), 50, 100);

        using (Open(player, new Network { IsOnline = true }, "long", settings))
        {
            SpinWait.SpinUntil(() =>
            {
                _main.ProcessQueue();
                Pass(minutes: 0, seconds: 10);
                return Counts() >= 50;
            }, 60_000);
        }

        Assert.Equal((50, 970), (Counts(), Publisher.Database.Value<int>("SELECT MIN(json_extract(record, '$.value')) FROM events WHERE name = 'count'")));
    }

    /// <summary>Whoever sets his clock ahead for a new life, and back again, is still counted.</summary>
    [Fact]
    public void AClockThatIsSetBackHoldsNothingUp()
    {
        var settings = BatchedTrackSettings.DefaultBuilder;
        settings.MaxBatchesSentBeforeFlood = 20;
        using var package = Open(NewPlayer(), new Network { IsOnline = true }, null, settings);
        TimeUtil.OverrideCurrentDateTime(TimeUtil.CurrentDateTime.AddDays(1));
        Pass(minutes: 1);
        TimeUtil.OverrideCurrentDateTime(TimeUtil.CurrentDateTime.AddDays(-1));
        for (var i = 0; i < 30; i++)
        {
            package.Service!.LogCount("gameplay", i);
            Pass(minutes: 0, seconds: 10);
        }

        Assert.Equal(30, Counts());
    }

    [Fact]
    public void AFullQueueTakesItsTimeBetweenItsTries()
    {
        var carrier = new ScriptedCarrier();
        for (var i = 0; i < 3; i++) carrier.Answer(503, "{}", "HTTP/1.1 503");
        for (var i = 0; i < 9; i++) carrier.Answer(200, "{\"batches\":1}");
        var client = new ServiceClient(new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = carrier.Create }, Settings);
        client.SetSession(NewPlayer().Session);
        using var package = Open(client, new Network { IsOnline = true }, null);
        for (var i = 0; i < 1000; i++) package.Service!.LogCount("many", i);
        Pass(minutes: 0, seconds: 4);
        Assert.InRange(carrier.Questions.Count, 1, 2); // the thousand, and what was left
        Pass(minutes: 1);
        Assert.InRange(carrier.Questions.Count, 4, 6);
    }

    [Theory]
    [InlineData(503, 6, TrackCallDroppedCause.MaxRetriesReached)]
    [InlineData(403, 6, TrackCallDroppedCause.MaxRetriesReached)] // somebody else's turn, a lost session: that passes
    [InlineData(400, 1, null)] // nobody will ever understand it
    public void ARefusedBatchIsTriedAgainOnlyIfThatMayHelp(int status, int attempts, TrackCallDroppedCause? expected)
    {
        var carrier = new ScriptedCarrier();
        for (var i = 0; i < 20; i++) carrier.Answer(status, "{}", $"HTTP/1.1 {status}");
        var client = new ServiceClient(new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = carrier.Create }, Settings);
        client.SetSession(NewPlayer().Session);
        using var package = Open(client, new Network { IsOnline = true }, null);
        package.Service!.CurrentAppLoadId();
        Pass(minutes: 2);
        carrier.Questions.Clear();
        TrackCallDroppedCause? cause = null;
        package.BatchedService!.OnCallDropped += (_, args) => cause = args.Cause;
        package.Service.LogCount("life", 1);
        Pass(minutes: 2);
        Assert.Equal((attempts, expected), (carrier.Questions.Count, cause));
    }

    [Fact]
    public void AFloodIsCutOffAndListenersCanKeepThingsBack()
    {
        var settings = BatchedTrackSettings.DefaultBuilder;
        settings.MaxCallsQueuedBeforeFlood = 30;
        settings.MaxCallsSentBeforeFlood = 20;
        using var package = Open(NewPlayer(), new Network { IsOnline = true }, null, settings);
        package.Service!.CurrentAppLoadId();
        Pass(minutes: 2);
        var dropped = new List<string>();
        package.BatchedService!.OnCallDropped += (_, args) => dropped.Add($"{args.Cause} {args.CancelReason}".Trim());
        package.BatchedService.OnBeforeSend += (_, args) => (args.TrackCalls[0].IsCanceled, args.TrackCalls[0].CancelReason) = (true, "private");
        for (var i = 0; i < 32; i++) package.Service.LogCount("flood", i);
        Pass(minutes: 1);
        Assert.Equal(
            ["CallsQueuedMaxFloodControl 2", "CallsSentMaxFloodControl 9", "Canceled private 1"],
            dropped.CountBy(static cause => cause).Select(static pair => $"{pair.Key} {pair.Value}").Order());
        Assert.Equal(190, Publisher.Database.Value<int>("SELECT SUM(json_extract(record, '$.value')) + 0 FROM events WHERE record LIKE '%flood%'") - 20);
    }

    /// <summary>The members of each record in their order, without the time.</summary>
    [Fact]
    public void EachThingIsWrittenInItsOwnWay()
    {
        var factory = new JsonTrackCallFactory();
        var headings = new Taxonomy("k", null, "", "f", "g");
        var when = DateTime.UnixEpoch.AddSeconds(9);
        (JsonTrackCall? Call, string? Expected)[] cases =
        [
            (
                factory.CreateCountTrack("c", null, headings, "m", overrideFromTime: when),
                """count "counter":"c","clientDeviceTs":9,"value":null,"attribute":"m","kingdom":"k","family":"f","genus":"g" """),
            (factory.CreateCountTrack("", 1), null),
            (
                factory.CreateCountDetailTrack(["a", null], [3], clientDeviceTs: when),
                """countDetail "clientDeviceTs":9,"string1":"a","string2":null,"number1":3 """),
            (factory.CreateCountDetailTrack(new string[9], null), null),
            (factory.CreateEconomyTrack(-5, "gold", headings, amount2: -2.5, totalAmount: 7, clientDeviceTs: when, currencyFlow: "free_spend"),
                """economy "amount1":-5,"currency1":"gold","clientDeviceTs":9,"totalAmount":7,"currencyFlow":"free_spend","amount2":-2.5,"kingdom":"k","family":"f","genus":"g" """),
            (factory.CreateAuthTrack("a", null, null, true, null, Snid.Anonymous, new Qid(12), null, when),
                """auth "clientDeviceTs":9,"authFlow":"a","ssoStatus":"true","connectedSnid":24,"connectedQid":"12" """),
            (factory.CreateSocialTrack("greet", [], null), null),
            (factory.CreateSocialTrack("greet", [new Qid(5)], clientDeviceTs: when), """social "action":"greet","clientDeviceTs":9,"targetQidList":["5"] """),
            (factory.CreateMessageTrack([new Qid(5), new Qid(6)], "mail", targetPlayerIds: [new Pid(7)]), null),
            (factory.CreatePerfTrack(PerfMetric.MemUsage, 3, clientDeviceTs: when), """perf "clientDeviceTs":9,"metric":"mem_usage","value":3 """),
            (factory.CreateAssociateTrack("a", "v", value3: 2, clientDeviceTs: when, overrideSnid: Snid.Facebook, qid: new Qid(4)),
                """associate "attribute":"a","value1":"v","clientDeviceTs":9,"value3":2,"overrideSnid":"1","qid":4 """),
            (factory.CreateEncryptAssociateTrack(["secret"], "k", "v"), null),
        ];
        foreach (var (call, expected) in cases) Assert.Equal(expected?.Trim(), call == null ? null : $"{call.TrackType} {call}");
    }

    [Theory]
    [InlineData("""{"trackCall":"\"counter\":\"c\"","bUuid":"g","bIndex":3,"tag":2},count|v1""", "count  g 3 \"counter\":\"c\"")]
    [InlineData("""{"trackCall":"\"counter\":\"c\""},count|v1""", "count   0 \"counter\":\"c\"")]
    [InlineData("""{"eventName":"e","eventVersion":"1","isHPEvent":true,"trackEvent":"\"a\":1","bUuid":"g","bIndex":0},|v2""", "e 1 g 0 \"a\":1")]
    public void AnEventIsTheSameAfterItsLineWasRead(string line, string expected)
    {
        var serializer = new TrackJobSerializer(new JsonTrackCallFactory());
        var comma = line.LastIndexOf(',');
        var item = serializer.Deserialize(line[..comma], line[(comma + 1)..]);
        Assert.Equal(expected, $"{item.EventName} {item.EventVersion} {item.BatchUuid} {item.BatchIndex} {item.SerializeData()}");
        Assert.Equal(line, serializer.Serialize(item));
        Assert.Equal("\"a\":1", serializer.Deserialize("\"a\":1", "count").SerializeData()); // as lines once were
        Assert.Null(serializer.Deserialize(line[..comma], "count|v3"));
    }

    [Fact]
    public void ARunHasANumberAndEachReturnToItAnother()
    {
        using var package = Open(NewPlayer(), new Network { IsOnline = true }, null);
        var cold = package.Service!.AppLoadId();
        var warm = package.Service.RefreshAppLoadId("foreground");
        Assert.True(cold % 2 != 0 && warm % 2 != 0 && cold != warm && cold == package.Service.AppLoadId() && warm == package.Service.CurrentAppLoadId());
        Pass(minutes: 1);
        var told = Publisher.Database.Rows(
            "SELECT name, json_extract(record, '$.value') FROM events WHERE name LIKE '%app_load%' ORDER BY id", static row => $"{row.GetString(0)} {row[1]}");
        Assert.Equal(
            [
                $"count.cold_app_load_id.1.0.0 {cold}", "count.cold_app_load_counter.1.0.0 1", $"count.warm_app_load_id.1.0.0 {cold}",
                "count.warm_app_load_counter.1.0.0 1"],
            told);
    }

    /// <summary>Enough to mend a slow game, and nothing by which the machine could be known again.</summary>
    [Fact]
    public void AStartTellsOnWhatKindOfMachineItWas()
    {
        using var package = Open(NewPlayer(), new Network { IsOnline = true }, null);
        (Machine.Controllers, UserFolder.Path) = (["Pad"], Path.GetTempPath());
        package.Service!.AppLoadId();
        (Machine.Controllers, UserFolder.Path) = ([], null);
        Pass(minutes: 1);
        var told = Publisher.Database.Rows("SELECT name || record FROM events", static row => row.GetString(0));
        string[] expected =
        [
            "client_os_version",
            "client_platform",
            "client_make",
            "client_model_version",
            "device_memory_capacity_bytes",
            "client_memory",
            "device_cpu_profile",
            "device_display",
            "device_gpu_profile",
            "device_gpu_driver",
            "device_graphics_api",
            "device_audio",
            "device_storage_profile",
            "device_controller",
        ];
        foreach (var name in expected) Assert.Single(told, record => record.StartsWith($"count.{name}.", StringComparison.Ordinal));
        Assert.DoesNotContain(told, record => record.Contains(Orvane.Core.Platform.DeviceInfo.DeviceUniqueIdentifier, StringComparison.Ordinal));
    }

    /// <summary>Whoever can't wait asks the publisher himself.</summary>
    [Fact]
    public void EachCallCanGoByItself()
    {
        using var package = Open(NewPlayer(), new Network { IsOnline = true }, null);
        var service = package.RawService!;
        Assert.True(End(service.LogCount("direct", 5)).IsSuccessful);
        Assert.Equal("Precondition failed", End(service.LogCount("", 5)).ErrorInfo!.Message);
        Assert.True(End(service.LogMessage([new Qid(9)], "mail")).IsSuccessful);
        Assert.True(End(service.LogEncryptAssociate(["value"], "phone", "555-ZEBRA")).IsSuccessful);
        Assert.Equal(0, Publisher.Database.Value<int>("SELECT COUNT(*) FROM events WHERE record LIKE '%ZEBRA%'"));
        var calls = new JsonTrackCallFactory();
        Assert.Equal([true, true], End(service.LogMulti([calls.CreateLevelTrack(3)!, calls.CreateCountTrack("many", 1)!])).CallResults);
        Assert.Equal([true], End(service.LogMultiCount([calls.CreateCountTrack("many", 1)!])).CallResults);
        Assert.True(End(service.LogBatch([calls.CreateCountTrack("many", 1)!])).SuccessValue.CallResults[0].IsSuccessful);
        Assert.NotEqual(End(service.BuildSendKey("mail")).SendKey, End(service.RebuildSendKey("old")).SendKey);
        Assert.Equal("Precondition failed when creating RebuildSendKey", End(service.RebuildSendKey("")).ErrorInfo!.Message);
        Assert.Equal(("own", false), (End(service.GetAnalyticsFlow("7")).AnalyticsFlow, End(service.GetSandboxAndAnalyticsFlow("7")).IsSandbox));
        Assert.Equal(
            ["count direct", "message ", "encryptAssociate ", "level ", "count many", "count many", "count many"],
            Publisher.Database.Rows(
                "SELECT name, json_extract(record, '$.counter') FROM events WHERE name NOT LIKE '%.%' ORDER BY id",
                static row => $"{row.GetString(0)} {row[1]}"));
    }

    /// <summary>Who counts something must not fail over somebody who listens, whether it waits or goes by itself.</summary>
    [Fact]
    public void WhoCountsNeverFails()
    {
        using var package = Open(NewPlayer(), new Network { IsOnline = true }, null);
        package.TrackHooks!.TrackCallsGenerated += static (_, _) => throw new InvalidOperationException("not now");
        package.BatchedService!.OnBeforeSend += static (_, _) => throw new InvalidOperationException("not now");
        foreach (var service in (TrackServiceBase[])[package.RawService!, package.BatchedService])
        {
            var call = new JsonTrackCallFactory().CreateCountTrack("many", 1)!;
            Assert.All(Say(service, call), Assert.Null);
        }

        Pass(minutes: 2);
        Assert.Equal(2, Publisher.Database.Value<int>("SELECT COUNT(*) FROM events WHERE record LIKE '%direct%'"));
        Assert.All(Say(package.RawService!, null!).Skip(1), static message => Assert.Equal("Exception has been thrown in TrackServiceJson.", message));
        Assert.All(TakeErrors(), static line => Assert.Contains("not now", line));

        static string?[] Say(TrackServiceBase service, JsonTrackCall call) =>
        [
            End(service.LogCount("direct", 5)).ErrorInfo?.Message, End(service.LogMulti([call])).ErrorInfo?.Message,
            End(service.LogMultiCount([call])).ErrorInfo?.Message, End(service.LogBatch([call])).ErrorInfo?.Message,
            End(service.LogEvents([new TrackEvent(call)])).ErrorInfo?.Message, End(service.LogEvent(new TrackEvent(call))).ErrorInfo?.Message,
        ];
    }

    [Theory]
    [InlineData("""{"batches":1}""", "fine fine")]
    [InlineData(
        """{"batches":1,"batchResults":[{"batchUuid":"g","httpCode":200,"records":[{"index":1,"httpCode":409,"errorCode":7,"errorMsg":"twice"}]}]}""",
        "fine 7/twice/False")]
    [InlineData("""{"batches":1,"batchResults":[{"batchUuid":"g","httpCode":500,"errorCode":42,"errorMsg":"no"}]}""", "42/no/False 42/no/False")]
    [InlineData("""{"batches":1,"batchResults":[{"batchUuid":"other","httpCode":500}]}""", "fine fine")]
    [InlineData("[]", "Unexpected response. False")]
    public void ThePublisherNamesWhatWentWrong(string reply, string expected)
    {
        var carrier = new ScriptedCarrier();
        for (var i = 0; i < 9; i++) carrier.Answer(200, reply);
        var client = new ServiceClient(new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = carrier.Create }, Settings);
        client.SetSession(NewPlayer().Session);
        using var package = Open(client, new Network(), null);
        TrackEvent[] events = [new("e", "1", "{}"), new("e", "1", "{}")];
        for (var i = 0; i < 2; i++) events[i].BatchUuidAndIndex("g", i);
        var result = End(package.RawService!.LogEvents(events));
        Assert.Equal(expected, result.IsSuccessful
            ? string.Join(' ',
                result.SuccessValue.EventResults.Select(static one =>
                    one.ErrorValue is { } error ? $"{error.ErrorCode}/{error.ErrorMsg}/{error.EventHasBeenLogged}" : "fine"))
            : $"{result.ErrorInfo!.InnerError!.Message} {result.ErrorValue!.IsRetryable}");
    }

    [Fact]
    public void WithSettingsThatCannotBeNothingIsCounted()
    {
        var settings = BatchedTrackSettings.DefaultBuilder;
        settings.FloodTime = TimeSpan.FromSeconds(-1);
        using var package = Open(NewPlayer(), new Network { IsOnline = true }, "wrong", settings);
        Assert.Null(package.Service);
    }

    private int Counts() => Publisher.Database.Value<int>("SELECT COUNT(*) FROM events WHERE name = 'count'");

    private TrackPackage Open(ServiceClient client, Network network, string? folder, BatchedTrackSettings.Builder? settings = null)
    {
        var net = new NetPackage(new WebClientNoOp(), _main, new NetSettings.Builder().Build(), network);
        return new TrackPackage(new Services(client, Settings), _beat, net, _main, new OstelPreferences(), new TrackSettings.Builder
        {
            StoragePath = folder == null ? null : Path.Combine(_folder, folder),
            BatchedTrackSettings = settings ?? BatchedTrackSettings.DefaultBuilder,
        }.Build());
    }

    /// <summary>A second each beat.</summary>
    private void Pass(int minutes, int seconds = 0)
    {
        for (var i = 0; i < minutes * 60 + seconds; i++)
        {
            TimeUtil.OverrideCurrentDateTime(TimeUtil.CurrentDateTime.AddSeconds(1));
            _beat.Pump();
            if (minutes < 60) Tick(2);
        }
    }

    private sealed class Services(ServiceClientBase client, ServicesSettings settings) : ServicesCommonPackageBase
    {
        public override ServicesSettings Settings => settings;
        public override ServiceClientBase Client => client;

        protected override void Dispose(bool disposing)
        {
        }
    }

    private sealed class Network() : NetStatusCommon(new NetSettings.Builder().Build(), null)
    {
        public override Task ActiveCheck() => Task.CompletedTask;
    }
}
