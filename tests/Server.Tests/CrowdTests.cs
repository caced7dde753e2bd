using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Orvane.Core.JsonUtil;
using Orvane.Serving;
using Xunit;

namespace Tests;

/// <summary>Ten full guilds at one server: each word reaches all who are in the guild, and no score is lost.</summary>
public sealed class CrowdTests : IAsyncDisposable
{
    private const int Guilds = 10;
    private const int Members = 20;
    private const int Rounds = 5;

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly HttpClient _http = new();
    private readonly ConcurrentBag<double> _milliseconds = [];
    private PublisherServer _server = null!;
    private int _port;

    public async ValueTask DisposeAsync()
    {
        await _server.DisposeAsync();
        _http.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public async Task TwoHundredPlayersTalkAndScoreAtOnce()
    {
        using (var listener = new TcpListener(IPAddress.Loopback, 0))
        {
            listener.Start();
            _port = ((IPEndPoint)listener.LocalEndpoint).Port;
        }

        _server = new PublisherServer(ServerOptions.Read(["--serve", $"{_port}", "--folder", _folder]));
        await _server.Start();
        var crowd = await Task.WhenAll(Enumerable.Range(0, Guilds).Select(Gather));
        _milliseconds.Clear();

        await Task.WhenAll(crowd.SelectMany(static guild => guild).Select(Play));
        var slowest = _milliseconds.Order().ElementAt(_milliseconds.Count * 99 / 100);
        TestContext.Current.SendDiagnosticMessage($"{_milliseconds.Count} calls, the slowest hundredth above {slowest:0} ms");

        foreach (var guild in crowd)
        {
            foreach (var player in guild)
            {
                Assert.True(SpinWait.SpinUntil(() => player.Heard.Count >= Members * Rounds, 30_000), $"{player.Id} heard {player.Heard.Count} words.");
                Assert.Equal(Members * Rounds, player.Heard.Distinct().Count());
                player.Line.Dispose();
            }
        }

        var board = await Ask(crowd[0][0], "GET", "leaderboards/v2/app/1/leaderboard/crowd?rank=0&after=499");
        var scores = (JsonList)((JsonMap)board["data"])["crowd"];
        Assert.Equal(Guilds * Members, scores.Count);
        Assert.All(scores, static entry => Assert.Equal((long)Rounds, ((JsonMap)entry)["score"]));
    }

    private async Task<Player[]> Gather(int number)
    {
        var players = new Player[Members];
        for (var i = 0; i < Members; i++) players[i] = await SignIn();
        var made = await Ask(players[0], "POST", "guilds/v3/app/1/guild", new JsonMap { ["creatorPlayerId"] = players[0].Id, ["name"] = $"Guild {number}" });
        var guild = (string)((JsonMap)made["data"])["guildId"];
        foreach (var player in players)
        {
            player.Conversation = $"guild_{guild}_conversation";
            if (player != players[0]) await Ask(player, "PUT", $"guilds/v3/app/1/guild/{guild}/request/player/{player.Id}", new JsonMap());
        }

        return players;
    }

    private async Task<Player> SignIn()
    {
        var account = await Ask(null, "POST", "auth/registerDevice", new JsonMap { ["snid"] = 24, ["password"] = "a password" });
        var player = new Player((string)account["playerId"], (string)account["token"]);
        await player.Line.ConnectAsync(IPAddress.Loopback, _port + 1);
        var signedIn = new TaskCompletionSource();
        _ = player.Listen(signedIn);
        await player.Line.GetStream().WriteAsync(Encoding.UTF8.GetBytes($"5 session access_token:nat|24|1|{player.Token} cid:273\r\n"));
        await signedIn.Task.WaitAsync(TimeSpan.FromSeconds(30));
        return player;
    }

    private async Task Play(Player player)
    {
        for (var i = 0; i < Rounds; i++)
        {
            await Ask(player, "POST", "conversation/message", new JsonMap { ["id"] = player.Conversation, ["text"] = $"{player.Id} says {i}" });
            await Ask(player, "POST", $"leaderboards/v2/app/1/leaderboard/crowd/id/{player.Id}", new JsonMap { ["incr"] = 1 });
        }
    }

    private async Task<JsonMap> Ask(Player? player, string method, string path, JsonMap? body = null)
    {
        using var request = new HttpRequestMessage(new HttpMethod(method), $"http://127.0.0.1:{_port}/{path}") { Headers = { { "x-request-timestamp", "1" } } };
        if (player != null) request.Headers.Add("Authorization", "token " + player.Token);
        if (body != null) request.Content = new StringContent(Json.Serialize(body)!, Encoding.UTF8, "application/json");
        var start = Stopwatch.GetTimestamp();
        using var answer = await _http.SendAsync(request);
        var text = await answer.Content.ReadAsStringAsync();
        _milliseconds.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        Assert.True(answer.IsSuccessStatusCode, $"{method} {path}: {answer.StatusCode}");
        return (JsonMap)Json.Deserialize(text)!;
    }

    private sealed class Player(string id, string token)
    {
        public string Id => id;
        public string Token => token;
        public string Conversation { get; set; } = "";
        public TcpClient Line { get; } = new();
        public ConcurrentQueue<string> Heard { get; } = [];

        public async Task Listen(TaskCompletionSource signedIn)
        {
            try
            {
                using var reader = new StreamReader(Line.GetStream());
                while (await reader.ReadLineAsync() is { } line)
                {
                    if (line.StartsWith("session ", StringComparison.Ordinal)) signedIn.TrySetResult();
                    else if (line.Contains("\"type\":\"message\"", StringComparison.Ordinal)) Heard.Enqueue(line);
                }
            }
            catch (Exception error) when (error is IOException or ObjectDisposedException)
            {
                // the test has ended
            }
        }
    }
}
