/*
 * Checks GuildsService from both ends: which HTTP request a call becomes, and which result an
 * answer becomes. A ScriptedCarrier takes the place of the web client's request factory, records
 * requests in Questions and gives back what a test has set with Answer. The ServiceClient and
 * OstelWebClient between them are the real ones, so paths, bodies, headers and parsing are tested
 * together. A test of an answer sets it before the call, because End then ticks the stage only a
 * few times and expects a finished task.
 */
using System.Text;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Guilds;
using Stage.Tests;
using Xunit;

namespace Tests;

public class GuildsServiceTests : StageTest
{
    private static readonly GuildId _guild = new(5);
    /// <summary>
    /// Differs from player 3, to whom ACallIsOneRequest gives the session, so the expected paths
    /// tell a player passed as an argument from the one taken out of the session.
    /// </summary>
    private static readonly Pid _player = new(8);

    private readonly ScriptedCarrier _carrier = new();
    private readonly ServiceClient _client;
    private readonly GuildsService _guilds;

    public GuildsServiceTests()
    {
        var web = new OstelWebClient(new NetSettings.Builder().Build()) { CreateOstelWebRequestProxy = _carrier.Create };
        _client = new ServiceClient(web, new ServicesSettings.Builder { OrvaneAppId = "7", OrvaneServiceUrl = "http://here/" }.Build());
        _guilds = new GuildsService(_client);
    }

    /// <summary>
    /// Each row holds a request, written as verb, path with query and body, and the call that must
    /// produce it. The lambdas get the service as an argument because this static property is read
    /// without a test instance. Some rows fix less obvious rules: an empty description is left out
    /// when a guild is created but sent when it is updated, an empty search asks for "*", and "a
    /// &amp;b" is escaped as a+%26b. RecommendedGuilds names no player and so uses the session's
    /// player 3.
    /// </summary>
    public static TheoryData<string, Func<GuildsService, Task>> Calls => new()
    {
        { "GET player/8", static guilds => guilds.PlayerGet(_player) },
        { "GET player/8?addition=presence", static guilds => guilds.PlayerGet(_player, true) },
        { "POST batch/player?addition=presence [\"8\",\"9\"]", static guilds => guilds.PlayerGet([_player, new Pid(9)], true) },
        { "POST guild?locales=en,fr&addition=locale {\"creatorPlayerId\":\"8\",\"name\":\"Pips\"}", static guilds =>
            guilds.GuildCreate(
                new GuildCreateParameters(_player, "Pips") { Locales = ["en", "fr"], Description = "" }, new GuildAdditionOptions(true, false)) },
        { "PUT guild/5/attributes {\"attributes\":{\"description\":\"\"},\"meta\":{}}", static guilds =>
            guilds.GuildUpdate(_guild, new GuildUpdateParameters { Attributes = new() { Description = "" }, Meta = [] }) },
        { "GET guild/5/full?addition=member_meta", static guilds => guilds.GuildGetFull(_guild, addMemberMeta: true) },
        { "GET guild/search?search=*", static guilds => guilds.Search("") },
        { "GET guild/search?search=a+%26b&limit=20&customFields=%7B%22open%22%3A%22true%22%7D&sortFields=%5B%7B%22count%22%3A%22DESC%22%7D%5D", static guilds =>
            guilds.Search(
                "a &b", 20, customFields: new Dictionary<string, string> { ["open"] = "true" }, sortFields: [new("count", GuildFieldSort.Descending)]) },
        { "POST player/3/recommendation/guild?offset=10 {\"context\":{}}", static guilds => guilds.RecommendedGuilds(offset: 10) },
        { "GET guild/attributes/validate?alias=a%3Fb&locales=en", static guilds => guilds.ValidateGuildAttributes(null, "a?b", null, ["en"]) },
        { "PUT guild/5/request/player/8 {}", static guilds => guilds.PlayerRequestGuild(_player, _guild) },
        { "POST player/8/invite/guild/5 {\"action\":\"decline\"}", static guilds => guilds.PlayerInviteRespond(_player, _guild, false) },
        { "GET guild/5/members/roles/MEMBER,LEADER", static guilds => guilds.GuildMembers(_guild, GuildRole.Member | GuildRole.Leader) },
        { "GET guild/5/members", static guilds => guilds.GuildMembers(_guild) },
        { "PUT guild/5/members/player/8/role/OWNER {}", static guilds => guilds.MemberRoleAdd(_guild, _player, GuildRole.Owner) },
        { "GET guild/5/meta/a,b%2Fc", static guilds => guilds.GuildMetaGet(_guild, new HashSet<string> { "a", "b/c" }) },
        {
            "PATCH guild/5/meta [{\"op\":\"add\",\"path\":\"/gr/8\",\"value\":120}]",
            static guilds => guilds.GuildMetaPatch(_guild, [new JsonPatchOperationAdd("/gr/8", new JsonFragment("120"))]) },
        {
            "PUT player/8/guild/5/currencies {\"gum\":2}",
            static guilds => guilds.MemberCurrenciesUpdate(_guild, _player, new Dictionary<string, int> { ["gum"] = 2 }) },
        {
            "POST guild/5/currencies/transaction [{\"name\":\"gum\",\"amount\":-2}]",
            static guilds => guilds.GuildCurrenciesTransaction(_guild, [new GuildCurrencyTransaction("gum", -2)]) },
    };

    /// <summary>
    /// The rows contain delegates, which xUnit can't serialize, so they are enumerated when the
    /// test runs and not at discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Calls), DisableDiscoveryEnumeration = true)]
    public void ACallIsOneRequest(string expected, Func<GuildsService, Task> call)
    {
        var session = new ServiceSession("pw", new Qid(3), Snid.Anonymous, new Snuid("u"));
        session.SetPlayerId(new Pid(3));
        session.SetToken("token", DateTime.MaxValue);
        _client.SetSession(session);
        // Neither awaited nor followed by a tick: the request must have reached the carrier before
        // the call returns, and no answer is needed.
        call(_guilds);
        var question = Assert.Single(_carrier.Questions);
        var body = question.Body == null ? "" : " " + Encoding.UTF8.GetString(question.Body);
        // The prefix is replaced by the blank between verb and path. A body adds a second blank,
        // so a request without one ("GET guild/5/members") differs from one with an empty object
        // ("... {}").
        Assert.Equal(expected, question.Verb + question.Url.Replace("http://here/guilds/v3/app/7/", " ") + body);
        // A request without a body must carry no Content-Type; GetValueOrDefault gives null for
        // the absent header.
        Assert.Equal(
            question.Verb == "PATCH" ? "application/json-patch+json" : question.Body == null ? null : "application/json",
            question.Headers.GetValueOrDefault("Content-Type"));
    }

    /// <summary>
    /// The calls run while the array is built, each ended before the next begins. Results of
    /// different value types fit into one array because ErrorInfo is read through their common
    /// base, Result.
    /// </summary>
    [Fact]
    public void WhatCantBeAskedIsRefusedAtOnce()
    {
        (string Expected, Result Result)[] refused =
        [
            ("GuildCreateParameters cannot be null", End(_guilds.GuildCreate(null))),
            ("playerIds cannot be null", End(_guilds.GetGuildIds(null))),
            ("playerIds cannot be empty", End(_guilds.GetGuildIds([]))),
            ("role cannot be null or empty", End(_guilds.MemberRoleAdd(_guild, _player, ""))),
            ("metaNames cannot be null or empty", End(_guilds.GuildMetaDelete(_guild, new HashSet<string>()))),
            ("meta names cannot be null or empty", End(_guilds.MemberMetaDelete(_guild, _player, null))),
            ("At least one of name/alias/description should be present", End(_guilds.ValidateGuildAttributes(null, null, null, null))),
        ];
        Assert.All(refused, static call =>
            Assert.Equal((call.Expected, GuildError.InvalidParameters), (call.Result.ErrorInfo!.Message, call.Result.ErrorInfo.Error)));
        // End has ticked the stage after each call, so a request that was merely delayed would
        // show up here too.
        Assert.Empty(_carrier.Questions);
    }

    [Fact]
    public void AWholeGuildIsRead()
    {
        Answer(
            """
            {"guildId":" 05 ","guild":{"guildId":"5","meta":{"badge":3},"currencies":null,"attributes":{"name":"Pips","inviteStatus":"CLOSED","memberCount":1,"lastUpdated":86400000}},
             "members":{"memberCount":1,"members":[{"playerId":"8","roles":["LEADER",null,"MEMBER","cook"],"joinDate":86400,"memberMeta":{"score":2},"player":{"meta":null}}]}}
            """);
        // The answer mixes odd but acceptable input: the id " 05 " is read as 5, and null is
        // accepted for the currencies, for a role and for the player's meta.
        var guild = End(_guilds.GuildGetFull(_guild)).SuccessValue!;
        Assert.Equal(
            (_guild, "Pips", GuildInviteStatus.Closed, 3.0), (guild.GuildId, guild.Attributes!.Name, guild.Attributes.InviteStatus, guild.Meta!["badge"]));
        var member = guild.Members![_player];
        // Roles keeps just the names known to GuildRole, as flags. CustomRoles keeps every text in
        // the order of the answer, the known ones included; the null entry is dropped from both.
        Assert.Equal(GuildRole.Leader | GuildRole.Member, member.Roles);
        Assert.Equal(["LEADER", "MEMBER", "cook"], member.CustomRoles!);
        // lastUpdated is in milliseconds (86400000) and joinDate in seconds (86400), so both mean
        // one day after the Unix epoch.
        Assert.Equal(guild.Attributes.LastUpdated, member.JoinDate);
        // Writing is no mirror of reading: MEMBER comes before LEADER, "cook" and the member's
        // meta are left out, and the date goes back to seconds.
        Assert.Equal("{\"roles\":[\"MEMBER\",\"LEADER\"],\"joinDate\":86400,\"playerId\":\"8\"}", member.ToString());
    }

    /// <summary>
    /// One field of the wrong kind spoils the whole answer: a number as id, null as the guild's
    /// meta, or a text as count. Null isn't judged alike everywhere, since AWholeGuildIsRead
    /// accepts it for the currencies.
    /// </summary>
    [Theory]
    [InlineData("{\"guildId\":5}")] // ids are texts
    [InlineData("{\"guildId\":\"5\",\"meta\":null}")]
    [InlineData("{\"attributes\":{\"memberCount\":\"1\"}}")]
    public void AnAnswerIsReadWholeOrNotAtAll(string data)
    {
        Answer(data);
        Assert.Equal((GuildError.Unknown, "An exception occurred while parsing the response."), Tell(End(_guilds.GuildGet(_guild))));
    }

    /// <summary>
    /// A known category makes an error even of status 200. In the second row EXCEPTION is found in
    /// the message and wins over the category, so both headers are searched. Without the headers
    /// the status is left to decide, and 503 becomes Internal.
    /// </summary>
    [Theory]
    [InlineData(200, "GUILD_IS_FULL", "", GuildError.GuildIsFull)]
    [InlineData(403, "GUILD_NOT_FOUND", "an EXCEPTION", GuildError.Exception)] // the first in the list decides
    [InlineData(403, "SOMETHING", "else", GuildError.Unknown)]
    [InlineData(503, null, null, GuildError.Internal)]
    public void ErrorsStandInTheHeaders(int status, string? category, string? message, GuildError expected)
    {
        // The message may be null only where the category is, and then neither header is sent.
        _carrier.Answer(
            status, "{}", status < 400 ? null : $"HTTP/1.1 {status}", category == null ? [] : [("ERROR-CATEGORY", category), ("ERROR-MESSAGE", message!)]);
        Assert.Equal(expected, End(_guilds.GuildDelete(_guild)).ErrorValue);
    }

    /// <summary>
    /// Only the status "success" together with a known code gives a value; null stands for a failed
    /// result in the other two rows.
    /// </summary>
    [Theory]
    [InlineData("success", "REQUEST_JOIN_CLOSED_GUILD_CREATED", RequestJoinGuildResponseCode.RequestJoinClosedGuildCreated)]
    [InlineData("success", "OTHER", null)]
    [InlineData("fail", "REQUEST_JOIN_CLOSED_GUILD_CREATED", null)]
    public void AWishToJoinIsAnsweredByItsCode(string status, string code, RequestJoinGuildResponseCode? expected)
    {
        // Set on the carrier directly, because here the code itself is the content and there is no
        // "data" for Answer to wrap.
        _carrier.Answer(200, $$"""{"code":"{{code}}","status":"{{status}}"}""");
        var result = End(_guilds.PlayerRequestGuild(_player, _guild));
        Assert.Equal(expected, result.IsSuccessful ? result.SuccessValue : null);
    }

    [Fact]
    public void InvitationsAreReadInTheirOrder()
    {
        // The first invitation names no inviter, which is read as null, and the second has an
        // unknown field "x" whose array must be skipped without harm.
        Answer("""{"invites":[{"playerId":"7","createdTimestamp":100},{"playerId":"8","createdTimestamp":200,"inviterId":"7","x":[1]}]}""");
        var invites = End(_guilds.GuildInvitesSentFull(_guild)).SuccessValue!;
        Assert.Equal([(7, 100, null), (8, 200, "7")], invites.Select(static invite => (invite.Id.Value, invite.CreatedTimestamp, invite.InviterPlayerId)));

        // Without createdTimestamp an invitation can't be read, and the whole list fails with it.
        Answer("""{"invites":[{"playerId":"7"}]}""");
        Assert.Equal(GuildError.Unknown, End(_guilds.GuildInvitesSentFull(_guild)).ErrorValue);
    }

    /// <summary>
    /// Puts the data into the envelope of a successful answer. The text goes in as it is, so it has
    /// to be valid JSON itself.
    /// </summary>
    private void Answer(string data) => _carrier.Answer(200, $$"""{"data":{{data}},"code":"OK","status":"success","message":""}""");

    private static (GuildError, string?) Tell(Result<GuildBlob?, GuildError> result) => (result.ErrorValue, result.ErrorInfo!.Message);

    /// <summary>
    /// Ticks the stage so that a pending answer can arrive, then checks for completion before
    /// reading Result. A task that hangs therefore fails the test at once, where Result alone would
    /// block the thread that has to tick.
    /// </summary>
    private T End<T>(Task<T> task)
    {
        Tick(3);
        Assert.True(task.IsCompleted);
        return task.Result;
    }
}
