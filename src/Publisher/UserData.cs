/*
 * Keeps short texts about players in one table, a row for each pair of player and name, and
 * answers the calls under "userdata/". Answer first notes the caller's date, then picks the reply
 * by the call's name. Callers name accounts while rows belong to players, so ids pass through
 * PlayerOf before anything is read or compared. Describe reads the rows and Note writes them,
 * under the caller's own player.
 */
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>Small facts about players that others may know: their level, and when they were here last.</summary>
public sealed class UserData : PublisherService
{
    private const int MostAtOnce = 500;
    private const int MostNames = 50;
    private const int LongestValue = 64;
    /// <summary>
    /// Serves both as the name of the row and as the key of the argument in setLevel.
    /// </summary>
    private const string Level = "level";
    private const string LastDate = "lastdate";

    public override string Tables => "CREATE TABLE IF NOT EXISTS user_data (player INTEGER, name TEXT, value TEXT, PRIMARY KEY (player, name));";

    internal override PersonalTable[] Personal => [new("user_data", "player", "What others may know of you")];

    public override void AddRoutes(Routes routes) => routes.Post("userdata/{what}", static call => PublisherReply.Json(Answer(call, call["what"], call.Json)));

    /// <summary>The same for both ways to ask.</summary>
    internal static object Answer(Call call, string what, JsonMap arguments)
    {
        // Runs before the name of the call is looked at, so a call that only reads writes this row
        // too. A time of 86400 becomes "1970-01-02".
        Note(call, LastDate, DateTime.UnixEpoch.AddSeconds(call.Now).ToString("yyyy-MM-dd", System.Globalization.CultureInfo.InvariantCulture));
        switch (what)
        {
            case "getUserAttributes":
                return Describe(
                    call, OrvaneUtil.GetList<string>(arguments, "qids") ?? [], [.. (OrvaneUtil.GetList<string>(arguments, "userAttrs") ?? []).Take(MostNames)]);
            case "getFriendsByApp":
                var app = call.Request.Headers.GetValueOrDefault("app-id") ?? OrvaneUtil.GetOrDefault(arguments, "appId", "");
                // The limit counts the ids asked for, before unknown ones drop out: of 600 ids the
                // last 100 aren't looked up.
                return new JsonMap
                {
                    [app] = (OrvaneUtil.GetList<string>(arguments, "qids") ?? []).Take(MostAtOnce).Where(id => PlayerOf(call, id) != 0).ToList()
                };
            case "getLevel":
                return Describe(call, [OrvaneUtil.GetOrDefault(arguments, "qid", "")], [Level]);
            case "setLevel":
                var level = OrvaneUtil.GetOrDefault(arguments, Level, "");
                // Without a qid the caller's own account is meant.
                if (PlayerOf(call, OrvaneUtil.GetOrDefault(arguments, "qid", Call.Id(call.Account))) != call.Player)
                    throw new PublisherError(403, "PERMISSION_DENIED", "This belongs to another player.");
                if (level.Length > LongestValue) throw new PublisherError(400, "userdata.invalid", "That is no level.");
                Note(call, Level, level);
                return new JsonMap();
            default: throw new PublisherError(404, "publisher", "There is no such call.");
        }
    }

    private static JsonMap Describe(Call call, IEnumerable<string> accounts, HashSet<string> names)
    {
        var answer = new JsonMap();
        // Repeated ids count towards the limit, but each is looked up once.
        foreach (var account in accounts.Take(MostAtOnce).Distinct())
        {
            var player = PlayerOf(call, account);
            // An unknown account is missing from the answer, while a known one without matching
            // rows gets an empty map.
            if (player == 0) continue;
            var known = new JsonMap();
            foreach (var (name, value) in call.Database.Rows(
                "SELECT name, value FROM user_data WHERE player = $0", static row => (row.GetString(0), row.GetString(1)), player))
                if (names.Contains(name)) known[name] = value;
            answer[account] = known;
        }

        return answer;
    }

    /// <summary>0 for somebody who isn't here.</summary>
    private static long PlayerOf(Call call, string account) =>
        long.TryParse(account, out var id) && call.Database.Value<long>("SELECT id FROM accounts WHERE id = $0", id) != 0
            ? Identities.PlayerOf(call.Database, id)
            : 0;

    /// <summary>
    /// The primary key makes this replace an earlier value of the same name.
    /// </summary>
    private static void Note(Call call, string name, string value) =>
        call.Database.Run("INSERT OR REPLACE INTO user_data VALUES ($0, $1, $2)", call.Player, name, value);
}
