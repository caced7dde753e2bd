using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <content>
/// Where so many compete with each other, everybody has a seat in a group, beside people of his tier as long as there are some. The publisher's own
/// players take the seats that are left. A group is called after whoever came first.
/// </content>
public sealed partial class Boards
{
    private const int MostInList = 500;
    private const int MostGroupsOfMates = 10; // a game has one or two; all who are in them are looked at

    /// <summary>All who stand on a board, or in one group of it, the best first: people as they were written down, the others as they play.</summary>
    internal List<Score> Standings(Call call, string board, long round, long group, string tier)
    {
        var plan = PlanOf(board);
        var people = plan.Places == 0
            ? call.Database.Rows(
                "SELECT * FROM scores WHERE board = $0 AND period = $1 AND ($2 = '' OR tier = $2) ORDER BY score DESC, id LIMIT $3", ReadScore,
                board, round, tier, MostInList)
            : call.Database.Rows(
                "SELECT scores.* FROM scores JOIN seats USING (board, period, id) WHERE board = $0 AND period = $1 AND bucket = $2 AND seats.tier = $3",
                ReadScore, board, round, group, tier);
        var known = people.Select(static score => score.Player).ToHashSet();
        var free = plan.Places == 0 ? int.MaxValue : Math.Max(0, plan.Places - people.Count);
        var rivals = free == 0 ? [] : call.Company.Rivals(plan, board, round, group, tier, plan.Places); // some may have a place here already
        return [.. people.Concat(rivals.Where(rival => !known.Contains(rival.Player)).Take(free))
            .OrderByDescending(static score => score.Value).ThenBy(static score => score.Player)];
    }

    /// <summary>Which group somebody is in; 0 where there are none, or he isn't there.</summary>
    internal static long GroupOf(Call call, string board, long round, long id) =>
        call.Database.Value<long>("SELECT bucket FROM seats WHERE board = $0 AND period = $1 AND id = $2", board, round, id);

    /// <summary>Those beside whom he plays now, where a group plays together.</summary>
    internal IEnumerable<long> MatesOf(Call call) => call.Database
        .Rows(
            "SELECT board, period, bucket, tier FROM seats WHERE id = $0",
            static row => (Board: row.GetString(0), Round: row.GetInt64(1), Group: row.GetInt64(2), Tier: row.GetString(3)),
            call.Player)
        .Where(seat => PlanOf(seat.Board) is { AreMates: true } plan && plan.RoundAt(call.Now) == seat.Round).Take(MostGroupsOfMates)
        .SelectMany(seat => Standings(call, seat.Board, seat.Round, seat.Group, seat.Tier))
        .Select(static score => score.Player)
        .Where(player => player != call.Player);

    /// <summary>What a whole team has, the publisher's own players included.</summary>
    internal long? TeamScore(Call call, string board, long begin, string tier, long group)
    {
        var plan = PlanOf(board);
        return plan.HasTeams ? Standings(call, board, plan.RoundAt(begin), group, tier).Aggregate(0L, static (sum, score) => Add(sum, score.Value)) : null;
    }

    /// <summary>The board on which teams compete; null when there is none.</summary>
    internal string? TeamBoard => Plans.Values.FirstOrDefault(static plan => plan.HasTeams)?.Name;

    /// <summary>What a squad has won altogether stands on that board, too.</summary>
    internal void KeepTotal(Call call, string board, long guild) =>
        Keep(call, new Score(board, 0, guild, TrophiesOf(call.Database, guild), DescribeSquad(call.Database, guild), ""));

    /// <summary>A squad stands in the week's race with what it has gathered before anybody counted.</summary>
    internal void BeginRace(Call call, long guild, long crowns)
    {
        var race = PlanOfRace;
        if (crowns > 0 && Find(call, race.Name, race.RoundAt(call.Now), guild) == null)
            Keep(call, new Score(race.Name, race.RoundAt(call.Now), guild, crowns, DescribeSquad(call.Database, guild), race.Tier));
    }

    /// <summary>Whoever looks for himself stands there from then on, if only with nothing.</summary>
    private Score? Enter(Call call, string board, long round, long id)
    {
        if (Find(call, board, round, id) is { } known) return known;
        var plan = PlanOf(board);
        if (plan.Places == 0 || round != plan.RoundAt(call.Now) || !IsOwner(call, id)) return null;
        var tier = call.Database.Value<string>(
            "SELECT tier FROM scores WHERE board = $0 AND id = $1 ORDER BY period DESC LIMIT 1", board, id) is { Length: > 0 } last
            ? last
            : plan.Tier;
        Keep(call, new Score(board, round, id, 0, plan.IsOfSquads ? DescribeSquad(call.Database, id) : "", tier));
        return Find(call, board, round, id);
    }

    private void Keep(Call call, Score score)
    {
        DemandBoard(call.Database, score);
        call.Database.Run(
            "INSERT OR REPLACE INTO scores VALUES ($0, $1, $2, $3, $4, $5)", score.Board, score.Period, score.Player, score.Value, score.Extra, score.Tier);
        var plan = PlanOf(score.Board);
        if (plan.Places == 0) return;
        var seated = call.Database.Rows(
            "SELECT tier FROM seats WHERE board = $0 AND period = $1 AND id = $2", static row => row.GetString(0), score.Board, score.Period, score.Player);
        if (seated is [var tier] && tier == score.Tier) return;
        var group = call.Database.Value<long?>(
            $"""
            SELECT bucket FROM seats WHERE board = $0 AND period = $1 AND id <> $4 {(plan.HasTeams ? "" : "AND tier = $2")}
            GROUP BY bucket HAVING SUM(tier = $2) < $3 ORDER BY SUM(tier = $2) DESC, bucket LIMIT 1
            """,
            score.Board, score.Period, score.Tier, plan.Places, score.Player) ?? score.Player;
        call.Database.Run("INSERT OR REPLACE INTO seats VALUES ($0, $1, $2, $3, $4)", score.Board, score.Period, score.Player, score.Tier, group);
    }

    /// <summary>How a squad shows itself on boards. Its members can't claim anything else.</summary>
    internal static string DescribeSquad(Database database, long guild)
    {
        var face = database.Rows(
            "SELECT name, meta, (SELECT COUNT(*) FROM members WHERE guild = id) FROM guilds WHERE id = $0",
            static row => (Name: row.GetString(0), Notes: (JsonMap)Json.Deserialize(row.GetString(1))!, Members: row.GetInt64(2)), guild).Single();
        var shown = new JsonMap { ["dn"] = face.Name, ["ii"] = Whole("badge"), ["mc"] = face.Members, ["gt"] = Whole(Guilds.Trophies) };
        if (face.Notes.ContainsKey(Company.Mark)) shown[Company.Mark] = true;
        return Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(Json.Serialize(shown)!));

        long Whole(string name) => face.Notes.GetValueOrDefault(name) as long? ?? 0;
    }
}
