using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <content>
/// What a guild, a player or a member owns: whole numbers by name, and notes of any kind. Several callers change the same notes, so a change names
/// only what it changes.
/// </content>
public sealed partial class Guilds
{
    private static void AddValues(Routes routes)
    {
        routes.Get(Root + "player/{player}", static call => Answer(DescribePlayer(call, ToId(call["player"]))));
        routes.Get(Root + "player/{player}/start", Start);
        routes.Get(Root
            + "player/{player}/guildid", static call => Answer(new JsonMap { ["guildId"] = Call.Id(GuildOf(call.Database, ToId(call["player"]))) }));
        routes.Post(Root + "batch/player", static call =>
            Answer(new JsonMap { ["players"] = ReadIds(call).Select(object (id) => DescribePlayer(call, id)).ToList() }));
        routes.Post(Root + "batch/player/guildIds", static call => Answer(new JsonMap
        {
            ["playerGuildIds"] = ReadIds(call)
                .Select(object (id) =>
                    new JsonMap { ["playerId"] = Call.Id(id), ["guildIds"] = GuildsOf(call.Database, id).ConvertAll(object (guild) => Call.Id(guild)) })
                .ToList(),
        }));

        routes.Get(Root + "guild/{guild}/attributes", static call => Answer(DescribeAttributes(Find(call))));
        routes.Get(Root + "guild/attributes/validate", Validate);
        routes.Get(Root + "guild/{guild}/attributes/{names}", static call => Answer(Pick(DescribeAttributes(Find(call)), call["names"])));
        routes.Put(Root + "guild/{guild}/attributes", Update);
        routes.Get(Root + "guild/{guild}/extendedAttributes", static call => Answer(Find(call).Extended));
        routes.Add("PATCH", Root + "guild/{guild}/extendedAttributes", Access.Player, static call =>
        {
            DemandLeader(call, Find(call).Id);
            return Change(call, call.Json);
        });
        routes.Post(Root + "batch/meta", static call =>
            Answer(
                new JsonMap
                {
                    ["metaList"] = FindMany(call).ConvertAll(object (guild) => new JsonMap { ["guildId"] = Call.Id(guild.Id), ["meta"] = guild.Meta })
                }));
        routes.Get(Root + "guild/{guild}/meta/{group}/{names}", static call => Answer(Pick(Map(Find(call).Meta, call["group"]), call["names"])));
        routes.Put(Root
            + "guild/{guild}/meta/{group}", static call =>
                ChangeNotes(call, new JsonMap { [call["group"]] = Merge(Map(Find(call).Meta, call["group"]), call.Json) }));
        routes.Add("PATCH", Root + "guild/{guild}/meta", Access.Player, Patch);

        AddOwner(routes, "guild/{guild}/",
            static call => new Owner("guilds", "id", ToId(call["guild"]), IsLeader(call)),
            static (call, _) => Describe(Find(call)));
        AddOwner(routes, "player/{player}/",
            static call => new Owner("guild_players", "player", EnsurePlayer(call), IsSelf(call)),
            static (call, owner) => DescribePlayer(call, owner.Id));
        AddOwner(
            routes, "player/{player}/guild/{guild}/", static call => new Owner("members", "rowid", MemberRow(call), IsSelf(call)),
            static (call, _) => DescribePlayer(call, ToId(call["player"])));
    }

    /// <summary>Whose values a path is about, and whether the caller may change them.</summary>
    private sealed record Owner(string Table, string Key, long Id, bool MayChange);

    private static void AddOwner(Routes routes, string path, Func<Call, Owner> find, Func<Call, Owner, JsonMap> describe)
    {
        foreach (var column in (string[])["currencies", "meta"])
        {
            routes.Get(Root + path + column, call => Answer(Values(call, find(call), column)));
            routes.Get(Root + path + column + "/{names}", call => Answer(Pick(Values(call, find(call), column), call["names"])));
            if (path == "guild/{guild}/" && column == "meta") routes.Put(Root + path + column, static call => ChangeNotes(call, call.Json));
            else routes.Put(Root + path + column, call => Set(call, column, column == "currencies" ? WholeNumbers(call.Json) : CheckFace(call, call.Json)));
            routes.Delete(Root + path + column + "/{names}", call =>
            {
                var owner = find(call);
                Demand(owner.MayChange);
                var values = Values(call, owner, column);
                var rest = new JsonMap(values);
                foreach (var name in call["names"].Split(',')) rest.Remove(name);
                Check(call, owner, column, values, rest);
                return Save(call, owner, column, rest, rest);
            });
        }
        routes.Post(Root + path + "currencies/transaction", call => Transact(call, find(call), describe));

        PublisherReply Set(Call call, string column, JsonMap changes)
        {
            var owner = find(call);
            Demand(owner.MayChange);
            var values = Values(call, owner, column);
            var changed = Merge(new JsonMap(values), changes);
            Check(call, owner, column, values, changed);
            var reply = Save(call, owner, column, changed, changes);
            if (owner.Table == "members" && !values.ContainsKey("name") && changed.ContainsKey("name"))
                TellOfComer(call, ToId(call["guild"]), ToId(call["player"]));
            return reply;
        }

        PublisherReply Save(Call call, Owner owner, string column, JsonMap values, JsonMap news)
        {
            Store(call, owner, column, values);
            if (owner.Table == "guilds") TellValues(call, column == "meta" ? "guildMeta" : "currency", column == "meta" ? "settings" : "currencies", news);
            return Answer(describe(call, owner));
        }
    }

    private static JsonMap Values(Call call, Owner owner, string column) =>
        Read(
            call.Database.Value<string>($"SELECT {column} FROM {owner.Table} WHERE {owner.Key} = $0", owner.Id)
                ?? throw Error("GUILD_NOT_FOUND", "There is no such guild or member."));

    private static void Store(Call call, Owner owner, string column, JsonMap values) =>
        call.Database.Run(
            $"UPDATE {owner.Table} SET {column} = $1 WHERE {owner.Key} = $0",
            owner.Id,
            Write(values, owner.Table == "guilds" ? 2 * LargestNotes : LargestOwnNotes));

    /// <summary>Some of it the publisher reckons itself.</summary>
    private static void Check(Call call, Owner owner, string column, JsonMap known, JsonMap changed)
    {
        if (owner.Table == "guilds" && column == "meta") DemandNotes(call, owner.Id, known, changed);
        var own = owner.Table == "guilds" ? Boosters : BoosterRest;
        Demand(Company.IsOne(call.Player) || Json.Serialize(known.GetValueOrDefault(own)) == Json.Serialize(changed.GetValueOrDefault(own)));
    }

    /// <summary>All of them, or none when one of them would leave less than nothing.</summary>
    private static PublisherReply Transact(Call call, Owner owner, Func<Call, Owner, JsonMap> describe)
    {
        Demand(owner.MayChange);
        var values = Values(call, owner, "currencies");
        var known = new JsonMap(values);
        var results = new JsonList();
        foreach (var transaction in (Json.Deserialize(call.Request.Text) as JsonList ?? []).OfType<JsonMap>().Take(MostAtOnce))
        {
            var name = OrvaneUtil.GetOrDefault(transaction, "name", "");
            var amount = OrvaneUtil.GetOrDefault(transaction, "amount", 0);
            var balance = OrvaneUtil.GetOrDefault(values, name, 0L) + amount;
            if (balance is < 0 or > int.MaxValue) throw Error("VALUE_TEST_FAILURE", "There isn't as much.");
            values[name] = balance;
            results.Add(new JsonMap
            {
                ["transactionId"] = Call.Id(results.Count + 1), ["transactionDate"] = call.Now * 1000, ["applied"] = true, ["name"] = name, ["amount"] = amount,
                ["comment"] = OrvaneUtil.GetOrDefault(transaction, "comment", ""), ["resultingBalance"] = balance,
            });
        }
        Check(call, owner, "currencies", known, values);
        Store(call, owner, "currencies", values);
        if (owner.Table != "guilds") return Answer(describe(call, owner));
        TellValues(call, "currency", "currencies", values);
        return Answer(new JsonMap { ["objects"] = new JsonList { new JsonMap { ["id"] = "1", ["location"] = "", ["object"] = results } } });
    }

    /// <summary>The face of a guild is its leader's; with it may come what members write as well.</summary>
    private static PublisherReply Update(Call call)
    {
        var guild = Find(call);
        DemandLeader(call, guild.Id);
        var attributes = call.Json.ContainsKey("attributes") ? Map(call.Json, "attributes") : call.Json;
        var notes = MergeNotes(guild.Meta, Map(call.Json, "meta"));
        DemandNotes(call, guild.Id, guild.Meta, notes);
        Demand(!Map(call.Json, "currencies").ContainsKey(Boosters));
        call.Database.Run(
            "UPDATE guilds SET name = $1, look = look($1), description = $2, alias = $3, invite = $4, level = $5, locale = $6, updated = $7, currencies = $8, meta = $9, extended = $10 WHERE id = $0",
            guild.Id, CheckWords(call, "name", CheckName(call.Database, OrvaneUtil.GetOrDefault(attributes, "name", guild.Name), guild.Id), guild.Name),
            CheckWords(call, "description",
                CheckText(OrvaneUtil.GetOrDefault(attributes, "description", guild.Description), LongestDescription),
                guild.Description),
            CheckWords(call, "alias", CheckText(OrvaneUtil.GetOrDefault(attributes, "alias", guild.Alias), LongestName), guild.Alias),
            CheckInvite(OrvaneUtil.GetOrDefault(attributes, "inviteStatus", guild.Invite)), OrvaneUtil.GetOrDefault(attributes, "level", guild.Level),
            CheckText(OrvaneUtil.GetOrDefault(attributes, "locale", guild.Locale), LongestName),
            call.Now,
            Write(Merge(guild.Currencies, WholeNumbers(Map(call.Json, "currencies")))),
            Write(notes, 2 * LargestNotes), Write(Merge(guild.Extended, Map(call.Json, "extendedAttributes"))));
        TellValues(call, "attributes", "settings", new JsonMap { ["attributes"] = Pick(DescribeAttributes(Find(call)), string.Join(',', attributes.Keys)) });
        return Answer(Describe(Find(call)));
    }

    private static PublisherReply Change(Call call, JsonMap changes)
    {
        var guild = Find(call);
        Store(call, new Owner("guilds", "id", guild.Id, true), "extended", Merge(guild.Extended, changes));
        TellValues(call, "extendedAttributes", "settings", changes);
        return Answer(Describe(Find(call)));
    }

    private static PublisherReply ChangeNotes(Call call, JsonMap changes)
    {
        var guild = Find(call);
        DemandMember(call, guild.Id);
        var notes = MergeNotes(guild.Meta, changes);
        DemandNotes(call, guild.Id, guild.Meta, notes);
        Store(call, new Owner("guilds", "id", guild.Id, true), "meta", notes);
        TellValues(call, "guildMeta", "settings", new JsonMap(changes.Keys.ToDictionary(static name => name, name => notes[name])));
        return Answer(Describe(Find(call)));
    }

    private static PublisherReply Patch(Call call)
    {
        var guild = Find(call);
        DemandMember(call, guild.Id);
        try
        {
            var text = call.Request.Text;
            var operations = text.Length <= 2 * LargestNotes ? JsonPatchOperationUtil.Parse(text) : null;
            if (operations is not { Count: <= MostAtOnce }) throw Error("INVALID_PARAMETERS", "That is too much to change at once.");
            var notes = JsonPatch.Apply(guild.Meta, operations, LargestNotes);
            DemandNotes(call, guild.Id, guild.Meta, notes);
            Store(call, new Owner("guilds", "id", guild.Id, true), "meta", notes);
        }
        catch (ParseException error)
        {
            throw Error("INVALID_PARAMETERS", error.Message);
        }
        var news = News(call, guild.Id, "metaPatch", call.Player);
        news["patchRequest"] = Json.Deserialize(call.Request.Text)!;
        call.Publish(MembersOf(call.Database, guild.Id), "guilds", news);
        return Answer(Describe(Find(call)));
    }

    private static PublisherReply Validate(Call call)
    {
        var attributes = new JsonMap();
        foreach (var (name, longest) in ((string, int)[])[("name", LongestName), ("alias", LongestName), ("description", LongestDescription)])
        {
            if (call.Query(name) is not { } text) continue;
            var checks = new JsonList
            {
                Check("length", text.Length <= longest && (name != "name" || CanBeSeen(text))),
                Check("character", !text.Any(StringUtil.IsOdd)),
                Check("profanity", call.Words.Censor(text) == text)
            };
            if (name == "name") checks.Add(Check("uniqueness", !IsTaken(call.Database, text, 0)));
            attributes[name] = new JsonMap { ["value"] = text, ["validations"] = checks };
        }
        return Answer(new JsonMap { ["attributes"] = attributes });

        static JsonMap Check(string type, bool passes) =>
            new() { ["type"] = type, ["reason"] = "", ["state"] = passes ? "valid" : "invalid", ["pass"] = passes };
    }

    private static PublisherReply Start(Call call)
    {
        Demand(IsSelf(call));
        call.Database.Run("UPDATE members SET active = $1 WHERE player = $0", call.Player, call.Now);
        var guild = GuildOf(call.Database, call.Player);
        var start = new JsonMap { ["user"] = DescribePlayer(call, call.Player) };
        if (guild == 0) return Answer(start);
        start["fullGuild"] = DescribeFull(call.Database, Find(call, guild));
        start["lastActivities"] = call.Database.Rows(
            "SELECT player, active FROM members WHERE guild = $0", static row => (row.GetInt64(0), row.GetInt64(1)), guild)
            .ToDictionary(static member => Call.Id(member.Item1), static object (member) => member.Item2);
        return Answer(start);
    }

    private static List<long> GuildsOf(Database database, long player) =>
        database.Rows("SELECT guild FROM members WHERE player = $0", static row => row.GetInt64(0), player);

    private static (JsonMap Currencies, JsonMap Meta) ValuesOf(Database database, long player) =>
        database.Rows(
            "SELECT currencies, meta FROM guild_players WHERE player = $0",
            static row => (Read(row.GetString(0)), Read(row.GetString(1))),
            player) is [var values]
            ? values
            : ([], []);

    private static JsonMap DescribePlayer(Call call, long player)
    {
        var (currencies, meta) = ValuesOf(call.Database, player);
        if (HasRested(call, meta)) meta.Remove(BoosterRest);
        return new JsonMap
        {
            ["playerId"] = Call.Id(player), ["currencies"] = currencies, ["meta"] = meta,
            ["guilds"] = GuildsOf(call.Database, player).ConvertAll(object (guild) => DescribeMembership(call.Database, guild, player)),
        };
    }

    private static long EnsurePlayer(Call call)
    {
        var player = ToId(call["player"]);
        if (IsSelf(call)) call.Database.Run("INSERT OR IGNORE INTO guild_players VALUES ($0, '{}', '{}')", player);
        return player;
    }

    private static long MemberRow(Call call) =>
        call.Database.Value<long>("SELECT rowid FROM members WHERE guild = $0 AND player = $1", ToId(call["guild"]), ToId(call["player"]));

    private static void TellValues(Call call, string type, string key, JsonMap values)
    {
        var guild = ToId(call["guild"]);
        var news = News(call, guild, type, call.Player);
        news[key] = values;
        call.Publish(MembersOf(call.Database, guild), "guilds", news);
    }

    private static JsonMap Pick(JsonMap values, string names)
    {
        var picked = new JsonMap();
        foreach (var name in names.Split(','))
            if (values.TryGetValue(name, out var value)) picked[name] = value;
        return picked;
    }

    private static JsonMap Merge(JsonMap values, JsonMap changes)
    {
        foreach (var (name, value) in changes) values[name] = value;
        return values;
    }

    private static JsonMap WholeNumbers(JsonMap values) => values.All(static value => value.Value is long and >= int.MinValue and <= int.MaxValue)
        ? values
        : throw Error("INVALID_PARAMETERS", "A currency is a whole number.");
}
