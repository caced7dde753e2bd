using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <content>
/// Their squads, and those of people to whom they come. A person always finds a place: before a squad is full, one of them goes. Where one was sent
/// away, no other comes.
/// </content>
public sealed partial class Company
{
    private const int LastLevel = 60; // as many as there are for certain
    private const int FewestInSquad = 7;
    private const int MostInSquad = 11;
    private const int MostGuests = 5;
    private const int CompanyEnough = 8;
    private const int AlmostFull = 18;

    /// <summary>The first person who looks for company finds some that speaks like him, and squads of theirs.</summary>
    private void Found(Cast cast)
    {
        if (Accounts.Exists(publisher.Database, cast.Players.Last())) return;
        // There may be some since before the game knew the others.
        var players = new Queue<long>(cast.Players.SkipLast(FriendsOfOne).Where(player => Guilds.GuildOf(publisher.Database, player) == 0));
        foreach (var squad in cast.Squads)
        {
            if (publisher.Database.Value<long>("SELECT COUNT(*) FROM guilds WHERE name = $0", squad.Name) > 0 || players.Count < MostInSquad) continue;
            var began = publisher.Now - Draw.Between(60, 300, Draw.Number(squad.Name)) * SecondsOfDay;
            var founder = players.Dequeue();
            Introduce(cast, founder, LevelOf(founder, squad.Level));
            var answer = Ask(founder, began, "POST", GuildRoot + "guild", new JsonMap
            {
                ["creatorPlayerId"] = Call.Id(founder), ["name"] = squad.Name, ["description"] = squad.Description, ["locale"] = cast.Locale,
                ["meta"] = new JsonMap
                {
                    ["requiredLevel"] = squad.Level,
                    ["badge"] = squad.Badge,
                    ["currentUnlockedLevel"] = LevelOf(founder, squad.Level),
                    ["weeklyScores"] = new JsonMap { [Call.Id(founder)] = 0 },
                    ["finalizationInProgressId"] = false, ["boosterEndTs"] = 0, ["rewardStartTime"] = 0, ["trophies"] = 0, [Mark] = true,
                },
                ["extendedAttributes"] = new JsonMap { ["requiredLevel"] = squad.Level },
            });
            if (answer == null) continue; // people have taken the name
            var guild = Guilds.GuildOf(publisher.Database, founder);
            DescribeMember(guild, founder, LevelOf(founder, squad.Level), began);
            for (var more = Draw.Between(FewestInSquad, MostInSquad, Draw.Number(squad.Name)) - 1; more > 0; more--)
                Join(cast, players.Dequeue(), guild, squad.Level, began + Draw.Between(1, 50, founder, more) * SecondsOfDay);
            publisher.Database.Run("INSERT INTO company_squads VALUES ($0, $1, $1, 0, $0)", guild, publisher.Now);
        }

        foreach (var player in cast.Players) Introduce(cast, player, LevelOf(player, 1)); // who is in a squad has come as far as it asks
    }

    private bool Join(Cast cast, long player, long guild, int requiredLevel, long time)
    {
        Introduce(cast, player, LevelOf(player, requiredLevel));
        var level = LevelToday(player);
        if (Ask(player, time, "PUT", $"{GuildRoot}guild/{guild}/request/player/{player}", new JsonMap()) == null
            || Guilds.GuildOf(publisher.Database, player) != guild)
            return false;
        DescribeMember(guild, player, Math.Max(LevelOf(player, requiredLevel), level), time);
        return true;
    }

    /// <summary>How far he has come stands on his own page, too, and there it stays when he goes.</summary>
    private void DescribeMember(long guild, long player, int level, long time)
    {
        Ask(
            player, time, "PUT", $"{GuildRoot}player/{player}/guild/{guild}/meta",
            new JsonMap { ["name"] = NameOf(player), ["picUrl"] = PictureOf(player), ["level"] = level, [Mark] = true });
        publisher.Database.Run(
            "UPDATE blobs SET value = json_set(value, '$.SummaryData.Level', $1, '$.SummaryData.Since', $2) WHERE owner = $0 AND name = 'summary' AND kind = 'blob'",
            Call.Id(player), Call.Id(level), publisher.Now);
    }

    private static int LevelOf(long player, int least) => Math.Min(LastLevel, least + (int)Draw.Between(2, 25, player));

    /// <summary>What has happened in a squad with people since they last looked.</summary>
    private void Live(long guild)
    {
        var now = publisher.Now;
        if (now - _looked.GetValueOrDefault(guild) is >= 0 and < SecondsBetweenLooks) return;
        _looked[guild] = now;
        var database = publisher.Database;
        if (database.Rows(
            "SELECT until, came, members FROM company_squads WHERE guild = $0",
            static row => (Until: row.GetInt64(0), Came: row.GetInt64(1), Members: row.GetInt32(2)),
            guild)
            is not [var known])
        {
            database.Run("INSERT INTO company_squads VALUES ($0, $1, $1, 0, $0)", guild, now);
            return;
        }
        if (known.Until > now) // the clock was wrong then: from here on they live by this one
        {
            database.Run("UPDATE company_squads SET until = $1, came = MIN(came, $1) WHERE guild = $0", guild, now);
            return;
        }
        var members = Guilds.MembersOf(database, guild);
        var squad = new Squad(guild, SpeakingIn(guild), members, members.FindAll(IsOne), Math.Max(known.Until, now - SecondsRemembered), now);
        if (squad.Company.Count > 0) CatchUp(squad);
        ComeOrGo(squad, known.Came, known.Members);
    }

    private void CatchUp(Squad squad)
    {
        var moments = PlanRaces(squad)
            .Concat(PlanWins(squad))
            .Concat(PlanTalk(squad))
            .Concat(PlanBoosts(squad))
            .Concat(PlanReplies(squad))
            .Where(moment => moment.Time > squad.Since && moment.Time <= squad.Now)
            .OrderBy(static moment => moment.Time)
            .ToList();
        if (moments.Count > 0) publisher.Database.Run("UPDATE company_squads SET until = $1 WHERE guild = $0", squad.Guild, squad.Now);
        foreach (var (time, act) in moments) act(time);
        ThankAndForget(squad);
    }

    private sealed record Squad(long Guild, Cast Cast, List<long> Members, List<long> Company, long Since, long Now)
    {
        public string Conversation { get; } = Guilds.ConversationOf(Guild);
    }

    /// <param name="guests">As many as were here after the last one came or went.</param>
    private void ComeOrGo(Squad squad, long lastCame, int guests)
    {
        if (squad.Members.Count >= AlmostFull && squad.Company.Count > 0)
        {
            var last = squad.Company[^1];
            Ask(last, squad.Now, "DELETE", $"{GuildRoot}guild/{squad.Guild}/members/player/{last}");
            squad.Company.Remove(last);
            Note();
            return;
        }

        if (guests == 0 && squad.Company.Count > 0) return; // their own squad
        if (squad.Company.Count < guests
            || squad.Company.Count >= MostGuests
            || squad.Members.Count >= CompanyEnough
            || squad.Now - lastCame < Draw.Between(3, 12, squad.Guild, lastCame) * SecondsOfHour)
            return;
        Found(squad.Cast);
        var notes = Json.Deserialize(publisher.Database.Value<string>("SELECT meta FROM guilds WHERE id = $0 AND invite = 'OPEN'", squad.Guild)) as JsonMap;
        var free = squad.Cast.Players.Where(player => Guilds.GuildOf(publisher.Database, player) == 0)
            .OrderBy(player => Draw.Of(player, squad.Guild))
            .FirstOrDefault();
        if (notes == null || free == 0 || !Join(squad.Cast, free, squad.Guild, OrvaneUtil.GetOrDefault(notes, "requiredLevel", 0), squad.Now)) return;
        Tell(squad, free, squad.Now, "System", "SS_ChatType5", new JsonList { "Joiner", NameOf(free) }, static notes => notes["join"] = "start");
        squad.Company.Add(free);
        Note();

        void Note() => publisher.Database.Run(
            "UPDATE company_squads SET until = $1, came = $1, members = $2 WHERE guild = $0", squad.Guild, squad.Now, squad.Company.Count);
    }

    /// <summary>The language in which people write there, or else the one in which the squad was founded.</summary>
    private Cast SpeakingIn(long guild) => Speaking(
        publisher.Database.Value<string>(
            "SELECT language FROM messages WHERE conversation = $0 AND language <> '' AND player >= $1 ORDER BY id DESC LIMIT 1",
            Guilds.ConversationOf(guild), Accounts.FirstId)
        ?? publisher.Database.Value<string>("SELECT locale FROM guilds WHERE id = $0", guild));
}
