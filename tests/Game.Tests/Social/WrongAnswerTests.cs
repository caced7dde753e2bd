using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Stage;
using Xunit;

namespace Tests;

/// <summary>
/// Somebody's server answers whatever it likes: nothing, too much, or something else. The evening goes on, and so does everything else after the next
/// right answer.
/// </summary>
public class WrongAnswerTests : SyncTest
{
    private const int TicksUntilAllIsAskedAgain = 3700;

    private static readonly string[] _ways = ["nothing", "{}", "[]", "most", "least", "negative", "long", "odd", "null", "missing", "anything"];
    private static readonly object _gone = new();

    private readonly FixedTime _clock = new() { Now = new DateTimeOffset(2026, 5, 7, 12, 0, 0, TimeSpan.Zero) };
    private readonly Dictionary<string, int> _asked = [];
    private Random _random = new(0);
    private bool _lies;
    private int _seed;

    private static SquadsManager Squads => SquadsManager.Instance!;

    protected override void Prepare()
    {
        WallClock.Provider = _clock;
        Packages.Init();
        Packages.Net!.WebClient.RewriteHook = request =>
        {
            // The others are whom they are.
            if (!_lies || request.Url!.Contains("playerId/", StringComparison.Ordinal) || request.Url.Contains("qids/", StringComparison.Ordinal)) return;
            request.HoldCompletion = true;
            MainThread.Post(() => Answer((OstelWebRequest)request));
        };
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(8)]
    public void WrongAnswersCostAnswersAndNothingElse(int seed)
    {
        _seed = seed;
        Start("one", 30);
        Await(static () => GlobalHelper.IsOnline);
        SocialManager.Instance!.Connect();
        Await(static () => World.Get<IncentiveDialog>() != null);
        JXUIManager.Instance!.ForceCloseAllDialogs();
        IReadOnlyList<Orvane.Qkit.Services.Guilds.GuildBlob?>? found = null;
        SquadsManager.GetRecommendedGuilds(squads => found = squads);
        Await(() => found != null);
        Squads.TryJoinGuild(found![0]!, null, static _ => { });
        Await(static () => Squads.SquadsMember != null);
        JXGameManager.SaveUserBlobImmediate(true);

        _lies = true;
        Start("one");
        PlayADay();
        _clock.Now += TimeSpan.FromDays(6); // rounds have ended
        Start("one");
        PlayADay();
        _lies = false;
        Start("one");
        Host.Run(TicksUntilAllIsAskedAgain);
        Assert.Equal(JXCloudSyncV2.SyncResult.Uploaded, Sync());
        Assert.Equal(
            (true, 12, 12, true), (GlobalHelper.IsOnline, Squads.SquadsMembers?.Count, SocialManager.AppUserFriends.Count, Squads.CacheMessages.Count > 0));
        // These say that a list didn't come.
        Assert.DoesNotContain(TakeErrors(), static error => !error.Contains("from GetLeaderboardData", StringComparison.Ordinal));
    }

    private void PlayADay()
    {
        GoHome();
        EventSteps.Begin([.. JXProtoDatabase.GetDataByType<ProtoEventInstance>(false)!.Keys]);
        foreach (var kind in EventManager.Instance!.GetAllEventManagers()) kind.GetState()?.StartEventIfEligible();
        JXGameManager.CloudSyncNow();
        Squads.SendAskLivesMessage();
        Squads.UpdateGlobalLeaderboard();
        Look(Squads.ShowOwnPage);
        Look(static () => Dialogs.OpenOnce(new CreateJoinSquadsDialog()));
        Look(static () => SquadsManager.ShowProfile(3));
        foreach (var tab in Enum.GetValues<SquadsMainDialog.Tab>()) Look(() => Squads.ShowEventMainDialog(tab));
        foreach (var member in Squads.SquadsMembers?.Take(2).ToArray() ?? []) Look(() => PlayerProfileManager.ShowRichProfile(member.PlayerId));
        Look(static () => Dialogs.Open(new InboxDialog()));
        IncentivizedLinksManager.ParseCampaign("marzelmatch://reward?campaign=spring&src=mail");
        Host.Run(TicksUntilAllIsAskedAgain);
        foreach (var kind in EventManager.Instance!.GetAllEventManagers().Where(static kind => kind.IsAtHome)) Look(kind.OpenFromHome);
    }

    private void Look(Action open)
    {
        open();
        Host.Run(60);
        JXUIManager.Instance!.ForceCloseAllDialogs();
        Host.Run(20);
    }

    /// <summary>The right answer is there, and another one takes its place.</summary>
    private void Answer(OstelWebRequest request)
    {
        if (request.WrappedRequest is not { } carried) return;
        if (carried.DownloadProgress < 1)
        {
            MainThread.Post(() => Answer(request));
            return;
        }

        var call = new string([.. request.Url!.Where(char.IsLetter)]);
        var times = _asked[call] = _asked.GetValueOrDefault(call) + 1;
        _random = new Random(call.Sum(static letter => letter) + times + _seed);
        var way = _ways[_random.Next(_ways.Length)];
        var wrong = carried.DownloadedText is not { Length: > 0 } right || right[0] is not ('{' or '[') ? carried.DownloadedText : way switch
        {
            "nothing" => "",
            "{}" or "[]" => way,
            _ => Json.Serialize(Twist(Json.Deserialize(right), way))!,
        };
        request.HoldCompletion = false;
        carried.FakeResponse(carried.Error, carried.ResponseHeaders, wrong);
    }

    private object? Twist(object? value, string way)
    {
        var (twisted, isHit) = (value, _random.Next(6) == 0);
        if (value is JsonMap map)
            twisted = new JsonMap(map.Select(one => KeyValuePair.Create(one.Key, Twist(one.Value, way)!)).Where(static one => one.Value != _gone));
        else if (value is JsonList list) twisted = list.Select(one => Twist(one, way)).Where(static one => one != _gone).ToList();
        return (way, value) switch
        {
            ("most", long or double) => long.MaxValue,
            ("least", long or double) => long.MinValue,
            ("negative", long or double) => -1L,
            ("long", string text) => text + new string('W', 100_000),
            ("odd", string text) => text + "\u202e{0}{name}\u0007\n<b>",
            ("null", _) when isHit => null,
            ("missing", _) when isHit => _gone,
            ("anything", _) when isHit =>
                _random.Next(7) switch { 0 => new JsonMap(), 1 => new JsonList(), 2 => long.MaxValue, 3 => "", 4 => 1e300, 5 => true, _ => "x" },
            _ => twisted,
        };
    }
}
