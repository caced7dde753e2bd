using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <content>
/// Those who are somebody's friends in the circle. Most of them play: their levels grow, they send a life now and then, ask for one, and give back what
/// they got. The others begin the day after somebody has invited them.
/// </content>
public sealed partial class Company
{
    private const int FriendsOfOne = 18;
    private const int FriendsWhoPlay = 12;
    private const int Pictures = 12;
    private const int SecondsUntilInvitedPlays = 20 * SecondsOfHour;
    private const int SecondsForALevel = 5 * SecondsOfDay / 2;
    private const double RequestsInActiveHour = 0.02;
    private const int LevelsOfRoom = 12;
    private const int Rooms = 4;

    private static readonly string[] _stickers = ["", "bee", "teapot", "daisy", "kite", "", "umbrella", "mushroom", "cake"];

    /// <summary>As the games number what they send.</summary>
    private enum Gift
    {
        AskForLives,
        LivesReceived,
        MarzelBarReceived = 4,
    }

    internal static string UserOf(long member) => $"{Mark} {member}";

    /// <summary>0 for a name of somebody else.</summary>
    internal static long ReadUser(string user) =>
        user.StartsWith(Mark + " ", StringComparison.OrdinalIgnoreCase)
            && long.TryParse(user.AsSpan(Mark.Length + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var member)
            && IsOne(member)
            ? member
            : 0;

    /// <summary>Drawn by the game itself.</summary>
    internal static string PictureOf(long player) => $"avatar:{Draw.Between(0, Pictures - 1, player)}";

    /// <summary>They speak like him, and are in none of the first squads.</summary>
    internal List<(long Player, bool Plays)> FriendsOf(Call call)
    {
        List<(long, bool)> friends = [];
        if (!IsHere) return friends;
        Undisturbed(() =>
        {
            var cast = CastOf(call.Player);
            Found(cast);
            friends = [.. cast.Players.TakeLast(FriendsOfOne).Select((player, place) => (player, place < FriendsWhoPlay || HasBegun(call, player)))];
        });
        return friends;
    }

    /// <summary>What they have sent him since he last looked, and what comes back for his own gifts.</summary>
    internal void Write(Call call)
    {
        if (!IsHere) return;
        Undisturbed(() =>
        {
            var friends = FriendsOf(call).FindAll(static friend => friend.Plays).ConvertAll(static friend => friend.Player);
            var since = publisher.Database.Value<long?>("SELECT until FROM company_friends WHERE player = $0", call.Player) ?? call.Now;
            publisher.Database.Run("INSERT OR REPLACE INTO company_friends VALUES ($0, $1)", call.Player, call.Now);
            foreach (var hour in HoursBetween(Math.Max(Math.Min(since, call.Now), call.Now - 2 * SecondsOfDay) + 1, call.Now))
            {
                foreach (var friend in friends)
                {
                    if (Draw.Of((long)Question.Need, friend, call.Player, hour) >= Activity(friend, hour) * RequestsInActiveHour
                        || Within(hour, friend) is var time && (time <= since || time > call.Now))
                        continue;
                    Send(call, friend, time, Draw.Of(friend, hour) < 0.3 ? Gift.AskForLives : Gift.LivesReceived, 1);
                }
            }
            Answer(call, friends);
        });
    }

    /// <summary>How one of them shows himself now; what isn't reckoned stands as it was written.</summary>
    internal string DescribeFace(long member, string known)
    {
        if (Json.Deserialize(known) is not JsonMap face || CollectionsUtil.GetDictionary(face, "SummaryData") is not { } summary) return known;
        var level =
            LevelInSquad(member) ?? LevelNow(member, OrvaneUtil.GetOrDefault(summary, "Level", 1), OrvaneUtil.GetOrDefault(summary, "Since", publisher.Now));
        var isAway = member % FriendsWhoPlay == 5; // one of them hasn't been here for long
        var seen = isAway ? publisher.Now - 20 * SecondsOfDay : publisher.Now - Draw.Between(0, 6 * SecondsOfHour, member, publisher.Now / SecondsOfDay);
        var three = (level - 1) * (30 + member % 50) / 100;
        summary["Level"] = Call.Id(level);
        (summary["OneStar"], summary["TwoStars"], summary["ThreeStars"]) = ((level - 1 - three) / 2, level - 1 - three - (level - 1 - three) / 2, three);
        summary["TotalScore"] = (level - 1) * (4000 + member % 3000);
        summary["HighScore"] = level < 2 ? 0 : 9000 + member % 90 * 100 + level * 10;
        summary["HighScoreLevelName"] = level < 2 ? "" : Call.Id(level - 1);
        summary["LastOnlineTimestamp"] = DateTime.UnixEpoch.AddSeconds(seen).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        summary["LastOnlineSeconds"] = seen;
        summary["MinAge"] = 18L;
        summary["Picture"] = PictureOf(member);
        if (_stickers[member % _stickers.Length] is { Length: > 0 } sticker) summary["StickerPicture"] = "sticker-" + sticker;
        var room = Math.Min(Rooms, 1 + (level - 1) / LevelsOfRoom);
        (summary["LastUnlockedZone"], summary["ZoneClearPercentage"]) =
            ($"socketZone_{room:00}", Math.Min(100, (level - 1 - (room - 1) * LevelsOfRoom) * 100 / LevelsOfRoom));
        // Not everybody knows everybody, but who knows somebody is known to him.
        if (Array.Find(Casts, cast => cast.Has(member)) is { } cast)
            summary["MyAppFriends"] = new JsonList(
                cast.Players.TakeLast(FriendsOfOne)
                    .Take(FriendsWhoPlay)
                    .Where(other => other != member && (other + member) % 3 > 0)
                    .Select(static other => (object)other));
        return Json.Serialize(face)!;
    }

    /// <summary>His best score in a level of the journey; null where he hasn't been yet.</summary>
    internal long? ScoreIn(string level, long member)
    {
        if (!int.TryParse(level, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            || LevelToday(member) <= number
            || Stars(number) is not { } best)
            return null;
        return (long)(best * (0.55 + 0.75 * Draw.Of((long)Question.Score, member, number))) / 10 * 10;
    }

    /// <summary>As his page says; 0 for whoever hasn't been introduced.</summary>
    private int LevelToday(long member) =>
        publisher.Database.Value<string>("SELECT value FROM blobs WHERE owner = $0 AND name = 'summary' AND kind = 'blob'", Call.Id(member)) is { } known
            && Json.Deserialize(DescribeFace(member, known)) is JsonMap face
            ? OrvaneUtil.GetOrDefault(CollectionsUtil.GetDictionaryOrDefault(face, "SummaryData"), "Level", 0) : 0;

    private bool HasBegun(Call call, long friend) =>
        call.Database.Value<long>(
            "SELECT COUNT(*) FROM circle_requests WHERE sender = $0 AND receiver = $1 AND time < $2", call.Player, friend,
            call.Now - SecondsUntilInvitedPlays) > 0;

    /// <summary>A life comes back after some minutes, and that ends it. Who was asked for one sends it. Only an invitation stays.</summary>
    private void Answer(Call call, List<long> friends)
    {
        foreach (var (id, friend, sent, data) in publisher.Database.Rows(
            "SELECT id, receiver, time, data FROM circle_requests WHERE sender = $0 AND receiver BETWEEN $1 AND $2",
            static row => (row.GetInt64(0), row.GetInt64(1), row.GetInt64(2), row.GetString(3)),
            call.Player, FirstId, Accounts.FirstId - 1))
        {
            var time = sent + Draw.Between(5 * 60, 30 * 60, friend, id);
            if (time > call.Now
                || !friends.Contains(friend)
                || Json.Deserialize(data) is not JsonMap gift
                || !int.TryParse(OrvaneUtil.GetOrDefault(gift, "inboxItemType", ""), out var kind))
                continue;
            publisher.Database.Run("DELETE FROM circle_requests WHERE id = $0", id);
            if (kind == (int)Gift.AskForLives || OrvaneUtil.GetOrDefault(gift, "pingPongCounter", 0) > 0)
                Send(call, friend, time, kind == (int)Gift.MarzelBarReceived ? Gift.MarzelBarReceived : Gift.LivesReceived, 0);
        }
    }

    private static void Send(Call call, long friend, long time, Gift gift, int bounces) => Friends.Send(call, friend, call.Player, time,
        Json.Serialize(new JsonMap
        {
            ["type"] = "inbox_request",
            ["inboxItemType"] = Call.Id((long)gift),
            ["fromPlayerId"] = Call.Id(friend),
            ["pingPongCounter"] = Call.Id(bounces),
            ["customData"] = "",
        })!);

    /// <summary>Whoever is in a squad comes on by what he wins there; null for whoever is in none.</summary>
    private int? LevelInSquad(long member) => publisher.Database.Value<int?>("SELECT json_extract(meta, '$.level') FROM members WHERE player = $0", member);

    private int LevelNow(long member, int began, long since) =>
        (int)Math.Min(LastLevel, began + Math.Max(0, publisher.Now - since) / (SecondsForALevel + SecondsOfHour * (member % 24)));

    /// <summary>The points of the third star; null for a level that isn't here.</summary>
    private static long? Stars(int level)
    {
        using var stream = typeof(Company).Assembly.GetManifestResourceStream($"levels/level_{level:000}");
        if (stream == null) return null;
        using var reader = new StreamReader(stream);
        var third = reader.ReadToEnd().Split('\n').Where(static line => line.StartsWith("star = ", StringComparison.Ordinal)).ElementAtOrDefault(2);
        return long.TryParse(third?["star = ".Length..], NumberStyles.Integer, CultureInfo.InvariantCulture, out var points) ? points : null;
    }
}
