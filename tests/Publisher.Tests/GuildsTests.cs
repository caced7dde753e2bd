using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using Xunit;

namespace Tests;

public class GuildsTests : PublisherTest
{
    private const string Root = "guilds/v3/app/1/";

    private readonly (string Id, string Token) _leader;
    private readonly (string Id, string Token) _other;
    private readonly string _guild;

    public GuildsTests()
    {
        _leader = Register();
        _other = Register();
        _guild = Create(_leader, "Pips");
    }

    [Fact]
    public void WhoComesAndGoesIsToldAtOnce()
    {
        var heard = new List<string>();
        var line = Publisher.Lines.Open(heard.Add, () => heard.Add("end"));
        line.Receive($"5 session access_token:nat|24|1|{_leader.Token} cid:273\r\n");
        line.Receive("5 ping");
        Assert.Equal([$"session gid:1 uid:{_leader.Id}", "pong"], heard);

        heard.Clear();
        Assert.Equal("REQUEST_JOIN_OPEN_GUILD_CREATED", Say(Ask("PUT", Path("request/player/" + _other.Id), "", _other.Token)));
        Assert.Contains(heard, text => text.StartsWith("ipub type:guilds msg:{\"type\":\"joinGuild\"") && text.Contains($"\"actor\":{_other.Id}"));
        Assert.Contains(heard, static text => text.Contains("type:conversation") && text.Contains("joinConversation"));

        heard.Clear();
        for (var level = 20; level < 22; level++)
            Ask("PUT", $"{Root}player/{_other.Id}/guild/{_guild}/meta", new JsonMap { ["name"] = "Ben", ["level"] = level }, _other.Token);
        Assert.Contains("\"name\":\"Ben\"", Assert.Single(heard, static text => text.Contains("joinGuild")));

        // The leader goes: the other one leads, and with him goes the guild.
        Ask("DELETE", Path("members/player/" + _leader.Id), "", _leader.Token);
        Assert.Equal(["MEMBER", "LEADER"], Members().Single().Roles);
        Ask("DELETE", Path("members/player/" + _other.Id), "", _other.Token);
        Assert.Equal("GUILD_NOT_FOUND", Say(Ask("GET", Path(""), null, _other.Token)));

        heard.Clear();
        Clock = Clock.AddSeconds(61);
        Publisher.Lines.DropSilent();
        Assert.Equal(["end"], heard);
    }

    /// <summary>Whoever founds and leaves a million of them has used up their numbers; the next one races all the same.</summary>
    [Fact]
    public void ThereIsAlwaysANumberForAGuild()
    {
        Publisher.Database.Run("UPDATE sqlite_sequence SET seq = 999998 WHERE name = 'guilds'");
        for (var i = 0; i < 3; i++)
        {
            var guild = Create(_other, $"Late {i}");
            Assert.Equal(200, Ask("POST", $"leaderboards/v2/app/1/leaderboard/SquadsWeekly/id/{guild}", new JsonMap { ["incr"] = 5 }, _other.Token).Status);
            Ask("DELETE", $"{Root}guild/{guild}/members/player/{_other.Id}", "", _other.Token);
        }
    }

    [Fact]
    public void AnOlderGameSaysGoodbyeItself()
    {
        for (var visit = 0; visit < 2; visit++)
        {
            Ask("PUT", Path("request/player/" + _other.Id), "", _other.Token);
            Ask("PUT", $"{Root}player/{_other.Id}/guild/{_guild}/meta", new JsonMap { ["name"] = "Ben" }, _other.Token);
            if (visit == 0)
                Ask(
                    "POST", "conversation/message",
                    new JsonMap
                    {
                        ["id"] = $"guild_{_guild}_conversation",
                        ["text"] = "",
                        ["meta"] = new JsonMap { ["type"] = "System", ["key"] = "SS_ChatType4" }
                    },
                    _other.Token);
            Ask("DELETE", Path("members/player/" + _other.Id), "", _other.Token);
            Clock = Clock.AddMinutes(1);
            Assert.Equal(visit + 1, Publisher.Database.Value<int>("SELECT count(*) FROM messages"));
        }
    }

    /// <summary>Somebody from outside tries everything that isn't his.</summary>
    [Fact]
    public void AStrangerChangesNothing()
    {
        (string Method, string Path, object Body)[] calls =
        [
            ("PUT", "attributes", new JsonMap { ["description"] = "mine" }),
            ("PUT", "meta", new JsonMap { ["badge"] = 1 }),
            ("PATCH", "meta", new JsonList()),
            ("PATCH", "extendedAttributes", new JsonMap { ["badge"] = 1 }),
            ("PUT", "currencies", new JsonMap { ["gum"] = 5 }),
            ("POST", "currencies/transaction", new JsonList()),
            ("PUT", $"members/player/{_other.Id}", new JsonMap()),
            ("DELETE", $"members/player/{_leader.Id}", new JsonMap()),
            ("PUT", $"members/player/{_leader.Id}/banned", new JsonMap()),
            ("PUT", $"members/player/{_other.Id}/role/LEADER", new JsonMap()),
            ("PUT", $"request/player/{_leader.Id}", new JsonMap()),
            ("POST", $"request/player/{_other.Id}", new JsonMap { ["action"] = "accept" }),
            ("DELETE", "", new JsonMap()),
        ];
        Assert.All(calls, call => Assert.Equal("PERMISSION_DENIED", Say(Ask(call.Method, Path(call.Path), call.Body, _other.Token))));
        Assert.Equal("PERMISSION_DENIED", Say(Ask("PUT", $"{Root}player/{_leader.Id}/meta", new JsonMap(), _other.Token)));
        Assert.Equal("PERMISSION_DENIED", Say(Ask("PUT", $"{Root}player/{_leader.Id}/guild/{_guild}/meta", new JsonMap(), _other.Token)));
        Assert.Equal("pbr.auth.NetworkTokenInvalid", Say(Ask("GET", Path(""))));
    }

    [Fact]
    public void AClosedGuildDecidesWhoComes()
    {
        Ask("PUT", Path("attributes"), new JsonMap { ["inviteStatus"] = "CLOSED" }, _leader.Token);
        Assert.Equal("REQUEST_JOIN_CLOSED_GUILD_CREATED", Say(Ask("PUT", Path("request/player/" + _other.Id), "", _other.Token)));
        Assert.Single(Members());
        Ask("POST", Path("request/player/" + _other.Id), new JsonMap { ["action"] = "accept" }, _leader.Token);
        Assert.Equal(2, Members().Count);

        Ask("PUT", Path($"members/player/{_other.Id}/banned"), "", _leader.Token);
        Assert.Single(Members());
        Assert.Equal("PLAYER_WAS_BANNED", Say(Ask("PUT", Path("request/player/" + _other.Id), "", _other.Token)));
    }

    [Fact]
    public void AGuildHasTwentyPlacesAndAPlayerOneGuild()
    {
        for (var i = 0; i < 19; i++) Assert.Equal("REQUEST_JOIN_OPEN_GUILD_CREATED", Join(Register()));
        Assert.Equal("GUILD_IS_FULL", Join(_other));
        Create(_other, "Cores");
        Assert.Equal("PLAYER_IN_ANOTHER_GUILD", Join(_other));
        var third = Register();
        Assert.Equal("GUILD_NAME_IN_USE", Say(Ask("POST", Root + "guild", new JsonMap { ["creatorPlayerId"] = third.Id, ["name"] = "PIPS" }, third.Token)));

        string Join((string Id, string Token) player) => Say(Ask("PUT", Path("request/player/" + player.Id), "", player.Token));
    }

    /// <summary>He is alone in his, so it goes with him; and it is still there when the other one can't take him.</summary>
    [Fact]
    public void WhoChangesGuildsIsAlwaysInOne()
    {
        Create(_other, "Cores");
        Ask("PUT", Path("attributes"), new JsonMap { ["inviteStatus"] = "CLOSED" }, _leader.Token);
        Assert.Equal("GUILD_DOES_NOT_ACCEPT_REQUEST_TO_JOIN", Change(_other));
        Assert.Equal("Cores", Name("2"));
        Ask("PUT", Path("attributes"), new JsonMap { ["inviteStatus"] = "OPEN" }, _leader.Token);
        Assert.Equal("PERMISSION_DENIED", Change(_leader));
        Assert.Equal(["REQUEST_JOIN_OPEN_GUILD_CREATED", "OK"], [Change(_other), Change(_other)]);
        Assert.Equal(2, Members().Count);
        Assert.Null(Name("2"));

        string Change((string Id, string Token) caller) => Say(Ask("PUT", Path($"members/player/{_other.Id}/instead"), "", caller.Token));
        string? Name(string guild) => Publisher.Database.Value<string>("SELECT name FROM guilds WHERE id = $0", guild);
    }

    /// <summary>Once, and only those whom he has left.</summary>
    [Fact]
    public void WhoIsLeftReadsWhoHasGone()
    {
        var guest = Register();
        Create(_other, "Cores");
        Ask("PUT", Path("request/player/" + guest.Id), "", guest.Token);
        Ask("PUT", $"{Root}player/{guest.Id}/guild/{_guild}/meta", new JsonMap { ["name"] = "Zoë" }, guest.Token);
        Ask("PUT", Path("attributes"), new JsonMap { ["inviteStatus"] = "CLOSED" }, _leader.Token);
        Assert.Equal("OK", Say(Ask("DELETE", Path("members/player/" + guest.Id), null, guest.Token)));
        Assert.Equal("GUILD_MEMBER_NOT_FOUND", Say(Ask("DELETE", Path("members/player/" + guest.Id), null, guest.Token)));
        Assert.Equal([$"guild_{_guild}_conversation SS_ChatType4 Zoë"], Publisher.Database.Rows(
            "SELECT conversation || ' ' || json_extract(meta, '$.key') || ' ' || json_extract(meta, '$.args[1]') FROM messages",
            static row => row.GetString(0)));
    }

    [Fact]
    public void MembersNoteTheirScoresWithoutLosingEachOthers()
    {
        Ask("PUT", Path("request/player/" + _other.Id), "", _other.Token);
        foreach (var player in (ReadOnlySpan<(string Id, string Token)>)[_leader, _other]) // both find no list yet
            Assert.Equal("OK", Say(Ask("PUT", Path("meta"), new JsonMap { ["weeklyScores"] = new JsonMap { [player.Id] = 5 } }, player.Token)));
        Assert.Equal("OK", Patch(_other, "add", $"/weeklyScores/{_other.Id}", 7));
        Assert.Equal("VALUE_TEST_FAILURE", Patch(_other, "test", $"/weeklyScores/{_other.Id}", 8));
        Assert.Equal("NO_SUCH_PATH", Patch(_other, "add", "/gone/2", 8));
        Assert.Equal("OK", Patch(_leader, "add", "/badge", 3));
        (
            string Path,
            (string Id, string Token) Player)[] tries =
            [
                ($"/weeklyScores/{_leader.Id}", _other),
                ($"/weeklyScores/{_other.Id}", _leader),
                ("/badge", _other),
                ("/trophies", _leader),
                ("/boosterEndTs", _leader)
            ];
        Assert.All(tries, one => Assert.Equal("PERMISSION_DENIED", Patch(one.Player, "add", one.Path, 9)));
        Assert.Equal("PERMISSION_DENIED", Say(Ask("DELETE", Path("meta/weeklyScores"), "", _other.Token)));
        Assert.Equal("PERMISSION_DENIED", Say(Ask("PUT", Path("currencies"), new JsonMap { ["boosters"] = 5 }, _leader.Token)));
        Assert.Equal(
            $"{{\"weeklyScores\":{{\"{_leader.Id}\":5,\"{_other.Id}\":7}},\"badge\":3}}",
            Json.Serialize(Data(Ask("GET", Path("meta"), null, _other.Token))));

        string Patch((string Id, string Token) player, string op, string path, int value) =>
            Say(Ask("PATCH", Path("meta"), new JsonList { new JsonMap { ["op"] = op, ["path"] = path, ["value"] = value } }, player.Token));
    }

    /// <summary>A member who means ill can't keep the others out, nor the publisher busy.</summary>
    [Fact]
    public void NoMemberSpoilsTheGuild()
    {
        Ask("PUT", Path("request/player/" + _other.Id), "", _other.Token);
        object deep = 1;
        for (var i = 0; i < 507; i++) deep = new JsonList { deep };
        Assert.Equal("INVALID_PARAMETERS", Say(Ask("PUT", $"{Root}player/{_other.Id}/guild/{_guild}/meta", new JsonMap { ["deep"] = deep }, _other.Token)));
        Assert.Equal("OK", Say(Ask("GET", Path("full"), null, _leader.Token)));

        Ask("PUT", Path("meta"), new JsonMap { ["list"] = new JsonList { "a" } }, _leader.Token);
        var doubling = new JsonList();
        for (var i = 0; i < 40; i++) doubling.Add(new JsonMap { ["op"] = "copy", ["from"] = "/list", ["path"] = "/list/-" });
        Assert.Equal("INVALID_PARAMETERS", Say(Ask("PATCH", Path("meta"), doubling, _leader.Token)));
        Assert.Equal("INVALID_PARAMETERS",
            Say(
                Ask("PATCH", Path("meta"),
                    new JsonList(Enumerable.Repeat(new JsonMap { ["op"] = "test", ["path"] = "/list/0", ["value"] = "a" }, 101)),
                    _other.Token)));

        Assert.Equal("INVALID_PARAMETERS", Say(Ask("PUT", Path("meta"), new JsonMap { ["junk"] = new string('x', 9000) }, _leader.Token)));
        Assert.Equal("INVALID_PARAMETERS",
            Say(Ask("PUT", $"{Root}player/{_other.Id}/guild/{_guild}/meta", new JsonMap { ["picUrl"] = "http://127.0.0.1/" }, _other.Token)));

        Assert.Equal("GUILD_INVALID_ROLE", Say(Ask("DELETE", Path($"members/player/{_leader.Id}/role/LEADER"), "", _leader.Token)));
        Assert.Equal("PLAYER_NOT_FOUND", Say(Ask("PUT", $"{Root}player/77/invite/guild/{_guild}", "", _other.Token)));
        Assert.Equal("PLAYER_NOT_FOUND", Say(Ask("PUT", Path("members/player/77/banned"), "", _leader.Token)));
    }

    [Fact]
    public void ALineOutlivesTroubleWithTheFile()
    {
        var heard = new List<string>();
        Publisher.Database.Run("DROP TABLE tokens");
        Publisher.Lines.Open(heard.Add, static () => { }).Receive($"5 session access_token:nat|24|1|{_leader.Token} cid:273");
        Assert.StartsWith("isys close:0", Assert.Single(heard));
    }

    /// <summary>Others read the news with the same rules as an answer, whatever the leader's request looked like.</summary>
    [Fact]
    public void ANewFaceIsToldAsItIs()
    {
        var heard = new List<string>();
        Publisher.Lines.Open(heard.Add, static () => { }).Receive($"5 session access_token:nat|24|1|{_leader.Token} cid:273");
        heard.Clear();
        Ask(
            "PUT", Path("attributes"), new JsonMap { ["attributes"] = new JsonMap { ["description"] = " Hello ", ["junk"] = new string('x', 100) } },
            _leader.Token);
        Assert.EndsWith("\"settings\":{\"attributes\":{\"description\":\"Hello\"}}}", Assert.Single(heard));
    }

    /// <summary>A name stands in other people's lists: it can be seen there, and turns nothing around.</summary>
    [Theory]
    [InlineData("\u200b", "INVALID_PARAMETERS")]
    [InlineData("\u202eabc", "INVALID_PARAMETERS")]
    [InlineData("\ud83d\udc69\u200d\ud83d\ude80 Pips", "OK")]
    public void ANameCanBeRead(string name, string expected) =>
        Assert.Equal(expected, Say(Ask("PUT", Path("attributes"), new JsonMap { ["name"] = name }, _leader.Token)));

    [Fact]
    public void GuildsAreFoundByTheirNames()
    {
        Create(_other, "Pippins");
        Create(Register(), "Stems");
        Assert.Equal(["Pips", "Pippins"], Search("search=PIP&limit=5"));
        Assert.Equal(["Pippins"], Search("search=pip&limit=5&offset=1"));
        Assert.Equal(3, Search("search=*").Count);
        Assert.Empty(Search("search=%27%20OR%201=1%20--"));

        List<string> Search(string query) => ((JsonList)Data(Ask("GET", $"{Root}guild/search?{query}", null, _other.Token))["resultSet"])
            .ConvertAll(static guild => (string)((JsonMap)((JsonMap)guild)["attributes"])["name"]);
    }

    private string Create((string Id, string Token) player, string name) =>
        (string)Data(Ask("POST", Root + "guild", new JsonMap { ["creatorPlayerId"] = player.Id, ["name"] = name }, player.Token))["guildId"];

    private string Path(string rest) => $"{Root}guild/{_guild}/{rest}".TrimEnd('/');

    private List<(string Id, List<string> Roles)> Members() => ((JsonList)Data(Ask("GET", Path("members"), null, _other.Token))["members"])
        .ConvertAll(static member => ((string)((JsonMap)member)["playerId"], OrvaneUtil.GetList<string>((JsonMap)member, "roles")!));

    private static JsonMap Data(Orvane.Publishing.PublisherReply reply) => (JsonMap)Read(reply)["data"];

    private static string Say(Orvane.Publishing.PublisherReply reply) => reply.Headers.GetValueOrDefault("ERROR-CATEGORY") ?? (string)Read(reply)["code"];
}
