using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <content>To come, to go, and who may do what.</content>
public sealed partial class Guilds
{
    private const string Request = "request";
    private const string Invite = "invite";
    private const string Goodbye = "SS_ChatType4";
    private const int MostRoles = 20;

    private static void AddMembers(Routes routes)
    {
        routes.Put(Root + "guild/{guild}/request/player/{player}", AskToJoin);
        routes.Delete(Root + "guild/{guild}/request/player/{player}", static call => TakeBack(call, Request, IsSelf(call)));
        routes.Post(Root + "guild/{guild}/request/player/{player}", static call => Respond(call, Request, IsLeader(call)));
        routes.Put(Root + "player/{player}/invite/guild/{guild}", InvitePlayer);
        routes.Delete(Root + "player/{player}/invite/guild/{guild}", static call => TakeBack(call, Invite, IsMember(call)));
        routes.Post(Root + "player/{player}/invite/guild/{guild}", static call => Respond(call, Invite, IsSelf(call)));
        foreach (var kind in (string[])[Request, Invite])
        {
            routes.Get(Root + "player/{player}/"
                + kind, call => Answer(WishesOf(call, kind, "player", IsSelf(call)).ConvertAll(object (wish) => Call.Id(wish.Guild))));
            routes.Get(Root + "guild/{guild}/"
                + kind, call => Answer(WishesOf(call, kind, "guild", IsMember(call)).ConvertAll(object (wish) => Call.Id(wish.Player))));
            routes.Get(Root + "player/{player}/" + kind
                + "/full", call => DescribeWishes(WishesOf(call, kind, "player", IsSelf(call)), kind, "guildId", static wish => wish.Guild));
            routes.Get(Root + "guild/{guild}/" + kind
                + "/full", call => DescribeWishes(WishesOf(call, kind, "guild", IsMember(call)), kind, "playerId", static wish => wish.Player));
        }
        routes.Get(Root + "guild/{guild}/members", static call => Answer(DescribeMembers(call.Database, Find(call).Id)));
        routes.Get(Root
            + "guild/{guild}/members/roles/{roles}", static call => Answer(DescribeMembers(call.Database, Find(call).Id, call["roles"].Split(','))));
        routes.Post(Root + "batch/members", static call =>
            Answer(new JsonMap { ["members"] = FindMany(call).ConvertAll(object (guild) => DescribeMembers(call.Database, guild.Id)) }));
        routes.Get(Root
            + "guild/{guild}/members/player/{player}", static call => Answer(DescribeMembership(call.Database, ToId(call["guild"]), ToId(call["player"]))));
        routes.Put(Root + "guild/{guild}/members/player/{player}", AddMember);
        routes.Delete(Root + "guild/{guild}/members/player/{player}", RemoveMember);
        routes.Put(Root + "guild/{guild}/members/player/{player}/instead", ChangeGuild);
        routes.Get(Root + "guild/{guild}/members/banned", static call => Answer(DescribeBanned(call)));
        routes.Put(Root + "guild/{guild}/members/player/{player}/banned", Ban);
        routes.Delete(Root + "guild/{guild}/members/player/{player}/banned", Unban);
        routes.Put(Root + "guild/{guild}/members/player/{player}/role/{role}", static call => ChangeRole(call, isAdded: true));
        routes.Delete(Root + "guild/{guild}/members/player/{player}/role/{role}", static call => ChangeRole(call, isAdded: false));
    }

    internal static long GuildOf(Database database, long player) => database.Value<long>("SELECT guild FROM members WHERE player = $0", player);
    internal static List<long> MembersOf(Database database, long guild) =>
        database.Rows("SELECT player FROM members WHERE guild = $0 ORDER BY joined, player", static row => row.GetInt64(0), guild);

    private static JsonList RolesOf(Database database, long guild, long player) =>
        Json.Deserialize(database.Value<string>("SELECT roles FROM members WHERE guild = $0 AND player = $1", guild, player)) as JsonList ?? [];

    internal static bool IsMember(Database database, long guild, long player) => RolesOf(database, guild, player).Count > 0;
    private static bool IsSelf(Call call) => call["player"] == Call.Id(call.Player);
    private static bool IsMember(Call call) => RolesOf(call.Database, ToId(call["guild"]), call.Player).Count > 0;
    private static bool IsLeader(Call call) => RolesOf(call.Database, ToId(call["guild"]), call.Player).Contains("LEADER");

    private static void Demand(bool isAllowed)
    {
        if (!isAllowed) throw Error("PERMISSION_DENIED", "That isn't the caller's to do.");
    }

    private static void DemandLeader(Call call, long guild) => Demand(RolesOf(call.Database, guild, call.Player).Contains("LEADER"));
    private static void DemandMember(Call call, long guild) => Demand(RolesOf(call.Database, guild, call.Player).Count > 0);

    private static PublisherReply AskToJoin(Call call)
    {
        Demand(IsSelf(call));
        call.DemandJoin();
        var guild = Find(call);
        if (RolesOf(call.Database, guild.Id, call.Player).Count > 0) throw Error("PLAYER_ALREADY_IN_GUILD", "The player is in this guild.");
        CheckFree(call.Database, call.Player);
        if (IsBanned(call.Database, guild.Id, call.Player)) throw Error("PLAYER_WAS_BANNED", "This guild doesn't want the player.");
        if (HasWish(call, Invite))
        {
            Enter(call, guild.Id, call.Player);
            return Answer(new JsonMap(), "REQUEST_JOIN_INVITE_ACCEPT_SUCCEEDED");
        }
        if (guild.Invite == "SECRET") throw Error("GUILD_DOES_NOT_ACCEPT_REQUEST_TO_JOIN", "This guild invites its members.");
        if (guild.Invite == "OPEN")
        {
            Enter(call, guild.Id, call.Player);
            return Answer(new JsonMap(), "REQUEST_JOIN_OPEN_GUILD_CREATED");
        }
        if (HasWish(call, Request)) throw Error("PLAYER_ALREADY_REQUESTED", "The player has asked already.");
        AddWish(call, Request);
        Tell(call, guild.Id, "requestJoinGuild", call.Player);
        return Answer(new JsonMap(), "REQUEST_JOIN_CLOSED_GUILD_CREATED");
    }

    /// <summary>Into this guild, and out of the one in which he was; or everything stays as it is.</summary>
    private static PublisherReply ChangeGuild(Call call)
    {
        Demand(IsSelf(call));
        if (IsMember(call)) return Answer(new JsonMap()); // he hasn't heard the first answer
        if (GuildOf(call.Database, call.Player) is not 0 and var last) SayGoodbye(call, last);
        var answer = AskToJoin(call);
        return IsMember(call) ? answer : throw Error("GUILD_DOES_NOT_ACCEPT_REQUEST_TO_JOIN", "Its leader would have to agree first.");
    }

    private static PublisherReply InvitePlayer(Call call)
    {
        var guild = Find(call);
        DemandMember(call, guild.Id);
        var player = FindPlayer(call);
        if (IsBanned(call.Database, guild.Id, player)) throw Error("PLAYER_WAS_BANNED", "This guild doesn't want the player.");
        if (HasWish(call, Invite)) throw Error("PLAYER_ALREADY_INVITED", "The player has been invited already.");
        AddWish(call, Invite);
        call.Publish([player], "guilds", News(call, guild.Id, "inviteJoinGuild", call.Player));
        return Answer(new JsonMap());
    }

    private static PublisherReply TakeBack(Call call, string kind, bool isAllowed)
    {
        Demand(isAllowed);
        RemoveWish(call, kind);
        return Answer(new JsonMap());
    }

    private static PublisherReply Respond(Call call, string kind, bool isAllowed)
    {
        Demand(isAllowed);
        RemoveWish(call, kind);
        if (call.Text("action") == "accept")
        {
            CheckFree(call.Database, ToId(call["player"]));
            Enter(call, Find(call).Id, ToId(call["player"]));
        }
        return Answer(new JsonMap());
    }

    /// <summary>Whom a leader adds, he must have asked for it.</summary>
    private static PublisherReply AddMember(Call call)
    {
        Demand(IsLeader(call));
        RemoveWish(call, Request);
        CheckFree(call.Database, ToId(call["player"]));
        Enter(call, Find(call).Id, ToId(call["player"]));
        var members = DescribeMembers(call.Database, ToId(call["guild"]));
        return Answer(new JsonMap { ["objects"] = new JsonList { new JsonMap { ["id"] = call["player"], ["location"] = "", ["object"] = members } } });
    }

    /// <summary>A member goes, or the leader sends him away.</summary>
    private static PublisherReply RemoveMember(Call call)
    {
        var guild = Find(call);
        Demand(IsSelf(call) || IsLeader(call));
        var player = ToId(call["player"]);
        if (RolesOf(call.Database, guild.Id, player).Count == 0) throw Error("GUILD_MEMBER_NOT_FOUND", "The player isn't in this guild.");
        if (IsSelf(call)) SayGoodbye(call, guild.Id);
        else Leave(call, guild.Id, player, "ejectFromGuild");
        return Answer(DescribeMembers(call.Database, guild.Id));
    }

    private static PublisherReply Ban(Call call)
    {
        Demand(IsLeader(call) && !IsSelf(call));
        var (guild, player) = (Find(call).Id, FindPlayer(call));
        call.Database.Run("INSERT OR IGNORE INTO guild_bans VALUES ($0, $1)", guild, player);
        call.Database.Run("DELETE FROM guild_wishes WHERE guild = $0 AND player = $1", guild, player);
        if (RolesOf(call.Database, guild, player).Count > 0) Leave(call, guild, player, "ejectFromGuild");
        return Answer(new JsonMap());
    }

    private static PublisherReply Unban(Call call)
    {
        Demand(IsLeader(call));
        if (call.Database.Run("DELETE FROM guild_bans WHERE guild = $0 AND player = $1", ToId(call["guild"]), ToId(call["player"])) == 0)
            throw Error("PLAYER_IS_NOT_BANNED", "The player may come.");
        return Answer(DescribeBanned(call));
    }

    private static PublisherReply ChangeRole(Call call, bool isAdded)
    {
        Demand(IsLeader(call));
        var (guild, player, role) = (ToId(call["guild"]), ToId(call["player"]), CheckText(call["role"], LongestName));
        if (role is "" or "MEMBER" or "OWNER" or "CREATOR" or "SYSTEM" or "SELF") throw Error("GUILD_INVALID_ROLE", "Nobody gives or takes this role.");
        var roles = RolesOf(call.Database, guild, player);
        if (roles.Count == 0) throw Error("GUILD_MEMBER_NOT_FOUND", "The player isn't in this guild.");
        roles.Remove(role);
        if (isAdded) roles.Add(role);
        else if (role == "LEADER" && !HasLeader(call.Database, guild, but: player)) throw Error("GUILD_INVALID_ROLE", "A guild has a leader.");
        if (roles.Count > MostRoles) throw Error("GUILD_INVALID_ROLE", "Nobody has as many roles.");
        call.Database.Run("UPDATE members SET roles = $2 WHERE guild = $0 AND player = $1", guild, player, Json.Serialize(roles));
        var news = News(call, guild, isAdded ? "addGuildRole" : "removeGuildRole", player);
        news["role"] = role;
        call.Publish(MembersOf(call.Database, guild), "guilds", news);
        return Answer(new JsonMap());
    }

    private static bool HasLeader(Database database, long guild, long but) =>
        MembersOf(database, guild).Exists(member => member != but && RolesOf(database, guild, member).Contains("LEADER"));

    /// <summary>Whom the path names, if there is such a player.</summary>
    private static long FindPlayer(Call call) =>
        ToId(call["player"]) is var player && Accounts.Exists(call.Database, player) ? player : throw Error("PLAYER_NOT_FOUND", "There is no such player.");

    private static void CheckFree(Database database, long player)
    {
        if (player == 0) throw Error("PLAYER_NOT_FOUND", "There is no such player.");
        if (GuildOf(database, player) != 0) throw Error("PLAYER_IN_ANOTHER_GUILD", "The player is in a guild already.");
    }

    private static void Enter(Call call, long guild, long player, string roles = "[\"MEMBER\"]")
    {
        var crowns = Company.IsOne(player) ? null : call.Company.CrownsOf(guild);
        var known = Find(call.Database, guild);
        if (known.Members >= MostMembers + known.Additional) throw Error("GUILD_IS_FULL", "There is no free place in this guild.");
        if (crowns != null)
        {
            known.Meta[WeeklyScores] = crowns; // from now on they are kept, because people look at them
            KeepNotes(call, guild, known.Meta);
            call.Boards.BeginRace(call, guild, crowns.Values.Sum(static crowns => (long)crowns));
        }

        call.Database.Run("INSERT INTO members VALUES ($0, $1, $2, $3, $3, '{}', '{}')", guild, player, roles, call.Now);
        call.Database.Run("DELETE FROM guild_wishes WHERE player = $0", player);
        Conversations.Subscribe(call, ConversationOf(guild), player);
        TellOfComer(call, guild, player);
    }

    /// <summary>When he comes, and once more when his game has said what he is called: it can't before he is in.</summary>
    private static void TellOfComer(Call call, long guild, long player)
    {
        var news = News(call, guild, "joinGuild", player);
        news["memberData"] = DescribeMember(call.Database, guild, player);
        call.Publish(MembersOf(call.Database, guild), "guilds", news);
    }

    /// <summary>Only who has really gone: when he can't, nobody reads of it.</summary>
    private static void SayGoodbye(Call call, long guild)
    {
        var own = Read(call.Database.Value<string>("SELECT meta FROM members WHERE guild = $0 AND player = $1", guild, call.Player) ?? "{}");
        if (OrvaneUtil.GetOrDefault(own, "name", "") is { Length: > 0 } name && !HasSaidGoodbye(call, guild))
        {
            var notes = new JsonMap { ["type"] = "System", ["key"] = Goodbye, ["args"] = new JsonList { "Quitter", name }, ["playerName"] = name };
            if (Company.IsOne(call.Player)) notes[Company.Mark] = true;
            Conversations.Tell(call, ConversationOf(guild), notes);
        }

        Leave(call, guild, call.Player, "leaveGuild");
    }

    /// <summary>Older games say it themselves.</summary>
    private static bool HasSaidGoodbye(Call call, long guild) => call.Database.Value<long>(
        "SELECT count(*) FROM messages JOIN members USING (player) WHERE conversation = $0 AND guild = $1 AND player = $2 AND created >= joined AND json_extract(messages.meta, '$.key') = $3",
        ConversationOf(guild), guild, call.Player, Goodbye) > 0;

    /// <summary>
    /// When the leader goes, who has been there longest leads, a person before the publisher's own players. The last person takes the guild along,
    /// unless it is theirs.
    /// </summary>
    private static void Leave(Call call, long guild, long player, string reason)
    {
        var wasLeader = RolesOf(call.Database, guild, player).Contains("LEADER");
        call.Publish(MembersOf(call.Database, guild), "guilds", News(call, guild, reason, player));
        call.Database.Run("DELETE FROM members WHERE guild = $0 AND player = $1", guild, player);
        Conversations.Unsubscribe(call, ConversationOf(guild), player);
        ForgetScores(call, guild, player);
        var rest = MembersOf(call.Database, guild);
        if (rest.TrueForAll(member => Company.IsOne(member) && !RolesOf(call.Database, guild, member).Contains("CREATOR")))
        {
            foreach (var table in (string[])[
                "guilds WHERE id", "members WHERE guild", "guild_wishes WHERE guild", "guild_bans WHERE guild", "company_squads WHERE guild"])
                call.Database.Run($"DELETE FROM {table} = $0", guild);
            Conversations.Remove(call, ConversationOf(guild));
            Boards.RemoveGuild(call, guild);
            Storage.RemoveGuild(call, guild);
        }
        else if (wasLeader && !HasLeader(call.Database, guild, but: player))
        {
            var next = rest.OrderBy(Company.IsOne).First();
            call.Database.Run("UPDATE members SET roles = '[\"MEMBER\",\"LEADER\"]' WHERE guild = $0 AND player = $1", guild, next);
            var news = News(call, guild, "addGuildRole", next);
            news["role"] = "LEADER";
            call.Publish(rest, "guilds", news);
        }
    }

    /// <summary>Whether this is where the player's own guild talks.</summary>
    internal static bool TalksIn(Database database, long player, string conversation) =>
        GuildOf(database, player) is not 0 and var guild && conversation == ConversationOf(guild);

    internal static string ConversationOf(long guild) => $"guild_{guild}_conversation";

    private static void Tell(Call call, long guild, string type, long actor) =>
        call.Publish(MembersOf(call.Database, guild), "guilds", News(call, guild, type, actor));

    /// <summary>Here, other than in an answer, ids are numbers.</summary>
    private static JsonMap News(Call call, long guild, string type, long actor) => new()
    {
        ["type"] = type,
        ["timestamp"] = call.Now,
        ["appid"] = call.App,
        ["guildId"] = guild,
        ["actor"] = actor,
    };

    // Wishes to join, and invitations

    private sealed record Wish(long Guild, long Player, long Created, long Inviter);

    private static bool HasWish(Call call, string kind) =>
        call.Database.Value<long>(
            "SELECT COUNT(*) FROM guild_wishes WHERE guild = $0 AND player = $1 AND kind = $2", ToId(call["guild"]), ToId(call["player"]), kind) > 0;

    private static void AddWish(Call call, string kind) =>
        call.Database.Run("INSERT INTO guild_wishes VALUES ($0, $1, $2, $3, $4)", ToId(call["guild"]), ToId(call["player"]), kind, call.Now, call.Player);

    private static void RemoveWish(Call call, string kind)
    {
        if (call.Database.Run("DELETE FROM guild_wishes WHERE guild = $0 AND player = $1 AND kind = $2", ToId(call["guild"]), ToId(call["player"]), kind) > 0)
            return;
        throw kind == Invite ? Error("PLAYER_WAS_NOT_INVITED", "There is no such invitation.") : Error("PLAYER_WAS_NOT_REQUESTED", "The player hasn't asked.");
    }

    private static List<Wish> WishesOf(Call call, string kind, string owner, bool isAllowed)
    {
        Demand(isAllowed);
        return call.Database.Rows(
            $"SELECT guild, player, created, inviter FROM guild_wishes WHERE {(owner == "guild" ? "guild" : "player")} = $0 AND kind = $1 ORDER BY created LIMIT 100",
            static row => new Wish(row.GetInt64(0), row.GetInt64(1), row.GetInt64(2), row.GetInt64(3)), ToId(call[owner]), kind);
    }

    private static PublisherReply DescribeWishes(List<Wish> wishes, string kind, string idName, Func<Wish, long> id) => Answer(new JsonMap
    {
        [kind + "s"] = wishes.ConvertAll(object (wish) =>
            new JsonMap { [idName] = Call.Id(id(wish)), ["createdTimestamp"] = wish.Created, ["inviterId"] = Call.Id(wish.Inviter) }),
    });

    // Members as others see them

    private static JsonMap DescribeMembers(Database database, long guild, string[]? roles = null) => new()
    {
        ["guildId"] = Call.Id(guild),
        ["members"] = MembersOf(database, guild).Where(member => roles == null || RolesOf(database, guild, member).Any(role => roles.Contains(role)))
            .Select(object (member) => DescribeMember(database, guild, member)).ToList(),
    };

    private static JsonMap DescribeMember(Database database, long guild, long player) => database.Rows(
        "SELECT joined, meta FROM members WHERE guild = $0 AND player = $1",
        row => new JsonMap
        {
            ["playerId"] = Call.Id(player),
            ["joinDate"] = row.GetInt64(0),
            ["memberMeta"] = Read(row.GetString(1)),
        },
        guild, player).Select(member => new JsonMap(member)
        {
            ["roles"] = RolesOf(database, guild, player),
            ["player"] = new JsonMap { ["meta"] = ValuesOf(database, player).Meta },
        }).First();

    private static JsonMap DescribeMembership(Database database, long guild, long player) => database.Rows(
        "SELECT currencies, meta, active FROM members WHERE guild = $0 AND player = $1",
        row => new JsonMap
        {
            ["guildId"] = Call.Id(guild),
            ["currencies"] = Read(row.GetString(0)),
            ["meta"] = Read(row.GetString(1)),
            ["lastActivity"] = row.GetInt64(2),
        },
        guild, player).Select(member => new JsonMap(member) { ["roles"] = RolesOf(database, guild, player) }).FirstOrDefault()
        ?? throw Error("GUILD_MEMBER_NOT_FOUND", "The player isn't in this guild.");

    private static bool IsBanned(Database database, long guild, long player) =>
        database.Value<long>("SELECT COUNT(*) FROM guild_bans WHERE guild = $0 AND player = $1", guild, player) > 0;

    private static JsonMap DescribeBanned(Call call) => new()
    {
        ["guildId"] = call["guild"],
        ["bannedUsers"] = call.Database.Rows(
            "SELECT player FROM guild_bans WHERE guild = $0",
            static object (row) => Call.Id(row.GetInt64(0)),
            ToId(call["guild"])),
    };
}
