using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;

namespace Orvane.Publishing;

/// <summary>
/// What players have written to whoever helps them. Who looks after the publisher reads and answers it by the <see cref="Caretaker"/>, or in this table;
/// what stands in the column "answer", the player reads in his game.
/// </summary>
public sealed class Support : PublisherService
{
    private const string Letters = "support/v1/app/{app}/letters";
    private const int Longest = 2000;
    private const int LongestAbout = 4000;
    private const int MostADay = 50;
    private const int SecondsOfDay = 86400;

    public override string Tables =>
        """
        CREATE TABLE IF NOT EXISTS support (id INTEGER PRIMARY KEY, player INTEGER, time INTEGER, text TEXT, about TEXT, answer TEXT NOT NULL DEFAULT '');
        CREATE INDEX IF NOT EXISTS support_of_player ON support (player, id);
        """;

    internal override PersonalTable[] Personal => [new("support", "player", "Letters to the help desk")];

    public override void AddRoutes(Routes routes)
    {
        routes.Get(Letters, Answer);
        routes.Post(Letters, static call =>
        {
            var (text, about) = (call.Text("text").Trim(), Notes.Write(call.Json.GetValueOrDefault("about") as JsonMap ?? [], LongestAbout));
            if (text.Length is 0 or > Longest || about == null)
                throw new PublisherError(400, "INVALID_ARGUMENT", "A letter has between 1 and 2000 characters.");
            if (call.Database.Value<long>("SELECT count(*) FROM support WHERE player = $0 AND time > $1", call.Player, call.Now - SecondsOfDay) >= MostADay)
                throw new PublisherError(429, "publisher.tooMany", "That was enough for a day.");
            call.Database.Run("INSERT INTO support (player, time, text, about) VALUES ($0, $1, $2, $3)", call.Player, call.Now, text, about);
            call.Watch?.Note("A player has written to the help", "--questions shows what");
            return Answer(call);
        });
    }

    /// <summary>Those without an answer, the oldest first.</summary>
    internal static List<string> ShowOpen(Database database, int most) => database.Rows(
        "SELECT id, player, time, text, about FROM support WHERE answer = '' ORDER BY id LIMIT $0",
        static row =>
        {
            var about = Json.Deserialize(row.GetString(4)) as JsonMap ?? [];
            var (level, language) = (OrvaneUtil.GetOrDefault(about, "Game Level", "?"), OrvaneUtil.GetOrDefault(about, "Language", "?"));
            var day = DateTime.UnixEpoch.AddSeconds(row.GetInt64(2)).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
            return $"{row.GetInt64(0)}: {day}, player {row.GetInt64(1)}, level {level}, {language}: \"{row.GetString(3)}\"";
        },
        most);

    /// <summary>A later answer takes the place of an earlier one. The player's game hears of it at once. False when there is no such letter.</summary>
    internal static bool Answer(Call call, long letter, string answer)
    {
        if (call.Database.Run("UPDATE support SET answer = $1 WHERE id = $0", letter, answer) == 0) return false;
        call.Publish([call.Database.Value<long>("SELECT player FROM support WHERE id = $0", letter)], "support", new JsonMap { ["type"] = "answer" });
        return true;
    }

    /// <summary>All of the caller's own, the oldest first.</summary>
    private static PublisherReply Answer(Call call) => PublisherReply.Json(new JsonMap
    {
        ["data"] = new JsonList(call.Database.Rows(
            "SELECT time, text, answer FROM (SELECT * FROM support WHERE player = $0 ORDER BY id DESC LIMIT 100) ORDER BY id",
            static row => new JsonMap { ["time"] = row.GetInt64(0), ["text"] = row.GetString(1), ["answer"] = row.GetString(2) }, call.Player)),
    });
}
