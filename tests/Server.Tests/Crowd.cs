using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Orvane.Core.JsonUtil;

namespace Tests;

/// <summary>Ten full guilds at one server, who talk, score, read and now and then come back through the door. Whoever breaks a call ends it all.</summary>
internal sealed class Crowd(int port) : IDisposable
{
    private const int Guilds = 10;
    private const int Members = 20;

    private readonly HttpClient _http = new();
    private readonly ConcurrentBag<double> _milliseconds = [];
    private Player[][] _guilds = [];

    public int Calls => _milliseconds.Count;

    public double SlowestHundredth => _milliseconds.Order().ElementAt(_milliseconds.Count * 99 / 100);

    public double Slowest => _milliseconds.Max();

    /// <summary>One that is free, and so is the next, on which the games hear news. Below those that the system gives away by itself.</summary>
    public static int FindPort()
    {
        while (true)
        {
            var port = Random.Shared.Next(20_000, 32_000);
            try
            {
                using var calls = new TcpListener(IPAddress.Loopback, port);
                using var news = new TcpListener(IPAddress.Loopback, port + 1);
                calls.Start();
                news.Start();
                return port;
            }
            catch (SocketException)
            {
                // somebody has it: another one
            }
        }
    }

    public void Dispose()
    {
        foreach (var player in _guilds.SelectMany(static guild => guild)) player.Line.Dispose();
        _http.Dispose();
    }

    public async Task Gather()
    {
        _guilds = await Task.WhenAll(Enumerable.Range(0, Guilds).Select(Gather)).ConfigureAwait(false);
        Forget();
    }

    /// <summary>From here on it is measured anew.</summary>
    public void Forget() => _milliseconds.Clear();

    /// <param name="goesOn">Told how many rounds a player has had.</param>
    /// <param name="pause">Between two of them, about.</param>
    public Task Play(Func<int, bool> goesOn, TimeSpan pause) => Task.WhenAll(_guilds.SelectMany(static guild => guild).Select(async player =>
    {
        await Task.Delay(pause * Random.Shared.NextDouble()).ConfigureAwait(false);
        for (var round = 0; goesOn(round); round++)
        {
            await Play(player, round).ConfigureAwait(false);
            await Task.Delay(pause * (0.8 + 0.4 * Random.Shared.NextDouble())).ConfigureAwait(false);
        }
    }));

    /// <summary>What somebody should have heard and hasn't, or what doesn't stand on the board; null when all is there.</summary>
    public async Task<string?> FindLoss()
    {
        foreach (var guild in _guilds)
        {
            var said = guild.Sum(static player => player.Rounds);
            foreach (var player in guild.Where(static player => !player.HasWandered))
            {
                if (!SpinWait.SpinUntil(() => player.Heard.Count >= said, 30_000)) return $"{player.Id} heard {player.Heard.Count} of {said} words.";
                if (player.Heard.Distinct().Count() != said) return $"{player.Id} heard something twice.";
            }
        }

        var board = await Ask(_guilds[0][0], "GET", "leaderboards/v2/app/1/leaderboard/crowd?rank=0&after=499").ConfigureAwait(false);
        var scores = ((JsonList)((JsonMap)board["data"])["crowd"]).Cast<JsonMap>()
            .ToDictionary(static entry => (string)entry["id"], static entry => (long)entry["score"]);
        return _guilds.SelectMany(static guild => guild).FirstOrDefault(player => scores.GetValueOrDefault(player.Id) != player.Rounds) is { } unlucky
            ? $"{unlucky.Id} has {scores.GetValueOrDefault(unlucky.Id)} points for {unlucky.Rounds} rounds."
            : null;
    }

    private async Task<Player[]> Gather(int number)
    {
        var players = new Player[Members];
        for (var i = 0; i < Members; i++) players[i] = await SignIn().ConfigureAwait(false);
        var made = await Ask(players[0], "POST", "guilds/v3/app/1/guild", new JsonMap { ["creatorPlayerId"] = players[0].Id, ["name"] = $"Guild {number}" })
            .ConfigureAwait(false);
        var guild = (string)((JsonMap)made["data"])["guildId"];
        foreach (var player in players)
        {
            player.Guild = guild;
            if (player != players[0]) await Join(player).ConfigureAwait(false);
        }

        players[^1].Wanders = true;
        return players;
    }

    private async Task<Player> SignIn()
    {
        var account = await Ask(null, "POST", "auth/registerDevice", new JsonMap { ["snid"] = 24, ["password"] = "a password" }).ConfigureAwait(false);
        var player = new Player((string)account["playerId"], (string)account["token"]);
        await player.Line.ConnectAsync(IPAddress.Loopback, port + 1).ConfigureAwait(false);
        var signedIn = new TaskCompletionSource();
        _ = player.Listen(signedIn);
        await player.Line.GetStream().WriteAsync(Encoding.UTF8.GetBytes($"5 session access_token:nat|24|1|{player.Token} cid:273\r\n")).ConfigureAwait(false);
        await signedIn.Task.WaitAsync(TimeSpan.FromSeconds(30)).ConfigureAwait(false);
        return player;
    }

    private async Task Play(Player player, int round)
    {
        var conversation = $"guild_{player.Guild}_conversation";
        await Ask(player, "POST", "conversation/message", new JsonMap { ["id"] = conversation, ["text"] = $"{player.Id} says {round}" }).ConfigureAwait(false);
        await Ask(player, "POST", $"leaderboards/v2/app/1/leaderboard/crowd/id/{player.Id}", new JsonMap { ["incr"] = 1 }).ConfigureAwait(false);
        player.Rounds++;
        if (round % 5 == 1)
            await Ask(player, "GET", $"leaderboards/v2/app/1/leaderboard/crowd/id/{player.Id}?rank=0&after=50&extra=True").ConfigureAwait(false);
        if (round % 5 == 3)
            await Ask(
                player, "POST", "conversation/get",
                new JsonMap
                {
                    ["ids"] = new JsonList { conversation },
                    ["filters"] = new JsonMap { ["attrs"] = new JsonList { "messages" }, ["range"] = new JsonMap { ["limit"] = 100 } }
                })
                .ConfigureAwait(false);
        if (!player.Wanders || round % 10 != 9) return;
        player.HasWandered = true;
        await Ask(player, "DELETE", $"guilds/v3/app/1/guild/{player.Guild}/members/player/{player.Id}").ConfigureAwait(false);
        await Join(player).ConfigureAwait(false);
    }

    private Task Join(Player player) => Ask(player, "PUT", $"guilds/v3/app/1/guild/{player.Guild}/request/player/{player.Id}", new JsonMap());

    private async Task<JsonMap> Ask(Player? player, string method, string path, JsonMap? body = null)
    {
        using var request = new HttpRequestMessage(new HttpMethod(method), $"http://127.0.0.1:{port}/{path}") { Headers = { { "x-request-timestamp", "1" } } };
        if (player != null) request.Headers.Add("Authorization", "token " + player.Token);
        if (body != null) request.Content = new StringContent(Json.Serialize(body)!, Encoding.UTF8, "application/json");
        var start = Stopwatch.GetTimestamp();
        using var answer = await _http.SendAsync(request).ConfigureAwait(false);
        var text = await answer.Content.ReadAsStringAsync().ConfigureAwait(false);
        _milliseconds.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        return answer.IsSuccessStatusCode
            ? (JsonMap)Json.Deserialize(text)!
            : throw new InvalidOperationException(string.Create(CultureInfo.InvariantCulture, $"{method} {path}: {(int)answer.StatusCode}"));
    }

    private sealed class Player(string id, string token)
    {
        public string Id => id;
        public string Token => token;
        public string Guild { get; set; } = "";
        public int Rounds { get; set; }
        public bool Wanders { get; set; }
        public bool HasWandered { get; set; }
        public TcpClient Line { get; } = new();
        public ConcurrentQueue<string> Heard { get; } = [];

        public async Task Listen(TaskCompletionSource signedIn)
        {
            try
            {
                using var reader = new StreamReader(Line.GetStream());
                while (await reader.ReadLineAsync().ConfigureAwait(false) is { } line)
                {
                    if (line.StartsWith("session ", StringComparison.Ordinal)) signedIn.TrySetResult();
                    else if (line.Contains("\"type\":\"message\"", StringComparison.Ordinal)) Heard.Enqueue(line);
                }
            }
            catch (Exception error) when (error is IOException or ObjectDisposedException)
            {
                // the crowd has gone home
            }
        }
    }
}
