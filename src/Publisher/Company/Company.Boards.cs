using System.Text;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <content>
/// Their places on boards. Where few people compete, some of them play along: as well as those people do, each in his own measure, and never to hold
/// anybody's place once there are enough people.
/// </content>
public sealed partial class Company
{
    private const int Field = 20;
    private const double ActiveHoursInDay = 7;

    /// <summary>How much more than the people there they make in a day if those do nothing: a board stands still for nobody.</summary>
    private const double OwnDrive = 0.2;
    private const double OwnDriveWithoutEnd = 0.01;

    private sealed record Standing(long Id, long Score, string Tier);

    private void Play(string board, long periodsAgo, long person)
    {
        var period = boards.PeriodOf(board, publisher.Now) - periodsAgo;
        var length = boards.Seconds(board);
        var now = length > 0 ? Math.Min(publisher.Now, (period + 1) * length - 1) : publisher.Now;
        var known = publisher.Database.Rows(
            "SELECT began, until, score FROM company_boards WHERE board = $0 AND period = $1", static row => (Began: row.GetInt64(0), Until: row.GetInt64(1), Score: row.GetInt64(2)), board, period);
        if (known is [var last] && now / SecondsOfHour == last.Until / SecondsOfHour) return;

        var all = publisher.Database.Rows(
            "SELECT id, score, tier FROM scores WHERE board = $0 AND period = $1 ORDER BY score DESC, id LIMIT 500", static row => new Standing(row.GetInt64(0), row.GetInt64(1), row.GetString(2)), board, period);
        var rivals = all.FindAll(standing => IsRival(standing.Id));
        var people = all.FindAll(standing => !IsRival(standing.Id));
        if (people.Count == 0) return;
        var middle = people[people.Count / 2];
        if (known is [var before])
        {
            var days = Math.Max(1, (now - before.Began) / (double)SecondsOfDay);
            var pace = Math.Max(0, middle.Score - before.Score) / days + before.Score * (length > 0 ? OwnDrive : OwnDriveWithoutEnd);
            foreach (var rival in rivals) Advance(rival, pace / ActiveHoursInDay, before.Until);
            publisher.Database.Run("UPDATE company_boards SET until = $2 WHERE board = $0 AND period = $1", board, period, now);
        }
        else
        {
            if (now < publisher.Now) return; // it is over, and they weren't there
            publisher.Database.Run("INSERT INTO company_boards VALUES ($0, $1, $2, $2, $3)", board, period, now, middle.Score);
            foreach (var id in WhoPlays(middle.Id, person, Draw.Number(board) + period).Where(id => !rivals.Exists(rival => rival.Id == id)).Take(Field - people.Count - rivals.Count))
                Write(new Standing(id, 0, middle.Tier), (long)(middle.Score * Measure(id)) + Draw.Between(0, 3, (long)Question.Rival, id));
        }
        foreach (var rival in rivals.Skip(Math.Max(0, Field - people.Count))) Ask(ActorOf(rival.Id), now, "DELETE", PathOf(rival.Id), new JsonMap());

        void Advance(Standing rival, double pace, long since)
        {
            var actor = ActorOf(rival.Id);
            var gain = 0L;
            for (var hour = since / SecondsOfHour + 1; hour <= now / SecondsOfHour; hour++)
                if (Draw.Of((long)Question.Score, actor, hour) < Activity(actor, hour)) gain += (long)(pace * Measure(rival.Id) + Draw.Of(actor, hour)); // the fraction is a chance
            if (gain > 0) Write(rival, rival.Score + gain);
        }

        void Write(Standing rival, long score)
        {
            var actor = ActorOf(rival.Id);
            if (actor != rival.Id && length == 0) Ask(actor, now, "PUT", $"{GuildRoot}guild/{rival.Id}/meta", new JsonMap { ["trophies"] = score }); // the board without an end is about them
            Ask(actor, now, "PUT", PathOf(rival.Id), new JsonMap { ["score"] = score, ["extra"] = DescribeRival(rival.Id, score), ["tier"] = rival.Tier });
        }

        string PathOf(long id) => $"{BoardRoot}leaderboard/{Uri.EscapeDataString(board)}/id/{id}";

        double Measure(long id) => 0.5 + 1.1 * Draw.Of((long)Question.Rival, id, Draw.Number(board), period);
    }

    /// <summary>On a board of squads those play that are theirs alone.</summary>
    private IEnumerable<long> WhoPlays(long alike, long person, long seed)
    {
        var cast = CastOf(person);
        Found(cast);
        var all = alike >= Accounts.FirstId ? cast.Players : cast.Squads.Select(squad => publisher.Database.Value<long>("SELECT id FROM guilds WHERE name = $0", squad.Name)).Where(IsRival);
        foreach (var id in all.OrderBy(id => Draw.Of(id, seed)))
        {
            if (IsOne(id)) Introduce(cast, id, LevelOf(id, 1));
            yield return id;
        }
    }

    private bool IsRival(long id) => IsOne(id) || (id < FirstId && Guilds.MembersOf(publisher.Database, id) is { Count: > 0 } members && members.TrueForAll(IsOne));

    /// <summary>Who writes the score down: himself, or the first of the squad.</summary>
    private long ActorOf(long id) => IsOne(id) ? id : Guilds.MembersOf(publisher.Database, id)[0];

    /// <summary>Name and picture, as the boards of players and those of squads have them.</summary>
    private string DescribeRival(long id, long score)
    {
        var face = IsOne(id)
            ? new JsonMap { ["dn"] = NameOf(id) }
            : publisher.Database.Rows(
                "SELECT name, IFNULL(json_extract(meta, '$.badge'), 0), (SELECT COUNT(*) FROM members WHERE guild = id) FROM guilds WHERE id = $0",
                row => new JsonMap { ["dn"] = row.GetString(0), ["ii"] = row.GetInt64(1), ["mc"] = row.GetInt64(2), ["gt"] = score }, id).Single();
        face[Mark] = true;
        return Convert.ToBase64String(Encoding.UTF8.GetBytes(Json.Serialize(face)!));
    }
}
