using System.Text;
using Orvane.Core.JsonUtil;

namespace Orvane.Publishing;

/// <content>
/// Their places on boards. What one of them has at a moment follows from who he is, from the round and from the time alone: nothing is kept, a round that
/// is over stays as it was, and whatever people write there, it moves none of them.
/// </content>
public sealed partial class Company
{
    private const double ActiveHoursInDay = 6.8;
    private const double MoreInNextTier = 0.3;
    private const double Most = 1.2; // of what somebody eager makes in a round
    private const double Least = 0.3; // where others count on him; who plays for himself may hardly come by
    private const int Crowd = 300; // where all compete with all, they are only counted
    private const int CrownsOfStep = 5;

    private readonly Dictionary<(long Guild, long Week), long> _trophies = [];
    private ((string Board, long Round, int Tier, long Time) Of, long[] Scores) _crowd;

    /// <summary>Those who take the seats that are left in a group, or with all their squads on the board where trophies add up.</summary>
    internal List<Boards.Score> Rivals(BoardPlan plan, string board, long round, long group, string tier, int free)
    {
        List<Boards.Score> rivals = [];
        if (IsHere && (plan.Places == 0 ? plan is { IsOfSquads: true, Seconds: 0 } : group != 0 && free > 0))
            Undisturbed(() => rivals = [.. FindRivals(plan, board, round, group, tier, free)]);
        return rivals;
    }

    private IEnumerable<Boards.Score> FindRivals(BoardPlan plan, string board, long round, long group, string tier, int free)
    {
        var cast = CastOf(plan.IsOfSquads ? Guilds.MembersOf(publisher.Database, group).FirstOrDefault() : group);
        if (plan.IsOfSquads)
        {
            foreach (var guild in (plan.Places == 0 ? Casts : [cast]).SelectMany(SquadsOf)
                .OrderBy(guild => Draw.Of((long)Question.Rival, guild, group, round))
                .Take(plan.Places == 0 ? int.MaxValue : free))
            {
                if (guild == group) continue;
                var trophies = Decorate(guild);
                yield return new Boards.Score(
                    board, round, guild, plan.Places == 0 ? trophies : ScoreOf(plan, round, guild, tier),
                    Boards.DescribeSquad(publisher.Database, guild), tier);
            }
            yield break;
        }

        foreach (var player in cast.Players.OrderBy(player => Draw.Of((long)Question.Rival, player, group, round, Draw.Number(tier))).Take(free))
        {
            var face = new JsonMap { ["dn"] = cast.NameOf(player), ["pu"] = PictureOf(player), [Mark] = true };
            yield return new Boards.Score(board, round, player,
                ScoreOf(plan, round, player, tier),
                Convert.ToBase64String(Encoding.UTF8.GetBytes(Json.Serialize(face)!)),
                tier);
        }
    }

    /// <summary>How many of them stand on a board of all besides the people.</summary>
    internal long CountCrowd(BoardPlan plan) => IsHere && plan.IsOfAll ? Crowd : 0;

    /// <summary>How many of those have more.</summary>
    internal long CountBetter(BoardPlan plan, Boards.Score score)
    {
        if (CountCrowd(plan) == 0) return 0;
        var crowd = (plan.Name, score.Period, TierOf(score.Tier), publisher.Now);
        if (_crowd.Of != crowd)
            _crowd = (crowd, [.. Enumerable.Range(0, Crowd).Select(place => ScoreOf(plan, score.Period, FirstId - Crowd + place, score.Tier))]);
        return _crowd.Scores.LongCount(other => other > score.Value);
    }

    /// <summary>What he has made by now: he plays when he is up, some play more than others, and nobody ever loses what he has.</summary>
    private long ScoreOf(BoardPlan plan, long round, long player, string tier)
    {
        if (plan.Seconds == 0) return 0;
        var (begin, end) = (plan.BeginOf(round), Math.Min(publisher.Now, plan.BeginOf(round + 1) - 1));
        var seed = Draw.Number(plan.Name) + round;
        var least = plan.IsOfSquads || plan.HasTeams || plan.AreMates ? Least : 0;
        var step = plan.Makes * (1 + MoreInNextTier * TierOf(tier)) * (least
            + (Most - least) * Draw.Of((long)Question.Rival, player, seed)) / (ActiveHoursInDay * plan.Seconds / SecondsOfDay);
        var score = 0.0;
        foreach (var hour in HoursBetween(begin, end))
        {
            if (Within(hour, player) is var time && time >= begin && time <= end && Draw.Of((long)Question.Score, player, hour, seed) < Activity(player, hour))
                score += step * (0.5 + Draw.Of(player, hour));
        }
        return plan.IsOfSquads ? (long)score / CrownsOfStep * CrownsOfStep : (long)score;
    }

    /// <summary>
    /// What each member of a squad of theirs has brought it this week: together as much as stands on the race's board. Null for one with people in it.
    /// </summary>
    internal JsonMap? CrownsOf(long guild)
    {
        if (!IsHere || !IsTheirs(guild) || boards.PlanOfRace is not { Seconds: > 0 } race) return null;
        Decorate(guild);
        var (members, round) = (Guilds.MembersOf(publisher.Database, guild), race.RoundAt(publisher.Now));
        var crowns = members.ToDictionary(static member => member, static _ => 0L);
        for (var left = ScoreOf(race, round, guild, race.Tier); left > 0; left -= CrownsOfStep)
            crowns[members[(int)Draw.Between(0, members.Count - 1, guild, round, left)]] += CrownsOfStep;
        return new JsonMap(crowns.ToDictionary(static member => Call.Id(member.Key), static object (member) => member.Value));
    }

    /// <summary>The number in "t3_1".</summary>
    private static int TierOf(string tier) =>
        tier.StartsWith('t') && int.TryParse(tier.AsSpan(1).ToString().Split('_')[0], out var number) ? Math.Clamp(number, 0, 20) : 0;

    /// <summary>Those that are theirs alone.</summary>
    private IEnumerable<long> SquadsOf(Cast cast) =>
        cast.Squads.Select(squad => publisher.Database.Value<long>("SELECT id FROM guilds WHERE name = $0", squad.Name)).Where(IsTheirs);

    private bool IsTheirs(long guild) => guild != 0 && Guilds.MembersOf(publisher.Database, guild) is { Count: > 0 } members && members.TrueForAll(IsOne);

    /// <summary>What a squad of theirs has won in all the weeks since it was founded. It stands in its notes, too, where people see it.</summary>
    private long Decorate(long guild)
    {
        var (now, began) = (publisher.Now / (7 * SecondsOfDay),
            publisher.Database.Value<long>("SELECT MIN(joined) FROM members WHERE guild = $0", guild) / (7 * SecondsOfDay));
        if (_trophies.TryGetValue((guild, now), out var known)) return known;
        var prizes = boards.PlanOfRace.Trophies;
        var trophies = prizes.Length == 0
            ? 0
            : Enumerable.Range(0, (int)Math.Clamp(now - began, 0, 100)).Sum(week => (long)prizes[Draw.Between(0, prizes.Length - 1, guild, began + week)]);
        if (Boards.TrophiesOf(publisher.Database, guild) != trophies)
            publisher.Database.Run("UPDATE guilds SET meta = json_set(meta, '$.trophies', $1) WHERE id = $0", guild, trophies);
        return _trophies[(guild, now)] = trophies;
    }
}
