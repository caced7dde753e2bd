using System.Text;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>
/// The publisher's own players, who keep people company: they found squads, talk, help and score. They do it by the same calls as people, with the
/// same rights, and make room for them. Nothing of it runs while nobody looks: what they did meanwhile is made up for when somebody asks. Whatever
/// they leave behind is marked with <see cref="Mark"/>, so that the game can say who they are.
/// </summary>
public sealed partial class Company(Publisher publisher, Boards boards) : PublisherService
{
    public const string Mark = "computer";

    /// <summary>Below those of people, far above those of guilds.</summary>
    internal const long FirstId = 1_000_000;

    private const string App = "app/1/"; // whose game it is matters to nobody here
    private const string GuildRoot = "guilds/v3/" + App;
    private const string BoardRoot = "leaderboards/v2/" + App;
    private const string StorageRoot = "storage/v1/" + App;
    private const int SecondsBetweenLooks = 10;
    private const int SecondsOfHour = 3600;
    private const int SecondsOfDay = 86400;

    /// <summary>How many of them play in each hour of their day.</summary>
    private static readonly double[] _day = [.05, .02, 0, 0, 0, .02, .1, .25, .3, .25, .25, .3, .4, .35, .25, .25, .3, .4, .5, .7, .8, .7, .45, .2];

    private readonly Dictionary<long, long> _looked = [];
    private Cast[]? _casts;
    private TimeZoneInfo? _zone;
    private bool _isInvited;
    private readonly Dictionary<long, Rest> _resting = [];

    public override string Tables =>
        """
        CREATE TABLE IF NOT EXISTS company_friends (player INTEGER PRIMARY KEY, until INTEGER);
        CREATE TABLE IF NOT EXISTS company_mates (player INTEGER PRIMARY KEY, until INTEGER);
        CREATE TABLE IF NOT EXISTS company_squads (guild INTEGER PRIMARY KEY, until INTEGER, came INTEGER, members INTEGER, said INTEGER);
        """;

    /// <summary>They come when they are asked to.</summary>
    /// <param name="zone">Whose day and night they keep; null for those of this place.</param>
    public void Invite(TimeZoneInfo? zone = null) => (_isInvited, _zone) = (true, zone);

    internal override PersonalTable[] Personal =>
        [new("company_friends", "player", "When computer players last wrote to you"), new("company_mates", "player", "When those you play with last did")];

    public override void AddRoutes(Routes routes)
    {
    }

    internal static bool IsOne(long player) => player is >= FirstId and < Accounts.FirstId;

    /// <summary>A person is about to make this call: what he will see is brought up to now.</summary>
    internal void Attend(PublisherRequest request, long player)
    {
        if (!IsHere) return;
        switch (request.Path)
        {
            case ["guilds", .., "search"] or ["guilds", .., "recommendation", "guild"]:
                Undisturbed(() => Found(CastOf(player)));
                break;
            case ["guilds" or "conversation", ..]:
                Accompany(player);
                break;
            case ["leaderboards", ..] when request.Method == "GET":
                Undisturbed(() => Found(CastOf(player)));
                break;
        }
    }

    /// <summary>A person is there and listens.</summary>
    internal void Accompany(long player)
    {
        if (IsHere && Guilds.GuildOf(publisher.Database, player) is not 0 and var guild && !Rests(guild)) Undisturbed(() => Live(guild), guild);
    }

    private Cast[] Casts => _casts ??= Cast.ReadAll();

    private bool IsHere => _isInvited && !Rests(0);

    private bool Rests(long guild) => !_resting.GetValueOrDefault(guild).IsOver(publisher.Now);

    /// <summary>
    /// Whatever goes wrong among them is no trouble of a person's: it is noted for whoever looks into the publisher's file, and they go home for an hour.
    /// </summary>
    /// <param name="guild">Where only those of one squad have to do with it.</param>
    private void Undisturbed(Action work, long guild = 0)
    {
        var told = publisher.Lines.Waiting;
        try
        {
            publisher.Database.RunPart(work);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            _resting[guild] = new Rest(publisher.Now + SecondsOfHour, SecondsOfHour);
            publisher.Lines.Forget(told);
            publisher.Database.Run(
                "INSERT INTO logs (time, level, record) VALUES ($0, 'company', $1)",
                publisher.Now,
                Json.Serialize(new JsonMap { ["error"] = error.ToString() }));
        }
    }

    /// <summary>What one of them asks at that time; refused like anybody's, he lets it be.</summary>
    private JsonMap? Ask(long player, long time, string method, string target, object? body = null)
    {
        var told = publisher.Lines.Waiting;
        try
        {
            JsonMap? answer = null;
            var request = new PublisherRequest(method, target, null, body == null ? null : Encoding.UTF8.GetBytes(Json.Serialize(body)!));
            publisher.Database.RunPart(() => answer = Json.Deserialize(Encoding.UTF8.GetString(publisher.AnswerAt(time, request, player).Body)) as JsonMap);
            return answer;
        }
        catch (PublisherError)
        {
            publisher.Lines.Forget(told);
            return null;
        }
    }

    /// <summary>Those who speak like this person.</summary>
    private Cast CastOf(long person)
    {
        var language = publisher.Database.Value<string>("SELECT language FROM languages WHERE player = $0", person)
            ?? publisher.Database.Value<string>(
                "SELECT json_extract(value, '$.SummaryData.LanguageLocale') FROM blobs WHERE owner = $0 AND name = 'summary' AND kind = 'blob' AND json_valid(value)",
                Call.Id(person));
        return Speaking(language);
    }

    private Cast Speaking(string? language) =>
        Array.Find(Casts, cast => cast.Locale == language)
            ?? Array.Find(Casts, cast => language?.StartsWith(cast.Language, StringComparison.Ordinal) == true)
            ?? Casts[0];
    internal string NameOf(long member) => Array.Find(Casts, cast => cast.Has(member))!.NameOf(member);

    /// <summary>He has an account and a face from then on.</summary>
    private void Introduce(Cast cast, long member, int level)
    {
        if (publisher.Database.Run("INSERT OR IGNORE INTO accounts VALUES ($0, 24, $1, NULL, NULL)", member, UserOf(member)) == 0) return;
        var face = new JsonMap
        {
            ["SummaryData"] = new JsonMap
            {
                ["FactoryName"] = cast.NameOf(member),
                ["LanguageLocale"] = cast.Locale,
                ["Level"] = Call.Id(level),
                ["Since"] = publisher.Now,
                ["MyAppFriends"] = new JsonList(),
                [Mark] = true
            },
        };
        Ask(
            member, publisher.Now, "POST", $"{StorageRoot}blob/summary/user/{member}",
            new JsonMap { ["payload"] = new JsonMap { ["value"] = Json.Serialize(face)! } });
    }

    /// <summary>How likely he plays in that hour. Some get up early, others stay up.</summary>
    private double Activity(long member, long hour)
    {
        var time = DateTime.UnixEpoch.AddHours(hour);
        return _day[(HourAt(time) + (int)Draw.Between(-2, 2, member) + 24) % 24];
    }

    /// <summary>What the clocks show here.</summary>
    private int HourAt(DateTime time) => (time + (_zone ??= WallClock.Provider.LocalTimeZone).GetUtcOffset(time)).Hour;

    private static IEnumerable<long> HoursBetween(long since, long until)
    {
        for (var hour = since / SecondsOfHour; hour * SecondsOfHour <= until; hour++) yield return hour;
    }
}
