using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>
/// Guilds: who is in them, and what they note down. Everybody may look at a guild and at what a member left in it; the leader changes its face and
/// its roles, members what it notes down, and each player what is his own.
/// </summary>
public sealed partial class Guilds : PublisherService
{
    private const string Root = "guilds/v3/app/{app}/";
    private const int MostMembers = 20;
    private const int LongestName = 30;
    private const int LongestDescription = 300;
    private const int MostAtOnce = 100;

    /// <summary>Where people are comes before where only the publisher's own players are: those have the lower numbers.</summary>
    private const string PeopleFirst = "(SELECT MAX(player) FROM members WHERE guild = id) < 2000000";

    public override string Tables =>
        """
        CREATE TABLE IF NOT EXISTS guilds (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT UNIQUE COLLATE NOCASE, description TEXT, alias TEXT, invite TEXT, additional INTEGER,
          level INTEGER, locale TEXT, updated INTEGER, currencies TEXT, meta TEXT, extended TEXT, founder INTEGER);
        CREATE TABLE IF NOT EXISTS members (guild INTEGER, player INTEGER, roles TEXT, joined INTEGER, active INTEGER, currencies TEXT, meta TEXT, PRIMARY KEY (guild, player));
        CREATE INDEX IF NOT EXISTS guilds_of_players ON members (player);
        CREATE TABLE IF NOT EXISTS guild_players (player INTEGER PRIMARY KEY, currencies TEXT, meta TEXT);
        CREATE TABLE IF NOT EXISTS guild_wishes (guild INTEGER, player INTEGER, kind TEXT, created INTEGER, inviter INTEGER, PRIMARY KEY (guild, player, kind));
        CREATE INDEX IF NOT EXISTS wishes_of_players ON guild_wishes (player);
        CREATE TABLE IF NOT EXISTS guild_bans (guild INTEGER, player INTEGER, PRIMARY KEY (guild, player));
        """;

    internal override PersonalTable[] Personal =>
        [
            new("members", "player", "Squads"),
            new("guild_players", "player", "Notes about squads"),
            new("guild_wishes", "player", "Invitations", "inviter"),
            new("guild_wishes", "inviter", "Invitations, sent"),
            new("guild_bans", "player", "Squads that are closed"),
            new("guilds", "founder", "Squads that you have founded")];

    internal override void Prepare(Database database)
    {
        if (!database.Has("guilds", "founder")) database.Run("ALTER TABLE guilds ADD COLUMN founder INTEGER");
        if (!database.Has("guilds", "look"))
        {
            database.Run("ALTER TABLE guilds ADD COLUMN look TEXT");
            database.Run("UPDATE guilds SET look = look(name)");
        }

        database.Run("CREATE INDEX IF NOT EXISTS guilds_by_look ON guilds (look)"); // whoever chooses a name waits for none of the others to be looked at
    }

    /// <summary>What he has founded, the others go on with.</summary>
    internal override void Forget(Call call)
    {
        call.Database.Run("UPDATE guilds SET founder = 0 WHERE founder = $0", call.Player);
        if (GuildOf(call.Database, call.Player) is not 0 and var guild) Leave(call, guild, call.Player, "leaveGuild");
    }

    public override void AddRoutes(Routes routes)
    {
        routes.Post(Root + "guild", Create);
        routes.Get(Root + "guild/search", Search);
        routes.Get(Root + "guild/{guild}", static call => Answer(Describe(Find(call))));
        routes.Delete(Root + "guild/{guild}", Disband);
        routes.Get(Root + "guild/{guild}/full", static call =>
        {
            var crowns = call.Company.CrownsOf(ToId(call["guild"]));
            var guild = Find(call);
            if (crowns != null) guild.Meta[WeeklyScores] = crowns;
            return Answer(DescribeFull(call.Database, guild));
        });
        routes.Post(Root + "batch/full", static call =>
            Answer(new JsonMap { ["guildList"] = FindMany(call).ConvertAll(object (guild) => DescribeFull(call.Database, guild)) }));
        routes.Post(Root + "player/{player}/recommendation/guild", Recommend);
        AddMembers(routes);
        AddValues(routes);
        AddTogether(routes);
    }

    private static PublisherReply Create(Call call)
    {
        call.DemandPlayer(call.Text("creatorPlayerId"));
        if (GuildOf(call.Database, call.Player) != 0) throw Error("PLAYER_IN_ANOTHER_GUILD", "The player is in a guild already.");
        var name = CheckWords(call, "name", CheckName(call.Database, call.Text("name"), 0));
        var guild = NextId(call.Database);
        call.Database.Run(
            "INSERT INTO guilds VALUES ($0, $1, $2, $3, $4, 0, $5, $6, $7, '{}', $8, $9, $10, look($1))",
            guild,
            name,
            CheckWords(call, "description", CheckText(call.Text("description"), LongestDescription)),
            CheckWords(call, "alias", CheckText(call.Text("alias"), LongestName)),
            CheckInvite(OrvaneUtil.GetOrDefault(call.Json, "inviteStatus", "OPEN")),
            OrvaneUtil.GetOrDefault(call.Json, "level", 0),
            CheckText(call.Text("locale"), LongestName),
            call.Now,
            Json.Serialize(BeginNotes(call, Map(call.Json, "meta"))),
            Write(Map(call.Json, "extendedAttributes")),
            call.Player);
        Enter(call, guild, call.Player, "[\"MEMBER\",\"LEADER\",\"OWNER\",\"CREATOR\"]");
        return Answer(Describe(Find(call.Database, guild)));
    }

    /// <summary>One that no guild has had. Above a million begin the numbers of players: from there on it is one of a guild that is gone.</summary>
    private static long NextId(Database database)
    {
        var next = database.Value<long>("SELECT seq FROM sqlite_sequence WHERE name = 'guilds'") + 1;
        for (var tries = 0; tries < 100; tries++, next = Random.Shared.NextInt64(1, Company.FirstId))
            if (next < Company.FirstId && database.Value<long>("SELECT id FROM guilds WHERE id = $0", next) == 0) return next;
        throw Error("INVALID_PARAMETERS", "There are as many guilds as there can be.");
    }

    private static PublisherReply Disband(Call call)
    {
        var guild = Find(call);
        DemandLeader(call, guild.Id);
        foreach (var member in MembersOf(call.Database, guild.Id)) Leave(call, guild.Id, member, "ejectFromGuild");
        return Answer(new JsonMap());
    }

    /// <summary>
    /// By name, the fullest first when that is asked for. Of the fields that a caller may filter by, whether a guild is open counts here; all guilds
    /// that exist are active.
    /// </summary>
    private static PublisherReply Search(Call call)
    {
        var text = call.Query("search") is { Length: > 0 } search && search != "*" ? search : "";
        var invite = Json.Deserialize(call.Query("customFields")) is JsonMap fields ? OrvaneUtil.GetOrDefault(fields, "guild.inviteStatus", "") : "";
        var limit = Math.Clamp(ToNumber(call.Query("limit"), 20), 0, MostAtOnce);
        var offset = Math.Max(0, ToNumber(call.Query("offset"), 0));
        var ids = call.Database.Rows(
            $"""
            SELECT id FROM guilds WHERE instr(lower(name), lower($0)) > 0 AND ($1 = '' OR invite = $1)
            ORDER BY {PeopleFirst}, CASE WHEN $2 THEN -(SELECT COUNT(*) FROM members WHERE guild = id) ELSE id END, id LIMIT $3 OFFSET $4
            """,
            static row => row.GetInt64(0), text, invite, call.Query("sortFields")?.Contains("DESC") == true ? 1 : 0, limit, offset);
        return Answer(new JsonMap { ["resultSet"] = ids.ConvertAll(object (id) => Describe(Find(call.Database, id))), ["limit"] = limit, ["offset"] = offset });
    }

    /// <summary>Open guilds with a free place, for players as far as this one; first those that speak like him.</summary>
    private static PublisherReply Recommend(Call call)
    {
        var context = Map(call.Json, "context");
        var (level, locale) = (OrvaneUtil.GetOrDefault(context, "required_level", int.MaxValue), OrvaneUtil.GetOrDefault(context, "locale", ""));
        var limit = Math.Clamp(ToNumber(call.Query("limit"), 10), 0, MostAtOnce);
        var guilds = call.Database.Rows(
            $"""
            SELECT id FROM guilds WHERE invite = 'OPEN' AND COALESCE(json_extract(extended, '$.requiredLevel'), level) <= $0 AND (SELECT COUNT(*) FROM members WHERE guild = id) BETWEEN 1 AND $1 + additional - 1
            AND id NOT IN (SELECT guild FROM members WHERE player = $2) ORDER BY {PeopleFirst}, substr(locale, 1, 2) <> substr($5, 1, 2), (id * 2654435761 + $2) % 1000003 LIMIT $3 OFFSET $4
            """,
            static row => row.GetInt64(0), level, MostMembers, call.Player, limit, Math.Max(0, ToNumber(call.Query("offset"), 0)), locale);
        return Answer(new JsonMap { ["personalized"] = false, ["guilds"] = guilds.ConvertAll(object (id) => Describe(Find(call.Database, id))) });
    }

    // Rows

    private sealed record Guild(
        long Id, string Name, string Description, string Alias, string Invite, int Additional, int Level, string Locale, long Updated,
        JsonMap Currencies, JsonMap Meta,
        JsonMap Extended, int Members);

    private static Guild Find(Call call) => Find(call, ToId(call["guild"]));

    private static Guild Find(Call call, long id)
    {
        Refresh(call, id);
        return Find(call.Database, id);
    }

    private static Guild Find(Database database, long id) => database.Rows(
        """
        SELECT id, name, description, alias, invite, additional, level, locale, updated, currencies, meta, extended, (SELECT COUNT(*) FROM members WHERE guild = id)
        FROM guilds WHERE id = $0
        """,
        static row => new Guild(
            row.GetInt64(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetString(4), row.GetInt32(5), row.GetInt32(6),
            row.GetString(7), row.GetInt64(8),
            Read(row.GetString(9)), Read(row.GetString(10)), Read(row.GetString(11)), row.GetInt32(12)),
        id).FirstOrDefault() ?? throw Error("GUILD_NOT_FOUND", "There is no such guild.");

    /// <summary>Those of the request's list of ids that exist.</summary>
    private static List<Guild> FindMany(Call call) =>
        [.. ReadIds(call).Where(id => call.Database.Value<long>("SELECT id FROM guilds WHERE id = $0", id) != 0).Select(id => Find(call, id))];

    private static IEnumerable<long> ReadIds(Call call) =>
        (Json.Deserialize(call.Request.Text) as JsonList ?? []).Take(MostAtOnce).Select(static id => ToId(id as string)).Distinct();

    private static JsonMap Describe(Guild guild) => new()
    {
        ["guildId"] = Call.Id(guild.Id),
        ["attributes"] = DescribeAttributes(guild),
        ["currencies"] = guild.Currencies,
        ["meta"] = guild.Meta,
        ["extendedAttributes"] = guild.Extended,
    };

    private static JsonMap DescribeAttributes(Guild guild) => new()
    {
        ["name"] = guild.Name,
        ["description"] = guild.Description,
        ["alias"] = guild.Alias,
        ["inviteStatus"] = guild.Invite,
        ["memberCount"] = guild.Members,
        ["additionalMaxMembers"] = guild.Additional,
        ["level"] = guild.Level,
        ["lastUpdated"] = guild.Updated * 1000,
        ["active"] = true,
        ["locale"] = guild.Locale,
    };

    private static JsonMap DescribeFull(Database database, Guild guild) => new()
    {
        ["guildId"] = Call.Id(guild.Id),
        ["guild"] = Describe(guild),
        ["members"] = DescribeMembers(database, guild.Id),
    };

    // What the game sends

    private static PublisherReply Answer(object data, string code = "OK") =>
        PublisherReply.Json(new JsonMap { ["status"] = "success", ["code"] = code, ["message"] = "", ["data"] = data });

    private static PublisherError Error(string category, string message) => new(category == "PERMISSION_DENIED" ? 403 : 400, category, message);

    private static long ToId(string? text) => long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0;
    private static int ToNumber(string? text, int otherwise) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
    private static JsonMap Map(JsonMap json, string name) => CollectionsUtil.GetDictionaryOrDefault(json, name);
    private static JsonMap Read(string text) => (JsonMap)Json.Deserialize(text)!;

    private static string Write(JsonMap map, int longest = LargestNotes) =>
        Notes.Write(map, longest) ?? throw Error("INVALID_PARAMETERS", "That is too much to note down.");

    private static string CheckText(string text, int longest) =>
        text.Length <= longest && !text.Any(StringUtil.IsOdd)
            ? text.Trim()
            : throw Error("INVALID_PARAMETERS", "A text is too long, or holds what no text does.");

    private static bool CanBeSeen(string text) =>
        text.Any(static letter => !char.IsWhiteSpace(letter) && char.GetUnicodeCategory(letter) != UnicodeCategory.Format);

    /// <summary>What was fine when it was written stays so: <paramref name="known"/> isn't checked again.</summary>
    /// <param name="what">Clients look for it in the answer, to tell the player which of his texts it was.</param>
    private static string CheckWords(Call call, string what, string text, string known = "") =>
        text == known || call.Words.Censor(text) == text ? text : throw Error("INVALID_PARAMETERS", $"The {what} contains a profanity word.");

    private static string CheckName(Database database, string name, long guild)
    {
        name = CheckText(name, LongestName);
        if (guild != 0 && database.Value<string>("SELECT name FROM guilds WHERE id = $0", guild) == name) return name;
        if (!CanBeSeen(name) || name.EnumerateRunes().Any(Names.IsCopy)) throw Error("INVALID_PARAMETERS", "A guild needs a name.");
        if (IsTaken(database, name, guild)) throw Error("GUILD_NAME_IN_USE", "Another guild has this name.");
        return name;
    }

    /// <summary>By another guild, also in letters that only look the same.</summary>
    private static bool IsTaken(Database database, string name, long guild) =>
        database.Value<long>("SELECT count(*) FROM guilds WHERE look = $0 AND id <> $1", Names.Look(name), guild) > 0;

    private static string CheckInvite(string status) =>
        status is "OPEN" or "CLOSED" or "SECRET" ? status : throw Error("INVALID_PARAMETERS", "A guild is open, closed or secret.");
}
